/**
 * Holds the fixed wording of a quotation's detail view: its tabs in the order listed, the type of
 * their keys drawn from that same list, and the texts for pages with nothing to show. The texts
 * are built on each call from two facts, whether a package exists and what name to call it by.
 * Each section gets a placeholder and a supporting line.
 */
export const VIEW_QUOTATION_TABS = [
  { key: 'overview', label: 'Overview' },
  { key: 'itinerary', label: 'Itinerary' },
  { key: 'accommodation', label: 'Accommodations' },
  { key: 'transportation', label: 'Transportation' },
  { key: 'flights', label: 'Flights' },
  { key: 'additional', label: 'Additional' },
  { key: 'pricing', label: 'Pricing' },
  { key: 'inclusions', label: 'Inclusion & Exclusion' },
  { key: 'policy', label: 'Policy' },
  { key: 'notes', label: 'Notes' },
] as const;

/**
 * The union of the literal keys above, so a tab added to the list joins the type by itself.
 * Without the "as const" it would widen to plain string.
 */
export type QuotationTab = (typeof VIEW_QUOTATION_TABS)[number]['key'];

/** What the pages of a package say when they hold nothing. `includedIn` names it where it is one of several. */
export function emptyPackageTexts(hasPackage: boolean, includedIn: string | undefined) {
  // A missing package outranks a name: with hasPackage false, includedIn is ignored. With a
  // package, "Gold" gives "No hotels in Gold" and undefined gives "No hotels in this package".
  const none = (things: string) =>
    hasPackage ? `No ${things} in ${includedIn ?? 'this package'}` : 'No packages on this quotation';
  return {
    stays: { placeholder: none('hotels'), supporting: 'Hotels added in the quotation builder appear here.' },
    transport: {
      placeholder: none('transport'),
      supporting: hasPackage
        ? 'Vehicles and transfers added in the quotation builder appear here.'
        : 'A package has to exist before it can carry transport.',
    },
    flights: {
      placeholder: `${includedIn ?? 'This quotation'} does not include air travel`,
      supporting: 'Air added in the quotation editor appears here, with its sectors, baggage and agent-facing totals.',
    },
    additional: {
      placeholder: none('additional items'),
      supporting: hasPackage
        ? 'Sightseeing, meals, services and permits added in the quotation builder appear here.'
        : 'Additional items belong to a package, so there is nothing to show until one is added in the quotation builder.',
    },
    pricing: {
      placeholder: hasPackage ? 'Nothing on this package is priced yet' : 'This quotation has no packages yet',
      supporting: 'Costs and selling prices appear here as components are added in the editor.',
    },
  };
}
