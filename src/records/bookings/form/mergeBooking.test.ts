import { withValue } from '@tests/withValue';

import { setIn } from '@/core/values/setIn';

import type { Booking } from '../Booking';
import { pricingChanged } from '../pricing/bookingPriceForm';
import type { BookingForm } from './BookingForm';
import { formFromBooking } from './formFromBooking';
import { mergeBooking } from './mergeBooking';

const room = { roomType: 'Deluxe', totalRoomCost: 100, totalRoomSelling: 120 };
const suite = { roomType: 'Suite', totalRoomCost: 50, totalRoomSelling: 60 };
const hotel = { _id: 's1', hotelName: 'Old Harbour', costPrice: 100, sellingPrice: 120, rooms: [room] };
const guide = { _id: 'a1', itemId: 'guide', name: 'Guide', costPrice: 2500, sellingPrice: 2950 };
const booking: Booking = {
  metadata: { customerId: 'c1', leadTraveller: { name: 'Asha Rao', email: 'asha@old.example', phone: '1' } },
  tripDetails: {
    startDate: '2031-03-01',
    endDate: '2031-03-04',
    passengers: [
      { _id: 'p1', fullName: 'Asha', isLeadTraveller: true },
      { _id: 'p2', fullName: 'Ravi' },
      { _id: 'p3' },
    ],
  },
  selectedPackage: {
    accommodations: [hotel],
    additionalItems: { services: [guide] },
    pricing: { accommodationSubtotal: 120, additionalSubtotal: 2950, totalAmount: 3070 },
  },
  itinerary: {
    days: [
      { dayNumber: 1, title: 'Arrival' },
      { dayNumber: 2, title: 'Ruins' },
    ],
  },
  cancellationPolicy: { policyType: 'custom', rules: [{ daysBeforeDeparture: 7, cancellationCharge: 50 }] },
};

const HOTEL = 'selectedPackage.accommodations';
const change = (path: string, value: unknown) => (form: BookingForm) => withValue(form, path, value) as BookingForm;
const changeHotel = (fields: object) => (form: BookingForm) =>
  change(`${HOTEL}.0`, { ...form.selectedPackage.accommodations[0], ...fields })(form);

