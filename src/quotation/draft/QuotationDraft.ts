import type { CalendarDayKey } from '@/core/dates/dayKey';
import type { ExtraLine } from '@/models/extras/ExtraLine';
import type { FlightLine } from '@/models/flights/FlightLine';
import type { ItineraryDay } from '@/models/itinerary/ItineraryDay';
import type { AgeCategory, PartyCounts } from '@/models/line/PartyCounts';
import type { StoredAmount } from '@/models/line/toNum';
import type { HotelStay } from '@/models/stays/HotelStay';
import type { TransportLine } from '@/models/transport/TransportLine';
import { DEFAULT_PACKAGE_NAME } from '../document/PackageOption';
import type { PackagePolicies } from '../document/PackagePolicies';
import type { DiscountType } from '../pricing/packageInputs';
import type { WebChoices } from '../settings/page/WebSettings';
import type { PdfChoices } from '../settings/pdf/PdfSettings';
import { blankPricing, type DraftPricing } from './DraftPricing';
import type { DraftPolicies } from './draftPolicies';

export type DraftCustomer = {
  id: string;
  name: string;
  /** A trade partner or a traveller. */
  type: 'b2b' | 'b2c';
  mobile?: string;
  email?: string;
  commissionRate?: StoredAmount;
};

export type DraftTraveller = {
  key: string;
  name: string;
  age: number | null;
  ageCategory: AgeCategory;
  /** The traveller as a stored quotation holds them, to be written back with it. */
  stored?: Record<string, unknown>;
};

export type DraftCurrency = {
  /** Codes are empty for the agency's own currency; rates are typed, in its units for one of the other currency. */
  customer: string;
  rate: string;
  /** The rate is frozen on this quotation. */
  locked: boolean;
  lockedAt: string | null;
  source: string;
  note: string;
  /** What the quotation buys in. */
  costCurrency: string;
  costRate: string;
};

/** Where the days of the programme came from; null when they were written by hand. */
export type ItineraryOrigin =
  | null
  | { kind: 'template'; name: string; at: string }
  | {
      kind: 'generated';
      at: string;
      isTemplate?: boolean;
      fallbackReason?: string | null;
      dayCount?: number;
      writtenCount?: number | null;
      scaffoldCount?: number;
      model?: string | null;
      credits?: unknown;
    };

/** The lists that a package may word for itself. */
export type ListSide = 'inclusions' | 'exclusions';

export type DraftDiscount = { type: DiscountType; value: string; reason: string };

/** What belongs to one package option; everything else of a draft is shared by all of them. */
export type PackageFields = {
  packageName: string;
  hotels: HotelStay[];
  transport: TransportLine[];
  /** By the number of the trip day. */
  transportNotes: Record<string, string>;
  flights: FlightLine[];
  extras: ExtraLine[];
  discount: DraftDiscount;
  pricing: DraftPricing;
  /** The package's own lists, as HTML. A side that is missing follows the quotation's list. */
  lists?: Partial<Record<ListSide, string>>;
  /** What else the package words for itself. The phone only keeps it. Null follows the quotation. */
  ownTerms: Omit<PackagePolicies, ListSide> | null;
};

export type DraftPackage = PackageFields & { optionId: number };

/** What a saved package fills in where it has something of its own, and else leaves as it was. */
export type TemplateField = 'supplyCountry' | 'destinations' | 'nights' | 'itinerary' | ListSide | 'policies' | 'pdf';

/**
 * The working copy of a quotation. What the user types stays text and is read where it is used. The package being
 * edited stands in the draft itself: read packages through `packagesOf`.
 */
export type QuotationDraft = PackageFields & {
  v: number;
  startedAt: string;
  /** The enquiry that the quotation answers, and its reference for people. */
  leadId: string | null;
  leadRef: string | null;
  customer: DraftCustomer | null;
  leadTraveller: { name: string; email: string; phone: string };
  subject: string;
  /** Empty for the day the quotation is written. */
  issueDate: CalendarDayKey;
  numberPrefix: string;
  partnerReference: string;
  destinations: string[];
  /** Empty for the agency's own country as long as nobody has chosen one. */
  supplyCountry: string;
  startDate: CalendarDayKey;
  nights: number;
  pax: PartyCounts;
  childAges: (number | null)[];
  travellers: DraftTraveller[];
  currency: DraftCurrency;
  /** The option being edited. */
  packageId: number;
  /** All options when there are several, the one being edited as it was when it was opened. */
  packages: DraftPackage[];
  recommendedId: number | null;
  itinerary: { prompt: string; days: ItineraryDay[]; origin: ItineraryOrigin };
  validUntil: CalendarDayKey;
  internalNote: string;
  /** HTML. Null follows the agency's list, the empty text is no list. */
  inclusions: string | null;
  exclusions: string | null;
  /** Null follows the agency. */
  policies: DraftPolicies | null;
  pdf: PdfChoices;
  web: WebChoices;
  /** The saved package that the draft was started from. */
  template?: { id?: string; name?: string };
  /** What all packages share, as it was before the saved package was laid on it and right after. */
  templateFill?: Record<'before' | 'after', Pick<QuotationDraft, TemplateField>>;
  /** What the app has filled in from the enquiry and the customer. */
  prefilled?: Partial<QuotationDraft>;
};

export function blankDraft(now: Date = new Date()): QuotationDraft {
  return {
    v: 1,
    startedAt: now.toISOString(),
    leadId: null,
    leadRef: null,
    customer: null,
    leadTraveller: { name: '', email: '', phone: '' },
    subject: '',
    issueDate: '',
    numberPrefix: '',
    partnerReference: '',
    destinations: [],
    supplyCountry: '',
    startDate: '',
    nights: 0,
    pax: { adults: 2, children: 0, infants: 0 },
    childAges: [],
    travellers: [],
    currency: {
      customer: '',
      rate: '',
      locked: false,
      lockedAt: null,
      source: '',
      note: '',
      costCurrency: '',
      costRate: '',
    },
    packageId: 1,
    packages: [],
    recommendedId: null,
    packageName: DEFAULT_PACKAGE_NAME,
    itinerary: { prompt: '', days: [], origin: null },
    hotels: [],
    transport: [],
    transportNotes: {},
    flights: [],
    extras: [],
    discount: { type: 'none', value: '', reason: '' },
    pricing: blankPricing(),
    ownTerms: null,
    validUntil: '',
    internalNote: '',
    inclusions: null,
    exclusions: null,
    policies: null,
    pdf: {},
    web: {},
  };
}
