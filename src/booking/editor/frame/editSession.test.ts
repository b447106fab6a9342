import { seedBookings } from '@service/bookings/bookingSeeds';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { newWorld, recordsOf } from '@service/World';

import { apiErrorLines } from '@/core/api/apiErrors';
import { undoneLines } from '@/models/line/undoneLines';
import type { Booking } from '@/records/bookings/Booking';
import { withPricing } from '@/records/bookings/pricing/bookingPriceForm';

import { editSession } from './editSession';
import { formList } from './FormList';
import { supplierSummary } from './supplierBadge';
import { dayTitle, tripFacts } from './tripFacts';

const { bookings } = recordsOf(newWorld(), seedBookings);
const booking = bookings.find(({ _id }) => _id === SEEDED_BOOKINGS.amended.id) as Booking;

test('a list’s rows follow the form and keep their keys, also through an undo', () => {
  let keys = 0;
  const stays = formList(
    'selectedPackage.accommodations',
    (form) => form.selectedPackage.accommodations.map((stay) => ({ key: ++keys, stay })),
    (rows) => rows.map(({ stay }) => stay),
    undoneLines,
  );
  const { latest, set } = editSession(booking);
  const opened = latest();
  const rows = stays.rowsOf(opened);
  stays.write(set, opened, rows.slice(1));
  set('title', 'Another');
  expect(stays.rowsOf(latest())).toEqual(rows.slice(1));

  stays.undo(set, latest(), opened, latest());
  expect(stays.rowsOf(latest())).toBe(rows);
  expect(latest()).toEqual({ ...opened, title: 'Another' });
});

test('an adjustment comes back with its lines, and does not pass to the first new one', () => {
  const stays = formList(
    'selectedPackage.accommodations',
    (form) => form.selectedPackage.accommodations.map((stay, key) => ({ key, stay })),
    (rows) => rows.map(({ stay }) => stay),
    undoneLines,
  );
  const { latest, set } = editSession({ selectedPackage: { accommodations: [{ _id: 's', sellingPrice: 900 }] } });
  const adjustment = () => latest()._pricing.draft.adjustments.accommodation;
  set('_pricing.draft.adjustments.accommodation', 160);
  const before = latest();
  const rows = stays.rowsOf(before);
  const clear = () => stays.write(set, latest(), []);

  clear();
  const after = latest();
  clear();
  stays.undo(set, latest(), before, after);
  expect([stays.rowsOf(latest()), adjustment()]).toEqual([rows, 160]);

  clear();
  stays.write(set, latest(), rows);
  expect(adjustment()).toBe(0);
});

test('without the tax settings a new price is refused in words that reach the user', () => {
  const { latest, set } = editSession(booking);
  const opened = latest();
  set('selectedPackage.accommodations', opened.selectedPackage.accommodations.slice(1));
  const lines = () => {
    try {
      return withPricing(latest(), null);
    } catch (error) {
      return apiErrorLines(error, 'Fallback');
    }
  };
  expect(lines()).toEqual([expect.stringMatching(/^Your agency’s tax settings have not loaded/)]);
});

test('the trip is never smaller than the one sold, and its nights fall back on the dates', () => {
  const opened = editSession(booking).latest();
  const tripDetails = {
    ...opened.tripDetails,
    passengers: [],
    startDate: '2025-03-09T18:30:00Z',
    endDate: '2025-03-15',
  };
  expect(tripFacts({ tripDetails: { ...tripDetails, numberOfNights: 0 } }, booking)).toEqual({
    pax: booking.tripDetails?.travellerCount,
    nights: 5,
    startDate: '2025-03-10',
  });
  expect(tripFacts({ tripDetails: { ...tripDetails, numberOfNights: 7 } }, booking).nights).toBe(7);
  const { itinerary } = opened;
  const reversed = { itinerary: { ...itinerary, dayWiseProgram: [...itinerary.dayWiseProgram].reverse() } };
  expect(dayTitle(reversed, 1)).toBe(itinerary.dayWiseProgram[0]?.title);
});

test('suppliers are counted in the order in which their states appear', () => {
  const lines = ['draft', 'rejected', 'confirmed', 'pending', 'confirmed'].map((supplierStatus) => ({
    supplierStatus,
  }));
  expect(supplierSummary([...lines, undefined])).toBe('1 supplier declined · 2 confirmed');
});
