/*
 * Pins down how rooms are priced and how stays move, change hotel and count their nights. Most
 * cases begin as a stored booking that is read into its edited form, so the reading step is
 * exercised along with the editing helpers. Rooms are then edited through the same functions the
 * editor modules export, and the totals compared as numbers. The figures share one basis: 100 a
 * night at cost and 115 at selling, over three nights.
 */
import type { BookingRoom, BookingStay } from '@/records/bookings/BookingPackage';
import { formFromBooking } from '@/records/bookings/form/formFromBooking';
import { readStay } from '@/records/bookings/form/readBookingLines';
import {
  calculateRoomTotals,
  newCustomRoom,
  roomFromCatalogConfig,
  roomSums,
  seedRoomForEditing,
  withChildAge,
  withRoomFields,
  withRoomPax,
} from './bookingRooms';
import {
  blankAccommodation,
  coveredNights,
  inMode,
  remapRoomNights,
  stayNights,
  withCatalogHotel,
  withStayDates,
} from './bookingStays';
import type { EditedRoom, EditedStay } from './EditedStay';

const START = '2026-03-10';
/**
 * Fields in `stay` override the default dates and nights, but `rooms` comes last, so there is
 * always exactly one room, built from `room`.
 */
const stored = (room: BookingRoom, stay: BookingStay = {}): EditedStay =>
  readStay({
    ...{ checkInDate: START, checkOutDate: '2026-03-13', nights: [1, 2, 3], ...stay },
    rooms: [{ roomType: 'Deluxe', nights: [1, 2, 3], ...room }],
  });
const roomOf = (room: BookingRoom) => stored(room).rooms[0] as EditedRoom;
/**
 * Totals may be held as text or as numbers; Number lets one expectation fit both.
 */
const totals = ({ totalRoomCost, totalRoomSelling }: EditedRoom) => [totalRoomCost, totalRoomSelling].map(Number);
const SOLD = { totalRoomCost: 300, totalRoomSelling: 345 };

describe('a room’s price', () => {
  // Three nights that do not start at 1 show that the price depends on how many nights there are,
  // not on which.
  const base = { ...newCustomRoom([3, 4, 5]), roomRatePerNight: '100', _sellingPerNight: '115' };
  const bed = { extraBedRequired: true, extraBedCount: 1, extraBedChargePerBed: '20', _extraBedSellingPerBed: '23' };
  const family = (age: number) => ({
    paxDistribution: { adults: 2, children: 1, infants: 0, childAges: [age] },
    childPolicy: { bandFrom: 6, bandTo: 11 },
  });
  // A selling price of "0" for the child's bed is a real price here: cost grows by 10 a night to
  // 330, while selling stays at 345.
  const freeChildBed = { extraBedChildChargePerBed: '10', extraBedChildSellingPerBed: '0' };

  // Two rooms and a bed cost (2 × 100 + 20) × 3 = 660; a bed per stay is added once, 300 + 20 =
  // 320. A room selling rate of 0 falls back to cost, unlike the child's bed. A child of 14 is
  // above the band's 11 and pays as a third person: 3 × 100 × 3 = 900.
  test.each<[string, Partial<EditedRoom>, number[]]>([
    ['two rooms and a bed', { ...bed, roomCount: 2 }, [660, 759]],
    ['a bed for the stay', { ...bed, extraBedPriceBasis: 'per_stay' }, [320, 368]],
    ['a child’s bed given free', { ...bed, ...family(8), ...freeChildBed }, [330, 345]],
    ['a selling rate of 0', { _sellingPerNight: '0' }, [300, 300]],
    ['per person, a child above the band', { ...family(14), rateType: 'per_person_night' }, [900, 1035]],
    ['no nights of its own', { nights: [] }, [200, 230]],
  ])('%s', (_, fields, expected) => {
    // The second argument is the stay's length, which counts only for a room without nights: 2 ×
    // 100 = 200.
    expect(totals(calculateRoomTotals({ ...base, ...fields }, 2))).toEqual(expected);
  });

  test('a charge that was sold with the room stays in its price, whatever changes', () => {
    // Three nights at 100 and 115 make 300 and 345, so the stored totals hold 50 more on each side
    // that no rate explains.
    const room = roomOf({ roomRatePerNight: 100, sellingRatePerNight: 115, totalRoomCost: 350, totalRoomSelling: 395 });
    const labels = {
      roomType: 'Suite',
      mealPlan: 'AP',
      occupancy: 'triple',
      roomNumbers: ['7'],
      allocatedTo: ['Mira'],
    };
    expect(withRoomFields(room, labels)).toEqual({ ...room, ...labels });
    expect(totals(withRoomPax(room, 'adults', 3))).toEqual([350, 395]);
    // The rates scale and the 50 does not: two rooms cost 600 + 50, and two nights cost 200 + 50.
    expect(totals(withRoomFields(room, { roomCount: 2 }))).toEqual([650, 740]);
    expect(totals(withRoomFields(room, { nights: [1, 2] }))).toEqual([250, 280]);
    expect(roomSums(seedRoomForEditing(room)).rows).toEqual([
      { key: 'room', label: 'Room charge', cost: 300, sell: 345 },
      { key: 'charges', label: 'Charges sold with the room', cost: 50, sell: 50 },
    ]);
  });

  test('a room without a selling price follows its cost through every keystroke', () => {
    // Passing through "4", "45" and an empty field must leave no trace: no half-typed cost may
    // linger as a selling price or an extra charge. At 450 for three nights both totals are 1350.
    const typed = ['4', '45', ''].reduce((room, rate) => withRoomFields(room, { roomRatePerNight: rate }), roomOf({}));
    expect(totals(withRoomFields(typed, { roomRatePerNight: '450' }))).toEqual([1350, 1350]);
  });

  test('a per-person room from the rate card is added for its party', () => {
    const rates = { roomRatePerNight: '1000', _sellingPerNight: '1150', totalRoomCost: '3000' };
    const picked = { ...rates, rateType: 'per_person_night', childPolicy: { bandFrom: 6, bandTo: 11 } } as const;
    const room = roomFromCatalogConfig(picked, [1, 2, 3]);
    // The catalogue's total of 3000 covers one person; the room is priced for two, 2 × 1000 × 3 =
    // 6000. A child of 16 is above the band and adds a third full share, giving 9000.
    expect(totals(room)).toEqual([6000, 6900]);
    expect(totals(withChildAge(withRoomPax(room, 'children', 1), 0, 16))).toEqual([9000, 10_350]);
  });
});

