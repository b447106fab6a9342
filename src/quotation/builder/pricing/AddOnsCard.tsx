/*
 * Lists a package's add-ons with their prices and a total, for reading only: tapping a row, or the
 * button of the empty state, leads to the Additional tab. A row works out its own figures from its
 * line and markup, while the total and its profit arrive ready-made in `additional`. Nothing here
 * adds up the rows.
 */
import { Text, View } from 'react-native';

import { plural } from '@/core/text/plural';
import { CATEGORY_GLYPH } from '@/models/extras/addOnCategories';
import type { ExtraLine } from '@/models/extras/ExtraLine';
import { extraMoney, extraTitle } from '@/models/extras/extraLines';
import { markupOfExtra } from '@/quotation/draft/extrasDocument';
import { EXTRA_CATEGORIES } from '@/quotation/draft/optionTables';
import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { isLoss, type PriceTexts, profitTone } from '@/quotation/editors/pricing/priceTexts';
import type { AdditionalItemsTotals } from '@/quotation/pricing/addOnPrices';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { FormSection } from '@/ui/fields/FormSection';
import { TONE_TEXT } from '@/ui/rows/rowTone';

export interface AddOnsCardProps extends Pick<QuotationDraft, 'extras'> {
  packageTitle: string;
  /**
   * Has to be worked out from the same `extras`, or the total will not match the rows above it.
   */
  additional: AdditionalItemsTotals;
  texts: PriceTexts;
  onOpenTab: (tab: string) => void;
}

export function AddOnsCard({ extras, packageTitle, additional, texts, onOpenTab }: AddOnsCardProps) {
  // The name has to be one that the caller's onOpenTab recognises.
  const open = () => onOpenTab('Additional');
  const { total, totalProfit: profit } = additional;
  return (
    <FormSection
      icon="ticket-outline"
      title="Add-ons"
      subtitle="Sightseeing, meals, permits and services, priced line by line."
    >
      {extras.length === 0 ? (
        <View className="gap-1">
          <Text className="type-body-md text-on-surface-variant">{`No add-ons in ${packageTitle}. Items you add on the Additional tab appear here, priced.`}</Text>
          <QuietButton label="Open Additional" onPress={open} />
        </View>
      ) : (
        <>
          <View className="gap-1">
            {extras.map((line) => (
              <AddOnRow key={line.key} {...{ line, texts }} markup={markupOfExtra(line)} onPress={open} />
            ))}
          </View>
          <View accessible className="flex-row flex-wrap justify-between gap-x-4 rounded-xl bg-surface-container p-3">
            <Text className="type-title-sm text-on-surface">Add-ons total</Text>
            <Text className="type-title-sm text-on-surface tabular-nums">
              {texts.money(total)}
              <Text className={TONE_TEXT[profitTone(profit)]}>{` (${texts.signed(profit)})`}</Text>
            </Text>
          </View>
        </>
      )}
    </FormSection>
  );
}

/**
 * `markup` is an amount of money that is added to the line's selling price, not a percentage.
 */
type AddOnRowProps = { line: ExtraLine; markup: number; texts: PriceTexts; onPress: () => void };

function AddOnRow({ line, markup, texts: { money, signed }, onPress }: AddOnRowProps) {
  // The selling price from extraMoney does not include the markup yet, hence the new name.
  const { quantity, cost, sell: unmarked } = extraMoney(line);
  const sell = unmarked + markup;
  // Taken after the markup: cost 80, unmarked price 100 and markup 15 sell for 115 with a profit
  // of 35. A markup of -30 would give 70 and a loss of 10.
  const profit = sell - cost;
  const name = extraTitle(line);
  // A category that is not in the table finds nothing. The row then reads "Other" with the
  // miscellaneous glyph instead of failing.
  const category = EXTRA_CATEGORIES.find(({ value }) => value === line.category);
  const type = category?.label ?? 'Other';
  // An empty title shows as "Unnamed" plus the type, while the spoken text uses the type alone.
  // Speech also says "loss" or "margin" before an amount without its sign, so the meaning doesn't
  // hang on hearing a minus.
  return (
    <PricedRow
      inCard
      mark={CATEGORY_GLYPH[category?.value ?? 'miscellaneous']}
      title={name || `Unnamed ${type.toLowerCase()}`}
      unnamed={!name}
      facts={`${type} · ${line.perPerson ? plural(quantity, 'person', 'people') : `× ${quantity}`} · cost ${money(cost)}`}
      amount={money(sell)}
      underAmount={{ text: signed(profit), tone: profitTone(profit) }}
      spoken={`${name || type}, cost ${money(cost)}, sells for ${money(sell)}, ${isLoss(profit) ? 'loss' : 'margin'} ${money(Math.abs(profit))}. Open Additional.`}
      onPress={onPress}
    />
  );
}
