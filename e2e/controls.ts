import type { Page } from '@playwright/test';

/** Controls by their whole spoken name. Of two alike the last is meant: a sheet is drawn after what it covers. */
export function controlsOf(page: Page) {
  const byRole = (role: Parameters<Page['getByRole']>[0]) => (name: string | RegExp) =>
    page.getByRole(role, { name, exact: true }).last();
  return {
    button: byRole('button'),
    tab: byRole('tab'),
    radio: byRole('radio'),
    toggle: byRole('switch'),
    field: byRole('textbox'),
  };
}
