/*
 * Shows what the components of a package cost and sell for, with their subtotal and margin
 * beneath. The figures of a component arrive already computed, and componentSums adds them up for
 * the two lines at the bottom. Tapping a component that is present asks the caller to adjust its
 * price, while an absent one leads to the tab where it belongs.
 */
import { View } from 'react-native';

import { joined } from '@/core/text/joined';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { AbsentRow } from '@/quotation/editors/pricing/AbsentRow';
import {
  COMPONENT_GLYPH,
  componentSums,
  marginOnCost,
  type PriceComponent,
} from '@/quotation/editors/pricing/priceComponents';
import { type PriceTexts, profitTone } from '@/quotation/editors/pricing/priceTexts';
import { pctText } from '@/quotation/pricing/margins';
import { Badge } from '@/ui/badges/Badge';
import { BillLine } from '@/ui/bill/BillLine';
import { FormSection } from '@/ui/fields/FormSection';
import type { BuilderTabProps } from '../frame/BuilderTabProps';

export interface CostCardProps extends Pick<BuilderTabProps, 'errors' | 'warnings' | 'onSectionLayout'> {
  components: readonly PriceComponent[];
  texts: PriceTexts;
  /**
   * Gets the component's key only, so the caller looks up the figures to adjust.
   */
  onAdjust: (component: PriceComponent['key']) => void;
  onOpenTab: (tab: string) => void;
}

/**
 * `issues` collects the errors, warnings and layout callback, which go to the form section
 * untouched.
 */
export function CostCard({ components, texts, onAdjust, onOpenTab, ...issues }: CostCardProps) {
  const { money, signed } = texts;
  const sums = componentSums(components);
  // Left out at 0, so the label mentions manual markup only when it changes the sum.
  const including = sums.adjustments === 0 ? '' : `, including ${signed(sums.adjustments)} of manual markup`;
  return (
    <FormSection
      icon="pie-chart-outline"
      title="Cost & margin"
      subtitle="What the package costs you and what it sells for, before add-ons, discount and tax."
      section="pricing"
      {...issues}
    >
      <View className="gap-1">
        {components.map((component) => (
          <CostRow key={component.key} {...{ component, texts, onAdjust, onOpenTab }} />
        ))}
      </View>
      <View className="gap-2 rounded-xl bg-surface-container p-3">
        <BillLine kind="subtotal" label="Package components" amount={money(sums.total)} />
        <BillLine
          label={`Margin on these components${including}`}
          amount={signed(sums.margin)}
          tone={profitTone(sums.margin)}
        />
      </View>
    </FormSection>
  );
}

type CostRowProps = Pick<CostCardProps, 'texts' | 'onAdjust' | 'onOpenTab'> & { component: PriceComponent };

/** Every keystroke brings a new price: the row is drawn again only when its own figures move. */
function CostRow({ component, texts: { money, signed }, onAdjust, onOpenTab }: CostRowProps) {
  // `sell` is the price before a manual adjustment and `total` the price after it. With 1,200 and
  // 1,300 the adjustment is +100.
  const { key, label, tab, meta, cost, sell, total, present, adjusted } = component;
  // Returns before any price is formatted, so an absent component shows no cost or amount.
  if (!present) {
    return (
      <AbsentRow
        inCard
        component={component}
        spoken={`${label}, ${meta}. Open ${tab}.`}
        onPress={() => onOpenTab(tab)}
      />
    );
  }
  // Measured on `total`, so the percentage includes the manual adjustment. It can be null, and the
  // row then leaves the markup out of its facts.
  const markup = marginOnCost(cost, total);
  // Puts the badge's adjustment into the spoken text too, and stays empty for a price that was not
  // adjusted.
  const moved = adjusted ? `, adjusted by ${signed(total - sell)}` : '';
  return (
    <PricedRow
      inCard
      adjustable
      mark={COMPONENT_GLYPH[key]}
      title={label}
      facts={joined([meta, `cost ${money(cost)}`, markup !== null && `${pctText(markup)} markup`], ' · ')}
      amount={money(total)}
      spoken={`${label}, ${meta}. Cost ${money(cost)}, sells for ${money(total)}${moved}. Adjust the price.`}
      onPress={() => onAdjust(key)}
    >
      {adjusted && <Badge tone="warning" label={`Adjusted ${signed(total - sell)}`} />}
    </PricedRow>
  );
}
