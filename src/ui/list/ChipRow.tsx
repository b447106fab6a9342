/*
 * Draws one chip per option and scrolls the row so that the chosen chip stands in the middle of
 * the window. Each chip reports its place when it is laid out, and a change of `value` looks that
 * place up. The choice itself belongs to the owner: a press only calls `onChange`.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { type LayoutRectangle, Pressable, ScrollView, Text, useWindowDimensions } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';

import { selectedState } from '@/ui/buttons/selectedState';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

export interface ChipRowProps<Value extends string = string> {
  options: readonly ChoiceOption<Value>[];
  value: Value;
  /** Also called for the chip that is chosen already. */
  onChange: (value: Value) => void;
}

/**
 * The filters of a list, or the tabs of a report, on one line that scrolls sideways from edge to edge and brings the
 * chosen one into sight.
 */
export function ChipRow<Value extends string>({ options, value, onChange }: ChipRowProps<Value>) {
  const { width } = useWindowDimensions();
  const reducedMotion = useReducedMotion();
  const row = useRef<ScrollView>(null);
  // A ref, not state: measuring a chip needs no new render.
  const places = useRef(new Map<Value, LayoutRectangle>());

  const toMiddle = (chip: LayoutRectangle | undefined, animated: boolean) => {
    // A chip at 300, 80 wide, in a window of 400 scrolls to 300 + (80 - 400) / 2 = 140, which puts
    // its middle at 200. A chip not yet measured moves nothing.
    if (chip) row.current?.scrollTo({ x: chip.x + (chip.width - width) / 2, animated });
  };
  const followChoice = useEffectEvent(() => toMiddle(places.current.get(value), !reducedMotion));
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when another chip is chosen
  useEffect(() => followChoice(), [value]);

  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerClassName="gap-2 px-4 py-2"
    >
      {options.map((option) => {
        const chosen = option.value === value;
        return (
          <Pressable
            key={option.value}
            role="button"
            {...selectedState(chosen)}
            hitSlop={{ top: 8, bottom: 8 }}
            className={`min-h-8 justify-center rounded-full border px-3.5 ${chosen ? 'border-primary bg-primary-container' : 'border-outline bg-surface active:bg-surface-container-high'}`}
            onLayout={({ nativeEvent: { layout } }) => {
              places.current.set(option.value, layout);
              // The first placing happens here, since the effect may run before there is a
              // measure. It jumps without animation.
              if (chosen) toMiddle(layout, false);
            }}
            onPress={() => onChange(option.value)}
          >
            <Text className={`type-label-lg ${chosen ? 'text-on-primary-container' : 'text-on-surface-variant'}`}>
              {option.label}
            </Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}
