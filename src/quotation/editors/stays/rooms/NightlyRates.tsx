/*
 * Lists a room's nights as quiet bill lines, each with its night, its season where there is one,
 * and its price as the caller's write puts it.
 */
import { View } from 'react-native';
import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import type { NightPrice } from '@/models/stays/rooms/RoomLine';
import { BillLine } from '@/ui/bill/BillLine';

export interface NightlyRatesProps {
  rates: readonly NightPrice[];
  /** Their numbers, for rates without a date. Left out, they count from 1. */
  nights?: readonly number[];
  write: (price: number) => string;
}

export const NightlyRates = ({ rates, nights, write }: NightlyRatesProps) => (
  <View className="gap-1">
    {rates.map(({ date, seasonName, price }, index) => {
      // Only the first ten characters, the day, are read from the date. Without one, nights [3, 4]
      // label the second rate "Night 4". The label is also the row's key, so it must differ within
      // the list.
      const night = formatDay(date?.slice(0, 10)) || `Night ${nights?.[index] ?? index + 1}`;
      return <BillLine key={night} tone="quiet" label={joined([night, seasonName], ' · ')} amount={write(price)} />;
    })}
  </View>
);
