import { plural } from '@/core/text/plural';
import { CATEGORY_GLYPH } from '@/models/extras/addOnCategories';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { isLoss, type PriceTexts, profitTone } from '@/quotation/editors/pricing/priceTexts';
import type { AdditionalItemsTotals, PricedAddOn } from '@/quotation/pricing/addOnPrices';
import { ADDON_TAX_CATEGORIES } from '@/quotation/pricing/tax/taxComponents';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import { TopFirst } from '@/ui/screen/TopFirst';

const TYPE_NAMES = {
  sightseeing: 'Sightseeing',
  meals: 'Meal',
  services: 'Service',
  permits: 'Permit',
  miscellaneous: 'Other',
};

export interface AddOnsGroupProps {
  addOns: AdditionalItemsTotals;
  texts: PriceTexts;
  onOpen: () => void;
}

export function AddOnsGroup({ addOns: { items, total, totalProfit }, texts, onOpen }: AddOnsGroupProps) {
  return (
    <RowGroup
      title={items.length > 0 ? `Add-ons · ${plural(items.length, 'line')}` : 'Add-ons'}
      footer="Sightseeing, meals, permits and services, priced line by line."
    >
      <TopFirst inSight={4}>
        {items.map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two add-ons may share an id, and the rows keep no state.
          <AddOnRow key={index} line={line} texts={texts} onPress={onOpen} />
        ))}
      </TopFirst>
      {items.length > 0 ? (
        <ValueRow
          icon="functions"
          label="Add-ons total"
          value={texts.money(total)}
          supporting={`${texts.signed(totalProfit)} margin`}
          tone={profitTone(totalProfit)}
        />
      ) : (
        <NoticeRow
          icon="playlist-add"
          text="No add-ons on this booking"
          supporting="Items you add on the Additional tab appear here, priced."
          action={{ label: 'Open Additional', onPress: onOpen }}
        />
      )}
    </RowGroup>
  );
}

function AddOnRow({
  line,
  texts: { money, signed },
  onPress,
}: {
  line: PricedAddOn;
  texts: PriceTexts;
  onPress: () => void;
}) {
  const { name, quantity, costPrice, finalPrice, profit } = line;
  const category = ADDON_TAX_CATEGORIES.find(({ match }) => match(line.category))?.key;
  const type = category ? TYPE_NAMES[category] : 'Add-on';
  const earns = `${isLoss(profit) ? 'loss' : 'margin'} ${money(Math.abs(profit))}`;
  return (
    <PricedRow
      mark={CATEGORY_GLYPH[category ?? 'miscellaneous']}
      overline={`${type} · × ${quantity}`}
      title={name || `Unnamed ${type.toLowerCase()}`}
      unnamed={!name}
      facts={`Cost ${money(costPrice)}`}
      amount={money(finalPrice)}
      underAmount={{ text: signed(profit), tone: profitTone(profit) }}
      spoken={`${name || type}, ${type}, ${plural(quantity, 'unit')}. Cost ${money(costPrice)}, sells for ${money(finalPrice)}, ${earns}.`}
      hint="Opens Additional"
      onPress={onPress}
    />
  );
}
