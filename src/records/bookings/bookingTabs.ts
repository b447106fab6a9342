/** The tabs of a booking as it is viewed. `slug` stands for the tab in the web application's addresses. */
export const VIEW_BOOKING_TABS = [
  { id: 'overview', slug: 'overview', label: 'Overview', icon: 'info' },
  { id: 'itinerary', slug: 'itinerary', label: 'Itinerary', icon: 'map' },
  { id: 'accommodations', slug: 'accommodations', label: 'Accommodations', icon: 'hotel' },
  { id: 'transportation', slug: 'transportation', label: 'Transportation', icon: 'directions_car' },
  { id: 'flights', slug: 'flights', label: 'Flights', icon: 'flight' },
  { id: 'additional', slug: 'additional', label: 'Additional', icon: 'add_circle' },
  { id: 'pricing', slug: 'pricing', label: 'Pricing', icon: 'payments' },
  { id: 'billing', slug: 'billing', label: 'Billing', icon: 'receipt_long', bookingOnly: true, editSlug: 'pricing' },
  { id: 'inclusions-exclusions', slug: 'inclusions', label: 'Inclusions & Exclusions', icon: 'check_circle' },
  { id: 'terms-conditions', slug: 'terms', label: 'Terms & Policies', icon: 'gavel' },
  { id: 'internal-notes', slug: 'notes', label: 'Internal Notes', icon: 'notes' },
  { id: 'conversation', slug: 'conversation', label: 'Conversation', icon: 'forum', editSlug: 'web-settings' },
] as const;

export type ViewBookingTabId = (typeof VIEW_BOOKING_TABS)[number]['id'];

export const DEFAULT_BOOKING_TAB = VIEW_BOOKING_TABS[0].id;

/** The tabs of the booking editor. */
const EDIT_BOOKING_TABS = [
  { key: 'Overview', slug: 'overview' },
  { key: 'Itinerary', slug: 'itinerary' },
  { key: 'Accommodations', slug: 'accommodations' },
  { key: 'Transportation', slug: 'transportation' },
  { key: 'Flights', slug: 'flights' },
  { key: 'Additional', slug: 'additional' },
  { key: 'Pricing', slug: 'pricing' },
  { key: 'Inclusions & Exclusions', slug: 'inclusions' },
  { key: 'Terms & Conditions', slug: 'terms' },
  { key: 'Cancellation Policy', slug: 'cancellation' },
  { key: 'Internal Notes', slug: 'notes' },
  { key: 'Web Settings', slug: 'web-settings' },
] as const;

export type EditBookingTab = (typeof EDIT_BOOKING_TABS)[number]['key'];

/** The same as a tab strip takes them: a tab is labelled with its key. */
export const EDIT_TABS: readonly { key: EditBookingTab; label: string; slug: string }[] = EDIT_BOOKING_TABS.map(
  ({ key, slug }) => ({ key, label: key, slug }),
);

/** @public */
export const OVERVIEW_TAB: EditBookingTab = EDIT_BOOKING_TABS[0].key;

const withTab = (path: string, slug?: string): string => (slug && slug !== 'overview' ? `${path}?tab=${slug}` : path);

const viewPath = (bookingId: string, slug?: string) => withTab(`/app/bookings/${encodeURIComponent(bookingId)}`, slug);

/** Where the web application shows the booking. @public */
export function bookingTabPath(bookingId: string, tab?: string): string {
  return viewPath(bookingId, VIEW_BOOKING_TABS.find(({ id }) => id === tab)?.slug);
}

/** Where the web application edits what a tab shows. @public */
export function editBookingPath(bookingId: string, tab: string): string {
  const shown = VIEW_BOOKING_TABS.find(({ id }) => id === tab);
  const slug = shown && ('editSlug' in shown ? shown.editSlug : shown.slug);
  const path = `/app/bookings/edit/${encodeURIComponent(bookingId)}`;
  return withTab(path, EDIT_BOOKING_TABS.find((edited) => edited.slug === slug)?.slug);
}

/** Where the web application shows what a tab of the editor edits. Both policies stand among the terms. @public */
export function viewBookingPathFromEditor(bookingId: string, tab: string): string {
  const edited = EDIT_BOOKING_TABS.find(({ key }) => key === tab);
  if (!edited) return viewPath(bookingId);
  return viewPath(bookingId, VIEW_BOOKING_TABS.find(({ slug }) => slug === edited.slug)?.slug ?? 'terms');
}
