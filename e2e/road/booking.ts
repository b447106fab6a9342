/*
 * Carries the booking from its first supplier request to a moved trip with named travellers. Each
 * step takes over the screen that the step before it left, so they work only in the order in which
 * the road runs them. The sums run on as well: a total of ₹42,310 with ₹12,693 paid becomes
 * ₹43,990 once the trip is moved. `recordCash` is shared with the invoice steps, which use the
 * same payment sheet.
 */
import type { Page } from '@playwright/test';

import { controlsOf } from '../controls';
import { expect, expectShown } from './expect';
import { expectStoredDays } from './stored';

export async function askHotel(page: Page) {
  const { button, field } = controlsOf(page);
  await button(/^Suppliers — 0 of 4 confirmed/).tap();
  await button('Ask: Ask Tea Ridge Bungalows to confirm').tap();
  await button(/^Reservation request/).tap();
  // The hotel is told its own price, 7,700 + 2 × 6,150, and not the customer's.
  await expectShown(page, 'Check-in: 31 Mar', 'Check-out: 3 Apr', 'Agreed rate: ₹20,000');
  await button('Send request').tap();
  // The button's new name shows that the request has been recorded; closing the sheet waits for
  // that.
  await expect(button('Send amendment')).toBeVisible();
  await button('Close').tap();

  await button('Reply: Waiting on Tea Ridge Bungalows').tap();
  // This number comes back on the hotel's voucher in `confirmAndIssueVouchers`, so the two texts
  // must agree.
  await field('Confirmation number').fill('TR-77');
  await button('Save reply').tap();
  await expect(button('Plan: Plan payments to Tea Ridge Bungalows')).toBeVisible();
  await button('Close suppliers').tap();
  await expectShown(page, 'Suppliers — 1 of 4 confirmed', '₹42,310 booking total');
}

/** The sheet proposes the instalment that is next, and stays open for another payment. */
export async function recordCash(page: Page, paymentsAfter: number) {
  const { button, radio } = controlsOf(page);
  await button('Record payment').tap();
  await radio('Cash').tap();
  // The date is the phone's own day, which is 31 December in each of the road's time zones.
  await expect(button('Date received *, 31 Dec 2027')).toBeVisible();
  await button('Record payment').tap();
  // The new count proves that the payment was taken; only then is the sheet closed.
  await expect(radio(`History (${paymentsAfter})`)).toBeVisible();
  await button('Cancel').tap();
}

export async function recordDeposit(page: Page) {
  // No amount is typed: the sheet's proposal must already be the deposit of 12,693, which is 30 %
  // of 42,310.
  await recordCash(page, 1);
  // 42,310 − 12,693 = 29,617.
  await expectShown(
    page,
    '₹42,310 booking total ₹12,693 received ₹29,617 balance due',
    'Balance · due 10 Mar 2028',
    'Deposit on 31 Dec',
  );
}

/** It was opened from its quotation; from here on it stands open in its own tab. */
export async function findBooking(page: Page) {
  const { button, tab } = controlsOf(page);
  await tab('Bookings').tap();
  await page.getByPlaceholder('Search bookings').fill('Latha');
  // The amount due is part of the row's name, so the list has to know of the deposit too.
  await button(/^3N Munnar, .*₹29,617 due/).tap();
}

export async function confirmAndIssueVouchers(page: Page) {
  const { button, toggle, field } = controlsOf(page);
  await button('More actions').tap();
  await button('Send confirmation').tap();
  await expectShown(page, '₹42,310 total · ₹12,693 paid · next ₹29,617 by 10 Mar 2028');
  await toggle('Also mark the booking as confirmed').tap();
  await button('Send email').tap();

  await button(/^Vouchers — /).tap();
  await expectShown(page, '31 Mar 2028 → 3 Apr 2028 · 3 nights · Supplier confirmed · Conf. TR-77');
  await button('Issue 4 vouchers').tap();
  // With only 1 of 4 suppliers confirmed, the first tap leads to a question for the reason, and
  // the second tap issues the vouchers.
  await field('Why issue it anyway').fill('Our own cab, and our own guide');
  await button('Issue 4 vouchers').tap();
  await button('Send these 4').tap();
  await button('Send email').tap();
  await expectShown(page, 'All 4 sent');
  await button('Close the voucher panel').tap();
  await expectShown(page, 'vouchers issued and sent', '₹42,310 booking total');
}

