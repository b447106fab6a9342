/*
 * Tests what the quotation builder does with unsaved and contested work. The first test leaves a
 * new quotation midway, resumes it, and submits it incomplete. The second edits a seeded quotation
 * while a colleague saves the same one through the API, so that the editor's own save is refused,
 * and then takes each way out in turn. The helpers divide that work: colleagueWrites makes the
 * editor's copy stale, and updateIntoConflict runs into the refusal.
 */
import type { Page } from '@playwright/test';

import { PASSWORD } from '../service/agency/staff';
import { idOf } from '../service/ids';
import { expect, test } from './app';

const ENQUIRY_WITHOUT_CUSTOMER = idOf('lead', 7);
const QUOTATION = idOf('quotation', 31);
const CONFLICT = 'Someone else saved this quotation';

/**
 * Names given as text match in part and in any case, and of several matches the last is taken.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();

test('a quotation closed midway is resumed after a restart, and submitting leads to its first error', async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.goto(`/quotation/new?leadId=${ENQUIRY_WITHOUT_CUSTOMER}&fromPackage=1`);
  await button(page, /^Kerala in five days/).click();
  // The whole label is kept, total included. Finding a button by it after the restart shows that
  // the resumed quotation has the same price.
  const total = await button(page, /Open Pricing\.$/).getAttribute('aria-label');
  await button(page, 'Close. The quotation is kept on this phone.').click();
  await expect(page.getByRole('tab', { name: 'Dashboard' })).toBeVisible();

  await page.goto('/quotation/new');
  await expect(page.getByText(/^Continuing your unfinished quotation from/)).toBeVisible();
  await button(page, total ?? '').click();
  await expect(page.getByRole('tab', { name: 'Pricing' })).toHaveAttribute('aria-selected', 'true');
  await button(page, 'Create quotation').click();
  await expect(page.getByText('1 thing to fix before creating')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Overview, 1 to fix' })).toHaveAttribute('aria-selected', 'true');
});

/**
 * Saves as meera without touching the open page. The current revision and status are fetched first
 * and sent back as the base of the change, so this save is accepted while the editor still holds
 * the older revision. The request shares the page's cookies, and with them its agency.
 */
async function colleagueWrites(page: Page, note: string) {
  const data = { email: 'meera@bluelagoon.example', password: PASSWORD };
  const session = await (await page.request.post('/api/v1/auth/login', { data })).text();
  const headers = { authorization: `Bearer ${session.match(/"accessToken":"([^"]+)"/)?.[1]}` };
  const path = `/api/v1/quotations/${QUOTATION}`;
  const { editRevision, status } = (await (await page.request.get(path, { headers })).json()).data;
  const internalNotes = { formatted: `<p>${note}</p>`, plainText: note };
  const change = { internalNotes, baseEditRevision: editRevision, baseStatus: status };
  expect((await page.request.patch(path, { headers, data: change })).ok()).toBe(true);
}

/** Whether the quotation draws warnings depends on the day. */
async function updateIntoConflict(page: Page) {
  await button(page, 'Update quotation').click();
  const anyway = button(page, 'Update anyway');
  // Waits for whichever comes first. isVisible() answers at once, so without this wait the next
  // line could miss the warning.
  await expect(anyway.or(page.getByText(CONFLICT))).toBeVisible();
  if (await anyway.isVisible()) await anyway.click();
  await expect(page.getByText(CONFLICT)).toBeVisible();
}

test('each way out of a conflict with a colleague’s save', async ({ page, signIn }) => {
  const note = page.getByRole('textbox', { name: 'Internal note' });
  await signIn();
  await page.goto(`/quotation/edit/${QUOTATION}?tab=Notes`);
  await note.fill('Wants the sunset side');
  await colleagueWrites(page, 'Seaplane confirmed');

  // To keep editing settles nothing: the base stays old, so the second update below meets the
  // conflict again without another colleague's save.
  await updateIntoConflict(page);
  await button(page, 'Keep editing').click();
  await expect(page.getByText(CONFLICT)).toBeHidden();
  await expect(note).toHaveText('Wants the sunset side');

  await updateIntoConflict(page);
  await button(page, 'Load their version').click();
  await expect(note).toHaveText('Seaplane confirmed');

  await note.fill('Seaplane confirmed, sunset side');
  // Loading their version brought the editor up to date, so a new conflict needs a new save.
  await colleagueWrites(page, 'Speedboat instead');
  await updateIntoConflict(page);
  await button(page, 'Save mine').click();
  await expect(page.getByText('Quotation QT-2031 updated')).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Dashboard' })).toBeVisible();
  // Opened afresh to show that the note on the service is ours and no longer the speedboat one.
  await page.goto(`/quotation/edit/${QUOTATION}?tab=Notes`);
  await expect(note).toHaveText('Seaplane confirmed, sunset side');
});
