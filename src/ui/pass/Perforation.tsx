import { View } from 'react-native';

import { DashedDivider } from '@/ui/list/DashedDivider';

/** The tear-off line of a boarding pass, from edge to edge. `ground` is the colour of the page behind the card. */
export const Perforation = ({ ground = 'bg-canvas' }: { ground?: string }) => (
  <View aria-hidden importantForAccessibility="no-hide-descendants" className="flex-row items-center gap-2">
    <View className={`h-5 w-2.5 rounded-r-full ${ground}`} />
    <View className="flex-1">
      <DashedDivider />
    </View>
    <View className={`h-5 w-2.5 rounded-l-full ${ground}`} />
  </View>
);
