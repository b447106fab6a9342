import { useState } from 'react';
import { View } from 'react-native';
import { round2 } from '@/core/money/moneyRounding';
import { isPerPerson } from '@/models/stays/rooms/RoomLine';
import { PricePair, type PricePairProps } from '@/quotation/editors/price/PricePair';

export interface RoomRatePairProps extends Omit<PricePairProps, 'cost' | 'sell'> {
  cost: string | number | null | undefined;
  sell: string | number | null | undefined;
  /** A selling rate of 0 stands for none. */
  zeroSellsAtCost?: boolean;
}

/** A room's or a bed's rates. The 0 of a rate that is not known yet is not in the way of the first digit typed. */
export function RoomRatePair({ cost, sell, zeroSellsAtCost, onCost, onSell, ...pair }: RoomRatePairProps) {
  const [typed, setTyped] = useState({ cost: false, sell: false });
  const shown = (rate: RoomRatePairProps['cost'], asItIs: boolean) => {
    const text = String(rate ?? '');
    if (text === '0' && !asItIs) return '';
    // An average over three nights has endless decimals; they stay on the line until the rate is typed over.
    return /\.\d{3}/.test(text) ? String(round2(Number(text))) : text;
  };
  return (
    <View className="pt-1">
      <PricePair
        {...pair}
        cost={shown(cost, typed.cost)}
        sell={shown(sell, typed.sell || !zeroSellsAtCost)}
        onCost={(text) => {
          setTyped({ ...typed, cost: true });
          onCost(text);
        }}
        onSell={(text) => {
          setTyped({ ...typed, sell: true });
          onSell(text);
        }}
      />
    </View>
  );
}

type Basis = string | null | undefined;

export const rateUnit = (room: { rateType?: Basis; _rateType?: Basis }) =>
  isPerPerson(room) ? 'per person per night' : 'per room per night';

export const bedUnit = (basis: Basis) => (basis === 'per_stay' ? 'per bed for the stay' : 'per bed per night');
