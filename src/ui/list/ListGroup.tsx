import { Platform, Pressable, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { SwitchTrack } from '@/ui/rows/SwitchTrack';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useTextLines } from '@/ui/rows/useTextLines';

interface ListGroupRow {
  icon: IconName;
  /** Unique within its group. */
  label: string;
  hint?: string;
  /** Given, on or off: the row is a switch. Its owner changes the value when the row is pressed. */
  toggle?: boolean;
  disabled?: boolean;
  /** What the row does can't be taken back lightly, like signing out. */
  danger?: boolean;
  /** A grey badge in place of the coloured one. */
  neutral?: boolean;
  onPress: () => void;
}

export interface ListGroupProps {
  title?: string;
  rows: readonly ListGroupRow[];
}

/** Settings-style rows that read as one card cut into slices. */
export function ListGroup({ title, rows }: ListGroupProps) {
  return (
    <View className="gap-2">
      {!!title && (
        <Text role="heading" className="type-title-sm px-4 text-primary-strong">
          {title}
        </Text>
      )}
      <View className="gap-0.5 overflow-hidden rounded-[20px]">
        {rows.map((row) => (
          <Row key={row.label} {...row} />
        ))}
      </View>
    </View>
  );
}

function Row({ icon, label, hint, toggle, disabled = false, danger = false, neutral = false, onPress }: ListGroupRow) {
  const theme = useTheme();
  const labelLines = useTextLines(1);
  const isLarge = useLargeText();
  const isSwitch = toggle !== undefined;
  const faded = disabled ? 'opacity-50' : '';
  const look = danger
    ? { badge: 'bg-error-container', icon: theme.error, label: 'font-medium text-error' }
    : neutral
      ? { badge: 'bg-surface-container-high', icon: theme.onSurfaceVariant, label: 'text-on-surface' }
      : { badge: 'bg-primary-container', icon: theme.onPrimaryContainer, label: 'text-on-surface' };
  return (
    <Pressable
      role={isSwitch ? 'switch' : 'button'}
      aria-label={label}
      aria-checked={toggle}
      aria-disabled={disabled}
      // In a browser a switch has no value beside on and off.
      aria-valuetext={isSwitch && Platform.OS !== 'web' ? hint : undefined}
      accessibilityHint={isSwitch ? undefined : hint}
      disabled={disabled}
      className={`flex-row items-center gap-4 rounded-sm bg-surface px-4 ${hint ? 'min-h-18 py-3' : 'min-h-14 py-2'} ${danger ? 'active:bg-error-container' : 'active:bg-surface-container-high'}`}
      onPress={onPress}
    >
      <View className={`size-10 items-center justify-center rounded-full ${look.badge} ${faded}`}>
        <Icon name={icon} size={20} color={look.icon} />
      </View>
      <View className="flex-1">
        <Text numberOfLines={2 * labelLines} className={`type-body-lg ${look.label} ${faded}`}>
          {label}
        </Text>
        {!!hint && (
          // Unfaded: of a disabled row it says why.
          <Text numberOfLines={isLarge ? undefined : 3} className="type-body-sm text-on-surface-variant">
            {hint}
          </Text>
        )}
      </View>
      {isSwitch && (
        <View className={faded}>
          <SwitchTrack on={toggle} />
        </View>
      )}
    </Pressable>
  );
}
