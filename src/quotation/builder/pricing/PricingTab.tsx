/*
 * Brings together the cards that set an open package's price and writes their choices to the
 * draft. The price itself arrives ready in the props: a card reports a change, the writer patches
 * the draft, and new figures come back with a later render. Discounts are patched on the draft
 * directly, whereas markup, occupancy, trade terms, tax rates and the levy go through choose into
 * the pricing block. Without lines to price, the summary gives way to a prompt, but the tax card
 * stays so that rates can be set beforehand.
 */
import { useState } from 'react';

import { type DraftPricing, upgradePricing } from '@/quotation/draft/DraftPricing';
import { withTaxRate } from '@/quotation/draft/taxRates';
import { tradeTermsOf } from '@/quotation/draft/tradeTermsOf';
import type { ChangeDiscount } from '@/quotation/editors/pricing/discountValues';
import { MarkupSheet } from '@/quotation/editors/pricing/MarkupSheet';
import { priceComponents } from '@/quotation/editors/pricing/priceComponents';
import { priceTexts } from '@/quotation/editors/pricing/priceTexts';
import type { PackageTaxComponent } from '@/quotation/pricing/tax/taxComponents';
import { FormSection } from '@/ui/fields/FormSection';
import { TopFirst } from '@/ui/screen/TopFirst';

import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { AddOnsCard } from './AddOnsCard';
import { CostCard } from './CostCard';
import { DiscountCard } from './DiscountCard';
import { LevyBlock } from './LevyBlock';
import { OccupancyCard } from './OccupancyCard';
import { NothingToPrice, QuoteSummary } from './QuoteSummary';
import { TaxRates } from './TaxRates';
import { TradeTermsCard } from './TradeTermsCard';

/** The open package's price as the builder worked it out, and every choice that goes into it. */
export function PricingTab(props: BuilderTabProps) {
  const { draft, writer, agency, priced, currency, defaultMarkup, errors, warnings, onSectionLayout, onOpenTab } =
    props;
  const { hotels, transport, flights, extras, discount, customer, pax } = draft;
  const { result, taxContext } = priced;
  const { taxSettings } = agency;
  // Holds the key of the component being adjusted, not the component itself, so the open sheet
  // reads its cost and price from the latest result.
  const [adjusting, setAdjusting] = useState<PackageTaxComponent | null>(null);
  // Gives the cards a full pricing block to read. It is not written back here: looking at the tab
  // leaves the draft as it was.
  const pricing = upgradePricing(draft.pricing);
  const terms = tradeTermsOf(pricing, customer?.commissionRate);
  const texts = priceTexts(currency);
  const title = priced.opt.optionName;
  // Stands at the start of phrases such as "The partner remits", hence the capital. The trade card
  // also gets the bare name, for use inside a sentence.
  const partner = customer?.name || 'The partner';
  const counts = { accommodation: hotels.length, transportation: transport.length, flights: flights.length };
  const components = priceComponents(result, counts, 'package');
  // Undefined while nothing is being adjusted, which keeps the sheet unmounted.
  const adjusted = components.find(({ key }) => key === adjusting);
  // Add-ons count as well: a package with nothing but extras still has a price to show.
  const hasLines = extras.length > 0 || components.some(({ present }) => present);

  /** The first choice stores the whole block, with its defaults. */
  const choose = (fields: (held: DraftPricing) => Partial<DraftPricing>) =>
    writer.patch((current) => {
      // Built from the draft at the time of the patch, not from the rendered pricing, so two
      // changes in quick succession do not undo each other. The merge is one level deep: a caller
      // that changes part of a nested block has to spread the rest itself.
      const held = upgradePricing(current.pricing);
      return { pricing: { ...held, ...fields(held) } };
    });
  // Fields that are not returned survive: typing a new value keeps the type and the reason. The
  // discount lies outside the pricing block, so changing it does not store that block.
  const changeDiscount: ChangeDiscount = (fields) =>
    writer.patch((held) => ({ discount: { ...held.discount, ...fields(held.discount) } }));
  const changeLevy = (levy: DraftPricing['levy']) => choose(() => ({ levy }));
  // Spreads the held occupancy first; a lone childEnabled would otherwise replace the whole block
  // and lose the percentages.
  const changeOccupancy = (fields: Partial<DraftPricing['occupancy']>) =>
    choose((held) => ({ occupancy: { ...held.occupancy, ...fields } }));

  return (
    <TopFirst inSight={2}>
      <FormSection
        icon="receipt-outline"
        title="Quote summary"
        subtitle={title}
        section="pricing"
        // With lines the next card tells them, beside what mends them.
        {...(!hasLines && { errors, warnings, onSectionLayout })}
      >
        {hasLines ? (
          <QuoteSummary {...{ priced, pax, partner, texts }} currency={draft.currency} />
        ) : (
          <NothingToPrice onOpenTab={onOpenTab} />
        )}
      </FormSection>
      {hasLines && (
        <CostCard {...{ components, texts, errors, warnings, onSectionLayout, onOpenTab }} onAdjust={setAdjusting} />
      )}
      {hasLines && (
        <>
          <AddOnsCard {...{ extras, texts, onOpenTab }} packageTitle={title} additional={priced.additional} />
          <DiscountCard {...{ discount, texts }} price={result} onChange={changeDiscount} />
          <OccupancyCard {...{ pax, result, texts }} occupancy={pricing.occupancy} onChange={changeOccupancy} />
          {customer?.type === 'b2b' && (
            <TradeTermsCard
              {...{ partner, result, texts }}
              customerName={customer.name}
              terms={terms}
              onChange={(commission) => choose(() => ({ commission }))}
            />
          )}
        </>
      )}
      <FormSection
        icon="calculator-outline"
        title="Tax"
        subtitle={
          result.margin
            ? undefined
            : 'These rates apply to this quotation only. Your agency’s rates are in Settings → Tax on the web.'
        }
      >
        <TaxRates
          rates={pricing.taxRates}
          taxContext={taxContext}
          settings={taxSettings}
          underMarginScheme={!!result.margin}
          onRate={(component, typed) =>
            choose((held) => ({ taxRates: withTaxRate(held, taxSettings, component, typed) }))
          }
          onResetAll={() => choose(() => ({ taxRates: null }))}
        />
        {taxContext.secondaryTax.enabled === true && (
          <LevyBlock {...{ priced, texts }} own={pricing.levy} onChange={changeLevy} />
        )}
      </FormSection>
      {adjusted && (
        <MarkupSheet
          {...{ currency, defaultMarkup }}
          label={adjusted.label}
          cost={adjusted.cost}
          sell={adjusted.sell}
          value={pricing.markup[adjusted.key]}
          onSave={(amount) => choose(({ markup }) => ({ markup: { ...markup, [adjusted.key]: amount } }))}
          onClose={() => setAdjusting(null)}
        />
      )}
    </TopFirst>
  );
}
