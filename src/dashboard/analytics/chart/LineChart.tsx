/*
 * Turns two runs of values into a line chart with a scale, gridlines and bucket labels. The width
 * is measured first; plotOf then gives the one Plot from which grid, lines and labels take their
 * positions, so that they agree with each other and with the touch handling in Scrubber. Grid and
 * lines are made here and handed to Scrubber as finished elements. Screen readers get the summary
 * in place of the drawing.
 */
import { useId, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';

import { useTheme } from '@/core/theme/useTheme';

import { periodLabel } from '../../periods';
import type { Hue } from '../AnalyticsReport';
import {
  areaPath,
  axisIndexes,
  BOX_HEIGHT,
  linePath,
  mix,
  PLOT_HEIGHT,
  PLOT_TOP,
  type Plot,
  plotOf,
  roundTime,
} from './chartGeometry';
import { HEADER_HEIGHT, Scrubber } from './Scrubber';

export interface LineChartProps {
  /** Bucket by bucket, the oldest first, and the buckets' keys. */
  values: readonly number[];
  labels: readonly string[];
  /** Likewise of the period before. */
  previous: readonly number[];
  previousLabels: readonly string[];
  hue: Hue;
  format: (value: number) => string;
  /**
   * Gets the ticks other than zero. An empty string leaves the gridline without a label.
   */
  axisFormat: (value: number) => string;
  /** The values are minutes. */
  isTime: boolean;
  /** Another one uncovers the lines anew and clears the selection. */
  revealKey: string;
  summary: string;
}

/** One figure over a period, against the period before. */
export function LineChart({ values, previous, hue, axisFormat, isTime, revealKey, summary, ...texts }: LineChartProps) {
  const colour = useTheme().chart[hue].line;
  // Zero until the first layout. A placeholder of the same height, 44 + 190 = 234, holds the room
  // meanwhile, and a later layout of zero keeps the last known width.
  const [width, setWidth] = useState(0);
  // Times need steps of their own: a highest value of 950 minutes gives ticks at 0, 360, 720 and
  // 1080, which are whole hours, where the default rounding would step by 250.
  const plot = plotOf(values, previous, width, isTime ? roundTime : undefined);
  return (
    <View
      accessible
      role="img"
      aria-label={summary}
      onLayout={({ nativeEvent }) => setWidth((known) => Math.round(nativeEvent.layout.width) || known)}
    >
      <View aria-hidden className="gap-1">
        {width > 0 ? (
          <Scrubber
            key={revealKey}
            plot={plot}
            colour={colour}
            grid={<Grid plot={plot} axisFormat={axisFormat} />}
            series={<Series plot={plot} colour={colour} />}
            {...texts}
          />
        ) : (
          <View style={{ height: HEADER_HEIGHT + BOX_HEIGHT }} />
        )}
        <BucketLabels plot={plot} labels={texts.labels} />
      </View>
    </View>
  );
}

/**
 * A row is 16 high and starts 8 above its y, which centres the line on its value. The gap of 6 and
 * the label's 46 fill the 52 of GUTTER beside the plot.
 */
function Grid({ plot: { ticks, width }, axisFormat }: Pick<LineChartProps, 'axisFormat'> & { plot: Plot }) {
  return (
    <Animated.View entering={FadeIn.duration(240)} pointerEvents="none" style={StyleSheet.absoluteFill}>
      {ticks.map(({ value, y }) => (
        <View key={value} className="absolute left-0 h-4 flex-row items-center gap-1.5" style={{ top: y - 8 }}>
          <View
            className={value === 0 ? 'bg-outline' : 'bg-outline-variant'}
            style={{ width, height: value === 0 ? 1 : StyleSheet.hairlineWidth }}
          />
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            maxFontSizeMultiplier={1}
            className="type-label-sm w-[46px] text-caption"
          >
            {value === 0 ? '0' : axisFormat(value)}
          </Text>
        </View>
      ))}
    </Animated.View>
  );
}

function Series({ plot, colour }: { plot: Plot; colour: string }) {
  const { surface, outline } = useTheme();
  // The area's fill finds its gradient by this id, so it has to differ between charts on one page.
  // Characters that could upset the url() reference are taken out.
  const fade = `fade${useId().replace(/\W/g, '')}`;
  const tint = mix(colour, surface, 0.18);
  // The extra 8 leaves room for the line's round end at the plot's right edge. Without negative
  // values zero lies at the bottom and the fill fades towards it. On a scale from -100 to 100 zero
  // sits at offset 0.5, and the fill grows stronger again below it.
  return (
    <Svg width={plot.width + 8} height={BOX_HEIGHT}>
      <Defs>
        <LinearGradient
          id={fade}
          gradientUnits="userSpaceOnUse"
          x1={0}
          x2={0}
          y1={PLOT_TOP}
          y2={PLOT_TOP + PLOT_HEIGHT}
        >
          <Stop offset={0} stopColor={tint} />
          <Stop offset={(plot.zero - PLOT_TOP) / PLOT_HEIGHT} stopColor={tint} stopOpacity={0.15} />
          <Stop offset={1} stopColor={tint} stopOpacity={plot.zero < PLOT_TOP + PLOT_HEIGHT ? 1 : 0.15} />
        </LinearGradient>
      </Defs>
      <Path d={areaPath(plot)} fill={`url(#${fade})`} />
      <Path d={linePath(plot.previous)} fill="none" stroke={outline} strokeWidth={1.5} strokeDasharray="4 4" />
      <Path
        d={linePath(plot.current)}
        fill="none"
        stroke={colour}
        strokeWidth={2.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}

const LABEL_WIDTH = 80;

/**
 * The outer labels are aligned to the plot's edges so that they don't stick out. With a width of
 * 300 and 12 buckets, 0, 5 and 11 get a label: the middle one starts at 136.4 - 40 = 96.4, the
 * last at 220.
 */
function BucketLabels({ plot: { current, width }, labels }: { plot: Plot; labels: readonly string[] }) {
  const placeOf = (i: number) => {
    if (i === 0) return { left: 0, textAlign: 'left' } as const;
    if (i === current.length - 1) return { left: width - LABEL_WIDTH, textAlign: 'right' } as const;
    return { left: (current[i]?.x ?? 0) - LABEL_WIDTH / 2, textAlign: 'center' } as const;
  };
  return (
    <View className="h-[22px]">
      {axisIndexes(current.length).map((i) => (
        <Text
          key={i}
          numberOfLines={1}
          maxFontSizeMultiplier={1.3}
          className="type-label-sm absolute text-caption"
          style={[{ width: LABEL_WIDTH }, placeOf(i)]}
        >
          {periodLabel(labels[i] ?? '')}
        </Text>
      ))}
    </View>
  );
}