test.each<[string, (form: BookingForm) => BookingForm, Record<string, unknown>, object]>([
  [
    'a request for a room whose price a colleague has raised',
    change(`${HOTEL}.0.rooms.0.specialRequests`, 'Sea view'),
    { [`${HOTEL}.0`]: { ...hotel, sellingPrice: 150, rooms: [{ ...room, totalRoomSelling: 150 }] } },
    {
      selectedPackage: {
        accommodations: [{ sellingPrice: 150, rooms: [{ totalRoomSelling: 150, specialRequests: 'Sea view' }] }],
      },
    },
  ],
  [
    'a price that both have changed, on a line that the supplier has confirmed',
    change(`${HOTEL}.0.sellingPrice`, 200),
    {
      [`${HOTEL}.0.sellingPrice`]: 150,
      [`${HOTEL}.0.supplierStatus`]: 'confirmed',
      [`${HOTEL}.0.specialRequests`]: 'Late',
    },
    {
      selectedPackage: {
        accommodations: [{ sellingPrice: 200, supplierStatus: 'confirmed', specialRequests: 'Late' }],
      },
    },
  ],
  [
    'a corrected price of a room beside one that a colleague has added',
    changeHotel({ costPrice: 110, rooms: [{ ...room, totalRoomCost: 110 }] }),
    { [`${HOTEL}.0`]: { ...hotel, costPrice: 150, sellingPrice: 180, rooms: [room, suite] } },
    {
      selectedPackage: {
        accommodations: [
          {
            ...{ costPrice: '160', sellingPrice: '180' },
            rooms: [{ totalRoomCost: 110 }, { roomType: 'Suite', totalRoomCost: 50 }],
          },
        ],
      },
    },
  ],
  [
    'a room added to a hotel whose one price a colleague has corrected',
    changeHotel({ costPrice: 150, sellingPrice: 180, rooms: [room, suite] }),
    { [`${HOTEL}.0`]: { ...hotel, costPrice: 90, rooms: [{ ...room, totalRoomCost: 90 }] } },
    {
      selectedPackage: {
        accommodations: [{ costPrice: '140', sellingPrice: '180', rooms: [{ totalRoomCost: 90 }, suite] }],
      },
    },
  ],
  [
    'a price that both have corrected, once in costs and once in sales',
    changeHotel({ costPrice: 110, rooms: [{ ...room, totalRoomCost: 110 }] }),
    { [`${HOTEL}.0`]: { ...hotel, sellingPrice: 150, rooms: [{ ...room, totalRoomSelling: 150 }] } },
    { selectedPackage: { accommodations: [{ rooms: [{ totalRoomCost: 110, totalRoomSelling: 120 }] }] } },
  ],
  [
    'a number of nights on a trip that a colleague has moved',
    change('tripDetails.numberOfNights', 4),
    { 'tripDetails.startDate': '2031-04-01', 'tripDetails.endDate': '2031-04-04' },
    { tripDetails: { startDate: '2031-04-01', endDate: '2031-04-04', numberOfNights: 4 } },
  ],
  [
    'a remark on a hotel that has been replaced',
    change(`${HOTEL}.0.specialRequests`, 'Sea view'),
    { [HOTEL]: [{ ...hotel, _id: 's2', hotelName: 'New Harbour' }] },
    { selectedPackage: { accommodations: [{ _id: 's2', specialRequests: '' }] } },
  ],
  [
    'a hotel removed here, and by an amendment that credits it',
    change(HOTEL, []),
    { [`${HOTEL}.0.cancelledByAmendmentId`]: 'm1' },
    { selectedPackage: { accommodations: [{ _id: 's1', sellingPrice: 120 }] } },
  ],
  [
    'a corrected e-mail beside a corrected phone number',
    change('metadata.leadTraveller.email', 'asha@new.example'),
    { 'metadata.leadTraveller.phone': '2' },
    { metadata: { leadTraveller: { email: 'asha@new.example', phone: '2' } } },
  ],
  [
    'a corrected e-mail of one who is no longer the customer',
    change('metadata.leadTraveller.email', 'asha@new.example'),
    { 'metadata.customerId': 'c2', 'metadata.leadTraveller': { name: 'Mira', email: 'mira@example.com' } },
    { metadata: { customerId: 'c2', leadTraveller: { name: 'Mira', email: 'mira@example.com' } } },
  ],
  [
    'another lead traveller on either side',
    (form) =>
      setIn(
        form,
        'tripDetails.passengers',
        form.tripDetails.passengers.map((one, place) => ({ ...one, isLeadTraveller: place === 1 })),
      ),
    { 'tripDetails.passengers.0.isLeadTraveller': false, 'tripDetails.passengers.2.isLeadTraveller': true },
    {
      tripDetails: { passengers: [{ isLeadTraveller: false }, { isLeadTraveller: true }, { isLeadTraveller: false }] },
    },
  ],
  [
    'a day that has moved to another place',
    change('itinerary.dayWiseProgram.1.description', 'Bring water'),
    { 'itinerary.days': ['Arrival', 'Beach', 'Ruins'].map((title, place) => ({ title, dayNumber: place + 1 })) },
    {
      itinerary: {
        dayWiseProgram: [{ dayNumber: 1 }, { description: '' }, { dayNumber: 3, description: 'Bring water' }],
      },
    },
  ],
  [
    'a charge of a policy that another has replaced',
    change('cancellationPolicy.rules.0.cancellationCharge', 60),
    {
      cancellationPolicy: {
        policyType: 'non_refundable',
        rules: [{ daysBeforeDeparture: 0, cancellationCharge: 100 }],
      },
    },
    { cancellationPolicy: { policyType: 'non_refundable', rules: [{ cancellationCharge: 100 }] } },
  ],
])('%s', (_, mine, theirs, merged) => {
  const opened = formFromBooking(booking);
  const now = Object.entries(theirs).reduce((stored, [path, value]) => withValue(stored, path, value), booking);
  expect(mergeBooking(opened, mine(opened), formFromBooking(now))).toMatchObject(merged);
});

test('a line that an amendment has added is no reason to work out a new price', () => {
  const opened = formFromBooking(booking);
  const added = { ...guide, _id: 'a2', itemId: 'porter', sourceAmendmentId: 'm1' };
  const now = withValue(booking, 'selectedPackage.additionalItems.services', [guide, added]);
  const merged = mergeBooking(opened, setIn(opened, 'title', 'Goa'), formFromBooking(now)) as BookingForm;
  expect(merged.selectedPackage.additionalItems).toHaveLength(2);
  expect(pricingChanged(merged)).toBe(false);
});

test('who takes another’s place inherits nothing, though older lines and travellers have no ids', () => {
  const opened = formFromBooking({
    tripDetails: { passengers: [{ fullName: 'Asha', withdrawn: true }] },
    selectedPackage: { accommodations: [{ ...hotel, _id: undefined, supplierStatus: 'confirmed' }] },
  });
  const another = formFromBooking({
    tripDetails: { passengers: [{ fullName: 'Mira' }] },
    selectedPackage: { accommodations: [{ hotelName: 'New Harbour', supplierStatus: 'draft' }] },
  });
  const merged = mergeBooking(opened, another, opened) as BookingForm;
  expect(merged.tripDetails.passengers).toEqual(another.tripDetails.passengers);
  expect(merged.selectedPackage.accommodations).toMatchObject([{ hotelName: 'New Harbour', supplierStatus: 'draft' }]);
});
