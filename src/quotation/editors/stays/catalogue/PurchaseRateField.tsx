import { useState } from 'react';
import { View } from 'react-native';
import { cleanMoney } from '@/quotation/draft/num';
import { Button } from '@/ui/buttons/Button';
import { TextField } from '@/ui/fields/TextField';

export interface PurchaseRateFieldProps {
  currency: string;
  base: string;
  /** The button's label. */
  action: string;
  notchColor?: string;
  onBuy: (rate: string) => void;
}

/** A rupiah is worth 0.0053 rupees. */
const RATE_DECIMALS = 6;

/** Asks what the agency pays for one unit of a rate card's currency. */
export function PurchaseRateField({ currency, base, action, notchColor, onBuy }: PurchaseRateFieldProps) {
  const [rate, setRate] = useState('');
  return (
    <View className="gap-3 pt-1">
      <TextField
        label={`1 ${currency} in ${base}`}
        keyboardType="decimal-pad"
        notchColor={notchColor}
        value={rate}
        onChangeText={(text) => setRate(cleanMoney(text, RATE_DECIMALS))}
      />
      <Button variant="outlined" label={action} disabled={!(Number(rate) > 0)} onPress={() => onBuy(rate)} />
    </View>
  );
}

/** A quotation buys in one foreign currency at most. */
export function buysAbroad(costCurrency: string, base: string): boolean {
  return costCurrency !== '' && costCurrency.toUpperCase() !== base.toUpperCase();
}

/** A rate card in this currency is then beyond it. Its own purchase currency may still lack the rate. */
export const buysInAnother = (costCurrency: string, base: string, currency: string): boolean =>
  buysAbroad(costCurrency, base) && costCurrency.toUpperCase() !== currency.toUpperCase();
