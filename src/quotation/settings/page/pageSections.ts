/*
 * Lists the tabs of a quotation's trip page and of a booking's page, with their texts, their icons
 * and the flag that hides each one that can be hidden. `shownSections` filters the quotation's
 * list through `isOn`, so a flag that is missing or null leaves its tab showing, and the order of
 * the list is kept. Entries that read the same on both pages are shared constants. A second set of
 * icons is kept in lookup tables by section key and by add-on flag.
 */
import type { IconName } from '@/ui/icons/Icon';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { isOn } from './effectiveLink';
import type { LinkFlag } from './WebSettings';

/**
 * Covers both pages: "travellers" occurs in the booking list alone. A new key also needs an entry
 * in `SECTION_ICONS`, or the code does not compile.
 */
export type PageSectionKey =
  'overview' | 'itinerary' | 'stays' | 'flights' | 'travel' | 'additional' | 'price' | 'travellers' | 'policies';

/** A tab of the trip page. */
export type PageSection<Flag = LinkFlag> = {
  key: PageSectionKey;
  icon: MaterialIconName;
  label: string;
  /** What hides it; a section without one always shows. */
  setting?: Flag;
  /** The help text while the section shows, where it differs. */
  short?: string;
  /**
   * The one help text of a section that has no `short`.
   */
  support: string;
};

/**
 * The same object stands in both lists, so a change of wording or flag here changes the
 * quotation's page and the booking's page together.
 */
const ADDITIONAL: PageSection = {
  key: 'additional',
  icon: 'local-activity',
  label: 'Additional',
  setting: 'showAdditional',
  short: 'Sightseeing, meals, services, visas and permits — choose which below.',
  support: 'Sightseeing, meals, services, visas and permits — including the ones tied to no day.',
};

const POLICIES: PageSection = {
  key: 'policies',
  icon: 'policy',
  label: 'Policy',
  setting: 'showPolicies',
  short: 'Inclusions and exclusions, terms, and the cancellation policy.',
  support: 'Inclusions and exclusions, terms and conditions, and the cancellation policy.',
};

/**
 * Has no `setting`, so `shownSections` keeps it whatever the flags say. The booking list spreads
 * it and replaces `support` alone, leaving this object as it is.
 */
const FLIGHTS: PageSection = {
  key: 'flights',
  icon: 'flight',
  label: 'Flights',
  support: 'Every flight, leg by leg, with baggage.',
};

/**
 * The order here is the order that `shownSections` returns. With `{ showItinerary: false,
 * showPolicies: null }` it drops the day-by-day plan and keeps the other seven: null is not false,
 * and the sections without a flag skip the test.
 */
export const PAGE_SECTIONS: readonly PageSection[] = [
  {
    key: 'overview',
    icon: 'travel-explore',
    label: 'Overview',
    support: 'Your welcome message, the trip at a glance, the route, photos and the package choice.',
  },
  {
    key: 'itinerary',
    icon: 'route',
    label: 'Day-by-day plan',
    setting: 'showItinerary',
    short:
      'Every day, with its activities and overnight stay. Hide it to keep the plan to yourself until the trip is booked.',
    support:
      'Every day with its activities, meals and overnight stay. Hide it to keep the full plan to yourself until the trip is booked.',
  },
  {
    key: 'stays',
    icon: 'hotel',
    label: 'Hotels',
    support: 'Each hotel with its photos, rooms, meal plan and check-in and check-out.',
  },
  FLIGHTS,
  {
    key: 'travel',
    icon: 'directions-car',
    label: 'Transfers',
    support: 'Every transfer with its vehicle, route and days.',
  },
  ADDITIONAL,
  {
    key: 'price',
    icon: 'payments',
    label: 'Price & payment',
    support: 'The package comparison, taxes, payment schedule and how to pay.',
  },
  POLICIES,
];

/**
 * Serves as both `short` and `support`, so the help reads the same whether the tab shows or not.
 */
