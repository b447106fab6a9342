import { Text, View } from 'react-native';

/** Stands in a section's card while the package has no line of its trade. */
export const NoLines = ({ title, text }: { title: string; text: string }) => (
  <View accessible className="items-center gap-1 rounded-xl bg-surface-container px-4 py-6">
    <Text className="type-title-sm text-center text-on-surface">{title}</Text>
    <Text className="type-body-md text-center text-caption">{text}</Text>
  </View>
);
