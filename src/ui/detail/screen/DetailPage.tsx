import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';

import { TopFirst } from '@/ui/screen/TopFirst';

/** The column of cards under a tab, and the small print that closes it. */
export const DetailPage = ({ footer, children }: PropsWithChildren<{ footer?: string }>) => (
  <View className="gap-3 p-4">
    <TopFirst inSight={3}>
      {children}
      {!!footer && <Text className="type-body-sm px-4 pt-2 text-center text-caption">{footer}</Text>}
    </TopFirst>
  </View>
);
