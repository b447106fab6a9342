import { withValue } from '@tests/withValue';

import type { Booking } from '@/records/bookings/Booking';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { formFromBooking } from '@/records/bookings/form/formFromBooking';
import { mergeBooking } from '@/records/bookings/form/mergeBooking';

import { changedByBoth } from './changedByBoth';

const room = (roomType: string) => ({ roomType, totalRoomCost: 100, totalRoomSelling: 120 });
const hotel = (...rooms: object[]) => ({
  ...{ _id: 's1', hotelName: 'Old Harbour', rooms },
  ...{ costPrice: 100 * rooms.length, sellingPrice: 120 * rooms.length },
});
const booking: Booking = {
  tripDetails: { startDate: '2031-03-01', endDate: '2031-03-04', passengers: [{ _id: 'p1', fullName: 'Asha' }] },
  selectedPackage: { accommodations: [hotel(room('Deluxe'))] },
};

const ROOMS = 'selectedPackage.accommodations.0';
const TRAVELLER = 'tripDetails.passengers.1';
const DAYS = 'itinerary.days';
const ON_MONDAY = { 'tripDetails.startDate': '2031-04-01', 'tripDetails.endDate': '2031-04-04' };
const day = (title: string) => ({ dayNumber: 1, title });

test.each<[string, Record<string, unknown>, Record<string, unknown>, string[]]>([
  [
    'one traveller and one room, typed by both',
    { [TRAVELLER]: { fullName: ' tia rao', passportNumber: 'Z1' }, [ROOMS]: hotel(room('Deluxe'), room('Suite')) },
    { [TRAVELLER]: { _id: 'p2', fullName: 'Tia Rao' }, [ROOMS]: hotel(room('Deluxe'), room('Twin')) },
    ['Overview', 'Accommodations'],
  ],
  [
    'another traveller, and another price of a room',
    {
      [TRAVELLER]: { fullName: 'Ravi' },
      [ROOMS]: { ...hotel({ ...room('Deluxe'), totalRoomCost: 90 }), costPrice: 90 },
    },
    { [TRAVELLER]: { _id: 'p2', fullName: 'Tia Rao' }, [ROOMS]: hotel(room('Deluxe'), room('Twin')) },
    [],
  ],
  ['a first programme', { [DAYS]: [day('Arrival')] }, { [DAYS]: [day('Welcome')] }, ['Itinerary']],
  ['another end of a trip that has moved', { 'tripDetails.endDate': '2031-03-05' }, ON_MONDAY, ['Overview']],
  [
    'another hotel on a trip that has moved',
    { [ROOMS]: { ...hotel(room('Twin')), _id: undefined, hotelName: 'Cliff House', checkInDate: '2031-03-01' } },
    { ...ON_MONDAY, [ROOMS]: { ...hotel(room('Deluxe')), checkInDate: '2031-04-01' } },
    ['Accommodations'],
  ],
  ['other nights of a trip that has moved', { 'tripDetails.numberOfNights': 4 }, ON_MONDAY, []],
])('%s', (_, mine, theirs, tabs) => {
  const formWith = (changes: Record<string, unknown>) =>
    formFromBooking(Object.entries(changes).reduce((now, [path, value]) => withValue(now, path, value), booking));
  const [opened, stored] = [formWith({}), formWith(theirs)];
  expect(changedByBoth(opened, mergeBooking(opened, formWith(mine), stored) as BookingForm, stored)).toEqual(tabs);
});
