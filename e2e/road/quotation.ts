/*
 * Builds the quotation for the captured enquiry piece by piece, sends it, and turns it into a
 * booking. Each step opens its own tab of the builder, adds one item and checks the running total,
 * which includes everything added before. The steps therefore depend on their order, and a changed
 * price shifts each later sum here and in the booking and invoice steps.
 */
import type { Page } from '@playwright/test';

import { controlsOf } from '../controls';
import { openBuilderTab } from '../openBuilderTab';
import { expect, expectShown } from './expect';
import { expectStoredDays } from './stored';

/**
 * The button is found by the end of its name alone and then compared as a whole, so a wrong total
 * fails by showing the amount that was there.
 */
const expectTotal = (page: Page, total: string) =>
  expect(controlsOf(page).button(/Open Pricing\.$/)).toHaveAccessibleName(`Total ${total}. Open Pricing.`);

export async function startQuotation(page: Page) {
  const { button, field } = controlsOf(page);
  // More than one tab can match this name, so the first is taken.
  await page.getByRole('tab', { name: 'Quotations', exact: true }).first().tap();
  await button('Create quotation').tap();
  // The travel dates come from the enquiry without being entered again, and the offer is valid for
  // 14 days: 31 December to 14 January.
  await expectShown(page, 'Departure, 31 Mar 2028', 'Return, 3 Apr 2028', 'Issue date, 31 Dec', 'until, 14 Jan 2028');

  await button('Customer, not chosen').tap();
  await button('New customer').tap();
  // The number is carried over from the enquiry, with its spaces taken out.
  await expect(field('Mobile')).toHaveValue('+919820011223');
  await button('Add customer').tap();
  await expect(button(/^Customer, Latha Varma/)).toBeVisible();
}

export async function addHotel(page: Page) {
  const { button, radio } = controlsOf(page);
  await openBuilderTab(page, 'Accommodations');
  await button('Add from your catalogue').tap();
  await button(/^Tea Ridge Bungalows/).tap();
  await radio(/^CP · /).tap();
  // Each night is priced by its own date, so the stay straddles two rates. The day of leaving, 3
  // April, is no night and has no price.
  await expectShown(page, '31 Mar 2028 · Winter season ₹7,700 1 Apr 2028 ₹6,150 2 Apr 2028 ₹6,150');
  await button('Add room').tap();
  await button('Add hotel').tap();
  // The last night of the winter season and two plain ones: 7,700 + 2 × 6,150 = 20,000.
  // With the hotel's markup, 3 × 800: 22,400. With 12 % GST, 2,688: 25,088.
  await expectTotal(page, '₹25,088');
  await expectShown(page, 'Nights 1–3 · 31 Mar 2028 – 3 Apr 2028');
}

export async function addCab(page: Page) {
  const { button, radio } = controlsOf(page);
  await openBuilderTab(page, 'Transportation');
  await button('Add transport to day 2').tap();
  await button('A cab from your fleet').tap();
  await button(/^Toyota Innova Crysta, /).tap();
  await button('Service, Choose a service').tap();
  await radio(/^Full-day sightseeing/).tap();
  // Day 2 of a trip that starts on 31 March is 1 April.
  await expectShown(page, 'From day 1 Apr 2028');
  await button('Add transport').tap();
  // The service sells at 2,020, with 5 % GST of 101: 25,088 + 2,121 = 27,209.
  await expectTotal(page, '₹27,209');
}

