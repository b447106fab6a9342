import { Text, View } from 'react-native';

export interface Fact {
  label: string;
  value: string | number;
  hint?: string;
  /** For the line that the others lead to. */
  strong?: boolean;
}

/** Facts of a record, one to a line. */
export const FactList = ({ rows }: { rows: readonly Fact[] }) => (
  <View className="rounded-xl border border-outline-variant px-4">
    {rows.map(({ label, value, hint, strong = false }, index) => (
      <View
        // biome-ignore lint/suspicious/noArrayIndexKey: two lines may have the same label, and they keep no state.
        key={`${index} ${label}`}
        className={`flex-row justify-between gap-4 py-3 ${index > 0 ? 'border-outline-variant border-t' : ''}`}
      >
        <Text className={`type-body-md min-w-0 shrink ${strong ? 'text-on-surface' : 'text-caption'}`}>{label}</Text>
        <View className="max-w-[60%] shrink-0 items-end">
          <Text className={`text-right text-on-surface ${strong ? 'type-title-sm' : 'type-body-md'}`}>{value}</Text>
          {!!hint && <Text className="type-body-sm text-right text-caption">{hint}</Text>}
        </View>
      </View>
    ))}
  </View>
);
