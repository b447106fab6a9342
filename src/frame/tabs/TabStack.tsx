import { Stack } from 'expo-router';

export interface TabScreen {
  name: string;
  title?: string;
}

/** A tab's own stack: a record opens inside the tab, with the bar still in reach. Every screen draws its own top. */
export function TabStack({ screens }: { screens: readonly TabScreen[] }) {
  return (
    <Stack screenOptions={{ headerShown: false }}>
      {screens.map(({ name, title = '' }) => (
        <Stack.Screen key={name} name={name} options={{ title }} />
      ))}
    </Stack>
  );
}
