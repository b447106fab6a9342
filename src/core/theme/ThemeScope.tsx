import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ScopedTheme } from 'uniwind';

import { useScheme } from './useTheme';

/** Carries the theme into a window of its own: a modal does not inherit it from the root. */
export function ThemeScope({ children, className }: { children: ReactNode; className?: string }) {
  return (
    <ScopedTheme theme={useScheme()}>
      <View className={className ? `flex-1 ${className}` : 'flex-1'}>{children}</View>
    </ScopedTheme>
  );
}
