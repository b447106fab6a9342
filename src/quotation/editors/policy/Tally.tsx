/*
 * Shows the outcome of a check that the caller has already made, in a live region so that a change
 * of outcome can be announced. It calculates nothing itself.
 */
import { Pressable, Text, View } from 'react-native';

import { Callout } from '@/ui/act/Callout';

export interface TallyProps {
  /**
   * Sets the tone and icon only. The button depends on the fix alone, so pass none when all is
   * well.
   */
  ok: boolean;
  text: string;
  /** What makes it add up, in one press. */
  fix?: { label: string; onPress: () => void } | null;
}

/** Whether a ladder or a schedule adds up. */
export const Tally = ({ ok, text, fix }: TallyProps) => (
  <View aria-live="polite">
    <Callout
      tone={ok ? 'success' : 'warning'}
      icon={ok ? 'checkmark-circle' : 'alert-circle'}
      footer={
        fix && (
          <Pressable
            role="button"
            aria-label={fix.label}
            hitSlop={4}
            className="ml-7 min-h-10 justify-center self-start rounded-3xl border border-warning px-4 py-2 active:bg-on-surface/10"
            onPress={fix.onPress}
          >
            <Text className="type-label-lg text-warning">{fix.label}</Text>
          </Pressable>
        )
      }
    >
      {text}
    </Callout>
  </View>
);
