/*
 * Draws an error box that announces itself to screen readers, with a message made from the error
 * and a button that runs the caller's retry. It keeps no state, so the caller must take the box
 * away once the read succeeds.
 */
import { Pressable, Text, View } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

export interface FailedProps {
  error: unknown;
  /** Ends the sentence "Couldn’t load …". */
  what: string;
  /**
   * The result is ignored, so a promise may be returned, but nothing here waits for it or catches
   * its rejection.
   */
  onRetry: () => unknown;
}

/** Stands in for one part of a page that could not be read. */
export function Failed({ error, what, onRetry }: FailedProps) {
  const { onErrorContainer } = useTheme();
  return (
    <View role="alert" aria-live="polite" className="flex-row items-center gap-2.5 rounded-xl bg-error-container p-3">
      <MaterialIcon name="error-outline" size={18} color={onErrorContainer} />
      <Text className="type-body-md flex-1 text-on-error-container">
        {apiErrorMessage(error, `Couldn’t load ${what}.`)}
      </Text>
      <Pressable
        role="button"
        aria-label="Retry"
        hitSlop={8}
        className="min-h-7 justify-center px-1 active:opacity-60"
        onPress={() => onRetry()}
      >
        <Text className="type-label-lg font-semibold text-on-error-container">Retry</Text>
      </Pressable>
    </View>
  );
}
