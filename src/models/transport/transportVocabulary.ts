/*
 * Holds the fixed words of transport: the modes, transfer types, pricing bases and pricing
 * strategies, each as a table from key to label, icon, hint and the flags that other code acts on.
 * The tables are typed by their key unions, so the compiler demands an entry for each key. Pickers
 * get their options from the tables by way of choicesOf, and lines hold only the keys.
 */
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

/**
 * A new mode needs an entry in TRANSPORT_MODES before the code compiles. MODE_ORDER is a plain
 * list without that check, so the mode has to be added there by hand or pickers that follow it
 * won't show it.
 */
export type TransportModeKey =
  'cab' | 'speedboat' | 'ferry' | 'seaplane' | 'helicopter' | 'train' | 'coach' | 'cruise' | 'bike' | 'other';
/** "sic" is seat-in-coach: a shared service, sold by the seat. */
export type TransferTypeKey = 'private' | 'sic';
/**
 * Changing the basis may change the quantity too, so a line should get its basis through
 * withBasis: going from three persons to vehicles has to give one vehicle, not three.
 */
export type PricingBasisKey = 'per_vehicle' | 'per_person' | 'per_group';
/**
 * A new strategy also needs an entry in CLEARED_BY, which says what a line gives up on switching
 * to it. Not each one can price seats: a line priced by distance turns flat when it becomes
 * shared.
 */
export type PricingStrategyKey = 'serviceType' | 'customRates' | 'dayRate' | 'flat';

/**
 * The key is repeated inside the entry so that an entry can be passed around without the table it
 * came from.
 */
type Entry<Key> = { key: Key; label: string; icon: MaterialIconName; hint: string };

export type TransportMode = Entry<TransportModeKey> & {
  /**
   * Stands among the facts of a line whose mode is not from the fleet, where the full label would
   * be long.
   */
  short: string;
  /** Its vehicles are the agency's own, with services and rates. */
  fromFleet: boolean;
  /**
   * Goes together with the default transfer type: a mode that is shared by default is counted per
   * person, as a shared line is sold by the seat.
   */
  defaultBasis: PricingBasisKey;
  defaultTransferType: TransferTypeKey;
  /** Stored as the vehicle type of a line that names none. */
  backendType: string;
};
export type TransferType = Entry<TransferTypeKey> & { short: string };
export type PricingBasis = Entry<PricingBasisKey> & {
  /**
   * The bare noun for one unit, to which unitLabel may add the days: "person · 3 days".
   */
  unit: string;
  qtyLabel: string;
  /** The quantity follows the size of the party. */
  tracksParty: boolean;
};
export type PricingStrategy = Entry<PricingStrategyKey> & {
  short: string;
  /**
   * True for catalogue services alone, because the services are found on a vehicle's card.
   */
  needsVehicle: boolean;
  /**
   * Marks the two strategies that live on fleet data, services and kilometre rates. Day rates and
   * flat prices can be typed for any mode.
   */
  fleetOnly: boolean;
};

/**
 * The form a picker takes: value is the key that goes onto the line, label is only shown.
 */
export type Choice<Key> = { label: string; value: Key; icon: MaterialIconName; hint: string };
export type StrategyChoice = Choice<PricingStrategyKey> & { fullLabel: string };

/**
 * These presets are const so that their values keep their literal types. As plain strings they
 * would not fit the key unions once spread into a mode.
 */
const perVehicle = { defaultBasis: 'per_vehicle', defaultTransferType: 'private' } as const;
const perSeat = { defaultBasis: 'per_person', defaultTransferType: 'sic' } as const;
/**
 * Counted by heads yet not shared: the quantity is one of people, but the line is not treated as
 * seat-in-coach.
 */
const perPassenger = { defaultBasis: 'per_person', defaultTransferType: 'private' } as const;

/**
 * The cab is the only mode from the fleet, so only its lines can be asked to pick a vehicle or get
 * their price from a catalogue service.
 */
export const TRANSPORT_MODES: Readonly<Record<TransportModeKey, TransportMode>> = {
  cab: {
    ...perVehicle,
    key: 'cab',
    label: 'Cab / Vehicle',
    short: 'Cab',
    icon: 'directions-car',
    fromFleet: true,
    backendType: 'Cab',
    hint: 'Pick from your fleet — services and seasonal rates come with it',
  },
  speedboat: {
    ...perSeat,
    key: 'speedboat',
    label: 'Speedboat',
    short: 'Speedboat',
    icon: 'sailing',
    fromFleet: false,
    backendType: 'Speedboat',
    hint: 'Island resort transfer, usually per person return',
  },
  ferry: {
    ...perSeat,
    key: 'ferry',
    label: 'Ferry',
    short: 'Ferry',
    icon: 'directions-boat',
    fromFleet: false,
    backendType: 'Ferry',
    hint: 'Scheduled boat crossing',
  },
  seaplane: {
    ...perSeat,
    key: 'seaplane',
    label: 'Seaplane',
    short: 'Seaplane',
    icon: 'flight',
    fromFleet: false,
    backendType: 'Seaplane',
    hint: 'Resort seaplane, per adult / per child',
  },
  helicopter: {
    ...perPassenger,
    key: 'helicopter',
    label: 'Helicopter',
    short: 'Heli',
    icon: 'flight-takeoff',
    fromFleet: false,
    backendType: 'Helicopter',
    hint: 'Charter or shuttle transfer',
  },
  train: {
    ...perSeat,
    key: 'train',
    label: 'Train',
    short: 'Train',
    icon: 'train',
    fromFleet: false,
    backendType: 'Train',
    hint: 'Rail segment or rail pass',
  },
  coach: {
    ...perSeat,
    key: 'coach',
    label: 'Coach / Shuttle',
    short: 'Coach',
    icon: 'directions-bus',
    fromFleet: false,
    backendType: 'Coach',
    hint: 'Seat-in-coach or shared shuttle',
  },
  cruise: {
    ...perSeat,
    key: 'cruise',
    label: 'Cruise / Yacht',
    short: 'Cruise',
    icon: 'directions-boat-filled',
    fromFleet: false,
    backendType: 'Cruise',
    hint: 'Charter, houseboat or cruise leg',
  },
  bike: {
    ...perVehicle,
    key: 'bike',
    label: 'Bike / Scooter',
    short: 'Bike',
    icon: 'two-wheeler',
    fromFleet: false,
    backendType: 'Bike',
    hint: 'Self-drive rental',
  },
  other: {
    ...perPassenger,
    key: 'other',
    label: 'Other transfer',
    short: 'Other',
    icon: 'commute',
    fromFleet: false,
    backendType: 'Transfer',
    hint: 'Anything else — cable car, tuk-tuk, camel safari',
  },
};

