/*
 * Bills the booking's balance, sends the invoice, and pays it in cash. `raiseAndSendInvoice`
 * leaves the new invoice open, and `payInvoice` goes on from that screen. It needs the moved trip
 * and the recorded deposit, since both shape the amounts and the due date.
 */
import type { Page } from '@playwright/test';

import { controlsOf } from '../controls';
import { recordCash } from './booking';
import { expectShown } from './expect';
import { expectStoredDays } from './stored';

export async function raiseAndSendInvoice(page: Page) {
  const { button, tab } = controlsOf(page);
  await tab('More').tap();
  await button(/^Invoices/).tap();
  await button('New invoice').tap();
  await button(/^Booking reference/).tap();
  // The search is confined to the dialog, as the screen behind it may have a search field of its
  // own.
  await page
    .getByRole('dialog')
    .getByPlaceholder(/^Search/)
    .fill('Latha');
  await button(/^BK-\d+.*3N Munnar/).tap();
  await expectShown(page, 'Bills instalment 2', 'Customer, Latha Varma', 'Issue date, 31 Dec 2027');
  await tab('Items & Pricing').tap();
  // The deposit was billed when it was paid. This is the balance; the change's 1,680 is left.
  await expectShown(
    page,
    'Invoice total ₹29,617',
    'Booking total ₹43,990 Previously invoiced 1 invoice ₹12,693',
    'Balance after ₹1,680',
  );
  await button('Create invoice').tap();
  await button('Send invoice').tap();
  await button('Send to customer').tap();
  await expectShown(page, '₹29,617 still to collect, due 17 Mar 2028', '31 Dec Issue date');
  await expectStoredDays(page, { issueDate: '2027-12-31', dueDate: '2028-03-17' });
}

export async function payInvoice(page: Page) {
  const { button, tab } = controlsOf(page);
  // The deposit was the first payment, so this one makes two.
  await recordCash(page, 2);
  await expectShown(page, 'Paid in full · 31 Dec');
  await button('Back').tap();
  await expectShown(page, 'Latha Varma, Paid, ₹29,617', 'Latha Varma, Paid, ₹12,693');

  await tab('Bookings').tap();
  // `nameTravellers` left the booking on its Flights tab, so the totals have to be brought back
  // into view.
  await tab('Overview').tap();
  // 12,693 + 29,617 = 42,310 of 43,990.
  await expectShown(page, '₹43,990 booking total ₹42,310 received ₹1,680 balance due');
}
