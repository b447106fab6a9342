/*
 * Draws a payment schedule as one horizontal bar whose parts grow with their percentages, with a
 * dashed part for what is not scheduled yet. The bar is hidden from screen readers, so whoever
 * shows it has to give the same figures in words. Colours go by a payment's place through
 * paymentTone, which is exported so that other views can match the bar.
 */
import { Text, View } from 'react-native';

import { shareText } from './scheduleStanding';

/**
 * Shared by the fourth payment and those after it, once TONES runs out.
 */
const LATER = { fill: 'bg-surface-container-high', text: 'text-on-surface-variant' };
const TONES = [
  { fill: 'bg-primary', text: 'text-on-primary' },
  { fill: 'bg-primary-container', text: 'text-on-primary-container' },
  { fill: 'bg-success-container', text: 'text-on-success-container' },
];

/** A payment's number and its part of the bar have one colour. */
export const paymentTone = (index: number) => TONES[index] ?? LATER;

/**
 * Least growth of a part, so that a payment of 0% remains visible.
 */
const SLIVER = 1;
/**
 * In percent. A narrower part keeps its colour but drops its text.
 */
const ROOM_FOR_SHARE = 12;
const ROOM_FOR_REMAINDER = 20;

export interface SharesBarProps {
  shares: readonly number[];
  /**
   * Zero or less draws no dashed part, which covers a schedule that exceeds the total.
   */
  remaining?: number;
  /** Without words, for a tile. */
  miniature?: boolean;
}

export function SharesBar({ shares, remaining = 0, miniature = false }: SharesBarProps) {
  // Growth is relative, so the parts need not add up to 100: 105 and 5 fill 105/110 and 5/110 of
  // the width left after the gaps. A basis of 0 keeps the text inside a part from influencing its
  // width.
  const part = (share: number) => ({ flexGrow: Math.max(SLIVER, share), flexBasis: 0 });
  const piece = `min-w-0 items-center justify-center overflow-hidden ${miniature ? 'rounded-sm' : 'rounded-lg'}`;
  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      className={`flex-row gap-0.5 ${miniature ? 'h-4 w-14' : 'min-h-8'}`}
    >
      {shares.map((share, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a payment is known by its place, and the parts keep no state.
        <View key={index} className={`${piece} ${paymentTone(index).fill}`} style={part(share)}>
          {!miniature && share >= ROOM_FOR_SHARE && (
            <Text numberOfLines={1} adjustsFontSizeToFit className={`type-label-md ${paymentTone(index).text}`}>
              {shareText(share)}
            </Text>
          )}
        </View>
      ))}
      {remaining > 0 && (
        <View className={`${piece} border border-warning border-dashed`} style={part(remaining)}>
          {remaining >= ROOM_FOR_REMAINDER && (
            <Text
              numberOfLines={2}
              adjustsFontSizeToFit
              className="type-label-sm text-center text-warning"
            >{`${remaining}% unscheduled`}</Text>
          )}
        </View>
      )}
    </View>
  );
}
