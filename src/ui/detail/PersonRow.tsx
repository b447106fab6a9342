import { Text, View } from 'react-native';

import { Avatar } from '@/ui/media/Avatar';
import { ROW_FRAME } from '@/ui/rows/rowFrame';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';

/** Heads the rows of a group that is about one person. `kind` says who they are to the record. */
export function PersonRow({ name, kind }: { name: string; kind: string }) {
  const surface = useRowSurface();
  const lines = useTextLines(1);
  return (
    <View accessible aria-label={`${kind}, ${name}`} className={`${ROW_FRAME} min-h-18 py-3 ${surface}`}>
      {/* Wider than the icons of the other rows, and centred on their column. */}
      <View className="-mx-2">
        <Avatar name={name} size={40} />
      </View>
      <View className="flex-1">
        <Text className="type-body-sm text-on-surface-variant">Name</Text>
        <Text numberOfLines={lines} className="type-title-md text-on-surface">
          {name}
        </Text>
      </View>
    </View>
  );
}
