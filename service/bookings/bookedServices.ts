/*
 * Builds the package of services for one seeded booking row: stays, a vehicle, flights if the trip
 * has them, a sight and a guide. bookedServices puts the package together and leaves the hotels to
 * staysOf; both call marksOf to give a line its supplier and voucher state, which follows from the
 * row's status and the days until departure. Each line has its own cost and selling price, but
 * nothing is totalled for the booking. Dates hang on the world's clock, and ids on the booking's
 * number, so the same input gives the same package.
 */
import { addDaysKey, dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import type { BookingPackage, BookingRoom, BookingStay } from '@/records/bookings/BookingPackage';
import type { BookingVoucher } from '@/records/bookings/BookingVoucher';
import { RUPEES } from '../hotels/hotelRows';
import { seedHotels } from '../hotels/hotelSeeds';
import { idOf } from '../ids';
import { seedVehicles } from '../vehicles/vehicleSeeds';
import { recordsOf, type World } from '../World';
import { type BookingRow, TRIPS } from './bookingRows';

/**
 * Adds 18 percent and rounds to the nearest ten: 5200 becomes 6136 and then 6140. Apply it to a
 * unit price and multiply afterwards, as the callers here do; selling a total instead can give
 * another sum because of the rounding.
 */
export const sell = (cost: number) => Math.round((cost * 1.18) / 10) * 10;

export const nightsOf = ({ trip }: BookingRow) => TRIPS[trip].stays.reduce((sum, [, nights]) => sum + nights, 0);

/** How far the suppliers of a booking have come. */
function supplierStatusOf({ status, starts }: BookingRow, line: number): string {
  // The order of the tests matters: a cancelled booking is settled whatever its dates, and one
  // that has begun or ended has its suppliers confirmed. Only then do the days until departure
  // count.
  if (status === 'cancelled') return 'cancelled';
  if (['ongoing', 'completed', 'closed', 'no_show'].includes(status)) return 'confirmed';
  // A booking that is not confirmed yet, or starts more than 35 days from now, has not reached its
  // suppliers.
  if (status !== 'confirmed' || starts > 35) return 'draft';
  return ['confirmed', 'requested', 'on-hold', 'confirmed'][(starts + line) % 4] ?? 'draft';
}

type Marks = Pick<
  BookingStay,
  'supplierManagementId' | 'supplierStatus' | 'supplierCutoffDate' | 'vouchers' | 'voucherGenerated' | 'voucherSentAt'
>;

/** What supplier and voucher desk have made of the booking's line. */
function marksOf(world: World, row: BookingRow, number: number, line: number): Marks {
  // The line number must be a single digit that no other line of the booking uses, since ids are
  // the booking number times ten plus the line. Stays count from 0, and 5, 6 and 7 belong to the
  // vehicle, the flight and the sight, which leaves room for five stays.
  const supplierStatus = supplierStatusOf(row, line);
  const instantIn = (days: number) => dayKeyToIso(addDaysKey(todayKey(world.now()), days));
  const isConfirmed = supplierStatus === 'confirmed';
  // Vouchers go out four days before departure but never later than yesterday, so no sending lies
  // in the future. A trip starting in 12 days has min(8, -1), yesterday; one that began 10 days
  // ago has -14. From 20 days on, a confirmed line has a voucher that is not sent yet.
  const sentAt = isConfirmed && row.starts < 20 ? instantIn(Math.min(row.starts - 4, -1)) : undefined;
  const voucher: BookingVoucher = {
    _id: idOf('voucher', number * 10 + line),
    voucherNumber: `VC-${number}${line}`,
    status: 'issued',
    isActive: true,
    sentAt,
  };
  // A draft line has neither a supplier record nor a cutoff date, while a cancelled one keeps
  // both. The voucher built above is used only when the supplier has confirmed.
  return {
    supplierStatus,
    supplierManagementId: supplierStatus === 'draft' ? undefined : idOf('supplier', number * 10 + line),
    supplierCutoffDate: supplierStatus === 'draft' ? undefined : instantIn(row.starts - 6),
    vouchers: isConfirmed ? [voucher] : [],
    voucherGenerated: isConfirmed,
    voucherSentAt: sentAt,
  };
}

function staysOf(world: World, row: BookingRow, number: number): BookingStay[] {
  const { hotels, rooms } = recordsOf(world, seedHotels);
  const [adults, children, infants] = row.party;
  const start = addDaysKey(todayKey(world.now()), row.starts);
  // Running count of nights, raised by each stay for the next one. The stays must therefore be
  // mapped in travel order.
  let nightsBefore = 0;
  return TRIPS[row.trip].stays.map(([name, totalNights], i): BookingStay => {
    // Hotels are found by their exact name. When none matches, the optional chaining leaves the
    // descriptive fields empty, but the prices would no longer be numbers, so the names in TRIPS
    // and in the hotel seeds have to agree.
    const hotel = hotels.find((candidate) => candidate.name === name);
    const type = rooms.find(({ hotelId }) => hotelId === hotel?._id);
    // Prefers the CP plan and otherwise takes the first one offered; the price below comes from
    // that same plan.
    const plan = type?.mealPlans?.find((offered) => offered.plan === 'CP') ?? type?.mealPlans?.[0];
    const first = nightsBefore;
    nightsBefore += totalNights;
    // Night numbers start at 1 and run on through the trip: after a stay of two nights, one of
    // three has nights 3, 4 and 5.
    const nights = Array.from({ length: totalNights }, (_, night) => first + night + 1);
    const perPerson = type?.rateType !== 'per_room_night';
    const roomCount = Math.ceil(adults / 2);
    // Three adults for two nights are 6 units when priced per person, but 4 when priced per room,
    // since they need two rooms. Children do not add units.
    const units = totalNights * (perPerson ? adults : roomCount);
    // Converts the price with the factor for its currency and rounds to whole rupees before
    // anything is multiplied. A currency without a factor is taken as rupees.
    const rate = Math.round(Number(plan?.basePrice) * (RUPEES[type?.currency ?? 'INR'] ?? 1));
    // One extra bed however many children come, and only for rooms priced per room.
    const extraBedCount = children > 0 && !perPerson ? 1 : 0;
    const bedRate = Math.round(rate * 0.3);
    const totalRoomCost = rate * units + bedRate * extraBedCount * totalNights;
    // Sells the rate and the bed separately, so the total matches the unit prices shown on the
    // room. With a rate of 4000, 4 units and one bed for two nights, cost is 16000 + 2400 = 18400
    // and selling 18880 + 2840 = 21720.
    const totalRoomSelling = sell(rate) * units + sell(bedRate) * extraBedCount * totalNights;
    // The list of ages holds four entries, so a party with more children would have fewer ages
    // than children. Rooms start unallocated and without numbers.
    const room: BookingRoom = {
      roomType: type?.roomType,
      roomTypeId: type?._id,
      mealPlan: plan?.plan,
      roomCount,
      occupancy: adults === 1 ? 'single' : 'double',
      rateType: type?.rateType,
      paxDistribution: { adults, children, infants, childAges: [7, 10, 4, 9].slice(0, children) },
      nights,
      roomRatePerNight: rate,
      sellingRatePerNight: sell(rate),
      extraBedRequired: extraBedCount > 0,
      extraBedCount,
      extraBedPriceBasis: 'per_night',
      ...(extraBedCount > 0 && { extraBedChargePerBed: bedRate, extraBedSellingPerBed: sell(bedRate) }),
      totalRoomCost,
      totalRoomSelling,
      specialRequests: i === 0 ? 'A high floor, away from the lift' : '',
      allocatedTo: [],
      roomNumbers: [],
      imageAssetId: type?.images?.[0]?.assetId,
    };
    // nightsBefore already includes this stay, so it marks the check-out day: two nights from the
    // 10th end on the 12th, which is also the check-in day of the next stay.
    return {
      _id: idOf('stay', number * 10 + i),
      strategy: 'catalog',
      hotelId: hotel?._id,
      hotelName: hotel?.name,
      city: hotel?.address?.city,
      starRating: Number(hotel?.starRating),
      supplyCountry: TRIPS[row.trip].country,
      checkInDate: dayKeyToIso(addDaysKey(start, first)),
      checkOutDate: dayKeyToIso(addDaysKey(start, nightsBefore)),
      checkInTime: hotel?.timings?.checkIn,
      checkOutTime: hotel?.timings?.checkOut,
      nights,
      totalNights,
      rooms: [room],
      costPrice: totalRoomCost,
      sellingPrice: totalRoomSelling,
      imageAssetId: hotel?.images?.[0]?.assetId,
      ...marksOf(world, row, number, i),
    };
  });
}

/** Everything that was sold, still without its price. */
export function bookedServices(world: World, row: BookingRow, number: number): BookingPackage {
  const { country, flight, route, sight, title, vehicle: place } = TRIPS[row.trip];
  const [adults, children] = row.party;
  // Infants take no seat, so they count neither for the vehicle nor for flights and sights.
  const seats = adults + children;
  // A trip has one day more than nights: four nights are five days, and the vehicle is paid for
  // all five.
  const days = nightsOf(row) + 1;
  const vehicle = recordsOf(world, seedVehicles).vehicles[place];
  // The daily rate is 250 times the cost per kilometre: at 12 a kilometre it is 3000 a day, sold
  // at 3540.
  const perDay = Number(vehicle?.pricing?.operationalRates?.distanceRate?.costPerKm) * 250;
  const start = addDaysKey(todayKey(world.now()), row.starts);
  // Driver and number plate are known for trips that start within four days or have already begun,
  // unless cancelled.
  const isDispatched = row.status !== 'cancelled' && row.starts < 5;
  // Price of both directions for one seat, lower within India; the flight line carries the number
  // of seats as its quantity.
  const fare = country === 'IN' ? 5200 : 21_400;
  // The first two entries of flight are the airline and its code, the rest are the two places. The
  // way back swaps them and has its own times and flight number.
  const sector = (there: boolean, day: string) => {
    const [, code = '', ...places] = flight ?? [];
    const [origin, destination] = (there ? places : [...places].reverse()) as [string, string][];
    return {
      origin: { code: origin?.[0] ?? '', city: origin?.[1] ?? '' },
      destination: { code: destination?.[0] ?? '', city: destination?.[1] ?? '' },
      departureDateTime: `${day}T${there ? '07:40' : '18:15'}:00.000Z`,
      arrivalDateTime: `${day}T${there ? '10:55' : '21:30'}:00.000Z`,
      flightNumber: `${code} ${there ? 611 : 612}`,
      duration: '3h 15m',
    };
  };
  // Vehicles are rounded up: five seats in a car for four need two, and with no known capacity one
  // is enough. The vehicle's prices cover all days, the flight's and the sight's are per seat. The
  // return flight leaves on the last day, days - 1 after the start. A trip without a flight gets
  // an empty list, not a missing one. The guide is always a draft and gets no marks, so no voucher
  // belongs to it.
  return {
    optionId: 1,
    optionName: title,
    accommodations: staysOf(world, row, number),
    transportation: [
      {
        _id: idOf('transfer', number),
        strategy: 'custom_rates',
        transportMode: 'cab',
        pricingBasis: 'per_vehicle',
        transferType: 'private',
        vehicleId: vehicle?._id,
        vehicleType: vehicle?.type,
        vehicleName: vehicle?.name,
        capacity: vehicle?.capacity,
        supplyCountry: country,
        customConfig: {
          rateType: 'per_day',
          calculationBase: { expectedKm: 0, expectedHours: 0, numberOfDays: days },
          appliedRates: { dailyRate: String(perDay), sellingDailyRate: String(sell(perDay)) },
        },
        validity: { startDay: 1, endDay: days },
        description: `${route.join(' to ')}, with the sights on the way.`,
        route: { pickupLocation: route[0], dropLocation: route[1] },
        driverAllowance: 0,
        parkingTolls: 0,
        nightHaltCharges: 0,
        quantity: Math.ceil(seats / (vehicle?.capacity ?? seats)),
        provider: vehicle?.supplier?.name ?? '',
        costPrice: perDay * days,
        sellingPrice: sell(perDay) * days,
        priceOverridden: false,
        driverName: isDispatched ? 'Biju Thomas' : '',
        driverPhone: isDispatched ? '+91 94470 30455' : '',
        vehicleNumber: isDispatched ? vehicle?.regNumber : '',
        dispatchConfirmed: isDispatched,
        ...marksOf(world, row, number, 5),
      },
    ],
    flights: flight
      ? [
          {
            _id: idOf('flight', number),
            tripType: 'round_trip',
            airlineName: flight[0],
            airlineCode: flight[1],
            cabinClass: 'economy',
            pnr: row.paid > 1 ? `K${number}QX7` : '',
            bookingReference: '',
            segments: [sector(true, start), sector(false, addDaysKey(start, days - 1))],
            baggage: { cabin: '7 kg', checkIn: '20 kg' },
            dayNumber: 1,
            description: '',
            notes: '<p>Web check-in opens two days before.</p>',
            isOptional: false,
            quantity: seats,
            provider: '',
            costPrice: fare,
            sellingPrice: sell(fare),
            priceOverridden: false,
            ticketNumbers: [],
            ...marksOf(world, row, number, 6),
          },
        ]
      : [],
    additionalItems: {
      sightseeing: [
        {
          _id: idOf('sight', number),
          itemId: `sight-${number}`,
          name: sight,
          category: 'activity',
          unitType: 'per_person',
          dayNumber: 2,
          quantity: seats,
          unitPrice: 850,
          costPrice: 850,
          sellingPrice: sell(850),
          ...marksOf(world, row, number, 7),
        },
      ],
      meals: [],
      services: [
        {
          _id: idOf('guide', number),
          itemId: `guide-${number}`,
          name: 'English-speaking guide',
          serviceType: 'guide',
          unitType: 'per_booking',
          dayNumber: 2,
          quantity: 1,
          unitPrice: 2500,
          costPrice: 2500,
          sellingPrice: sell(2500),
          supplierStatus: 'draft',
        },
      ],
      permits: [],
      miscellaneous: [],
    },
  };
}
