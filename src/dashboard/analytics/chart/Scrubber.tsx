/*
 * Shows a chart's lines and lets the reader pick one of its buckets by tap or drag. Everything
 * hangs on the picked index: the touch area sets it, and the header, the marker line and the dots
 * follow from it. The gesture callbacks run on the UI thread, so they turn the finger's position
 * into an index there and hand just that index to React. With nothing picked, the header holds a
 * legend.
 */
import { selectionAsync } from 'expo-haptics';
import { type PropsWithChildren, type ReactNode, useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  FadeIn,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';

import { BOX_HEIGHT, GUTTER, indexAt, PLOT_HEIGHT, type Plot, type Point } from './chartGeometry';
import { bucketName } from './chartTexts';

/**
 * Fixed, so that swapping the legend for the tooltip doesn't move the plot.
 */
export const HEADER_HEIGHT = 44;

interface ScrubberProps {
  plot: Plot;
  colour: string;
  /** Drawn by the owner, so that a moving finger doesn't draw them again. */
  grid: ReactNode;
  series: ReactNode;
  labels: readonly string[];
  previousLabels: readonly string[];
  format: (value: number) => string;
}

/** The plot under the finger: marks the bucket that is touched and tells its figures. */
export function Scrubber({ plot, colour, grid, series, labels, previousLabels, format }: ScrubberProps) {
  const { outline } = useTheme();
  // -1 stands for no bucket: looking it up in the points gives undefined.
  const [index, setIndex] = useState(-1);
  // A bucket picked in an earlier answer may lie past the end of this one, and is then none.
  const point = plot.current[index];
  // Undefined where the earlier period has no such bucket. The tooltip then drops its second line,
  // and the plot its second dot.
  const before = plot.previous[index];
  // Marks the end of the line until a bucket is picked. A single bucket keeps its dot even then,
  // as there is no line to show it.
  const last = plot.current.at(-1);
  const isPicked = !!point;
  // No line can be drawn through one bucket.
  const isSingle = plot.current.length === 1;

  useEffect(() => {
    // One tick for each newly picked bucket and none on clearing. The catch keeps a failed haptic
    // call from surfacing as an unhandled rejection.
    if (index >= 0) selectionAsync().catch(() => {});
  }, [index]);

  return (
    <View>
      <View className="justify-center" style={{ height: HEADER_HEIGHT }}>
        {point ? (
          <Tooltip x={point.x} room={plot.width + GUTTER}>
            <Text maxFontSizeMultiplier={1.2} className="type-label-lg font-semibold text-surface">
              {format(point.value)}
              <Text className="type-body-sm text-surface/75">{`  ${bucketName(labels[index])}`}</Text>
            </Text>
            {before && (
              <Text maxFontSizeMultiplier={1.2} className="type-body-sm text-surface/75">
                {joined([`Before: ${format(before.value)}`, bucketName(previousLabels[index])], ' · ')}
              </Text>
            )}
          </Tooltip>
        ) : (
          <Animated.View entering={FadeIn.duration(160)} className="flex-row gap-4">
            <Legend colour={colour} label="This period" />
            {plot.previous.length > 0 && <Legend colour={outline} label="Period before" dashed />}
          </Animated.View>
        )}
      </View>
      <View style={{ height: BOX_HEIGHT }}>
        {grid}
        <Reveal width={plot.width + 8}>
          {series}
          {isSingle && plot.previous[0] && <EndDot at={plot.previous[0]} colour={outline} small />}
          {last && (!isPicked || isSingle) && <EndDot at={last} colour={colour} />}
        </Reveal>
        {point && (
          <>
            <View
              className="absolute top-1.5 w-px bg-on-surface-variant/60"
              style={{ left: point.x - 0.5, height: PLOT_HEIGHT + 4 }}
            />
            {before && <EndDot at={before} colour={outline} small />}
            <EndDot at={point} colour={colour} />
          </>
        )}
        <TouchArea width={plot.width} count={plot.current.length} onPick={setIndex} />
      </View>
    </View>
  );
}

interface TouchAreaProps {
  width: number;
  count: number;
  onPick: (index: number | ((picked: number) => number)) => void;
}

function TouchArea({ width, count, onPick }: TouchAreaProps) {
  // A shared value, so that the drag can compare buckets on the UI thread without waiting for a
  // render.
  const reported = useSharedValue(-1);
  // Passes an updater so as to compare with the latest pick: a second tap on the same bucket
  // clears it.
  const toggle = (index: number) => onPick((picked) => (picked === index ? -1 : index));

  const tap = Gesture.Tap()
    .enabled(count > 0)
    .maxDistance(12)
    .onEnd(({ x }, success) => {
      // With a width of 300 and 7 buckets, a tap at x 130 gives 130 / 300 * 6 = 2.6, so index 3.
      if (success) scheduleOnRN(toggle, indexAt(x, width, count));
    });

  // A finger that goes up or down first scrolls the page.
  const drag = Gesture.Pan()
    .enabled(count > 1)
    .activeOffsetX([-6, 6])
    .failOffsetY([-12, 12])
    .onStart(({ x }) => {
      // Reported without comparing, as a tap may have changed or cleared the pick since the last
      // drag.
      reported.set(indexAt(x, width, count));
      scheduleOnRN(onPick, reported.get());
    })
    .onUpdate(({ x }) => {
      const index = indexAt(x, width, count);
      // Moves within one bucket stop here, which spares a hop to the React thread for each of
      // them.
      if (index === reported.get()) return;
      reported.set(index);
      scheduleOnRN(onPick, index);
    });

  // Whichever gesture activates first cancels the other, so a drag doesn't toggle a bucket as
  // well. The browser keeps vertical panning for the page. The view draws nothing, so collapsable
  // is off to keep it from being flattened away under the detector.
  return (
    <GestureDetector gesture={Gesture.Race(drag, tap)} touchAction="pan-y">
      <View collapsable={false} className="absolute inset-y-0 left-0" style={{ width }} />
    </GestureDetector>
  );
}

const REVEAL = { duration: 720, easing: Easing.out(Easing.cubic) };

/** Uncovers its content from left to right. */
function Reveal({ width, children }: PropsWithChildren<{ width: number }>) {
  const reduced = useReducedMotion();
  const shown = useSharedValue(reduced ? width : 0);
  useEffect(() => {
    // A new width starts the reveal again from zero. With reduced motion the full width is set at
    // once.
    shown.set(reduced ? width : 0);
    if (!reduced) shown.set(withTiming(width, REVEAL));
  }, [width, reduced, shown]);
  // Animates the outer view alone. The inner one keeps the full width, so the content is uncovered
  // and not squeezed.
  const clip = useAnimatedStyle(() => ({ width: shown.get() }));
  return (
    <Animated.View pointerEvents="none" className="absolute inset-y-0 left-0 overflow-hidden" style={clip}>
      <View style={{ width }}>{children}</View>
    </Animated.View>
  );
}

function Tooltip({ x, room, children }: PropsWithChildren<{ x: number; room: number }>) {
  // Zero until the first layout, and the box stays invisible that long, as it can't be centred
  // yet.
  const [width, setWidth] = useState(0);
  // Centred on x, then kept within the room. With a width of 120 and a room of 352, x 300 asks for
  // 240 and gets 232, while x 20 asks for -40 and gets 0.
  const left = Math.max(0, Math.min(x - width / 2, room - width));
  return (
    <View
      className="absolute top-0.5 left-0 rounded-lg bg-on-surface px-2.5 py-0.5"
      style={{ opacity: width ? 1 : 0, transform: [{ translateX: left }] }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {children}
    </View>
  );
}

function EndDot({ at, colour, small }: { at: Point; colour: string; small?: boolean }) {
  const size = small ? 8 : 11;
  return (
    <View
      className="absolute rounded-full border-2 border-surface"
      style={{ left: at.x - size / 2, top: at.y - size / 2, width: size, height: size, backgroundColor: colour }}
    />
  );
}

/**
 * Three short dashes stand for the dashed line of the period before, one bar for the solid line.
 */
function Legend({ colour, label, dashed }: { colour: string; label: string; dashed?: boolean }) {
  return (
    <View className="flex-row items-center gap-1.5">
      <View className="flex-row gap-[3px]">
        {(dashed ? [1, 2, 3] : [1]).map((dash) => (
          <View
            key={dash}
            className={`rounded-full ${dashed ? 'h-0.5 w-1' : 'h-[3px] w-3.5'}`}
            style={{ backgroundColor: colour }}
          />
        ))}
      </View>
      <Text maxFontSizeMultiplier={1.3} className="type-body-sm text-on-surface-variant">
        {label}
      </Text>
    </View>
  );
}
