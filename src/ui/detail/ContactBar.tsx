import type { PropsWithChildren } from 'react';
import { View } from 'react-native';

import { openLink } from '@/core/contact/openLink';
import { ActionButton } from '@/ui/chips/ActionButton';

const WAYS = {
  call: { label: 'Call', icon: 'call' },
  whatsapp: { label: 'WhatsApp', icon: 'logo-whatsapp' },
  email: { label: 'Email', icon: 'mail' },
} as const;

export interface ContactButtonProps {
  way: keyof typeof WAYS;
  /** Without one the button is dimmed. */
  link: string | null | undefined;
  label?: string;
  /** In place of just opening the link. */
  onPress?: (link: string) => void;
}

/** The quick actions at the top of an overview: `ContactButton`s, then any `ActionButton`s. */
export const ContactBar = ({ children }: PropsWithChildren) => (
  <View className="flex-row flex-wrap gap-y-4 rounded-[20px] bg-surface px-2 pt-4 pb-3">{children}</View>
);

export const ContactButton = ({ way, link, label = WAYS[way].label, onPress = openLink }: ContactButtonProps) => (
  <ActionButton icon={WAYS[way].icon} label={label} disabled={!link} onPress={() => link && onPress(link)} />
);
