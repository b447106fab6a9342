import { View } from 'react-native';

import { METER_SIZES, type MeterSize } from './meterLook';

export interface BarSegment {
  key: string;
  /** Its weight. A segment of 0 is not drawn. */
  n: number;
  /** Its colour, such as `bg-success`. Without one it only takes its room. */
  className?: string;
}

export interface SegmentedBarProps {
  segments: readonly BarSegment[];
  /** What fills the whole bar. Segments that add up to more share it among them. */
  total?: number;
  /** Rounded pieces with gaps, in place of one track. */
  apart?: boolean;
  size?: MeterSize;
}

/** The parts of a whole, side by side. It says nothing to a screen reader: the words beside it do. */
export function SegmentedBar({ segments, total = 0, apart = false, size = 'lg' }: SegmentedBarProps) {
  const drawn = segments.filter(({ n }) => n > 0);
  const sum = drawn.reduce((all, { n }) => all + n, 0);
  const whole = Math.max(total, sum);
  const track = apart ? 'gap-0.5' : 'overflow-hidden rounded-full bg-on-surface/10';
  const share = (n: number) => ({ flexGrow: (n / whole) * 100, flexBasis: 0 });
  return (
    <View aria-hidden className={`flex-row ${METER_SIZES[size]} ${track}`}>
      {drawn.map(({ key, n, className = '' }) => (
        <View key={key} className={`${apart ? 'rounded-full' : ''} ${className}`} style={share(n)} />
      ))}
      {whole > sum && <View className="rounded-full bg-on-surface/10" style={share(whole - sum)} />}
    </View>
  );
}
