import { type PolicyPackage, policyScope } from '../document/policySections';

/** The part of a quotation that an edit lock covers. */
export type EditSection = 'content' | 'internal' | 'presentation';

export type BuilderTab = {
  key: string;
  /** The tab's short name in addresses. */
  slug: string;
  /** Only where it differs from the key. */
  label?: string;
  /** Shows the package being edited, not the whole quotation. */
  perPackage?: boolean;
  section?: EditSection;
  /** Says instead of the usual sentence that the tab covers every package. */
  packageNote?: string;
};

const PACKAGE_TABS: readonly BuilderTab[] = [
  { key: 'Accommodations', slug: 'accommodations', perPackage: true },
  { key: 'Transportation', slug: 'transportation', perPackage: true },
  { key: 'Flights', slug: 'flights', perPackage: true },
  { key: 'Additional', slug: 'additional', perPackage: true },
  { key: 'Pricing', slug: 'pricing', perPackage: true },
  { key: 'Inclusion and Exclusion', slug: 'inclusions', perPackage: true },
  { key: 'Terms and Conditions', slug: 'terms', label: 'Policy', perPackage: true },
];
const ITINERARY: BuilderTab = { key: 'Itinerary', slug: 'itinerary' };
const PDF: BuilderTab = { key: 'PDF Settings', slug: 'pdf-settings' };

const inSection = (section: EditSection, tabs: readonly BuilderTab[]) => tabs.map((tab) => ({ ...tab, section }));

export const BUILDER_TABS: readonly (BuilderTab & { section: EditSection })[] = [
  ...inSection('content', [{ key: 'Overview', slug: 'overview' }, ITINERARY, ...PACKAGE_TABS]),
  ...inSection('internal', [{ key: 'Notes', slug: 'notes' }]),
  ...inSection('presentation', [PDF, { key: 'Web Settings', slug: 'web-settings' }]),
];

/** The tabs of a saved package. */
const TEMPLATE_TABS: readonly BuilderTab[] = [{ key: 'Template Info', slug: 'info' }, ITINERARY, ...PACKAGE_TABS, PDF];

/** The tabs of a quotation that is only looked at. */
export const VIEWER_TABS: readonly BuilderTab[] = [
  { key: 'overview', slug: 'overview', label: 'Overview' },
  { key: 'itinerary', slug: 'itinerary', label: 'Itinerary' },
  { key: 'accommodation', slug: 'accommodations', label: 'Accommodations', perPackage: true },
  { key: 'transport', slug: 'transportation', label: 'Transportation', perPackage: true },
  { key: 'flights', slug: 'flights', label: 'Flights', perPackage: true },
  { key: 'additional', slug: 'additional', label: 'Additional', perPackage: true },
  { key: 'pricing', slug: 'pricing', label: 'Pricing', perPackage: true },
  { key: 'inclusions', slug: 'inclusions', label: 'Inclusion and Exclusion', perPackage: true },
  { key: 'terms', slug: 'terms', label: 'Policy', perPackage: true },
  { key: 'notes', slug: 'notes', label: 'Notes' },
  {
    key: 'conversation',
    slug: 'conversation',
    label: 'Conversation',
    packageNote: 'The conversation covers every package',
  },
  { key: 'history', slug: 'history', label: 'History', packageNote: 'History covers every package' },
];

type NavTab = { key: string; label: string; errorCount: number };

const labelOf = ({ key, label }: BuilderTab) => label ?? key;

function toNavTabs(
  tabs: readonly BuilderTab[],
  issues: Readonly<Record<string, readonly unknown[] | undefined>> = {},
): NavTab[] {
  return tabs.map((tab) => ({ key: tab.key, label: labelOf(tab), errorCount: issues[tab.key]?.length ?? 0 }));
}

export const PHONE_TABS: readonly { key: string; label: string }[] = BUILDER_TABS.map((tab) => ({
  key: tab.key,
  label: labelOf(tab),
}));
/** @public */
export const TEMPLATE_NAV_TABS: readonly NavTab[] = toNavTabs(TEMPLATE_TABS);
/** @public */
export const VIEWER_NAV_TABS: readonly NavTab[] = toNavTabs(VIEWER_TABS);

/** @public */
export function sectionForTab(key: string): EditSection {
  return BUILDER_TABS.find((tab) => tab.key === key)?.section ?? 'content';
}

type SectionLock = { editable?: boolean | null; reason?: string | null };

/** The tabs with the reason why they can't change, as the service's edit policy has it. @public */
export function withTabLocks<Tab extends BuilderTab>(
  tabs: readonly Tab[],
  policy?: { sections?: { [section in string]?: SectionLock | null } | null } | null,
): (Tab & { lockReason?: string | null })[] {
  return tabs.map((tab) => {
    const lock = tab.section && policy?.sections?.[tab.section];
    return lock && !lock.editable ? { ...tab, lockReason: lock.reason } : tab;
  });
}

/** Says that a tab is the same for every package, or nothing where it isn't. @public */
export function packageScopeNote(
  tabs: readonly BuilderTab[],
  key: string,
  options: readonly PolicyPackage[] = [],
): string {
  const tab = tabs.find((candidate) => candidate.key === key);
  if (!tab || tab.slug === 'overview' || tab.slug === 'info') return '';
  if (tab.slug === 'inclusions') {
    const isShared = (['inclusions', 'exclusions'] as const).every((side) => policyScope(options, side) === 'shared');
    return isShared ? 'Inclusions and exclusions are the same for every package' : '';
  }
  if (tab.perPackage) return '';
  return tab.packageNote ?? `${labelOf(tab)} is the same for every package`;
}

/** The builder tab that edits what a viewer's tab shows; the builder opens on its overview by itself. @public */
export function builderSlugForViewerTab(key: string): string | null {
  const slug = VIEWER_TABS.find((tab) => tab.key === key)?.slug;
  return BUILDER_TABS.slice(1).find((tab) => tab.slug === slug)?.slug ?? null;
}

/** @public */
export function builderTabSlug(key: string): string | null {
  return [...BUILDER_TABS, ...TEMPLATE_TABS].find((tab) => tab.key === key)?.slug ?? null;
}
