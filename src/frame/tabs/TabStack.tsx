import { Stack } from 'expo-router';

import { useTheme } from '@/core/theme/useTheme';

export interface TabScreen {
  name: string;
  title?: string;
  /** Most screens draw their own top. */
  hasHeader?: boolean;
}

/** A tab's own stack: a record opens inside the tab, with the bar still in reach. */
export function TabStack({ screens }: { screens: readonly TabScreen[] }) {
  const { onSurface } = useTheme();
  return (
    <Stack screenOptions={{ headerTintColor: onSurface, headerBackButtonDisplayMode: 'minimal' }}>
      {screens.map(({ name, title = '', hasHeader = false }) => (
        <Stack.Screen key={name} name={name} options={{ title, headerShown: hasHeader }} />
      ))}
    </Stack>
  );
}