export async function addFlight(page: Page) {
  const { button, radio, field } = controlsOf(page);
  await openBuilderTab(page, 'Flights');
  await button('Add flight').tap();
  await field('Airline code').fill('6E');
  await button(/^Sector 1, /).tap();
  // Both airports go through the same picker; the side's name opens it, and the code selects the
  // airport.
  for (const [side, code] of Object.entries({ From: 'DEL', To: 'COK' })) {
    await button(new RegExp(`^${side}, `)).tap();
    await page.getByLabel('Code, city or airport').fill(code);
    await radio(new RegExp(`^${code}, `)).tap();
  }
  await button(/^Departs, /).tap();
  await button('31 Mar 2028').tap();
  await button('OK').tap();
  // A departure just after midnight shows up any shift between time zones, as an hour too few
  // would already put it on 30 March.
  await field('Departure time, 24-hour').fill('00:30');
  await field('Arrival time, 24-hour').fill('03:45');
  await button('Save sector').tap();
  // The cost stays out of the customer's total; only the selling price is counted below.
  await field('Cost per ticket (INR)').fill('5000');
  await field('Selling price per ticket (INR)').fill('5505');
  await button('Add flight').tap();
  // 2 × 5,505 = 11,010, with 5 % GST of 550.50: 27,209 + 11,560.50 = 38,769.50, and the half goes up.
  await expectTotal(page, '₹38,770');
  await expectShown(page, 'Fri 31 Mar · 00:30 → 03:45');
}

export async function addAddOn(page: Page) {
  const { button } = controlsOf(page);
  await openBuilderTab(page, 'Additional');
  await button('From library').tap();
  await page.getByRole('checkbox', { name: /^English-speaking guide/ }).tap();
  await button('Add 1 item').tap();
  // The guide sells at 3,000, with 18 % GST of 540: 38,769.50 + 3,540 = 42,309.50.
  await expectTotal(page, '₹42,310');
}

/**
 * Writes a day-by-day programme for the four days from 31 March to 3 April. It has no price of its
 * own, so the total must stay the same.
 */
export async function addProgramme(page: Page) {
  await openBuilderTab(page, 'Itinerary');
  await controlsOf(page).button('Generate').tap();
  await expectShown(page, 'Day 1 · 31 Mar 2028: Arrival', 'Day 4 · 3 Apr 2028: Departure');
  await expectTotal(page, '₹42,310');
}

export async function createAndSend(page: Page) {
  const { button, tab } = controlsOf(page);
  await button('Create quotation').tap();
  await button('Share with customer').tap();
  await tab('Email').tap();
  await button('Send to customer').tap();
  await expectShown(
    page,
    '2 Jan 2028 Next follow-up',
    'Issue date 31 Dec Valid until 14 Jan 2028',
    'Departure 31 Mar 2028 Return 3 Apr 2028',
    '1 hotel · 1 transfer · 1 flight · 1 add-on ₹42,310',
  );
  // Paths count from zero, so `days.3` is the fourth and last day. The follow-up falls two days
  // after sending. The flight's time is compared to the letter, which shows that 00:30 was stored
  // as entered and not converted from the phone's zone.
  await expectStoredDays(page, {
    'validityPeriod.endDate': '2028-01-14',
    'workflow.followUp.nextAt': '2028-01-02',
    'tripDetails.startDate': '2028-03-31',
    'tripDetails.endDate': '2028-04-03',
    'itinerary.days.3.date': '2028-04-03',
    'packageOptions.0.accommodations.0.checkInDate': '2028-03-31',
    'packageOptions.0.accommodations.0.checkOutDate': '2028-04-03',
    'packageOptions.0.flights.0.segments.0.departureDateTime': '2028-03-31T00:30:00.000Z',
  });
}

export async function acceptAndConvert(page: Page) {
  const { button } = controlsOf(page);
  await button('More actions').tap();
  await button('Mark as won').tap();
  // 30 % of 42,310 = 12,693 today; the other 29,617 three weeks before they leave.
  await expectShown(
    page,
    'All conversion checks passed.',
    'Due Date, 31 Dec 2027',
    '"12693"',
    'Due Date, 10 Mar 2028',
    '"29617"',
  );
  await button('Mark as Won & Create Booking').tap();
  // 31 days of January, 29 of February in a leap year and 31 of March make 91.
  await expectShown(page, '₹42,310 booking total', '31 Mar 2028 Departure 3 Apr 2028 Return', 'Starts in 91 days');
}