const TRAVELLER_NAMES = 'The names on the booking, so each traveller can check the spelling against their ID.';

/** A booking's page has flags of its own. */
export const BOOKING_PAGE_SECTIONS: readonly PageSection<LinkFlag | 'showTravellers'>[] = [
  {
    key: 'overview',
    icon: 'travel-explore',
    label: 'Overview',
    support: 'Your welcome message, the booking status, the trip at a glance, the route and photos.',
  },
  {
    key: 'itinerary',
    icon: 'route',
    label: 'Day-by-day plan',
    setting: 'showItinerary',
    short: 'Every day, with its activities and overnight stay.',
    support: 'Every day with its activities, meals and overnight stay.',
  },
  {
    key: 'stays',
    icon: 'hotel',
    label: 'Hotels',
    support: 'Each hotel with its photos, rooms, check-in and check-out — and whether it is confirmed.',
  },
  { ...FLIGHTS, support: 'Every flight, leg by leg, with baggage, PNR and whether it is ticketed.' },
  {
    key: 'travel',
    icon: 'directions-car',
    label: 'Transfers',
    support: 'Every transfer with its route and days — and the driver once dispatch is confirmed.',
  },
  ADDITIONAL,
  {
    key: 'price',
    icon: 'payments',
    label: 'Payments',
    support: 'The price, what has been paid, what is due and when, and how to pay.',
  },
  {
    key: 'travellers',
    icon: 'group',
    label: 'Travellers',
    setting: 'showTravellers',
    short: TRAVELLER_NAMES,
    support: TRAVELLER_NAMES,
  },
  POLICIES,
];

/** @public */
export const shownSections = (settings: { readonly [flag in LinkFlag]?: boolean | null }): PageSection[] =>
  PAGE_SECTIONS.filter(({ setting }) => !setting || isOn(settings, setting));

/**
 * Typed over the whole key union, so it also serves the booking page's "travellers".
 */
export const SECTION_ICONS: Readonly<Record<PageSectionKey, IconName>> = {
  overview: 'compass-outline',
  itinerary: 'map-outline',
  stays: 'bed-outline',
  flights: 'airplane-outline',
  travel: 'car-outline',
  additional: 'ticket-outline',
  price: 'wallet-outline',
  travellers: 'people-outline',
  policies: 'shield-checkmark-outline',
};

/** The kinds of add-ons that the "Additional" section can leave out. */
export type AdditionalKind = {
  /**
   * Spelled out rather than derived from `LinkFlag`. Each name must also stand in `LINK_FLAGS`,
   * since `flagsOf` copies the flags of that list and would drop others when choices are stored.
   */
  setting: 'showSightseeing' | 'showMeals' | 'showServices' | 'showPermits' | 'showOtherItems';
  icon: MaterialIconName;
  label: string;
};

/**
 * These flags are separate from `showAdditional`, the one flag that `shownSections` asks about for
 * the whole tab. Being an array, this list is not checked for completeness by the compiler: a kind
 * added to the type must be added here by hand.
 */
export const ADDITIONAL_KINDS: readonly AdditionalKind[] = [
  { setting: 'showSightseeing', icon: 'local-activity', label: 'Sightseeing & activities' },
  { setting: 'showMeals', icon: 'restaurant', label: 'Meals' },
  { setting: 'showServices', icon: 'support-agent', label: 'Services' },
  { setting: 'showPermits', icon: 'badge', label: 'Visa, insurance & permits' },
  { setting: 'showOtherItems', icon: 'add-circle', label: 'Miscellaneous' },
];

/**
 * Keyed by flag, so unlike the list above it does not compile while a kind is missing.
 */
export const KIND_ICONS: Readonly<Record<AdditionalKind['setting'], IconName>> = {
  showSightseeing: 'ticket-outline',
  showMeals: 'restaurant-outline',
  showServices: 'headset-outline',
  showPermits: 'id-card-outline',
  showOtherItems: 'add-circle-outline',
};
