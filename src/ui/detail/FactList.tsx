import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';

import { useLargeText } from '@/ui/rows/useLargeText';

export interface Fact {
  label: string;
  value: string | number;
  hint?: string;
  /** For the line that the others lead to. */
  strong?: boolean;
}

/** Facts of a record, one to a line. In large letters a value that doesn't fit beside its label goes under it. */
export function FactList({ rows }: { rows: readonly Fact[] }) {
  const isLarge = useLargeText();
  return (
    <View className="rounded-xl border border-outline-variant px-4">
      {rows.map(({ label, value, hint, strong = false }, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: two lines may have the same label, and they keep no state.
          key={`${index} ${label}`}
          className={`flex-row justify-between gap-x-4 py-3 ${isLarge ? 'flex-wrap' : ''} ${index > 0 ? 'border-outline-variant border-t' : ''}`}
        >
          <Text className={`type-body-md min-w-0 shrink ${strong ? 'text-on-surface' : 'text-caption'}`}>{label}</Text>
          <View className={`ml-auto shrink-0 items-end ${isLarge ? 'max-w-full' : 'max-w-[60%]'}`}>
            <Text className={`text-right text-on-surface ${strong ? 'type-title-sm' : 'type-body-md'}`}>
              {typeset(`${value}`)}
            </Text>
            {!!hint && <Text className="type-body-sm text-right text-caption">{typeset(hint)}</Text>}
          </View>
        </View>
      ))}
    </View>
  );
}