/** The order in which pickers list the modes. */
export const MODE_ORDER: readonly TransportModeKey[] = [
  'cab',
  'speedboat',
  'ferry',
  'seaplane',
  'train',
  'coach',
  'helicopter',
  'cruise',
  'bike',
  'other',
];
/** @public */
export const QUICK_TRANSFER_MODES: readonly TransportModeKey[] = ['speedboat', 'ferry', 'seaplane', 'train'];

/**
 * The choice reaches further than the label: withTransferType makes a shared line per person with
 * the party as its quantity, and a private one per vehicle with a quantity of 1.
 */
export const TRANSFER_TYPES: Readonly<Record<TransferTypeKey, TransferType>> = {
  private: {
    key: 'private',
    label: 'Private',
    short: 'Private',
    icon: 'person',
    hint: 'Exclusive to this party — leaves when they are ready',
  },
  sic: {
    key: 'sic',
    label: 'Shared (SIC)',
    short: 'SIC',
    icon: 'airline-seat-recline-normal',
    hint: 'Seat-in-coach — shared, on the operator’s schedule, sold per seat',
  },
};

/**
 * The labels also appear inside sentences, in lower case after a count: "Per vehicle" becomes "2 ×
 * per vehicle". A new label has to read well in both places.
 */
export const PRICING_BASES: Readonly<Record<PricingBasisKey, PricingBasis>> = {
  per_vehicle: {
    key: 'per_vehicle',
    label: 'Per vehicle',
    unit: 'vehicle',
    qtyLabel: 'Vehicles',
    tracksParty: false,
    icon: 'directions-car',
    hint: 'One price per vehicle, however many people travel in it',
  },
  per_person: {
    key: 'per_person',
    label: 'Per person',
    unit: 'person',
    qtyLabel: 'Pax',
    tracksParty: true,
    icon: 'group',
    hint: 'One price per head — the quantity follows the party size',
  },
  per_group: {
    key: 'per_group',
    label: 'Per group',
    unit: 'group',
    qtyLabel: 'Units',
    tracksParty: false,
    icon: 'groups',
    hint: 'A single flat price for the whole group, whatever its size',
  },
};

/**
 * Where a strategy derives a price, that price follows the line: a day rate of 1500 over three
 * days gives 4500, and a distance is billed at the daily minimum or above. A flat price stays as
 * entered when the days change.
 */
export const PRICING_STRATEGIES: Readonly<Record<PricingStrategyKey, PricingStrategy>> = {
  serviceType: {
    key: 'serviceType',
    label: 'Catalogue service',
    short: 'Service',
    icon: 'sell',
    needsVehicle: true,
    fleetOnly: true,
    hint: 'Priced from the service card on this vehicle',
  },
  customRates: {
    key: 'customRates',
    label: 'Per-km rate',
    short: 'Per km',
    icon: 'route',
    needsVehicle: false,
    fleetOnly: true,
    hint: 'Distance × rate, with the vehicle’s minimum km/day applied',
  },
  dayRate: {
    key: 'dayRate',
    label: 'Per-day rate',
    short: 'Per day',
    icon: 'calendar-month',
    needsVehicle: false,
    fleetOnly: false,
    hint: 'Day rate × the number of days this line covers',
  },
  flat: {
    key: 'flat',
    label: 'Flat for the span',
    short: 'Flat',
    icon: 'payments',
    needsVehicle: false,
    fleetOnly: false,
    hint: 'One price covering the whole line, entered by hand',
  },
};

/**
 * Options come in the order in which the table lists its entries, so moving an entry moves it in
 * the picker. Fields beyond the four named here, such as the unit of a basis, are left out.
 */
function choicesOf<Key extends string>(table: Readonly<Record<Key, Entry<Key>>>): readonly Choice<Key>[] {
  return Object.values<Entry<Key>>(table).map(({ key, label, icon, hint }) => ({ label, value: key, icon, hint }));
}

/** The ways of pricing a line under the names that the service stores. */
export const STORED_STRATEGIES: readonly string[] = ['service_based', 'custom_rates', 'disposal', 'hybrid'];

/**
 * Built once as the module loads, so these lists keep their identity between renders.
 */
export const TRANSFER_TYPE_OPTIONS = choicesOf(TRANSFER_TYPES);
export const BASIS_OPTIONS = choicesOf(PRICING_BASES);
