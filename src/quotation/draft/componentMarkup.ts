import type { PackageTaxComponent } from '../pricing/tax/taxComponents';
import { type DraftPricing, upgradePricing } from './DraftPricing';
import type { QuotationDraft } from './QuotationDraft';

const COMPONENT_OF = {
  hotels: 'accommodation',
  transport: 'transportation',
  flights: 'flights',
} as const satisfies Partial<Record<keyof QuotationDraft, PackageTaxComponent>>;

type Lines = Pick<QuotationDraft, keyof typeof COMPONENT_OF>;

/** The adjustments that count: one moves the price of its component's lines, and without any there is none to move. */
export function markupInUse({ markup }: DraftPricing, { hotels, transport, flights }: Lines): DraftPricing['markup'] {
  return {
    accommodation: hotels.length > 0 ? markup.accommodation : '',
    transportation: transport.length > 0 ? markup.transportation : '',
    flights: flights.length > 0 ? markup.flights : '',
  };
}

/** Writes the lines of a component. The adjustment of lines that have gone does not pass to the first new one. */
export function withLines<Key extends keyof Lines>(
  draft: QuotationDraft,
  key: Key,
  lines: Lines[Key],
): Partial<QuotationDraft> {
  const pricing = upgradePricing(draft.pricing);
  const component = COMPONENT_OF[key];
  const isLeftOver = draft[key].length === 0 && lines.length > 0 && pricing.markup[component] !== '';
  return {
    [key]: lines,
    ...(isLeftOver && { pricing: { ...pricing, markup: { ...pricing.markup, [component]: '' } } }),
  };
}
