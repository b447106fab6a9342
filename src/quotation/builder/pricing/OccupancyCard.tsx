/*
 * Edits how a package's total is shared among the travellers: the child and infant percentages and
 * the supplement for a solo traveller. Inputs show the draft's text, while the figures at the
 * bottom come from the priced result, so a change is seen there once the package has been priced
 * again. Each edit sends just the changed fields, and the caller has to merge them into the held
 * occupancy.
 */
import { View } from 'react-native';

import type { DraftPricing } from '@/quotation/draft/DraftPricing';
import { cleanPercent } from '@/quotation/draft/num';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { FieldPair } from '@/quotation/editors/lines/FieldPair';
import type { PriceTexts } from '@/quotation/editors/pricing/priceTexts';
import type { PackagePricingResult } from '@/quotation/pricing/PackagePricingResult';
import { FigureGrid } from '@/ui/detail/FigureGrid';
import { FormSection } from '@/ui/fields/FormSection';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';

import { ShareOrAmount } from './ShareOrAmount';

export interface OccupancyCardProps {
  occupancy: DraftPricing['occupancy'];
  pax: QuotationDraft['pax'];
  /**
   * Supplies the prices per person and the percentages named beside them, so a label and its
   * amount belong to the same calculation.
   */
  result: PackagePricingResult;
  texts: PriceTexts;
  onChange: (fields: Partial<DraftPricing['occupancy']>) => void;
}

export function OccupancyCard({ occupancy, pax, result, texts: { money, currency }, onChange }: OccupancyCardProps) {
  const { pricePerAdult, pricePerChild, pricePerInfant } = result.perPersonPricing;
  const { childPricing, singleSupplement: single } = result.pricingRules;
  // Chooses the wording for a share or a flat amount. When the type changes, the value goes back
  // to '0', which ShareOrAmount shows as an empty field; otherwise 10 per cent would turn into an
  // amount of 10.
  const isShare = occupancy.singleType === 'percentage';
  // A line that does not apply evaluates to false and is filtered out at the end. With 2 adults, 1
  // child and no infants, the adult and child lines stay and the infant line goes. The supplement
  // also needs an amount above zero, so switching it on without a figure adds no line.
  const figures = [
    { label: 'Per adult', value: money(pricePerAdult) },
    pax.children > 0 && { label: `Per child (${childPricing.childPercentage}% of adult)`, value: money(pricePerChild) },
    pax.infants > 0 && {
      label: `Per infant (${childPricing.infantPercentage}% of adult)`,
      value: money(pricePerInfant),
    },
    single.applicable && single.amount > 0 && { label: 'Single supplement', value: `+${money(single.amount)}` },
  ].filter((figure) => !!figure);
  // Props common to the two percentage fields, which differ in the field they read and write. The
  // const assertion keeps 'decimal-pad' a literal type, as the keyboard prop needs.
  const share = (field: 'childPercentage' | 'infantPercentage') =>
    ({
      keyboardType: 'decimal-pad',
      selectTextOnFocus: true,
      value: occupancy[field],
      // The text is cleaned before it reaches the draft, so the field shows the cleaned form.
      onChangeText: (typed: string) => onChange({ [field]: cleanPercent(typed) }),
    }) as const;

  return (
    <FormSection
      icon="people-outline"
      title="Occupancy & child pricing"
      subtitle="How the package total is split between the people travelling."
    >
      <SwitchRow
        label="Discounted child rate"
        hint="Children and infants pay a share of the adult price instead of the full one."
        value={occupancy.childEnabled}
        onChange={(childEnabled) => onChange({ childEnabled })}
      />
      {occupancy.childEnabled && (
        <FieldPair>
          <TextField label="Child (% of adult)" {...share('childPercentage')} />
          <TextField label="Infant (% of adult)" {...share('infantPercentage')} />
        </FieldPair>
      )}
      <View className="h-px bg-outline-variant" />
      <SwitchRow
        label="Single supplement"
        hint="What a solo traveller pays on top for not sharing a room."
        value={occupancy.singleApplicable}
        onChange={(singleApplicable) => onChange({ singleApplicable })}
      />
      {occupancy.singleApplicable && (
        <ShareOrAmount
          name="Supplement type"
          shareLabel="Percentage of adult"
          label={isShare ? 'Supplement (% of adult)' : `Supplement (${currency})`}
          helper={
            isShare
              ? 'A share of the adult price, so it follows the package.'
              : 'A flat amount, whatever the package comes to.'
          }
          type={occupancy.singleType}
          value={occupancy.singleValue}
          onType={(singleType) => onChange({ singleType, singleValue: '0' })}
          onValue={(singleValue) => onChange({ singleValue })}
        />
      )}
      <FigureGrid figures={figures} />
    </FormSection>
  );
}
