import type { MoneyAmount } from '@/core/money/toNumber';
import type { GalleryImage } from '@/models/gallery/GalleryImage';
import type { GoogleReviews } from '@/models/gallery/googleReviews';
import type { AgeBand, CatalogCapacity, RateAmount } from '@/models/stays/rates/RoomRateQuote';
import type { OccupancyRates, SingleSupplement } from '@/models/stays/rates/resolveOccupancyRate';
import type { CommissionSetting } from '@/models/stays/rates/resolveRoomMarkup';
import type { ChargeBasis } from '@/models/stays/rooming/resolveChildBuckets';

/** The pictures of a hotel or a room type. */
type Pictured = {
  images?: Partial<GalleryImage>[];
  /** The cover, by address or by storage name. */
  primaryImage?: string | null;
  primaryImageAssetId?: string | null;
  primaryImageBlobName?: string | null;
};

export type HotelContact = {
  firstName?: string;
  lastName?: string;
  phone?: string;
  mobile?: string;
  email?: string;
};

/** The agency's contract with whoever sells it the rooms. */
export type SupplierInfo = {
  /** A key of `SUPPLIER_TYPES`. */
  supplierType?: string;
  supplierName?: string;
  contractNumber?: string;
  contractValidFrom?: string | null;
  contractValidTo?: string | null;
  /** A key of `CREDIT_TERMS`. */
  creditTerms?: string;
  paymentTerms?: string;
  /** A key of `CONFIRMATION`. */
  confirmationProcess?: string;
  contactPerson?: string;
  contactPhone?: string;
  contactEmail?: string;
};

type HotelChildPolicy = {
  childAge?: AgeBand;
  infantAge?: AgeBand;
  infantFree?: boolean;
  policyNote?: string;
};

/** A hotel of the agency's catalogue, as the service sends it. */
export type CatalogueHotel = Pictured & {
  _id: string;
  name?: string;
  starRating?: number | string | null;
  address?: {
    street?: string;
    city?: string;
    state?: string;
    country?: string;
    postcode?: string;
    postalCode?: string;
    landmark?: string;
  };
  /** Read where the address lacks them. */
  city?: string;
  state?: string;
  country?: string;
  /** False once it is out of new quotations. */
  isActive?: boolean;
  /** Can be restored. */
  deleted?: boolean;
  /** Of its contracted rates. */
  currency?: string;
  roomCount?: number;
  minRoomPrice?: MoneyAmount | null;
  defaultPricing?: CommissionSetting | null;
  timings?: { checkIn?: string; checkOut?: string };
  amenities?: string[];
  contact?: HotelContact;
  supplierInfo?: SupplierInfo;
  policies?: { childPolicy?: HotelChildPolicy };
  /** Unless it is false, the customer's page shows the hotel's photos. */
  sharePhotosOnLink?: boolean;
  googleReviews?: Partial<GoogleReviews> | null;
};

export type CatalogueMealPlan = {
  plan: string;
  basePrice?: RateAmount;
  /** In place of the room type's. */
  rateType?: string;
  occupancyRates?: OccupancyRates | null;
};

/** A room type of a catalogue hotel. Its amounts are in its own currency, or in the hotel's. */
export type CatalogueRoomType = Pictured & {
  _id?: string;
  id?: string;
  roomType?: string;
  category?: string | string[];
  /** A key of `RATE_BASIS`. */
  rateType?: string;
  currency?: string;
  capacity?: CatalogCapacity;
  mealPlans?: CatalogueMealPlan[];
  extraBedPrice?: { available?: boolean; adult?: RateAmount; child?: RateAmount; priceBasis?: ChargeBasis };
  /** What a child pays who shares the room's beds. */
  childPolicy?: {
    noBedChargeType?: 'amount' | 'percentage';
    noBedAmount?: RateAmount;
    noBedPercentage?: RateAmount;
    chargeBasis?: ChargeBasis;
  };
  singleSupplement?: SingleSupplement | null;
  pricingOverride?: (CommissionSetting & { enabled?: boolean }) | null;
  amenities?: string[];
};
