import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useRowSurface } from './useRowSurface';

/** A bare row, for content that the kit has no row for. */
export function FieldRow({ children }: { children: ReactNode }) {
  return <View className={`rounded-sm px-4 py-3 ${useRowSurface()}`}>{children}</View>;
}
