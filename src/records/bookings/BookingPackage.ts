import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import type { CommissionTerms } from '@/quotation/pricing/commission';
import type { TaxableComponentKey } from '@/quotation/pricing/tax/taxComponents';
import type { BookingVoucher } from './BookingVoucher';

type Id = string;
/** An ISO date-time; some older dates are days without a time. */
type DateTime = string;
type Opaque = Record<string, unknown>;

/** What suppliers and vouchers have made of a line. */
type SupplierMarks = Stored<{
  /** The work order that holds the line. */
  supplierManagementId: Id;
  supplierStatus: 'draft' | 'requested' | 'on-hold' | 'confirmed' | 'cancelled' | 'rejected' | (string & {});
  supplierConfirmedAt: DateTime;
  supplierCutoffDate: DateTime;
  supplierPaymentDue: DateTime;
  vouchers: readonly BookingVoucher[];
  voucherGenerated: boolean;
  voucherSentAt: DateTime;
  voucherReissueRequired: boolean;
  /** A later change took the line off the trip. */
  cancelledByAmendmentId: Id;
  cancelledAt: DateTime;
}>;

type StoredParty = Stored<{
  adults: number;
  children: number;
  infants: number;
  childAges: readonly (number | string | null)[];
}>;

/** A room line of a stay. */
export type BookingRoom = StoredParty &
  Stored<{
    roomType: string;
    /** "EP", "CP", "MAP" or "AP". */
    mealPlan: string;
    roomCount: number;
    occupancy: string;
    roomTypeId: Id;
    rateType: 'per_room_night' | 'per_person_night' | 'per_person_sharing' | (string & {});
    /** Older rooms hold the party themselves. */
    paxDistribution: StoredParty;
    extraBedRequired: boolean;
    extraBedCount: number;
    extraBedChargePerBed: MoneyAmount;
    extraBedSellingPerBed: MoneyAmount;
    extraBedPriceBasis: 'per_night' | 'per_stay' | (string & {});
    extraBedChildChargePerBed: MoneyAmount;
    extraBedChildSellingPerBed: MoneyAmount;
    /** Nights of the trip, from 1; none stands for the whole stay. */
    nights: readonly number[];
    /** How many they are, on a room that was priced by a rate card. */
    totalNights: number;
    roomRatePerNight: MoneyAmount;
    sellingRatePerNight: MoneyAmount;
    totalRoomCost: MoneyAmount;
    totalRoomSelling: MoneyAmount;
    /** Older names of the cost rate and the two totals. */
    costPricePerRoom: MoneyAmount;
    totalCostPrice: MoneyAmount;
    totalSellingPrice: MoneyAmount;
    childPolicy: Opaque & Stored<{ noBedChargePerChild: MoneyAmount; noBedSellingPerChild: MoneyAmount }>;
    specialRequests: string;
    allocatedTo: readonly string[];
    roomNumbers: readonly string[];
    imageAssetId: Id;
    imageBlobName: string;
  }>;

export type BookingStay = SupplierMarks &
  Stored<{
    _id: Id;
    strategy: 'catalog' | 'custom' | (string & {});
    hotelId: Id;
    hotelName: string;
    roomTypeId: Id;
    mealPlanCode: string;
    city: string;
    starRating: number;
    supplyCountry: string;
    checkInDate: DateTime;
    checkOutDate: DateTime;
    checkInTime: string;
    checkOutTime: string;
    hotelCancellationPolicy: string;
    /** Nights of the trip, from 1. */
    nights: readonly number[];
    totalNights: number;
    paxConfiguration: string;
    rooms: readonly BookingRoom[];
    /** Both are for the whole stay. */
    costPrice: MoneyAmount;
    sellingPrice: MoneyAmount;
    specialRequests: string;
    /** Off where the agency gives the stay no work order. */
    supplierSync: Stored<{ enabled: boolean }>;
    imageAssetId: Id;
    imageBlobName: string;
    /** Older names of the picture. */
    featureImageAssetId: Id;
    featureImageBlobName: string;
  }>;

/** A transfer. Its prices are for one unit. */
export type BookingTransportLine = SupplierMarks &
  Stored<{
    _id: Id;
    strategy: 'service_based' | 'custom_rates' | 'disposal' | 'hybrid' | (string & {});
    transportMode: string;
    pricingBasis: string;
    transferType: string;
    vehicleId: Id;
    vehicleType: string;
    vehicleName: string;
    capacity: number;
    supplyCountry: string;
    /** Days of the trip, from 1. */
    validity: Stored<{ startDay: number; endDay: number }>;
    /** The start day of older lines. */
    day: number;
    description: string;
    quantity: number | string;
    provider: string;
    selectedService: Opaque;
    customConfig: Opaque;
    route: Opaque & Stored<{ pickupLocation: string; dropLocation: string }>;
    driverAllowance: MoneyAmount;
    parkingTolls: MoneyAmount;
    nightHaltCharges: MoneyAmount;
    costPrice: MoneyAmount;
    sellingPrice: MoneyAmount;
    priceOverridden: boolean;
    driverName: string;
    driverPhone: string;
    vehicleNumber: string;
    dispatchConfirmed: boolean;
    dispatchConfirmedAt: DateTime;
    actualUsage: Opaque;
  }>;

