import { View } from 'react-native';

import { ChipRow, type ChipRowProps } from '@/ui/list/ChipRow';

/** A row of chips at the top of a page: it reaches through the page's margins to scroll from edge to edge. */
export const PageChips = <Value extends string>(chips: ChipRowProps<Value>) => (
  <View className="-mx-4 -my-2">
    <ChipRow {...chips} />
  </View>
);
