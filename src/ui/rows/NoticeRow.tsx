import { ActivityIndicator, Pressable, Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

import { RowBody } from './RowBody';
import { ROW_FRAME } from './rowFrame';
import type { RowTone } from './rowTone';
import { useRowSurface } from './useRowSurface';

interface NoticeAction {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  /** The look of what the service drafts or proposes. */
  gold?: boolean;
}

export interface NoticeRowProps {
  icon: MaterialIconName;
  text: string;
  supporting?: string | null;
  tone?: RowTone;
  /** Shows a spinner in place of the icon. */
  busy?: boolean;
  action?: NoticeAction;
}

/** A line of status or warning inside a group. */
export function NoticeRow({ icon, text, supporting, tone = 'muted', busy = false, action }: NoticeRowProps) {
  const { error, warning, primaryStrong, onSurfaceVariant, suggest } = useTheme();
  const surface = useRowSurface();
  const colours = { error, warning, brand: primaryStrong, muted: onSurfaceVariant, success: onSurfaceVariant };
  const urgent = tone === 'error' || tone === 'warning';
  return (
    <View
      role={urgent ? 'alert' : undefined}
      aria-live={urgent ? 'polite' : undefined}
      className={`${ROW_FRAME} min-h-14 py-3 ${surface}`}
    >
      <View className="w-6 items-center">
        {busy ? <ActivityIndicator size="small" color={suggest} /> : <MaterialIcon name={icon} color={colours[tone]} />}
      </View>
      <RowBody trailing={action && <NoticeButton {...action} />}>
        <Text className={`type-body-lg ${tone === 'error' ? 'text-error' : 'text-on-surface'}`}>{typeset(text)}</Text>
        {!!supporting && <Text className="type-body-sm text-on-surface-variant">{typeset(supporting)}</Text>}
      </RowBody>
    </View>
  );
}

function NoticeButton({ label, onPress, disabled = false, gold = false }: NoticeAction) {
  const { onSuggestContainer } = useTheme();
  const look = gold ? 'bg-suggest-container active:opacity-80' : 'active:bg-surface-container-high';
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={8}
      className={`min-h-9 flex-row items-center gap-1.5 rounded-full px-3 ${look} ${disabled ? 'opacity-40' : ''}`}
      onPress={onPress}
    >
      {gold && <MaterialIcon name="auto-awesome" size={16} color={onSuggestContainer} />}
      <Text className={`type-label-lg shrink ${gold ? 'text-on-suggest-container' : 'text-primary-strong'}`}>
        {label}
      </Text>
    </Pressable>
  );
}
