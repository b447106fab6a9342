import { useRef } from 'react';
import { type ColorValue, type TextInput, View } from 'react-native';

import { currencyCode, ZERO_DECIMAL_CURRENCIES } from '@/core/money/currencyTable';
import { formatMoney } from '@/core/money/formatMoney';
import { round2 } from '@/core/money/moneyRounding';
import { money } from '@/models/line/money';
import { cleanMoney } from '@/quotation/draft/num';
import { MARKUP_STEPS } from '@/quotation/draft/optionTables';
import { marginBases } from '@/quotation/pricing/margins';
import { Chip } from '@/ui/chips/Chip';
import { TextField } from '@/ui/fields/TextField';

export interface PricePairProps {
  /** What one price is for: "per room per night", "each". */
  unit: string;
  /** Of the selling price, and of the cost unless the supplier charges in another. */
  currency: string;
  cost: string;
  sell: string;
  onCost: (cost: string) => void;
  onSell: (sell: string) => void;
  /** The agency's usual markup in per cent, offered first. */
  defaultMarkup?: number | null;
  notchColor?: ColorValue;
  costCurrency?: string;
  /** The cost in `currency`, where the supplier charges in another. */
  costInBase?: number | null;
  costHelper?: string;
  /** The line has no price of its own to fall back on. */
  sellRequired?: boolean;
}

type Prices = Pick<PricePairProps, 'unit' | 'currency' | 'sellRequired'> & {
  cost: number | null;
  price: number | null;
};

function sellHelper({ unit, currency, sellRequired, cost, price }: Prices): string | undefined {
  if (price === null)
    return cost && !sellRequired ? 'No selling price yet, so this sells at cost.' : 'What the customer pays.';
  if (cost === null || price <= 0) return undefined;
  const margin = price - cost;
  if (margin < 0) return `Below cost: you lose ${formatMoney(-margin, currency)} ${unit}.`;
  return `Margin ${formatMoney(margin, currency)} ${unit} · ${marginBases(price, cost)}`;
}

const WHOLE_PRICES: readonly string[] = ['INR', ...ZERO_DECIMAL_CURRENCIES];

/** The price that a step sets: whole rupees, but pounds with pence, or a cheap ticket would sell at cost. */
function steppedPrice(cost: number, step: number, currency: string): string {
  const price = (cost * (100 + step)) / 100;
  return String(WHOLE_PRICES.includes(currencyCode(currency)) ? Math.round(price) : round2(price));
}

/** What a line costs the agency and what the customer pays for it. The price is never changed unasked. */
export function PricePair({
  unit,
  currency,
  cost,
  sell,
  onCost,
  onSell,
  defaultMarkup,
  notchColor,
  costCurrency = currency,
  costInBase = null,
  costHelper = 'What the supplier charges you.',
  sellRequired = false,
}: PricePairProps) {
  const sellField = useRef<TextInput>(null);
  const baseCost = costCurrency === currency ? money(cost) : costInBase;
  const steps = [...new Set([defaultMarkup, ...MARKUP_STEPS])].filter((step) => !!step) as number[];
  const field = { keyboardType: 'decimal-pad', notchColor } as const;
  return (
    <View className="gap-5">
      <TextField
        {...field}
        next={sellField}
        label={`Cost ${unit} (${costCurrency})`}
        value={cost}
        helper={costHelper}
        onChangeText={(text) => onCost(cleanMoney(text))}
      />
      <View className="gap-3">
        <TextField
          {...field}
          ref={sellField}
          label={`Selling price ${unit} (${currency})`}
          value={sell}
          helper={sellHelper({ unit, currency, sellRequired, cost: baseCost, price: money(sell) })}
          onChangeText={(text) => onSell(cleanMoney(text))}
        />
        {!!baseCost && (
          <View className="flex-row flex-wrap gap-2">
            {steps.map((step) => {
              const price = steppedPrice(baseCost, step, currency);
              return (
                <Chip
                  key={step}
                  size="md"
                  label={`Cost +${step}%`}
                  accessibilityLabel={`Selling price at cost plus ${step} percent, ${formatMoney(price, currency)}`}
                  selected={sell === price}
                  onPress={() => onSell(price)}
                />
              );
            })}
          </View>
        )}
      </View>
    </View>
  );
}