describe('a stay', () => {
  test.each<[string, BookingRoom, BookingStay]>([
    ['its rates', { ...SOLD, roomRatePerNight: 100, sellingRatePerNight: 115 }, {}],
    ['a cost rate alone', { ...SOLD, roomRatePerNight: 100 }, {}],
    ['totals alone', { ...SOLD, nights: [] }, {}],
    ['one sum for all rooms', {}, { costPrice: 300, sellingPrice: 345 }],
  ])('stored with %s keeps its margin over a fourth night', (_, room, stay) => {
    // Each form of storage comes down to 100 and 115 a night, so four nights make 400 and 460.
    expect(withStayDates(stored(room, stay), { checkOutDate: '2026-03-14' }, START)).toMatchObject({
      ...{ costPrice: '400', sellingPrice: '460', totalNights: 4 },
      rooms: [{ nights: [1, 2, 3, 4] }],
    });
  });

  test('a room counts the nights that are left of a shortened stay', () => {
    const shortened = withStayDates(stored({ ...SOLD, totalNights: 3 }), { checkOutDate: '2026-03-12' }, START);
    expect(shortened.rooms).toMatchObject([{ nights: [1, 2], totalNights: 2 }]);
  });

  test('rooms keep their place in a stay that moves', () => {
    // Places count, not night numbers: nights 4 and 5 are second and third of the old stay and
    // become 6 and 7. Night 6 was fourth, and a stay of three has no fourth. An empty list means
    // the whole stay.
    const moved = [[4, 5], [6], []].map((nights) => remapRoomNights(nights, [3, 4, 5, 6], [5, 6, 7]));
    expect(moved).toEqual([[6, 7], [], [5, 6, 7]]);
  });

  test('nights are counted between the days shown, wherever they were stored', () => {
    // The check-in at 18:30 UTC on 9 March is already 10 March at UTC+5:30, and that is the day
    // counted. Two nights follow, starting at night 3 of a trip from 8 March.
    const dates = { checkInDate: '2026-03-09T18:30:00.000Z', checkOutDate: '2026-03-12T05:00:00.000Z' };
    expect(stayNights(dates, '2026-03-08')).toEqual([3, 4]);
    expect(stayNights(dates, '2026-03-11')).toEqual([1, 2]);
  });

  test('a stay covers the nights that its dates share with the trip, wherever the trip has moved', () => {
    const stay = stored({}, { nights: [1, 2, 3] });
    const starts = ['2026-03-08', '2026-03-11', '2026-03-20', ''];
    // From 11 March the stay's first night falls before the trip and is cut, leaving two; from 20
    // March none is left. Without a trip start the stored nights are returned.
    expect(starts.map((start) => coveredNights(stay, start))).toEqual([[3, 4, 5], [1, 2], [], [1, 2, 3]]);
  });

  test('a new stay begins at the first open nights, and takes the whole trip where none is open', () => {
    const trip = { ...formFromBooking(null).tripDetails, startDate: START, endDate: '2026-03-15' };
    const nightsFor = (open: number[]) => blankAccommodation('catalog', trip, open).nights;
    // Only the unbroken run at the front is taken, so night 5 is left out after 2 and 3.
    expect([[2, 3, 5], [5], []].map(nightsFor)).toEqual([[2, 3], [5], [1, 2, 3, 4, 5]]);
  });

  test('another hotel is a new stay, with none of the former one’s terms', () => {
    const atDesk = { _id: 's', supplierStatus: 'confirmed', supplierManagementId: 'w', voucherGenerated: true };
    const terms = { hotelCancellationPolicy: 'No refund', checkInTime: '14:00', checkOutTime: '11:00' };
    const stay = stored(SOLD, { ...atDesk, ...terms, supplyCountry: 'IN', costPrice: 300 });
    const changed = withCatalogHotel(stay, { _id: 'h', name: 'Villas', address: { country: 'Indonesia' } });
    expect(changed).toMatchObject({ hotelId: 'h', supplyCountry: 'ID', rooms: [], costPrice: '0' });
    for (const other of [changed, inMode(stay, 'custom')]) {
      expect(other.supplierStatus).toBe('draft');
      // The old marks and terms must be gone as keys, not merely blanked; only supplierStatus
      // remains, back at draft.
      expect(Object.keys(other).filter((field) => field in { ...atDesk, ...terms })).toEqual(['supplierStatus']);
    }
  });
});
