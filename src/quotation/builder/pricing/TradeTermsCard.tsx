/*
 * Sets how a trade partner is paid for the package and shows what that means in money. Under a net
 * rate the partner pays the total; under a commissionable one the partner keeps a commission and
 * remits the rest. The choices come from the draft's terms and the amounts from the priced result.
 * Each change sends the complete terms, so the basis and the other fields pass through untouched.
 */
import type { DraftCommission } from '@/quotation/draft/DraftPricing';
import type { PriceTexts } from '@/quotation/editors/pricing/priceTexts';
import type { PricingModel } from '@/quotation/pricing/commission';
import type { PackagePricingResult } from '@/quotation/pricing/PackagePricingResult';
import { FigureGrid } from '@/ui/detail/FigureGrid';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { FormSection } from '@/ui/fields/FormSection';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';

import { ShareOrAmount } from './ShareOrAmount';

const MODELS: readonly ChoiceOption<PricingModel>[] = [
  {
    value: 'net_rate',
    label: 'Net rate',
    hint: 'Your total is what the partner pays you. They add their own margin, and no commission is due.',
  },
  {
    value: 'commissionable',
    label: 'Commissionable',
    hint: 'Your total is what the traveller pays. The partner keeps a commission and remits the rest.',
  },
];

export interface TradeTermsCardProps {
  /**
   * A change of pricing model spreads these, so the commission's type and value are kept. A change
   * of commission type empties the value, because a percentage makes no sense as an amount.
   */
  terms: DraftCommission;
  /**
   * May be empty; the subtitle then says "the partner".
   */
  customerName: string;
  /** The customer's name as a sentence begins with it. */
  partner: string;
  result: PackagePricingResult;
  texts: PriceTexts;
  onChange: (terms: DraftCommission) => void;
}

export function TradeTermsCard({
  terms,
  customerName,
  partner,
  result,
  texts: { money, currency },
  onChange,
}: TradeTermsCardProps) {
  // Where no commission applies, the partner remits the full total and netAmountToOperator is not
  // used.
  const { commission, totalAmount } = result;
  // The amount the commission was worked out on, quoted in the helper text. Taken before tax, a
  // sale of 85,100 at 4% gives 3,404; with the basis 'gross_total' the tax is part of the amount.
  const base = money(commission.baseAmount);
  return (
    <FormSection
      icon="briefcase-outline"
      title="Trade terms"
      subtitle={`How ${customerName || 'the partner'} is paid on this package.`}
    >
      <SegmentedButtons
        accessibilityLabel="Trade pricing model"
        options={MODELS}
        value={terms.pricingModel}
        onChange={(pricingModel) => onChange({ ...terms, pricingModel })}
      />
      {terms.pricingModel === 'commissionable' ? (
        <>
          <ShareOrAmount
            name="Commission type"
            shareLabel="Percentage"
            label={terms.type === 'percentage' ? 'Commission (%)' : `Commission (${currency})`}
            helper={
              // Older quotations were agreed on the gross total, and keep it.
              terms.basis === 'gross_total'
                ? `Paid on the total of ${base}, tax included.`
                : `Paid on the pre-tax sale of ${base}: after any discount, never on tax.`
            }
            type={terms.type}
            value={terms.value}
            onType={(type) => onChange({ ...terms, type, value: '' })}
            onValue={(value) => onChange({ ...terms, value })}
          />
          <FigureGrid
            figures={[
              { label: 'Traveller pays', value: money(totalAmount) },
              { label: 'Commission', value: money(commission.agentCommission.amount) },
              {
                label: `${partner} remits`,
                value: money(commission.applicable ? commission.netAmountToOperator : totalAmount),
              },
            ]}
          />
        </>
      ) : (
        <FigureGrid figures={[{ label: `${partner} pays you`, value: money(totalAmount) }]} />
      )}
    </FormSection>
  );
}
