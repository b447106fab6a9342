/*
 * Centres a text with an optional icon and title, and offers up to two ways to act on it: a press
 * on the text or a button below. Both handlers are independent, and without them it is a plain
 * message. PickerBody uses it for failed reads as well as for empty lists.
 */
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/ui/buttons/Button';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface PickerMessageProps {
  icon?: IconName;
  title?: string;
  /**
   * Also the spoken label of the button when `onPress` makes the text one.
   */
  text: string;
  /**
   * Changes only the colour of the text, and only without a title: under a title the text keeps
   * the caption colour.
   */
  failed?: boolean;
  /** The text itself is a button. */
  onPress?: () => void;
  /** A "Try again" button under the text. */
  onRetry?: () => void;
}

/** Stands in for the rows of a picker. */
export function PickerMessage({ icon, title, text, failed = false, onPress, onRetry }: PickerMessageProps) {
  const { onSurfaceVariant } = useTheme();
  // Made once and placed either bare or inside the Pressable, so the text looks the same in both
  // cases.
  const line = (
    <Text className={`type-body-md text-center ${failed && !title ? 'text-error' : 'text-caption'}`}>{text}</Text>
  );
  return (
    <View aria-live="polite" className="items-center gap-3 px-4 py-10">
      {icon && (
        <View className="size-16 items-center justify-center rounded-full bg-surface-container-high">
          <Icon name={icon} size={28} color={onSurfaceVariant} />
        </View>
      )}
      <View className="items-center gap-1">
        {!!title && <Text className="type-title-md text-center font-semibold text-on-surface">{title}</Text>}
        {onPress ? (
          <Pressable role="button" aria-label={text} className="min-h-11 justify-center" onPress={onPress}>
            {line}
          </Pressable>
        ) : (
          line
        )}
      </View>
      {onRetry && <Button variant="outlined" label="Try again" onPress={onRetry} />}
    </View>
  );
}
