/*
 * Draws a highlighted card under the fixed heading "Next step", with an optional title and reason,
 * and below them either a button or a note. The caller supplies the texts and the act; the card
 * keeps no state.
 */
import { Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

export interface NextStepCardProps {
  title?: string;
  /**
   * Set in larger type when there is no title, since it then carries the card alone.
   */
  reason?: string;
  /**
   * Takes precedence over `note`, even while disabled: the button is then dimmed and takes no
   * press. `onPress` is called without the press event.
   */
  action?: { label: string; onPress: () => void; icon?: IconName; disabled?: boolean };
  /** In place of the button, for a step that is taken elsewhere. */
  note?: string;
}

/** The one thing to do next with a record. */
export function NextStepCard({ title, reason, action, note }: NextStepCardProps) {
  // For the icons, which take a colour and not a class. The button swaps the card's pair:
  // `suggest` fills it and `suggestContainer` colours what stands on it.
  const { suggest, suggestContainer } = useTheme();
  return (
    <View className="gap-3 rounded-[20px] bg-suggest-container p-4">
      <View className="gap-1.5">
        <View className="flex-row items-center gap-1.5">
          <Icon name="sparkles" size={14} color={suggest} />
          <Text role="heading" className="type-label-md font-semibold text-suggest uppercase">
            Next step
          </Text>
        </View>
        {!!title && <Text className="type-title-md font-semibold text-on-suggest-container">{title}</Text>}
        {!!reason && (
          <Text className={`text-on-suggest-container ${title ? 'type-body-md' : 'type-body-lg'}`}>{reason}</Text>
        )}
      </View>
      {action ? (
        <Pressable
          role="button"
          aria-label={action.label}
          aria-disabled={action.disabled}
          disabled={action.disabled}
          className={`min-h-11 flex-row items-center gap-2 self-start rounded-3xl bg-suggest px-5 py-2 active:opacity-80 ${action.disabled ? 'opacity-50' : ''}`}
          onPress={() => action.onPress()}
        >
          {action.icon && <Icon name={action.icon} size={18} color={suggestContainer} />}
          <Text className="type-label-lg shrink font-semibold text-suggest-container">{action.label}</Text>
        </Pressable>
      ) : (
        !!note && <Text className="type-body-sm text-on-suggest-container">{note}</Text>
      )}
    </View>
  );
}
