import { joined } from '@/core/text/joined';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { AbsentRow } from '@/quotation/editors/pricing/AbsentRow';
import { COMPONENT_GLYPH, componentSums, type PriceComponent } from '@/quotation/editors/pricing/priceComponents';
import { type PriceTexts, profitTone } from '@/quotation/editors/pricing/priceTexts';
import { marginPercent, pctText } from '@/quotation/pricing/margins';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

export interface CostGroupProps {
  components: readonly PriceComponent[];
  /** Amendments have added or removed lines, which moves none of the figures. */
  amended: boolean;
  texts: PriceTexts;
  onAdjust: (component: PriceComponent['key']) => void;
  onOpenTab: (tab: PriceComponent['tab']) => void;
}

export function CostGroup({ components, amended, texts, onAdjust, onOpenTab }: CostGroupProps) {
  const { money, signed } = texts;
  const sums = componentSums(components);
  return (
    <RowGroup
      title="Cost & margin"
      footer="What each part costs you and what it sells for. Tap one to adjust its price."
    >
      {components.map((component) => (
        <CostRow key={component.key} {...{ component, texts, onAdjust, onOpenTab }} />
      ))}
      <ValueRow
        icon="functions"
        label="These three sell for"
        value={money(sums.total)}
        tone={profitTone(sums.margin)}
        supporting={joined([
          `${signed(sums.margin)} margin`,
          sums.adjustments !== 0 && `with ${signed(sums.adjustments)} of adjustments`,
        ])}
      />
      {amended && (
        <NoticeRow
          icon="difference"
          text="Before amendments"
          supporting="Lines they added are billed with the amendment. Lines they removed still count here, and the amendment credits them."
        />
      )}
    </RowGroup>
  );
}

type CostRowProps = Pick<CostGroupProps, 'texts' | 'onAdjust' | 'onOpenTab'> & { component: PriceComponent };

/** Every keystroke brings a new price: the row is drawn again only when its own figures move. */
function CostRow({ component, texts: { money, signed }, onAdjust, onOpenTab }: CostRowProps) {
  const { key, label, tab, meta, cost, sell, total, present, adjusted } = component;
  if (!present)
    return (
      <AbsentRow
        component={component}
        spoken={`${label}, ${meta}.`}
        hint={`Opens ${tab}`}
        onPress={() => onOpenTab(tab)}
      />
    );
  const margin = cost > 0 ? marginPercent(total, cost) : null;
  const moved = adjusted ? `, adjusted by ${signed(total - sell)}` : '';
  return (
    <PricedRow
      mark={COMPONENT_GLYPH[key]}
      overline={meta}
      title={label}
      facts={joined([`Cost ${money(cost)}`, margin !== null && `${pctText(margin)} margin`], ' · ')}
      status={adjusted ? { text: `Adjusted ${signed(total - sell)}`, tone: 'warning' } : null}
      amount={money(total)}
      spoken={`${label}, ${meta}. Cost ${money(cost)}, sells for ${money(total)}${moved}.`}
      hint="Adjusts the price"
      onPress={() => onAdjust(key)}
    />
  );
}