/**
 * Moves the trip from 31 March to 7 April and charges for it. The length stays at three nights, so
 * the return goes from 3 to 10 April without being entered.
 */
export async function moveTripByAWeek(page: Page) {
  const { button, radio, field } = controlsOf(page);
  await button('More actions').tap();
  await button('Manage changes').tap();
  await button('New change').tap();
  await button('Travel dates').tap();
  await button(/^New start/).tap();
  // The calendar opens on the month of the present start, March, so one step reaches April.
  await button('Next month').tap();
  await button('7 Apr 2028').tap();
  await button('OK').tap();
  await button('Use “Trip moved from 31 Mar to 7 Apr”').tap();
  await field('Why').fill('Her leave was moved');
  await radio('Customer pays more').tap();
  await field('Customer pays, per unit (INR)').fill('1500');
  await button('Review the change').tap();
  // 1,500 with 12 % GST of 180 = 1,680. 42,310 + 1,680 = 43,990, and 29,617 + 1,680 = 31,297.
  await expectShown(page, 'Charge to the customer ₹1,680', 'Contract value ₹43,990', 'Balance due ₹31,297');
  await button('Confirm change').tap();
  await expect(button('Reverse this change')).toBeVisible();
  await button('Close').tap();
  await button('Close changes').tap();
  // What was received stays at 12,693 and the whole charge lands on the balance. The due date
  // moves along by the same seven days, from 10 to 17 March, and the vouchers issued earlier no
  // longer fit the trip.
  await expectShown(
    page,
    '7 Apr 2028 Departure 10 Apr 2028 Return',
    '₹43,990 booking total ₹12,693 received ₹31,297 balance due',
    'Balance · due 17 Mar 2028',
    'vouchers out of date',
  );
}

/** The editor prices the booking anew and sends all of it back: nothing but the names may change. */
export async function nameTravellers(page: Page) {
  const { button, tab, field } = controlsOf(page);
  await button('More actions').tap();
  await button('Edit booking').tap();
  for (const name of ['Latha Varma', 'Ravi Varma']) {
    await button('Add a traveller').tap();
    await field('Full name, as per passport').fill(name);
    await button('Add traveller').tap();
  }
  await button('Update booking').tap();
  await expectShown(page, 'Booking details', 'Ravi Varma', '₹43,990 booking total ₹12,693 received');

  await tab('Accommodations').tap();
  await expectShown(page, 'Check-in Fri, 7 Apr 2028', 'Check-out Mon, 10 Apr 2028');
  await tab('Flights').tap();
  // Half past midnight is the telling hour: a shift into a zone further west would show Thursday
  // here.
  await expectShown(page, 'Fri, 7 Apr DEL 00:30');
  // The paid deposit keeps its due date of 31 December, while the second instalment follows the
  // trip and a third falls due on the new departure day. The flight's time is compared as written,
  // the other entries by their day.
  await expectStoredDays(page, {
    'tripDetails.startDate': '2028-04-07',
    'tripDetails.endDate': '2028-04-10',
    'selectedPackage.accommodations.0.checkInDate': '2028-04-07',
    'selectedPackage.accommodations.0.checkOutDate': '2028-04-10',
    'selectedPackage.flights.0.segments.0.departureDateTime': '2028-04-07T00:30:00.000Z',
    'payments.installments.0.dueDate': '2027-12-31',
    'payments.installments.1.dueDate': '2028-03-17',
    'payments.installments.2.dueDate': '2028-04-07',
  });
}
