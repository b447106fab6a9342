/*
 * Draws a file's icon on a coloured tile, chosen by the kind of file.
 */
import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

/**
 * Keys are typed as unknown so that a null or missing kind can be looked up too; it finds nothing
 * and gets the general file icon.
 */
const ICONS = new Map<unknown, MaterialIconName>([
  ['image', 'image'],
  ['pdf', 'picture-as-pdf'],
  ['doc', 'description'],
  ['sheet', 'table-chart'],
]);

export function FileIcon({ kind }: { kind?: string | null }) {
  const { onPrimaryContainer } = useTheme();
  return (
    <View className="size-10 items-center justify-center rounded-lg bg-primary-container">
      <MaterialIcon name={ICONS.get(kind) ?? 'insert-drive-file'} size={22} color={onPrimaryContainer} />
    </View>
  );
}
