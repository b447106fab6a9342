/*
 * Turns the editor's form of a package option into the shape that is stored. `writePackageOption`
 * passes each stay, vehicle line and flight to its own writer, and stays pass their rooms on to
 * `writeRoom`; add-ons and pricing have writers in their own modules. Most writers spread the form
 * first and then set the fields that need a default or a fixed format, so the order inside those
 * objects matters. New objects are returned and the form is left as it was.
 */
import { toNumber } from '@/core/money/toNumber';
import { isGiven } from '@/core/values/isGiven';
import { CABIN_OPTIONS, TRIP_TYPE_OPTIONS } from '@/models/flights/flightOptions';
import { amountText, countOr1, withoutWorkingFields } from '@/models/line/storedValues';
import type { StoredAmount } from '@/models/line/toNum';
import type { AccommodationEntry } from '@/models/stays/AccommodationEntry';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import type { TransportationEntry } from '@/models/transport/TransportationEntry';
import { STORED_STRATEGIES } from '@/models/transport/transportVocabulary';
import {
  DEFAULT_PACKAGE_NAME,
  type FlightForm,
  type PackageOption,
  type PackageOptionForm,
  type RoomForm,
  type StayForm,
  type TransportForm,
} from './PackageOption';
import { buildPackagePolicies } from './PackagePolicies';
import { writeAddOns } from './writeAddOns';
import { writePricing } from './writePricing';

/** The selling rate under its stored name: as typed, else as it was stored. */
function sellingRate(typed: StoredAmount, stored: StoredAmount): string | undefined {
  // A rate given in neither place stays undefined, so that a missing selling rate isn't stored as
  // an amount.
  const rate = isGiven(typed) ? typed : stored;
  return isGiven(rate) ? amountText(rate) : undefined;
}

/**
 * The rates typed in the editor stand in `_sellingPerNight` and `_extraBedSellingPerBed` and move
 * to their stored names here. `childAges` is cut to the number of children: with one child, ages 4
 * and 9 become just 4, and without children the list is empty. The child policy is kept only when
 * `bandFrom` is given; its selling charge falls back on the cost charge when null or undefined.
 */
function writeRoom(room: RoomForm): RoomLine {
  const { paxDistribution: party, childPolicy } = room;
  return withoutWorkingFields<RoomLine>({
    ...room,
    extraBedChargePerBed: amountText(room.extraBedChargePerBed),
    roomRatePerNight: amountText(room.roomRatePerNight),
    totalRoomCost: amountText(room.totalRoomCost),
    totalRoomSelling: amountText(room.totalRoomSelling),
    imageAssetId: room.imageAssetId || '',
    imageBlobName: room.imageBlobName || '',
    roomImage: room.roomImage || '',
    paxDistribution: {
      ...(party as NonNullable<typeof party>),
      childAges: party?.childAges?.slice(0, party.children || 0) ?? [],
    },
    sellingRatePerNight: sellingRate(room._sellingPerNight, room.sellingRatePerNight),
    extraBedSellingPerBed: sellingRate(room._extraBedSellingPerBed, room.extraBedSellingPerBed),
    childPolicy: isGiven(childPolicy?.bandFrom)
      ? {
          bandFrom: toNumber(childPolicy?.bandFrom),
          bandTo: toNumber(childPolicy?.bandTo),
          noBedChargePerChild: amountText(childPolicy?.noBedChargePerChild),
          noBedSellingPerChild: amountText(childPolicy?.noBedSellingPerChild ?? childPolicy?.noBedChargePerChild),
          noBedBasis: childPolicy?.noBedBasis || 'per_night',
        }
      : undefined,
    // Dropped with the other working fields; named for their type.
    _sellingPerNight: undefined,
    _extraBedSellingPerBed: undefined,
  });
}

/**
 * Totals are formatted but not added up from the rooms. A stay without a `rooms` list keeps that
 * field undefined.
 */
function writeStay(stay: StayForm): AccommodationEntry {
  return withoutWorkingFields<AccommodationEntry>({
    ...stay,
    costPrice: amountText(stay.costPrice),
    sellingPrice: amountText(stay.sellingPrice),
    imageAssetId: stay.imageAssetId || '',
    imageBlobName: stay.imageBlobName || '',
    thumbnail: stay.thumbnail || '',
    rooms: stay.rooms?.map(writeRoom),
  });
}

/**
 * A strategy outside `STORED_STRATEGIES` becomes `disposal`. A missing start or end day becomes 1,
 * so a line without any validity covers day 1 alone.
 */
function writeTransport(line: TransportForm): TransportationEntry {
  return withoutWorkingFields<TransportationEntry>({
    ...line,
    strategy: STORED_STRATEGIES.includes(line.strategy ?? '') ? line.strategy : 'disposal',
    vehicleType: line.vehicleType || 'Custom Vehicle',
    quantity: countOr1(line.quantity),
    costPrice: amountText(line.costPrice || '0'),
    sellingPrice: amountText(line.sellingPrice || '0'),
    validity: { startDay: Number(line.validity?.startDay ?? 1), endDay: Number(line.validity?.endDay ?? 1) },
  });
}

/**
 * Stands in for an airport that isn't chosen yet, so that a sector has both its ends.
 */
const NO_PLACE = { code: '', city: '' };

/** A flight keeps its `_id`, by which the service knows it again. */
function writeFlight({ _id, ...flight }: FlightForm): PackageOption['flights'][number] {
  // `_id` is taken off before `withoutWorkingFields` runs and put back beside it, so the cleaning
  // can't touch it; an empty one is left out. Trip type and cabin class must be among the known
  // options, else they become `one_way` and `economy`. Sectors are rebuilt from six named fields,
  // and anything else on them is not stored.
  return {
    ...(_id && { _id }),
    ...withoutWorkingFields(flight),
    tripType: TRIP_TYPE_OPTIONS.find(({ value }) => value === flight.tripType)?.value ?? 'one_way',
    cabinClass: CABIN_OPTIONS.find(({ value }) => value === flight.cabinClass)?.value ?? 'economy',
    segments: (flight.segments ?? []).map((sector) => ({
      origin: sector.origin || NO_PLACE,
      destination: sector.destination || NO_PLACE,
      departureDateTime: sector.departureDateTime || undefined,
      arrivalDateTime: sector.arrivalDateTime || undefined,
      flightNumber: sector.flightNumber || '',
      duration: sector.duration || '',
    })),
    dayNumber: flight.dayNumber ? Number(flight.dayNumber) : undefined,
    quantity: countOr1(flight.quantity),
    costPrice: amountText(flight.costPrice || '0'),
    sellingPrice: amountText(flight.sellingPrice || '0'),
  };
}

/** The option as the service stores it. No price is worked out here. */
export function writePackageOption(option: PackageOptionForm): PackageOption {
  const { optionId, optionName, isRecommended, policies } = option;
  // Built field by field, so a new field of the form isn't stored until it is added here.
  // `policies` is left out altogether when empty, whereas missing lists are written as empty ones
  // and pricing is written in full.
  return {
    optionId,
    optionName: optionName || DEFAULT_PACKAGE_NAME,
    isRecommended: isRecommended || false,
    ...(policies && Object.keys(policies).length > 0 && { policies: buildPackagePolicies(policies) }),
    accommodations: (option.accommodations ?? []).map(writeStay),
    transportation: (option.transportation ?? []).map(writeTransport),
    flights: (option.flights ?? []).map(writeFlight),
    additionalItems: writeAddOns(option.additionalItems),
    pricing: writePricing(option.pricing),
  };
}
