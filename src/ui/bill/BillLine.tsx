import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import { typeset } from '@/core/text/typeset';
import { useLargeText } from '@/ui/rows/useLargeText';

export type BillTone = 'quiet' | 'success' | 'warning' | 'error';

export const BILL_TONES: Record<BillTone, string> = {
  quiet: 'text-on-surface-variant',
  success: 'text-success',
  warning: 'text-warning',
  error: 'text-error',
};

const KINDS = {
  /** A part of the line above it. */
  part: { label: 'type-body-sm', amount: 'type-body-sm', colour: 'text-caption' },
  line: { label: 'type-body-md', amount: 'type-body-md', colour: 'text-on-surface' },
  subtotal: { label: 'type-title-sm', amount: 'type-title-sm', colour: 'text-on-surface' },
  total: { label: 'type-title-md', amount: 'type-title-lg', colour: 'text-on-surface' },
};

export interface BillLineProps {
  label: string;
  /** Under the label. */
  note?: string | null;
  /** As shown, with its sign. */
  amount: string;
  kind?: keyof typeof KINDS;
  /** Colours the amount; "quiet" mutes the label too. */
  tone?: BillTone;
  /** What takes the tone besides the amount. */
  alsoToned?: 'label' | 'note';
  /** An icon of about 16 points, or an empty slot as wide, before the label. */
  leading?: ReactNode;
  /** What a screen reader says in place of the label. */
  spokenLabel?: string;
}

/** One line of a sum: what it is, and its amount in figures that line up with those around. */
export function BillLine({ label, note, amount, kind = 'line', tone, alsoToned, leading, spokenLabel }: BillLineProps) {
  const isLarge = useLargeText();
  const look = KINDS[kind];
  const colour = tone ? BILL_TONES[tone] : look.colour;
  return (
    <View
      accessible
      aria-label={joined([spokenLabel ?? label, note, amount])}
      className={`flex-row gap-2 ${kind === 'part' ? 'pl-4' : ''}`}
    >
      {!!leading && <View className="min-h-5 justify-center self-start">{leading}</View>}
      {/* In large letters a long amount goes under the label rather than squeezing it. */}
      <View className="flex-1 flex-row flex-wrap items-baseline gap-x-4">
        <View className={`flex-1 ${isLarge ? 'min-w-[65%]' : 'min-w-[40%]'}`}>
          <Text className={`${look.label} ${tone === 'quiet' || alsoToned === 'label' ? colour : look.colour}`}>
            {typeset(label)}
          </Text>
          {!!note && (
            <Text className={`type-body-sm ${alsoToned === 'note' ? colour : 'text-caption'}`}>{typeset(note)}</Text>
          )}
        </View>
        <Text className={`ml-auto tabular-nums ${look.amount} ${colour}`}>{typeset(amount)}</Text>
      </View>
    </View>
  );
}
