import type { AdditionalItem } from '@/models/extras/AdditionalItem';
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import type { StoredFlight } from '@/models/flights/FlightLine';
import type { StoredAmount } from '@/models/line/toNum';
import type { AccommodationEntry } from '@/models/stays/AccommodationEntry';
import type { RoomLine } from '@/models/stays/rooms/RoomLine';
import type { TransportationEntry } from '@/models/transport/TransportationEntry';
import type { StoredMarkup, StoredPricing } from '../pricing/PricingOption';
import type { PricedBlock } from '../pricing/pricingFingerprint';
import type { buildPackagePolicies, PackagePolicies } from './PackagePolicies';

export const DEFAULT_PACKAGE_NAME = 'Standard Package';

/** An add-on in a quotation, with the markup that pricing adds to it. */
export type PackageAddOn = AdditionalItem & { markup?: StoredMarkup | null; supplyCountry?: string | null };

/** A stored pricing block. Old ones have fewer fields, so that its amounts are read with `toNumber`. */
export type DocumentPricing = StoredPricing & PricedBlock & { servicesMarkup?: StoredMarkup | null };

/** One of the packages that a quotation offers, as the service stores it. */
export type PackageOption = {
  optionId?: number | string | null;
  optionName: string;
  isRecommended: boolean;
  policies?: PackagePolicies;
  accommodations: AccommodationEntry[];
  transportation: TransportationEntry[];
  flights: StoredFlight[];
  additionalItems: Record<AddOnCategory, PackageAddOn[]>;
  pricing: DocumentPricing;
};

type Maybe<T> = T | null | undefined;
type Lines<T> = Maybe<readonly T[]>;
/** A line whose amounts may still be numbers or the service's decimal objects. */
type Priced<Line, Amounts extends keyof Line> = Omit<Line, Amounts> & { [amount in Amounts]?: StoredAmount };

export type RoomForm = Priced<
  RoomLine,
  | 'extraBedChargePerBed'
  | 'roomRatePerNight'
  | 'totalRoomCost'
  | 'totalRoomSelling'
  | '_sellingPerNight'
  | 'sellingRatePerNight'
  | '_extraBedSellingPerBed'
  | 'extraBedSellingPerBed'
>;
export type StayForm = Omit<Priced<AccommodationEntry, 'costPrice' | 'sellingPrice'>, 'rooms'> & {
  rooms?: Lines<RoomForm>;
};
export type TransportForm = Priced<TransportationEntry, 'costPrice' | 'sellingPrice'>;
export type FlightForm = Priced<StoredFlight, 'costPrice' | 'sellingPrice'>;
export type AddOnForm = Priced<PackageAddOn, 'costPrice' | 'sellingPrice' | 'unitPrice'>;

type PricedPart = 'accommodation' | 'transportation' | 'flights';
/** Before markups were records each had three fields of its own. */
export type PricingForm = DocumentPricing & {
  [field in `${PricedPart}Markup${'Type' | 'Mode'}`]?: Maybe<string>;
} & { [field in `${PricedPart}MarkupValue`]?: StoredAmount };

/** A package option before it is written: fresh from a draft, or stored at any time and edited since. */
export type PackageOptionForm = {
  optionId?: PackageOption['optionId'];
  optionName?: Maybe<string>;
  isRecommended?: Maybe<boolean>;
  policies?: Maybe<Parameters<typeof buildPackagePolicies>[0]>;
  accommodations?: Lines<StayForm>;
  transportation?: Lines<TransportForm>;
  flights?: Lines<FlightForm>;
  /** A list for each category; older options keep one list. */
  additionalItems?: Maybe<{ [category in AddOnCategory]?: Lines<AddOnForm> } | readonly AddOnForm[]>;
  pricing?: Maybe<PricingForm>;
};
