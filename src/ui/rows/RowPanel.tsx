import { View, type ViewProps } from 'react-native';

import { useRowSurface } from './useRowSurface';

/** A block of one's own among the rows of a group: it has their surface, corners and margins. */
export function RowPanel({ className = '', ...view }: ViewProps) {
  return <View className={`rounded-sm p-4 ${useRowSurface()} ${className}`} {...view} />;
}
