/*
 * Edits the fixed amount added to or taken off what a component's lines sell for. The saved value
 * is split into a direction and an unsigned amount; typing, the direction buttons and the markup
 * chips all change that one entry, and price, markup and margin are worked out from it on each
 * render. Nothing reaches the caller until Apply or the remove line runs save, which hands over
 * the signed text and then closes the sheet.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { round2 } from '@/core/money/moneyRounding';
import { joined } from '@/core/text/joined';
import { cleanMoney, num } from '@/quotation/draft/num';
import { MARKUP_STEPS } from '@/quotation/draft/optionTables';
import { marginBases } from '@/quotation/pricing/margins';
import { Chip } from '@/ui/chips/Chip';
import { FigureGrid } from '@/ui/detail/FigureGrid';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { TextField } from '@/ui/fields/TextField';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';

import { marginOnCost } from './priceComponents';
import { isLoss, priceTexts } from './priceTexts';

/**
 * The sign lives in `direction` alone, so the amount is text without a minus.
 */
type Entry = { direction: 'add' | 'off'; amount: string };

const DIRECTIONS: readonly ChoiceOption<Entry['direction']>[] = [
  { value: 'add', label: 'Add to price' },
  { value: 'off', label: 'Take off' },
];

/**
 * An adjustment of -250 becomes "off" with "250". Zero gives an empty box set to "add", so the
 * placeholder state and no adjustment are the same.
 */
const entryOf = (adjustment: number): Entry => ({
  direction: adjustment < 0 ? 'off' : 'add',
  amount: adjustment === 0 ? '' : String(Math.abs(adjustment)),
});

export interface MarkupSheetProps {
  label: string;
  cost: number;
  /** What the lines sell for, before any adjustment. */
  sell: number;
  /**
   * The adjustment held so far, signed in the same way as what onSave hands back.
   */
  value?: string | number | null;
  currency: string;
  defaultMarkup: number | null;
  /** The signed amount; empty for none. */
  onSave: (adjustment: string) => void;
  onClose: () => void;
}

/** Moves the price of one component by a fixed amount, without touching its lines. */
export function MarkupSheet({ label, cost, sell, value, currency, defaultMarkup, onSave, onClose }: MarkupSheetProps) {
  // Read on the first render only: a new `value` does not reach the entry while the sheet stays
  // mounted.
  const [entry, setEntry] = useState(() => entryOf(num(value)));
  const { money } = priceTexts(currency);
  const adjustment = num(entry.amount) * (entry.direction === 'off' ? -1 : 1);
  // Rounded before it is compared with 0, so that taking off exactly what the lines sell for is
  // still allowed. Below 0, Apply is disabled and the field shows an error.
  const price = round2(sell + adjustment);
  const belowZero = price < 0;
  // Null at a price of 0 or less, and then no chip is selected. Otherwise a chip counts as
  // selected within 0.05 points, because chips set whole amounts and can miss their percentage
  // slightly.
  const markup = marginOnCost(cost, price);
  // The default comes first, and the Set drops its double among the steps, which keeps the chip
  // keys unique. A default of 0 or null adds no chip.
  const targets = [...new Set([...(defaultMarkup ? [defaultMarkup] : []), ...MARKUP_STEPS])];
  const loses = isLoss(price - cost);
  // At a price of 0 the bases are left out, as there is no price to take a share of.
  const margin = joined(
    [`${loses ? 'Loss' : 'Margin'} ${money(Math.abs(price - cost))}`, price > 0 && marginBases(price, cost)],
    ' · ',
  );

  // Zero is saved as empty text. The comparison also catches the -0 that comes from taking off 0.
  const save = (amount: number) => {
    onSave(amount === 0 ? '' : String(amount));
    onClose();
  };

  // Chips need a cost above 0, since a markup multiplies it. A chip replaces the whole entry: with
  // a cost of 1,000 and lines at 1,300, 20% aims at 1,200 and so enters "off" 100. The remove line
  // goes by the saved value, not by what is being typed.
  return (
    <Sheet
      visible
      title={`${label} price`}
      primary={{ label: 'Apply', disabled: belowZero, onPress: () => save(adjustment) }}
      onClose={onClose}
    >
      <FigureGrid
        figures={[
          { label: 'Net cost', value: money(cost) },
          { label: 'Lines sell for', value: money(sell) },
        ]}
      />
      <SheetField
        label="Adjustment"
        hint="Moves this component’s price without changing any line. Your hotels and cars keep their own rates."
      >
        <View className="gap-4">
          <SegmentedButtons
            accessibilityLabel="Adjustment direction"
            options={DIRECTIONS}
            value={entry.direction}
            onChange={(direction) => setEntry({ ...entry, direction })}
          />
          <TextField
            label={`Amount (${currency})`}
            error={belowZero ? `This takes the price below zero. The lines sell for ${money(sell)}.` : null}
            keyboardType="decimal-pad"
            value={entry.amount}
            onChangeText={(typed) => setEntry({ ...entry, amount: cleanMoney(typed) })}
          />
        </View>
      </SheetField>
      {cost > 0 && (
        <SheetField
          label="Or bring the markup to"
          hint="A markup on cost, as the planner prices and your Pricing ledger measures it."
        >
          <View role="radiogroup" aria-label="Or bring the markup to" className="flex-row flex-wrap gap-2">
            {targets.map((percent) => (
              <Chip
                key={percent}
                role="radio"
                size="md"
                label={percent === defaultMarkup ? `${percent}% · default` : `${percent}%`}
                accessibilityLabel={
                  percent === defaultMarkup ? `${percent}% markup, your default` : `${percent}% markup`
                }
                selected={markup !== null && Math.abs(markup - percent) < 0.05}
                onPress={() => setEntry(entryOf(Math.round(round2(cost * (1 + percent / 100) - sell))))}
              />
            ))}
          </View>
        </SheetField>
      )}
      <View accessible aria-live="polite" className="gap-0.5 rounded-xl bg-primary-container p-4">
        <Text className="type-body-md text-on-primary-container">{`${label} will sell for`}</Text>
        <Text className="type-headline-sm font-bold text-on-primary-container tabular-nums">
          {belowZero ? '—' : money(price)}
        </Text>
        {!belowZero && (
          <Text className={`type-body-md ${loses ? 'text-error' : 'text-on-primary-container'}`}>{margin}</Text>
        )}
      </View>
      {num(value) !== 0 && <RemoveLine label="Remove the adjustment" onPress={() => save(0)} />}
    </Sheet>
  );
}
