import { View } from 'react-native';

import type { IconName } from '@/ui/icons/Icon';

import { FactChip } from '../lines/FactChip';

export type PreviewItem = { key: string; icon: IconName; text: string };

/** What the switch above puts on the page; lined up with that switch's text. */
export const PreviewChips = ({ label, items }: { label: string; items: readonly PreviewItem[] }) => (
  <View
    accessible
    aria-label={`${label}: ${items.map(({ text }) => text).join(', ')}`}
    className="flex-row flex-wrap gap-1.5 pb-2 pl-9"
  >
    {items.map(({ key, icon, text }) => (
      <FactChip key={key} icon={icon} label={text} />
    ))}
  </View>
);
