/*
 * Checks who is listed for a booking, which contact details win, and which numbers the contact
 * buttons use. One builder makes the bookings; its defaults hold a withdrawn lead, a second
 * traveller and a lead whose stored name differs from the passenger's in case and spacing.
 */
import { describeInZones } from '@tests/describeInZones';
import type { Booking } from '@/records/bookings/Booking';

import { bookingParties, contactLinksOf, splitLead } from './bookingPeople';

/**
 * The withdrawn passenger still carries the lead mark, so a test that finds Asha Rao also shows
 * that the mark is ignored there.
 */
const booking = (
  customerType: string,
  leadTraveller: object = { name: ' asha rao', email: 'lead@a.example', phone: '123' },
): Booking => ({
  metadata: {
    customerType,
    leadTraveller,
    customerId: { customerDetails: { firstName: 'Asha', lastName: 'Rao', mobile: '+91 98200 11111' } },
  },
  tripDetails: {
    passengers: [
      { fullName: 'Gone', isLeadTraveller: true, withdrawn: true },
      { fullName: 'Dev' },
      { fullName: 'Asha Rao', passportNumber: 'M1', passportExpiry: '2099-03-09T18:30:00.000Z' },
    ],
  },
});

// Run in several time zones because of the passport date: 18:30 UTC on 9 March is midnight on 10
// March in India, and that day must show everywhere.
describeInZones(() => {
  it('merges a private customer with the lead traveller of the same name', () => {
    const parties = bookingParties(booking('b2c')).map(({ kind, facts }) => [kind, ...facts.map(({ value }) => value)]);
    expect(parties).toEqual([['Customer · Lead traveller', '123', 'lead@a.example', 'M1 · expires 10 Mar 2099']]);
  });
});

it('shows the customer’s contact before the one in the traveller’s own entry', () => {
  const passenger = { fullName: 'Asha Rao', phone: '+91 98200 22222', email: 'traveller@a.example' };
  // Leaves phone and email out of the stored lead, so the customer's phone stays and only the
  // missing email comes from the passenger.
  const { metadata } = booking('b2c', { name: 'Asha Rao' });
  const [party] = bookingParties({ metadata, tripDetails: { passengers: [passenger] } });
  expect(party?.facts.map(({ value }) => value)).toEqual(['+91 98200 11111', 'traveller@a.example']);
});

it('keeps a business apart, and lists nobody twice', () => {
  // The upper-case type also covers the case-insensitive comparison.
  expect(bookingParties(booking('B2B')).map(({ kind }) => kind)).toEqual(['Business', 'Lead traveller']);
  expect(splitLead(booking('b2c')).others).toEqual([{ fullName: 'Dev' }]);
  expect(bookingParties({})).toEqual([]);

  const { metadata, tripDetails } = booking('b2c');
  // Moves the mark to Dev: the stored contact still belongs to Asha Rao, so Dev must get none of
  // it.
  const passengers = tripDetails?.passengers?.map((who) => ({ ...who, isLeadTraveller: who?.fullName === 'Dev' }));
  expect(bookingParties({ metadata, tripDetails: { passengers } })).toMatchObject([
    { name: 'Asha Rao' },
    { name: 'Dev', facts: [] },
  ]);
});

it('keeps the lead traveller’s contact details beside another traveller of the same name', () => {
  const { metadata } = booking('B2B');
  // The marked passenger bears the stored name too, so a namesake doesn't take the details away.
  const passengers = [{ fullName: 'Asha Rao', isLeadTraveller: true }, { fullName: 'Asha Rao' }];
  expect(bookingParties({ metadata, tripDetails: { passengers } })[1]?.facts.map(({ value }) => value)).toEqual([
    'lead@a.example',
    '123',
  ]);
});

it('calls the lead traveller what the booking does, however the passport spells them', () => {
  const { metadata } = booking('b2c');
  const passengers = [{ fullName: 'Asha Venkat Rao', isLeadTraveller: true }, { fullName: 'Dev' }];
  expect(bookingParties({ metadata, tripDetails: { passengers } }).map(({ kind }) => kind)).toEqual([
    'Customer · Lead traveller',
  ]);
});

it('calls the first number there is, and writes to the first international one', () => {
  // The lead's short number is picked for the call and yields null, with no second try; WhatsApp
  // skips it and goes on to the customer's mobile.
  expect(contactLinksOf(booking('b2c'))).toMatchObject({ call: null, whatsapp: 'https://wa.me/919820011111' });
});
