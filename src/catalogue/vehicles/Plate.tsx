import { Text, View } from 'react-native';

/** A registration number, as it was entered. It also stands in the hero, whose letters grow only so far. */
export const Plate = ({ number }: { number: string }) => (
  <View className="self-start rounded-md border border-outline bg-surface px-2 py-0.5">
    <Text
      maxFontSizeMultiplier={1.25}
      className="type-label-md font-bold text-on-surface"
      style={{ letterSpacing: 1.2 }}
    >
      {number}
    </Text>
  </View>
);
