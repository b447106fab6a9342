/*
 * Shows a number between a minus and a plus and hands the caller the next one. It holds no number
 * of its own, so the display changes when the caller passes a new `value` back. The buttons and
 * the screen reader's increment and decrement actions both go through `ask`, which brings the
 * wanted number within `min` and `max` before it calls `onChange`.
 */
import { Platform, Pressable, Text, View } from 'react-native';

import { Icon, type IconName } from '@/ui/icons/Icon';
import { RowBody } from '@/ui/rows/RowBody';

export interface StepperProps {
  label: string;
  hint?: string | null;
  hintClassName?: string;
  value: number;
  /** Gets the next number, within the bounds even where `value` is not. */
  onChange: (value: number) => void;
  min?: number;
  max?: number;
  /**
   * Makes the text between the buttons and the text that a screen reader speaks as the value.
   */
  format?: (value: number) => string;
}

/** A browser's slider may hold no buttons. */
const ROLE = Platform.OS === 'web' ? 'spinbutton' : 'adjustable';

/** A small whole number with a minus and a plus. A screen reader meets one element and adjusts it. */
export function Stepper({
  label,
  hint,
  hintClassName = 'type-body-md text-caption',
  value,
  onChange,
  min = 0,
  max = 99,
  format = String,
}: StepperProps) {
  // With bounds 8 and 30, plus at 5 wants 6 and gives 8; minus at 40 wants 39 and gives 30. The
  // buttons stop at a bound, but the accessibility action doesn't: there `onChange` is called with
  // the number it already has.
  const ask = (wanted: number) => onChange(Math.min(max, Math.max(min, wanted)));
  const shown = format(value);
  const subject = label.toLowerCase();
  return (
    <View
      accessible
      accessibilityRole={ROLE}
      aria-label={label}
      accessibilityHint={hint || undefined}
      aria-valuetext={shown}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => ask(value + (nativeEvent.actionName === 'increment' ? 1 : -1))}
      className="min-h-14 flex-row items-center py-1.5"
    >
      <RowBody
        trailing={
          <View className="flex-row items-center gap-2">
            <StepButton
              icon="remove"
              label={`Decrease ${subject}`}
              disabled={value <= min}
              onPress={() => ask(value - 1)}
            />
            <Text className="type-body-lg min-w-12 text-center font-semibold text-on-surface">{shown}</Text>
            <StepButton
              icon="add"
              label={`Increase ${subject}`}
              disabled={value >= max}
              onPress={() => ask(value + 1)}
            />
          </View>
        }
      >
        <Text className="type-body-lg text-on-surface">{label}</Text>
        {!!hint && <Text className={hintClassName}>{hint}</Text>}
      </RowBody>
    </View>
  );
}

interface StepButtonProps {
  icon: IconName;
  label: string;
  disabled: boolean;
  onPress: () => void;
}

/**
 * Left out of Android's accessibility tree, since the stepper around it is the one element that a
 * screen reader adjusts.
 */
const StepButton = ({ icon, label, disabled, onPress }: StepButtonProps) => (
  <Pressable
    role="button"
    aria-label={label}
    aria-disabled={disabled}
    disabled={disabled}
    importantForAccessibility="no"
    hitSlop={4}
    className={`size-10 items-center justify-center rounded-full bg-surface-container-high active:bg-primary-container ${disabled ? 'opacity-40' : ''}`}
    onPress={onPress}
  >
    <Icon name={icon} size={20} />
  </Pressable>
);