type FlightPlace = Stored<{ code: string; city: string }>;

export type BookingFlightSegment = Stored<{
  origin: FlightPlace;
  destination: FlightPlace;
  /** Times on the clocks of the airports. */
  departureDateTime: string;
  arrivalDateTime: string;
  flightNumber: string;
  duration: string;
}>;

/** A flight. Its prices are for one ticket. */
export type BookingFlight = SupplierMarks &
  Stored<{
    _id: Id;
    tripType: 'one_way' | 'round_trip' | 'multi_city' | (string & {});
    airlineName: string;
    airlineCode: string;
    cabinClass: 'economy' | 'premium_economy' | 'business' | 'first' | (string & {});
    pnr: string;
    bookingReference: string;
    segments: readonly BookingFlightSegment[];
    baggage: Stored<{ cabin: string; checkIn: string }>;
    dayNumber: number;
    description: string;
    notes: string;
    isOptional: boolean;
    quantity: number | string;
    provider: string;
    costPrice: MoneyAmount;
    sellingPrice: MoneyAmount;
    priceOverridden: boolean;
    ticketNumbers: readonly (string | null)[];
    ticketedAt: DateTime;
  }>;

/** An add-on. Its prices are for one unit; it has further fields of its kind. */
export type BookingAddOn = SupplierMarks &
  Stored<{
    _id: Id;
    itemId: string | number;
    name: string;
    description: string;
    /** In one flat list, the list it belongs to; in the list of sightseeing, its kind, such as "monument". */
    category: string;
    mealType: string;
    serviceType: string;
    permitType: string;
    location: string;
    /** Some add-ons carry their day as a date, under either name. */
    date: DateTime;
    startDate: DateTime;
    dayNumber: number | string;
    duration: string;
    provider: string;
    unitType: string;
    quantity: number | string;
    costPrice: MoneyAmount;
    sellingPrice: MoneyAmount;
    unitPrice: MoneyAmount;
    markupValue: MoneyAmount;
    markup: Stored<{ mode: string; value: MoneyAmount }>;
    supplyCountry: string;
  }>;

/** The pricing block that is stored on the package sold. */
export type BookingPricingBlock = Stored<
  Record<
    | `${'accommodation' | 'transportation' | 'flights' | 'additional'}${'Subtotal' | 'MarkupValue'}`
    | `${AddOnCategory}Subtotal`
    | 'subtotalBeforeDiscount'
    | 'subtotalAfterDiscount'
    | 'totalBeforeTCS'
    | 'roundingAdjustment'
    | 'totalAmount'
    /** Only on older blocks, like the next. */
    | 'subtotalBeforeTax'
    | 'taxAmount',
    MoneyAmount
  > &
    Record<
      | `${'accommodation' | 'transportation' | 'flights' | 'additional'}MarkupType`
      | `${'accommodation' | 'transportation' | 'flights'}MarkupMode`,
      string
    > & {
      discount: Stored<{ type: string; value: MoneyAmount; amount: MoneyAmount; reason: string }>;
      taxes: BookingTaxes;
      commission: CommissionTerms;
    }
>;

export type BookingTaxes = Stored<{
  margin: Opaque;
  gst: Stored<{
    applicable: boolean;
    label: string;
    rate: MoneyAmount;
    amount: MoneyAmount;
    outOfScopeAmount: MoneyAmount;
    placeOfSupply: { homeCountry: string; tripCountry: string };
    components: { [key in TaxableComponentKey]?: Stored<{ rate: MoneyAmount; amount: MoneyAmount }> | null };
  }>;
  tcs: Stored<{
    applicable: boolean;
    label: string;
    mode: string;
    rate: MoneyAmount;
    amount: MoneyAmount;
    reason: string;
    /** Only of a levy on the terms that a quotation sold it on, like the next four. */
    baseAmount: MoneyAmount;
    excessAmount: MoneyAmount;
    threshold: MoneyAmount;
    upperRate: MoneyAmount;
    effectiveRate: MoneyAmount;
  }>;
  otherTaxes: readonly unknown[];
  totalTaxAmount: MoneyAmount;
}>;

export type BookingPackage = Stored<{
  optionId: Id | number;
  optionName: string;
  accommodations: readonly BookingStay[];
  transportation: readonly BookingTransportLine[];
  flights: readonly BookingFlight[];
  /** A list for each category; older bookings keep one list. */
  additionalItems: Stored<Record<AddOnCategory, readonly BookingAddOn[]>> | readonly BookingAddOn[];
  pricing: BookingPricingBlock;
}>;
