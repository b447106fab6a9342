/*
 * Draws a row with an icon, two lines of text and a switch, where a press anywhere counts. The row
 * doesn't keep the setting: it hands the opposite of `value` to `onChange`, and the switch moves
 * only once the owner passes the new value back.
 */
import { Pressable, Text, View } from 'react-native';

import type { IconName } from '@/ui/icons/Icon';
import { SwitchTrack } from '@/ui/rows/SwitchTrack';

import { LeadingIcon } from './LeadingIcon';
import { ROW_BLEED } from './ListRow';

export interface SwitchRowProps {
  icon: IconName;
  title: string;
  /**
   * Also the hint for screen readers. When empty, both the line and the hint are left out.
   */
  detail: string;
  value: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
}

/** A setting of what is shared. */
export const SwitchRow = ({ icon, title, detail, value, onChange, disabled = false }: SwitchRowProps) => (
  <Pressable
    role="switch"
    aria-label={title}
    accessibilityHint={detail || undefined}
    aria-checked={value}
    aria-disabled={disabled}
    disabled={disabled}
    className={`${ROW_BLEED} min-h-14 flex-row items-center gap-4 py-2 active:bg-on-surface/10 ${disabled ? 'opacity-40' : ''}`}
    onPress={() => onChange(!value)}
  >
    <LeadingIcon icon={icon} />
    <View className="min-w-0 flex-1">
      <Text className="type-body-lg text-on-surface">{title}</Text>
      {!!detail && <Text className="type-body-md text-caption">{detail}</Text>}
    </View>
    <SwitchTrack on={value} />
  </Pressable>
);
