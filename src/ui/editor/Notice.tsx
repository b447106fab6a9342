import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

const TONES = {
  warning: { box: 'bg-warning-container', text: 'text-on-warning-container', icon: 'onWarningContainer' },
  error: { box: 'bg-error-container', text: 'text-on-error-container', icon: 'onErrorContainer' },
  info: { box: 'bg-surface-container', text: 'text-on-surface-variant', icon: 'onSurfaceVariant' },
  suggest: { box: 'bg-suggest-container', text: 'text-on-suggest-container', icon: 'onSuggestContainer' },
} as const;

export interface NoticeProps {
  tone: keyof typeof TONES;
  icon: IconName;
  title: string;
  detail?: string | null;
  /** Listed under the detail. */
  lines?: readonly string[];
  /** What can be done about it. */
  children?: ReactNode;
}

/** A toned box in a sheet: something is wrong, worth knowing, or proposed. */
export function Notice({ tone, icon, title, detail, lines = [], children }: NoticeProps) {
  const theme = useTheme();
  const look = TONES[tone];
  const alert = tone === 'error' ? ({ role: 'alert', 'aria-live': 'polite' } as const) : undefined;
  return (
    <View {...alert} className={`gap-3 rounded-xl p-3 ${look.box}`}>
      <View className="flex-row gap-2.5">
        <View className="pt-px">
          <Icon name={icon} size={18} color={theme[look.icon]} />
        </View>
        <View className="flex-1 gap-0.5">
          <Text className={`type-body-md font-semibold ${look.text}`}>{title}</Text>
          {!!detail && <Text className={`type-body-md ${look.text}`}>{detail}</Text>}
          {lines.length > 0 && (
            <Text className={`type-body-md ${look.text}`}>{lines.map((line) => `• ${line}`).join('\n')}</Text>
          )}
        </View>
      </View>
      {children}
    </View>
  );
}
