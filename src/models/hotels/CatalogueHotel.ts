import type { MoneyAmount } from '@/core/money/toNumber';
import type { Stored } from '@/core/values/Stored';
import type { GalleryImage } from '@/models/gallery/GalleryImage';
import type { GoogleReviews } from '@/models/gallery/googleReviews';
import type { AgeBand, CatalogCapacity, RateAmount } from '@/models/stays/rates/RoomRateQuote';
import type { OccupancyRates, SingleSupplement } from '@/models/stays/rates/resolveOccupancyRate';
import type { CommissionSetting } from '@/models/stays/rates/resolveRoomMarkup';
import type { ChargeBasis } from '@/models/stays/rooming/resolveChildBuckets';

/** The pictures of a hotel or a room type. */
type Pictured = Stored<{
  images: Partial<GalleryImage>[];
  /** The cover, by address or by storage name. */
  primaryImage: string;
  primaryImageAssetId: string;
  primaryImageBlobName: string;
}>;

export type HotelContact = Stored<{
  firstName: string;
  lastName: string;
  phone: string;
  mobile: string;
  email: string;
}>;

/** The agency's contract with whoever sells it the rooms. */
export type SupplierInfo = Stored<{
  /** A key of `SUPPLIER_TYPES`. */
  supplierType: string;
  supplierName: string;
  contractNumber: string;
  contractValidFrom: string;
  contractValidTo: string;
  /** A key of `CREDIT_TERMS`. */
  creditTerms: string;
  paymentTerms: string;
  /** A key of `CONFIRMATION`. */
  confirmationProcess: string;
  contactPerson: string;
  contactPhone: string;
  contactEmail: string;
}>;

type HotelChildPolicy = Stored<{
  childAge: AgeBand;
  infantAge: AgeBand;
  infantFree: boolean;
  policyNote: string;
}>;

/** A hotel of the agency's catalogue, as the service sends it. */
export type CatalogueHotel = Pictured & { _id: string } & Stored<{
    name: string;
    starRating: number | string;
    address: Stored<{
      street: string;
      city: string;
      state: string;
      country: string;
      postcode: string;
      postalCode: string;
      landmark: string;
    }>;
    /** Read where the address lacks them. */
    city: string;
    state: string;
    country: string;
    /** False once it is out of new quotations. */
    isActive: boolean;
    /** Can be restored. */
    deleted: boolean;
    /** Of its contracted rates. */
    currency: string;
    roomCount: number;
    minRoomPrice: MoneyAmount;
    defaultPricing: CommissionSetting;
    timings: Stored<{ checkIn: string; checkOut: string }>;
    amenities: readonly string[];
    contact: HotelContact;
    supplierInfo: SupplierInfo;
    policies: Stored<{ childPolicy: HotelChildPolicy }>;
    /** Unless it is false, the customer's page shows the hotel's photos. */
    sharePhotosOnLink: boolean;
    googleReviews: Partial<GoogleReviews>;
  }>;

export type CatalogueMealPlan = { plan: string } & Stored<{
  basePrice: RateAmount;
  /** In place of the room type's. */
  rateType: string;
  occupancyRates: OccupancyRates;
}>;

/** A room type of a catalogue hotel. Its amounts are in its own currency, or in the hotel's. */
export type CatalogueRoomType = Pictured &
  Stored<{
    _id: string;
    id: string;
    roomType: string;
    category: string | readonly string[];
    /** A key of `RATE_BASIS`. */
    rateType: string;
    currency: string;
    capacity: CatalogCapacity;
    mealPlans: readonly CatalogueMealPlan[];
    extraBedPrice: Stored<{ available: boolean; adult: RateAmount; child: RateAmount; priceBasis: ChargeBasis }>;
    /** What a child pays who shares the room's beds. */
    childPolicy: Stored<{
      noBedChargeType: 'amount' | 'percentage';
      noBedAmount: RateAmount;
      noBedPercentage: RateAmount;
      chargeBasis: ChargeBasis;
    }>;
    singleSupplement: SingleSupplement;
    pricingOverride: CommissionSetting & { enabled?: boolean };
    amenities: readonly string[];
  }>;
