import { Text, View } from 'react-native';

/** Stands in for a list that was read and holds nothing. */
export function EmptyState({ title, description }: { title: string; description?: string }) {
  return (
    <View className="items-center gap-1 px-8 py-16">
      <Text className="type-title-md text-center font-semibold text-on-surface">{title}</Text>
      {!!description && <Text className="type-body-md text-center text-caption">{description}</Text>}
    </View>
  );
}
