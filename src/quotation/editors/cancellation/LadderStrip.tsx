/*
 * Draws the segments of a ladder as equal columns in the order given, with the departure mark at
 * the right end. Each column is a fixed-height track with a bar rising from its foot, the
 * percentage on top and the window of days below. With more than six segments the figures and
 * labels are dropped, but bars, borders and the "Today" tag stay.
 */
import { Text, View } from 'react-native';

import { roundTo } from '@/core/money/moneyRounding';

import { DepartureMark } from './DepartureMark';
import { barOpacity, type LadderSegment } from './ladder';

export interface LadderStripProps {
  /**
   * Each id serves as a React key, so no two segments may share one.
   */
  segments: readonly LadderSegment[];
  /** What the percentages are of. */
  of: string;
  departure: string;
}

/** More columns than these are too narrow to be written on. */
const ROOM_FOR_WORDS = 6;

/** The charges as bars that run towards departure. The list under it says the same to a screen reader. */
export const LadderStrip = ({ segments, of, departure }: LadderStripProps) => (
  <View aria-hidden importantForAccessibility="no-hide-descendants" className="gap-1">
    <View className="flex-row flex-wrap items-baseline justify-between gap-x-3">
      <Text className="type-title-sm text-on-surface">Charged if the customer cancels</Text>
      <Text className="type-body-sm text-caption">{of}</Text>
    </View>
    <View className="flex-row gap-1 pt-5">
      {segments.map((segment) => (
        <Column key={segment.id} segment={segment} bare={segments.length > ROOM_FOR_WORDS} />
      ))}
      <View className="w-16 items-center gap-1">
        <View className="h-20 justify-end">
          <DepartureMark />
        </View>
        <Text numberOfLines={2} adjustsFontSizeToFit className="type-label-sm text-center text-caption">
          {departure}
        </Text>
      </View>
    </View>
  </View>
);

/** From this height on the bar lies behind the figure. */
const BEHIND_FIGURE = 85;

/**
 * The bar is at least 4% high, so that a charge of 0 still shows, and at most 100%. The figure is
 * a sibling of the bar and not its child, or the bar's opacity would fade it too.
 */
function Column({ segment: { charge, label, implied, today }, bare }: { segment: LadderSegment; bare: boolean }) {
  // Today wins over implied: a gap column that holds today gets the solid border but keeps its
  // warning fill. The border is laid over the track, so it takes no room from the bar.
  const border = today ? 'border-2 border-primary-strong' : implied ? 'border border-warning border-dashed' : '';
  // The figure sits at the top of the track. A bar of 75 ends below it, so the text takes the
  // surface colour; one of 90 reaches behind it and needs the colour made for primary.
  const figure = implied
    ? 'text-on-warning-container'
    : charge >= BEHIND_FIGURE
      ? 'text-on-primary'
      : 'text-on-surface';
  return (
    <View className="min-w-0 flex-1 items-center gap-1">
      {today && (
        <View className="absolute -top-5 w-14 rounded-full bg-primary-container">
          <Text maxFontSizeMultiplier={1.2} className="type-label-sm text-center text-on-primary-container">
            Today
          </Text>
        </View>
      )}
      <View className="h-20 w-full justify-end overflow-hidden rounded-lg bg-surface-container">
        <View
          className={implied ? 'bg-warning-container' : 'bg-primary'}
          style={{ height: `${Math.min(100, Math.max(4, charge))}%`, opacity: implied ? 1 : barOpacity(charge) }}
        />
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          className={`type-label-md absolute inset-x-0 top-1 text-center font-semibold ${figure}`}
        >
          {bare ? null : `${roundTo(charge, 2)}%`}
        </Text>
        {!!border && <View className={`absolute inset-0 rounded-lg ${border}`} />}
      </View>
      <Text
        numberOfLines={2}
        adjustsFontSizeToFit
        className={`type-label-sm text-center ${implied ? 'text-warning' : 'text-caption'}`}
      >
        {bare ? null : label}
      </Text>
    </View>
  );
}
