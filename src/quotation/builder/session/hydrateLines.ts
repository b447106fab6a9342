/*
 * Turns the stored stays, rooms, transfers and add-ons of a package option into the shapes that
 * the form edits. Each line is copied with its stored keys first and the values read from it after
 * them, so a read value wins and a key that is not named here stays as it was. Stays pass their
 * rooms on to a hydrator of their own, while add-ons are first sorted by category and then read
 * one by one. The option's hydrator calls the exported functions, and uses the price reader by
 * itself for flights.
 */
import { toDateInputValue } from '@/core/dates/calendarDays';
import { type DateValue, dayKey, isStoredDay, readDate } from '@/core/dates/dayKey';
import { isRecord } from '@/core/values/isRecord';
import { type AddOnCategory, CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import {
  amountsOf,
  decimalText,
  type Fields,
  fieldsOf,
  optionalAmountsOf,
  readEach,
  recordsOf,
  storedOr,
} from './storedParts';

/** A writer's midnight is that day in every zone; only a real moment takes the phone's calendar. */
function dayText(value: unknown): string {
  // '2025-03-10' comes back unchanged, while a text that is no date, such as 'soon', ends as ''.
  const date = readDate(value as DateValue);
  return date && isStoredDay(date) ? dayKey(date) : toDateInputValue(date);
}

export const withPrices = (line: Fields): Fields => ({ ...line, ...amountsOf(line, 'costPrice', 'sellingPrice') });

/**
 * What is no list becomes undefined, not [], so a room that never had meal plans or supplements
 * differs from one whose list is empty.
 */
const hydratedList = (list: unknown, hydrate: (entry: Fields) => Fields) =>
  Array.isArray(list) ? recordsOf(list).map(hydrate) : undefined;

function hydrateRoom(room: Fields): Fields {
  const { roomTypeId, occupancyRates, childPolicy } = room;
  const supplement = fieldsOf(room.singleSupplement);
  // The spread of the room has to come first, since the keys below replace its raw values. A
  // missing `roomRatePerNight` becomes '0', but an empty `sellingRatePerNight` becomes undefined,
  // so "not set" stays apart from a zero: a `markupFlatPerNight` of 0 is kept as '0'.
  return {
    ...room,
    ...storedOr({ imageAssetId: '', imageBlobName: '', roomImage: '' }, room),
    catalogRoomId: roomTypeId || room.catalogRoomId || null,
    _fromCatalog: roomTypeId ? true : room._fromCatalog,
    ...amountsOf(room, 'roomRatePerNight', 'totalRoomCost', 'totalRoomSelling', 'extraBedChargePerBed'),
    ...optionalAmountsOf(
      room,
      'sellingRatePerNight',
      'extraBedSellingPerBed',
      'markupFlatPerNight',
      'supplementsTotal',
    ),
    ...optionalAmountsOf(room, 'extraBedChildChargePerBed', 'extraBedChildSellingPerBed'),
    ...readEach(room, ['pricedForCheckIn', 'pricedForCheckOut'], (day) => dayText(day) || undefined),
    catalogMealPlans: hydratedList(room.catalogMealPlans, (plan) => ({
      ...plan,
      ...amountsOf(plan, 'basePrice', 'extraBedAdult', 'extraBedChild', 'childNoBedPerChild'),
      ...optionalAmountsOf(plan, 'seasonalAvgPrice'),
    })),
    supplements: hydratedList(room.supplements, (charge) => ({ ...charge, ...amountsOf(charge, 'amount', 'total') })),
    occupancyRates: occupancyRates
      ? optionalAmountsOf(occupancyRates, 'single', 'double', 'triple', 'quad')
      : undefined,
    singleSupplement: supplement.type ? { type: supplement.type, value: decimalText(supplement.value) } : undefined,
    childPolicy: isRecord(childPolicy)
      ? {
          ...childPolicy,
          ...amountsOf(childPolicy, 'noBedChargePerChild'),
          ...optionalAmountsOf(childPolicy, 'noBedSellingPerChild'),
        }
      : undefined,
  };
}

export const hydrateStay = (stay: Fields): Fields => ({
  ...withPrices(stay),
  ...readEach(stay, ['checkInDate', 'checkOutDate'], dayText),
  ...storedOr({ imageAssetId: '', imageBlobName: '', thumbnail: '' }, stay),
  rooms: recordsOf(stay.rooms).map(hydrateRoom),
});

const RATES = [
  'distanceRate',
  'hourlyRate',
  'dailyRate',
  'sellingDistanceRate',
  'sellingHourlyRate',
  'sellingDailyRate',
];

export function hydrateTransfer(line: Fields): Fields {
  // An empty `customConfig` is still a record, so it gets a full calculation base with
  // `numberOfDays` 1; without one the key is undefined. The config is built anew from three keys,
  // and others in it are not carried over.
  const { selectedService: service, customConfig: config } = line;
  return {
    ...withPrices(line),
    ...amountsOf(line, 'driverAllowance', 'parkingTolls', 'nightHaltCharges'),
    selectedService: service
      ? { ...storedOr({ serviceId: null, serviceName: null }, service), ...amountsOf(service, 'basePrice') }
      : undefined,
    customConfig: isRecord(config)
      ? {
          rateType: config.rateType || undefined,
          calculationBase: storedOr({ expectedKm: 0, expectedHours: 0, numberOfDays: 1 }, config.calculationBase),
          appliedRates: amountsOf(config.appliedRates, ...RATES),
        }
      : undefined,
  };
}

function hydrateAddOn({ markup, ...item }: Fields): Fields {
  // The markup is taken out of the item beforehand, so an empty one leaves no `markup` key behind.
  // One of { value: 50 } becomes type 'fixed', mode 'calculated' and value '50'.
  if (!markup) return withPrices(item);
  return {
    ...withPrices(item),
    markup: { ...storedOr({ type: 'fixed', mode: 'calculated' }, markup), ...amountsOf(markup, 'value') },
  };
}

/** The one list of older options names a category in the singular too. What it names otherwise is kept all the same. */
const categoryOf = ({ category }: Fields): AddOnCategory =>
  CATEGORY_ORDER.find((name) => name === category || name === `${category}s`) ?? 'miscellaneous';

function addOnsIn(items: unknown, category: AddOnCategory): Fields[] {
  // Two stored shapes arrive here: an object with a list under each category, and one flat list
  // whose items name their category.
  if (!Array.isArray(items)) return recordsOf(fieldsOf(items)[category]);
  // `categoryOf` gives each item exactly one category, so over all calls no item is lost or
  // doubled: 'meal' goes to meals, 'telecom' to miscellaneous.
  const own = recordsOf(items).filter((item) => categoryOf(item) === category);
  // A miscellaneous item is known by its description alone.
  return category === 'miscellaneous'
    ? own.map((item) => ({ ...item, description: item.description || item.name }))
    : own;
}

export const hydrateAddOns = (items: unknown): Fields =>
  Object.fromEntries(CATEGORY_ORDER.map((category) => [category, addOnsIn(items, category).map(hydrateAddOn)]));
