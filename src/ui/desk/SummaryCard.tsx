import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { BarLegend } from '@/ui/meter/BarLegend';
import { type BarSegment, SegmentedBar } from '@/ui/meter/SegmentedBar';

interface SummaryPart extends BarSegment {
  /** Follows the number in the legend, which shows when two named parts or more count. */
  label?: string;
  /** The number as it is written, where it is no plain count. */
  written?: string;
}

export interface SummaryCardProps {
  headline: string;
  /** What is left to do. */
  left: readonly string[];
  /** The line when nothing is left. */
  allDone?: string;
  parts?: readonly SummaryPart[];
  /** What fills the bar. Without it there is none. */
  total?: number;
  extra?: string | null;
}

/** Where a desk's work stands, at the top of its first page. */
export function SummaryCard({ headline, left, allDone, parts = [], total = 0, extra }: SummaryCardProps) {
  const named = parts.filter(({ n, label }) => n > 0 && label);
  const spoken = [headline, left.join(', ') || 'Nothing left to do', extra].filter(Boolean).join('. ');
  return (
    <View accessible aria-label={spoken} className="gap-3 rounded-[20px] bg-surface-container p-4">
      <View className="gap-0.5">
        <Text className="type-title-md font-semibold text-on-surface">{typeset(headline)}</Text>
        <Text className="type-body-md text-caption">{typeset(left.join(' · ') || (allDone ?? ''))}</Text>
      </View>
      {total > 0 && <SegmentedBar segments={parts} total={total} />}
      {named.length > 1 && (
        <BarLegend items={named.map((part) => ({ ...part, label: `${part.written ?? part.n} ${part.label}` }))} />
      )}
      {!!extra && <Text className="type-body-md text-on-surface-variant">{typeset(extra)}</Text>}
    </View>
  );
}
