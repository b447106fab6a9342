/*
 * Types what is sold in a booking while it is edited: stays with their rooms, transport, flights,
 * add-ons and the price block. The line types start from the stored record and swap some fields
 * through `Filled`, so the record's other fields keep their place and type and can travel back
 * when the form is saved. An amount may be a number or typed text, so code has to read it as a
 * number before it calculates. Lists are read-only: an edit makes a new list with new lines.
 */
import type { MoneyAmount } from '@/core/money/toNumber';
import type { AddOnCategory } from '@/models/extras/addOnCategories';

import type {
  BookingAddOn,
  BookingFlight,
  BookingFlightSegment,
  BookingPricingBlock,
  BookingRoom,
  BookingStay,
  BookingTransportLine,
} from '../BookingPackage';
import type { BookingVoucher } from '../BookingVoucher';

/** The stored record with the fields that reading fills in. */
export type Filled<Record, Fields> = Omit<Record, keyof Fields> & Fields;

/**
 * Required strings, so blank text stands for a missing value and an input can show the field
 * without a check.
 */
export type Texts<Field extends string> = { [field in Field]: string };

/** Numbers once read; what has been edited since may be decimal text. */
export type Amounts<Field extends string> = { [field in Field]: MoneyAmount };

/**
 * An entry of `childAges` may be typed text or null, so it has to be read before it is compared
 * with an age band.
 */
type FormParty = {
  adults: number;
  children: number;
  infants: number;
  childAges: readonly (number | string | null)[];
};

export type FormRoom = Filled<
  BookingRoom,
  Texts<
    | 'roomType'
    | 'mealPlan'
    | 'occupancy'
    | 'rateType'
    | 'extraBedPriceBasis'
    | 'specialRequests'
    | 'imageAssetId'
    | 'imageBlobName'
  > &
    Amounts<'extraBedChargePerBed' | 'roomRatePerNight' | 'totalRoomCost' | 'totalRoomSelling'> & {
      roomCount: number;
      paxDistribution: FormParty;
      extraBedRequired: boolean;
      extraBedCount: number;
      nights: readonly number[];
      allocatedTo: readonly string[];
      roomNumbers: readonly string[];
      /** The rate type as read. */
      _rateType?: string;
      /** The selling rates while the editor works on them. */
      _sellingPerNight?: MoneyAmount;
      _extraBedSellingPerBed?: MoneyAmount;
    }
>;

export type FormStay = Filled<
  BookingStay,
  Texts<
    | 'strategy'
    | 'hotelId'
    | 'hotelName'
    | 'roomTypeId'
    | 'mealPlanCode'
    | 'city'
    | 'paxConfiguration'
    | 'specialRequests'
    | 'imageAssetId'
    | 'imageBlobName'
  > &
    Amounts<'costPrice' | 'sellingPrice'> & {
      starRating: number;
      /**
       * A list such as [1, 2] and not a count. `totalNights` is a field of its own, and the types
       * don't tie the two together.
       */
      nights: readonly number[];
      totalNights: number;
      checkInDate: string | null;
      checkOutDate: string | null;
      rooms: readonly FormRoom[];
    }
>;

export type FormTransportLine = Filled<
  BookingTransportLine,
  Texts<
    | 'strategy'
    | 'vehicleId'
    | 'vehicleType'
    | 'vehicleName'
    | 'description'
    | 'provider'
    | 'supplierStatus'
    | 'driverName'
    | 'driverPhone'
    | 'vehicleNumber'
  > &
    Amounts<'driverAllowance' | 'parkingTolls' | 'nightHaltCharges' | 'costPrice' | 'sellingPrice'> & {
      capacity: number;
      day: number;
      /**
       * An older line that has just `day: 2` is saved with `startDay: 2` and `endDay: 2`.
       */
      validity: { startDay?: number | null; endDay?: number | null };
      quantity: number | string;
      route: NonNullable<BookingTransportLine['route']>;
      priceOverridden: boolean;
      dispatchConfirmed: boolean;
      voucherGenerated: boolean;
      vouchers: readonly BookingVoucher[];
    }
>;

export type FormFlight = Filled<
  BookingFlight,
  Texts<
    | 'tripType'
    | 'airlineName'
    | 'airlineCode'
    | 'cabinClass'
    | 'pnr'
    | 'bookingReference'
    | 'description'
    | 'notes'
    | 'provider'
    | 'supplierStatus'
  > &
    Amounts<'costPrice' | 'sellingPrice'> & {
      segments: readonly BookingFlightSegment[];
      baggage: NonNullable<BookingFlight['baggage']>;
      isOptional: boolean;
      quantity: number | string;
      priceOverridden: boolean;
      /**
       * May hold null, so an entry has to be checked before it is used as text.
       */
      ticketNumbers: readonly (string | null)[];
      voucherGenerated: boolean;
      vouchers: readonly BookingVoucher[];
    }
>;

export type FormAddOn = Filled<
  BookingAddOn,
  Amounts<'costPrice' | 'sellingPrice'> & {
    /**
     * Tells the list that the item is saved in. An item stored with the category 'service' ends up
     * in `services`, without a category of its own; one stored with 'monument' goes to
     * `miscellaneous` and keeps that word.
     */
    category: AddOnCategory;
    quantity: number | string;
    /** The item's own `category`, while that field tells its list. */
    _kind?: string;
  }
>;

/** The package sold while it is edited. */
export type FormPackage = {
  optionId: string | number | null;
  optionName: string;
  accommodations: readonly FormStay[];
  transportation: readonly FormTransportLine[];
  flights: readonly FormFlight[];
  /** One list, each item with the category it belongs to. */
  additionalItems: readonly FormAddOn[];
  /**
   * The stored type unchanged, so its amounts have to be read as stored ones are.
   */
  pricing: BookingPricingBlock;
};
