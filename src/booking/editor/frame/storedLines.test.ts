import { seedBookings } from '@service/bookings/bookingSeeds';
import { updatedBooking } from '@service/bookings/bookingUpdate';
import { seedHotels } from '@service/hotels/hotelSeeds';
import { SEEDED_BOOKINGS } from '@service/seeded';
import { newWorld, recordsOf } from '@service/World';
import { differences } from '@tests/differences';

import { deepCopy } from '@/core/values/deepCopy';
import { setIn } from '@/core/values/setIn';
import { blankBookingDay, duplicateDay } from '@/models/itinerary/BookingDay';
import { duplicateTransport, newTransport } from '@/models/transport/TransportLine';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { buildUpdatePayload } from '@/records/bookings/form/buildUpdatePayload';
import { formFromBooking } from '@/records/bookings/form/formFromBooking';
import { mergeBooking } from '@/records/bookings/form/mergeBooking';
import { withRooms } from '@/records/bookings/form/pricedRooms';
import { withPricing } from '@/records/bookings/pricing/bookingPriceForm';

import { addExtra, blankValues, itemsOf, rowsFromForm } from '../addons/bookingExtraRows';
import { withPolicyType } from '../cancellation/bookingPolicyPresets';
import { duplicateBookingFlight, flightsFromForm, flightsOf, newBookingFlight } from '../flights/bookingFlightRows';
import { newCustomRoom, withRoomFields } from '../stays/bookingRooms';
import { blankAccommodation, duplicateAccommodation, withCatalogHotel } from '../stays/bookingStays';
import type { EditedStay } from '../stays/EditedStay';
import { asNewBookingLine } from '../transport/BookingLineMeta';
import { type BookingPlan, planFromForm, transportationOf } from '../transport/bookingPlan';
import { newPassenger } from '../travellers/bookingTravellers';

const world = newWorld();
const { bookings } = recordsOf(world, seedBookings);
const [hotel] = recordsOf(world, seedHotels).hotels;
const pax = { adults: 2, children: 1, infants: 0 };

const bodyOf = (form: BookingForm) => deepCopy(buildUpdatePayload(withPricing(form, { jurisdiction: null })));

const room = withRoomFields(newCustomRoom(), { roomRatePerNight: '1000', _sellingPerNight: '1200' }, 3);
const stays =
  (change: (held: readonly EditedStay[], trip: BookingForm['tripDetails']) => EditedStay[]) => (form: BookingForm) =>
    setIn(form, 'selectedPackage.accommodations', change(form.selectedPackage.accommodations, form.tripDetails));
const transport = (added: (plan: BookingPlan) => Parameters<typeof asNewBookingLine>[0][]) => (form: BookingForm) => {
  const plan = planFromForm(form);
  const lines = [...plan.lines, ...added(plan).map(asNewBookingLine)];
  return setIn(form, 'selectedPackage.transportation', transportationOf({ ...plan, lines }));
};

test.each<[string, (form: BookingForm) => BookingForm]>([
  [
    'hotels',
    stays((held, trip) => [
      ...held.map((stay) => withRooms(stay, [...stay.rooms, room])),
      ...held.slice(0, 1).map(duplicateAccommodation),
      { ...blankAccommodation('custom', trip), hotelName: 'Homestay ' },
      withRooms(withCatalogHotel(blankAccommodation('catalog', trip), hotel as never), [room]),
    ]),
  ],
  ['transport', transport(({ lines }) => [...lines.slice(0, 1).map(duplicateTransport), newTransport({ pax }, 2)])],
  [
    'flights',
    (form) => {
      const rows = flightsFromForm(form);
      const added = [...rows.slice(0, 1).map(duplicateBookingFlight), newBookingFlight(pax)];
      return setIn(form, 'selectedPackage.flights', flightsOf([...rows, ...added]));
    },
  ],
  [
    'two equal add-ons',
    (form) => {
      const guide = { ...blankValues('sightseeing', 2), name: ' Guide', costPrice: '12.50', sellingPrice: '15' };
      return setIn(
        form,
        'selectedPackage.additionalItems',
        itemsOf(addExtra(addExtra(rowsFromForm(form), guide), guide)),
      );
    },
  ],
  [
    'travellers',
    (form) => {
      const { passengers } = form.tripDetails;
      const added = [{ ...newPassenger(passengers), fullName: 'Tia ', age: '9' }, newPassenger(passengers)];
      return setIn(form, 'tripDetails.passengers', [...passengers, ...added]);
    },
  ],
  [
    'days and charges',
    (form) => {
      const days = duplicateDay(form.itinerary.dayWiseProgram, 0);
      const withDays = setIn(form, 'itinerary.dayWiseProgram', [...days, blankBookingDay(days.length + 1)]);
      return setIn(withDays, 'cancellationPolicy', withPolicyType(form.cancellationPolicy, 'flexible'));
    },
  ],
])('%s that a save has stored are not added again by the next', (_, change) => {
  for (const { id } of [SEEDED_BOOKINGS.abroad, SEEDED_BOOKINGS.amended]) {
    const booking = bookings.find(({ _id }) => _id === id) as Booking;
    const opened = formFromBooking(booking);
    const form = change(opened);
    const stored = formFromBooking(deepCopy(updatedBooking(booking, bodyOf(form))));
    const next = mergeBooking(opened, form, stored) as BookingForm;
    expect(differences(bodyOf(opened), bodyOf(form))).not.toEqual({});
    expect(differences(bodyOf(stored), bodyOf(next))).toEqual({});
  }
});
