import { View } from 'react-native';

/** Between the parts of a card. */
export function DashedDivider() {
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" className="h-px overflow-hidden">
      {/* Android draws dashes only around a whole box: its top edge is the line. */}
      <View className="h-[3px] rounded-[1px] border border-outline border-dashed opacity-50" />
    </View>
  );
}
