/*
 * Lists what each component of a package costs and sells for, with a closing row for all of them
 * together. The figures arrive ready made; the rows only derive profit and margin through
 * `earningsOf` and format amounts with the `money` function handed down. A component with items is
 * a button that opens to show them. Each row keeps its own open state, so several can be open at
 * once.
 */
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { round2 } from '@/core/money/moneyRounding';
import { plural } from '@/core/text/plural';
import { RowBody } from '@/ui/rows/RowBody';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ROW_FRAME } from '@/ui/rows/rowFrame';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { earningsOf, type MoneyText, marginText, minusMoney, profitText, profitTone } from '../lines/lineMoney';
import { PricedItem } from '../lines/PricedItem';
import { RoundMark } from '../lines/RoundMark';
import { Disclosure } from './Disclosure';
import type { PricingComponent, PricingComponentItem, PricingFigures } from './PricingFigures';
import { COMPONENT_CONFIG } from './pricingComponents';

/**
 * The closing row adds the amendments' revenue to the subtotal, while `totalCost` goes in as it is
 * because it already counts them. The sum passes through `round2`, as adding decimals can leave a
 * tail: 0.1 + 0.2 gives 0.30000000000000004. Without a price the row leaves the profit out and
 * turns muted, so that no loss is suggested.
 */
export function ComponentBreakdown({ figures, money }: { figures: PricingFigures; money: MoneyText }) {
  const { components, amendments, subtotalBeforeDiscount, totalCost, grossProfit, isPriced } = figures;
  return (
    <RowGroup title="Component breakdown" footer="What each part of the package costs and sells for, before tax.">
      {components.map((component) => (
        <ComponentRow key={component.key} component={component} money={money} />
      ))}
      {components.length === 0 ? (
        <ValueRow
          icon="inventory-2"
          label="Components"
          placeholder="No priced components on this package yet"
          valueLines={2}
        />
      ) : (
        <ValueRow
          icon="functions"
          label={amendments ? 'All components, amendments included' : 'All components'}
          value={money(round2(subtotalBeforeDiscount + (amendments?.revenue ?? 0)))}
          supporting={dotted(`Cost ${money(totalCost)}`, isPriced && profitText(grossProfit, money))}
          tone={isPriced ? profitTone(grossProfit) : 'muted'}
        />
      )}
    </RowGroup>
  );
}

function ComponentRow({ component, money }: { component: PricingComponent; money: MoneyText }) {
  const [open, setOpen] = useState(false);
  const surface = useRowSurface();
  const isLarge = useLargeText();
  const { icon, label } = COMPONENT_CONFIG[component.key];
  const { items } = component;
  // `margin` may be null, and the share after the cost is then left out. The same goes for a cost
  // below zero, say -200, while a cost of exactly 0 still passes the test.
  const { cost, selling, profit, margin } = earningsOf(component.cost, component.selling);
  const count = items.length > 0 ? plural(items.length, 'item') : '';
  const overline = dotted(count, component.markup);
  // Both layouts below use this frame and the same `content`. `surface` stays apart because it
  // goes on the outer view when there are items, where it covers the opened list too.
  const frame = `${ROW_FRAME} min-h-18 py-3`;
  const content = (
    <>
      {!isLarge && <RoundMark mark={icon} />}
      <RowBody
        trailing={<Text className="type-title-md text-on-surface tabular-nums">{minusMoney(selling, money)}</Text>}
      >
        {!!overline && <Text className="type-body-sm text-on-surface-variant">{overline}</Text>}
        <View className="flex-row items-center gap-1">
          <Text className="type-body-lg shrink text-on-surface">{label}</Text>
          {items.length > 0 && <Disclosure open={open} />}
        </View>
        <Text className="type-body-sm text-on-surface-variant tabular-nums">
          Cost {minusMoney(cost, money)}
          {/* Beside the saved cost of a service taken off, a charge has no share that means anything. */}
          {margin !== null && cost >= 0 && (
            <Text className={TONE_TEXT[profitTone(profit)]}> · {marginText(margin)}</Text>
          )}
        </Text>
      </RowBody>
    </>
  );
  // With nothing to open, the row is one plain element for a screen reader, not a button.
  if (items.length === 0) {
    return (
      <View accessible className={`${frame} ${surface}`}>
        {content}
      </View>
    );
  }
  // The `aria-label` is read in place of the texts inside the button, which is why the hint gives
  // both prices. `count` is never blank here, as a component without items has returned above.
  return (
    <View className={`rounded-sm ${surface}`}>
      <Pressable
        role="button"
        aria-label={`${label}, ${count}`}
        accessibilityHint={`Sells for ${money(selling)}, costs ${money(cost)}`}
        aria-expanded={open}
        className={`${frame} active:bg-surface-container-high`}
        onPress={() => setOpen(!open)}
      >
        {content}
      </Pressable>
      {open &&
        items.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two items may be alike, and the rows keep no state.
          <ItemRow key={index} item={item} money={money} />
        ))}
    </View>
  );
}

function ItemRow({ item, money }: { item: PricingComponentItem; money: MoneyText }) {
  // The profit line puts a plus before zero or more, so 30 shows as +30; a loss gets no plus and
  // leaves its sign to `minusMoney`.
  const { cost, selling, profit } = earningsOf(item.cost, item.selling);
  // The indent follows the parent row, which drops its round mark at large text sizes.
  const inset = useLargeText() ? 'ml-8' : 'ml-18';
  const detail = dotted(item.detail, item.markup);
  // False for a single unit, and where the unit cost is absent or 0. With `qty` 3 and `unitCost`
  // 40 the line gives 40 each beside the item's cost.
  const each = item.qty > 1 && !!item.unitCost && `${money(item.unitCost)} each`;
  return (
    <View accessible className={`mr-4 flex-row border-outline-variant border-t py-3 ${inset}`}>
      <PricedItem
        amounts={
          <>
            <Text className="type-body-md text-on-surface tabular-nums">{minusMoney(selling, money)}</Text>
            <Text className={`type-body-sm tabular-nums ${TONE_TEXT[profitTone(profit)]}`}>
              {`${profit < 0 ? '' : '+'}${minusMoney(profit, money)}`}
            </Text>
          </>
        }
      >
        <Text className="type-body-md text-on-surface">{item.name}</Text>
        {!!detail && <Text className="type-body-sm text-on-surface-variant">{detail}</Text>}
        <Text className="type-body-sm text-caption tabular-nums">
          {dotted(`Cost ${minusMoney(cost, money)}`, each)}
        </Text>
      </PricedItem>
    </View>
  );
}
