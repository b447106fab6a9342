/** `slug` is the tab's name in the addresses of the web application. */
export const VIEW_VEHICLE_TABS = [
  { id: 'overview', slug: 'overview', label: 'Overview', icon: 'dashboard' },
  { id: 'pricing', slug: 'pricing', label: 'Pricing & Rates', icon: 'payments' },
  { id: 'features', slug: 'features', label: 'Features', icon: 'stars' },
  { id: 'gallery', slug: 'images', label: 'Gallery', icon: 'photo-library' },
  { id: 'activity', slug: 'activity', label: 'Record', icon: 'schedule' },
] as const;

/** Of the editor on the web. */
const VEHICLE_EDITOR_TABS = [
  { id: 'basic-info', slug: 'basic-info', label: 'Basic Info' },
  { id: 'images', slug: 'images', label: 'Images' },
  { id: 'pricing', slug: 'pricing', label: 'Pricing' },
] as const;

/**
 * Both id types are derived from the tables above, whose `as const` keeps the ids as literals.
 * Adding a tab there widens the type by itself.
 */
export type VehicleTab = (typeof VIEW_VEHICLE_TABS)[number]['id'];
export type VehicleEditorTab = (typeof VEHICLE_EDITOR_TABS)[number]['id'];

/**
 * The tab strip wants `key` where the table has `id`; the slug is left out because it matters only
 * in web addresses.
 */
export const VIEW_VEHICLE_STRIP = VIEW_VEHICLE_TABS.map(({ id, label, icon }) => ({ key: id, label, icon }));
/** @public */
export const VIEW_VEHICLE_TAB_KEYS = VIEW_VEHICLE_TABS.map(({ id, slug }) => ({ key: id, slug }));
/** @public */
export const VEHICLE_EDITOR_TAB_KEYS = VEHICLE_EDITOR_TABS.map(({ id, slug }) => ({ key: id, slug }));
/**
 * The order of the tables carries meaning: their first entry is the default here and is also the
 * one left out of addresses.
 */
export const DEFAULT_VIEW_VEHICLE_TAB: VehicleTab = VIEW_VEHICLE_TABS[0].id;
const DEFAULT_VEHICLE_EDITOR_TAB: VehicleEditorTab = VEHICLE_EDITOR_TABS[0].id;

/** The fields that have an editor tab of their own name. */
const FIELD_TABS: readonly VehicleEditorTab[] = ['pricing', 'images'];

/** The first tab needs no naming. */
function tabQuery(tabs: readonly { id: string; slug: string }[], tab: string | undefined): string {
  // Skipping the first entry means that it, an unknown tab and a missing tab all give no query.
  // The search is by id but the slug is written, so "gallery" becomes "?tab=images".
  const named = tabs.slice(1).find(({ id }) => id === tab);
  return named ? `?tab=${named.slug}` : '';
}

/** @public */
export const vehicleTabPath = (vehicleId: string, tab?: string): string =>
  `/app/vehicles/${encodeURIComponent(vehicleId)}${tabQuery(VIEW_VEHICLE_TABS, tab)}`;

/** @public */
export const vehicleEditTabPath = (vehicleId: string, tab?: string): string =>
  `/app/vehicles/edit/${encodeURIComponent(vehicleId)}${tabQuery(VEHICLE_EDITOR_TABS, tab)}`;

/**
 * Only the part before the first dot counts: "pricing.taxRate" goes to pricing. Other names, and a
 * missing field, go to the first tab, so no error is left without one.
 */
const tabForVehicleField = (field?: string | null): VehicleEditorTab =>
  FIELD_TABS.find((tab) => tab === field?.split('.')[0]) ?? DEFAULT_VEHICLE_EDITOR_TAB;

/** @public */
export const vehicleEditorTabLabel = (tab: string): string =>
  VEHICLE_EDITOR_TABS.find(({ id }) => id === tab)?.label ?? '';

type Errors = Readonly<Record<string, unknown>>;
/**
 * Partial because a tab without errors has no key at all, rather than an empty list or a 0.
 */
type ByTab<Value> = Partial<Record<VehicleEditorTab, Value>>;

/** @public */
export function groupVehicleErrorsByTab(errors: Errors = {}): ByTab<{ field: string; message: string }[]> {
  // Messages may be of any type and are turned into text, so 5 becomes "5".
  const all = Object.entries(errors).map(([field, message]) => ({ field, message: String(message) }));
  // Walks the tabs and not the errors, which puts the groups in tab order. Within a group the
  // errors keep the order in which they came.
  const groups = VEHICLE_EDITOR_TABS.map(
    ({ id }) => [id, all.filter(({ field }) => tabForVehicleField(field) === id)] as const,
  );
  return Object.fromEntries(groups.filter(([, own]) => own.length > 0));
}

/** @public */
export function countVehicleErrorsByTab(errors: Errors = {}): ByTab<number> {
  const counts: ByTab<number> = {};
  // Keys are created when a tab is first met, so their order follows the errors. For
  // pricing.taxRate, imagesCount and name the result is pricing 1, then basic-info 2.
  for (const tab of Object.keys(errors).map(tabForVehicleField)) counts[tab] = (counts[tab] ?? 0) + 1;
  return counts;
}

/** Nothing where the editor would open on its first tab anyway. @public */
export function editorTabForViewerTab(tab: string): VehicleEditorTab | undefined {
  // The two tables are matched by slug because their ids differ: the viewer's "gallery" and the
  // editor's "images" share the slug "images". An unknown tab has no slug here and so matches
  // nothing.
  const slug = VIEW_VEHICLE_TABS.find(({ id }) => id === tab)?.slug;
  return VEHICLE_EDITOR_TABS.slice(1).find((editorTab) => editorTab.slug === slug)?.id;
}
