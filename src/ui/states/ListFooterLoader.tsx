import { ActivityIndicator, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';

/** The end of a list whose next page is on the way. */
export function ListFooterLoader() {
  const { primaryStrong } = useTheme();
  return (
    <View accessible role="progressbar" aria-label="Loading more" className="items-center py-6">
      <ActivityIndicator size={36} color={primaryStrong} />
    </View>
  );
}
