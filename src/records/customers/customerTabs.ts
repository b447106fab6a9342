/** The tabs of a customer as it is viewed. `slug` stands for the tab in the web application's addresses. */
export const VIEW_CUSTOMER_TABS = [
  { id: 'overview', slug: 'overview', label: 'Overview', icon: 'person' },
  { id: 'trips', slug: 'trips', label: 'Trips & quotes', icon: 'luggage' },
  { id: 'documents', slug: 'documents', label: 'Documents & IDs', icon: 'badge' },
  { id: 'billing', slug: 'billing', label: 'Billing', icon: 'payments' },
  { id: 'preferences', slug: 'preferences', label: 'Preferences', icon: 'tune' },
  { id: 'activity', slug: 'activity', label: 'Activity & notes', icon: 'history' },
] as const;

export type ViewCustomerTab = (typeof VIEW_CUSTOMER_TABS)[number]['id'];

export const DEFAULT_VIEW_CUSTOMER_TAB: ViewCustomerTab = VIEW_CUSTOMER_TABS[0].id;

/** @public */
export const VIEW_CUSTOMER_TAB_KEYS = VIEW_CUSTOMER_TABS.map(({ id, slug }) => ({ key: id, slug }));

/** The same as a tab strip takes them. @public */
export const VIEW_CUSTOMER_STRIP = VIEW_CUSTOMER_TABS.map(({ id, label, icon }) => ({ key: id, label, icon }));

/** The tabs of the customer editor. */
export const CUSTOMER_COMPOSER_TABS = [
  { key: 'basic', slug: 'basic', label: 'Basic information' },
  { key: 'documents', slug: 'documents', label: 'Documents & IDs' },
  { key: 'billing', slug: 'billing', label: 'Billing' },
  { key: 'preferences', slug: 'preferences', label: 'Preferences' },
  { key: 'notes', slug: 'notes', label: 'Notes' },
] as const;

export type CustomerComposerTab = (typeof CUSTOMER_COMPOSER_TABS)[number]['key'];

/** @public */
export const CUSTOMER_COMPOSER_TAB_KEYS = CUSTOMER_COMPOSER_TABS.map(({ key }) => key);

const FIRST_TAB = CUSTOMER_COMPOSER_TABS[0].key;

const slugOf = (tab: string | undefined) => VIEW_CUSTOMER_TABS.find(({ id }) => id === tab)?.slug;

/** Where the editor opens for somebody who looks at this tab; null stands for its first one. */
export function editorTabForViewerTab(tab: string): CustomerComposerTab | null {
  const slug = slugOf(tab);
  const editorTab = CUSTOMER_COMPOSER_TABS.find((edited) => edited.slug === slug);
  return editorTab && editorTab.key !== FIRST_TAB ? editorTab.key : null;
}

const withTab = (path: string, slug: string | null | undefined) => (slug ? `${path}?tab=${slug}` : path);

/** Where the web application shows the customer. @public */
export const customerViewPath = (customerId: string, tab?: string): string =>
  withTab(`/app/customers/${encodeURIComponent(customerId)}`, tab === DEFAULT_VIEW_CUSTOMER_TAB ? null : slugOf(tab));

/** Where the web application edits what a tab shows. @public */
export const customerEditPath = (customerId: string, tab = ''): string =>
  withTab(`/app/customers/edit/${encodeURIComponent(customerId)}`, editorTabForViewerTab(tab));

const TAB_OF_PREFIX: readonly [prefix: string, tab: CustomerComposerTab][] = [
  ['customerDetails.creditLimit', 'billing'],
  ['customerDetails.commissionRate', 'billing'],
  ['customerDetails.paymentTerms', 'billing'],
  ['customerDetails.customPaymentTerms', 'billing'],
  ['billingAddress', 'billing'],
  ['customerDetails.travelPreferences', 'preferences'],
  ['identificationDocuments', 'documents'],
  ['agentNotes', 'notes'],
];

/** The editor tab on which a field stands, by its dotted path. */
export const tabForField = (path: string): CustomerComposerTab =>
  TAB_OF_PREFIX.find(([prefix]) => path.startsWith(prefix))?.[1] ?? FIRST_TAB;

/** The number of errors on each tab that has some; the errors are keyed by field path. */
export function countErrorsByTab(errors: object | null | undefined): Partial<Record<CustomerComposerTab, number>> {
  const counts: Partial<Record<CustomerComposerTab, number>> = {};
  for (const path of Object.keys(errors ?? {})) {
    const tab = tabForField(path);
    counts[tab] = (counts[tab] ?? 0) + 1;
  }
  return counts;
}
