import { test as base, expect } from '@playwright/test';

/**
 * For a moment after something has come up or gone, the app takes no touches. A tap would try again with the page
 * scrolled another way: whatever a journey does next waits until the moment is over.
 */
export const test = base.extend({
  page: async ({ page }, use) => {
    await page.addLocatorHandler(page.getByTestId('touch-guard').first(), async () => {});
    await use(page);
  },
});

export { expect };
