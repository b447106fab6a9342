import type { HeroSettings } from './HeroSettings';

/** What can be switched off on a customer's trip page. */
export const LINK_FLAGS = [
  'allowOnlineAcceptance',
  'allowChangeRequests',
  'showItinerary',
  'showPolicies',
  'showAdditional',
  'showSightseeing',
  'showMeals',
  'showServices',
  'showPermits',
  'showOtherItems',
  'showConsultant',
  'showPdfButton',
  'showSocialProfiles',
  'showPaymentMethods',
] as const;

export type LinkFlag = (typeof LINK_FLAGS)[number];

export type PageAppearance = {
  /** A colour of the agency's catalogue; "pdf" follows the quotation's PDF. */
  colorTheme?: string;
  titleFont?: string;
  textFont?: string;
};

type LinkFlags = Partial<Record<LinkFlag, boolean>>;

/** What one quotation's trip page does differently from the agency's, as stored with the quotation. */
export type WebSettings = LinkFlags & {
  greeting?: string;
  /** HTML. */
  welcomeMessage?: string;
  appearance?: PageAppearance;
  hero?: HeroSettings;
  reviews?: { clusterId: string };
};

/** The record as it comes from the service, where any part may be missing. */
export type StoredWebSettings = {
  [Key in Exclude<keyof WebSettings, 'reviews'>]?: WebSettings[Key] | null;
} & { reviews?: { clusterId?: string | number | null } | null };

/** The same while it is edited: a key that is missing follows the agency, an empty text is the choice of none. */
export type WebChoices = LinkFlags & {
  greeting?: string;
  /** Plain text, a paragraph on each line. */
  welcome?: string;
  appearance?: PageAppearance;
  hero?: HeroSettings;
  reviews?: { clusterId: string };
};

/** The flags that say yes or no. */
export const flagsOf = (settings: { [flag in LinkFlag]?: unknown }): LinkFlags =>
  Object.fromEntries(
    LINK_FLAGS.map((flag) => [flag, settings[flag]]).filter(([, value]) => typeof value === 'boolean'),
  );
