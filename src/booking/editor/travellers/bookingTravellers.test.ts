/*
 * Checks the rules for travellers at their borders: ages around a birthday, passport validity
 * around the trip's end, the fields that follow from a single change, and the dietary choice that
 * excludes the others. The first two sit inside `describeInZones`, because a calendar day has to
 * be read from a stored instant.
 */
import { describeInZones } from '@tests/describeInZones';

import { addDaysKey, dayKeyToIso } from '@/core/dates/dayKey';
import type { FormPassenger } from '@/records/bookings/form/BookingForm';

import {
  ageOnTravelDate,
  changePassenger,
  newPassenger,
  passportExpiryWarning,
  toggleDietary,
} from './bookingTravellers';

describeInZones(() => {
  /** 28 February 2027, as a phone in India stored it. */
  const trip = '2027-02-27T18:30:00.000Z';

  // The first row gives 12 only if the trip's instant is read as 28 February; the 27th would give
  // 11. Someone born on 29 February has not had the birthday by 28 February: 2027 - 2024 - 1 = 2.
  test.each([
    ['2015-02-28', 12],
    ['2015-03-01', 11],
    ['2024-02-29', 2],
    ['2027-02-28', 0],
    ['2027-03-01', undefined],
  ])('born on %s, the age on the trip is %s', (born, age) => {
    expect(ageOnTravelDate(dayKeyToIso(born), trip)).toBe(age);
  });

  test.each([
    [0, 'error'],
    [1, 'warning'],
    [182, 'warning'],
    [183, undefined],
  ])('a passport that ends %s days after the trip: %s', (days, severity) => {
    expect(passportExpiryWarning(dayKeyToIso(addDaysKey('2027-02-28', days)), trip)?.severity).toBe(severity);
  });
});

test.each<[keyof FormPassenger, FormPassenger[keyof FormPassenger], Partial<FormPassenger>]>([
  ['age', 1, { ageCategory: 'infant' }],
  ['age', 12, { ageCategory: 'adult' }],
  ['age', undefined, {}],
  ['dateOfBirth', '2027-01-01', { age: 0, ageCategory: 'infant' }],
  ['dateOfBirth', '2030-01-01', {}],
  ['visaRequired', false, { visaStatus: '' }],
])('a change of %s to %s also changes %j', (field, value, follows) => {
  // The same child stands twice, so an edit that leaked to index 0 would fail. A birth date in
  // 2030 is after the trip and leaves the age at 7.
  const child = { ...newPassenger([]), age: 7, ageCategory: 'child', visaRequired: true, visaStatus: 'applied' };
  expect(changePassenger([child, child], 1, field, value, '2027-06-01')).toEqual([
    child,
    { ...child, [field]: value, ...follows },
  ]);
});

test('"No restrictions" stands alone', () => {
  expect(toggleDietary(['vegan'], 'none')).toEqual(['none']);
  expect(toggleDietary(['none'], 'halal')).toEqual(['halal']);
  expect(toggleDietary(['none'], 'none')).toEqual([]);
  expect(toggleDietary(['vegan', 'halal'], 'vegan')).toEqual(['halal']);
});
