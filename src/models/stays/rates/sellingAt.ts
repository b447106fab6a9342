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

/** What a room's nightly cost sells for. What the hotel gives free stays free. */
export function sellingAt(cost: number, { percentage, flatPerNight }: Markup): number {
  return cost > 0 ? roundTo((cost + flatPerNight) * (1 + percentage / 100), 6) : 0;
}

/** Likewise for a bed or a child, in a whole number. The flat markup is for the room: they carry the percentage alone. */
export function bedSellingAt(cost: number, { percentage }: Pick<Markup, 'percentage'>): number {
  return Math.round(sellingAt(cost, { percentage, flatPerNight: 0 }));
}
