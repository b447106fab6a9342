/*
 * Renders one category of extras in a quotation: a numbered row for each item, then a row with the
 * category's totals. Money reaches the screen through the `money` formatter passed down from the
 * caller, and the wording comes from the helpers in `additionalTexts`. The item rows and the total
 * row both take their figures from `addOnEarnings`, so a row is worked out just as the sum beneath
 * it. The rows keep no state: the group hands each one its item, its place and the category key.
 */
import { Text } from 'react-native';

import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { typeset } from '@/core/text/typeset';
import type { AddOnCategory } from '@/models/extras/addOnCategories';
import { toNum } from '@/models/line/toNum';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { LineStates } from '../lines/LineStates';
import { lineStates } from '../lines/lineChips';
import { type MoneyText, minusMoney, profitText, profitTone } from '../lines/lineMoney';
import { PricedItem } from '../lines/PricedItem';
import { RoundMark } from '../lines/RoundMark';
import type { ViewedAddOn } from '../lines/ViewedPackage';
import {
  type AdditionalItemGroup,
  addOnEarnings,
  describeItem,
  itemDay,
  itemDescription,
  itemName,
  itemQuantity,
  markupText,
} from './additionalTexts';

/**
 * `key` is more than an identifier here: the rows pass it to `itemName`, `itemDescription` and
 * `describeItem`, which word a miscellaneous item differently. Numbering starts at 1 in each
 * group.
 */
export function CategoryGroup({
  group: { key, title, items },
  money,
}: {
  group: AdditionalItemGroup;
  money: MoneyText;
}) {
  // Sums over the whole group with quantities counted in, so selling 300 twice and 300 once gives
  // 900.
  const { cost, selling, profit } = addOnEarnings(items);
  return (
    <RowGroup title={dotted(title, plural(items.length, 'item'))}>
      {items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two items may have one id, and the rows keep no state.
        <ItemRow key={index} item={item} n={index + 1} category={key} money={money} />
      ))}
      <ValueRow
        icon="receipt-long"
        label={`${title} total`}
        value={money(selling)}
        supporting={dotted(`Cost ${money(cost)}`, profitText(profit, money), 'excludes taxes')}
        tone={profitTone(profit)}
      />
    </RowGroup>
  );
}

type ItemRowProps = { item: ViewedAddOn; n: number; category: AddOnCategory; money: MoneyText };

/**
 * Gathers the texts first, because they are used twice: once in the visible layout and once in the
 * spoken label.
 */
function ItemRow({ item, n, category, money }: ItemRowProps) {
  const name = itemName(item, category);
  const facts = describeItem(item, category);
  const description = itemDescription(item, category);
  const day = itemDay(item);
  const markup = markupText(item, money);
  const states = lineStates(item, { draft: false });
  // A list of one item gives the line's amount with its quantity multiplied in, not the price of a
  // single unit.
  const { selling, profit } = addOnEarnings([item]);
  // False for a quantity of one, where the unit price would only repeat the line's amount. With a
  // quantity of 2 and a selling price of 300 the row shows 600 and, below it, 300 each.
  const each = itemQuantity(item) > 1 && `${money(toNum(item.sellingPrice))} each`;
  // The row is one accessible element with this label, so a fact added to the layout has to be
  // added here too if it is to be heard. The name is spoken first, though on screen the facts
  // stand above it.
  const spoken = joined([
    ...[name, facts, description, day, item.isOptional && 'Optional'],
    ...states.map(({ label }) => label),
    ...[`sells for ${money(selling)}`, each, profitText(profit, money)],
  ]);
  // The texts below may be empty strings, hence the `!!` before them: a bare empty string as a
  // child outside `Text` can raise an error in React Native. `each` is either false or a filled
  // text and needs none.
  return (
    <RowPanel accessible aria-label={spoken} className="flex-row items-start gap-3">
      <RoundMark mark={n} neutral />
      <PricedItem
        amounts={
          <>
            <Text className="type-title-sm text-on-surface tabular-nums">{money(selling)}</Text>
            <Text className={`type-body-sm tabular-nums ${TONE_TEXT[profitTone(profit)]}`}>
              {minusMoney(profit, money)}
            </Text>
            {each && <Text className="type-body-sm text-caption tabular-nums">{each}</Text>}
          </>
        }
      >
        {!!facts && <Text className="type-body-sm text-on-surface-variant capitalize">{typeset(facts)}</Text>}
        <Text className="type-body-lg text-on-surface">{name}</Text>
        {!!description && <Text className="type-body-sm text-on-surface-variant">{description}</Text>}
        {(!!day || !!item.isOptional) && (
          <Text className="type-body-sm text-on-surface-variant">
            {day && item.isOptional ? `${day} · ` : day}
            {!!item.isOptional && <Text className="text-warning">Optional</Text>}
          </Text>
        )}
        {!!markup && <Text className="type-body-sm text-caption">{markup}</Text>}
        <LineStates states={states} />
      </PricedItem>
    </RowPanel>
  );
}
