import { Text } from 'react-native';

import { RoundMark } from '@/quotation/views/lines/RoundMark';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { RowPanel } from '@/ui/rows/RowPanel';

/** Says what a group is for, until it has lines. */
export const IntroRow = ({ icon, text }: { icon: MaterialIconName; text: string }) => (
  <RowPanel className="flex-row items-center gap-4">
    <RoundMark mark={icon} />
    <Text className="type-body-md flex-1 text-on-surface-variant">{text}</Text>
  </RowPanel>
);
