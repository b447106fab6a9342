import { roundTo } from '@/core/money/moneyRounding';
import { leadingAmount } from '@/models/package/packageCost';

import { leadingNumber } from '../leadingNumber';
import type { RoomLine } from '../rooms/RoomLine';
import type { EffectiveMarkup } from './resolveRoomMarkup';

type Markup = Pick<EffectiveMarkup, 'percentage' | 'flatPerNight'>;

const DEFAULT_MARKUP = 15;

/** The markup that a catalogue line is priced again with: its own, else the package's. */
export function markupOfLine(line: RoomLine, packagePercentage?: unknown): Markup {
  return {
    percentage: leadingNumber(line.markupPercentage) ?? leadingNumber(packagePercentage) ?? DEFAULT_MARKUP,
    flatPerNight: leadingAmount(line.markupFlatPerNight),
  };
}

/** The selling rate of a cost, a whole number. What the hotel gives free stays free. */
export function sellingAt(cost: number, { percentage, flatPerNight }: Markup): number {
  // A half that the double misses by a hair still goes up.
  return cost > 0 ? Math.round(roundTo((cost + flatPerNight) * (1 + percentage / 100), 6)) : 0;
}
