import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import type { ColourRole } from '@/core/theme/palette';
import { useTheme } from '@/core/theme/useTheme';
import type { IconName } from '@/ui/icons/Icon';
import { ActionGlyph, type Glyph } from '@/ui/menu/ActionGlyph';

type Look = { box: string; text: string; colour: ColourRole; icon: IconName };

export const CALLOUT_TONES = {
  error: {
    box: 'bg-error-container',
    text: 'text-on-error-container',
    colour: 'onErrorContainer',
    icon: 'alert-circle',
  },
  warning: {
    box: 'bg-warning-container',
    text: 'text-on-warning-container',
    colour: 'onWarningContainer',
    icon: 'warning',
  },
  success: {
    box: 'bg-success-container',
    text: 'text-on-success-container',
    colour: 'onSuccessContainer',
    icon: 'checkmark-circle',
  },
  info: {
    box: 'bg-surface-container',
    text: 'text-on-surface-variant',
    colour: 'onSurfaceVariant',
    icon: 'information-circle',
  },
  suggest: {
    box: 'bg-suggest-container',
    text: 'text-on-suggest-container',
    colour: 'onSuggestContainer',
    icon: 'sparkles',
  },
} as const satisfies Record<string, Look>;

export interface CalloutProps {
  /** An error is announced; the others wait to be read. */
  tone: keyof typeof CALLOUT_TONES;
  icon?: Glyph;
  children: ReactNode;
  /** Under icon and text, across the whole box. */
  footer?: ReactNode;
}

/** What the user must know before, or after, they act. */
export function Callout({ tone, icon, children, footer }: CalloutProps) {
  const colours = useTheme();
  const look = CALLOUT_TONES[tone];
  return (
    <View
      role={tone === 'error' ? 'alert' : undefined}
      aria-live={tone === 'error' ? 'polite' : undefined}
      className={`gap-3 rounded-xl p-3 ${look.box}`}
    >
      <View className="flex-row gap-2.5">
        <View className="pt-px">
          <ActionGlyph icon={icon ?? look.icon} size={18} color={colours[look.colour]} />
        </View>
        <View className="flex-1">
          {typeof children === 'string' ? (
            <Text className={`type-body-md ${look.text}`}>{typeset(children)}</Text>
          ) : (
            children
          )}
        </View>
      </View>
      {footer}
    </View>
  );
}
