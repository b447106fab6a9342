import { NavigationBar } from 'expo-navigation-bar';
import { DarkTheme, DefaultTheme, ThemeProvider } from 'expo-router/react-navigation';
import { StatusBar } from 'expo-status-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';

import { FONT } from './fonts';
import type { Palette } from './palette';
import { type Scheme, useScheme, useTheme } from './useTheme';

const face = (fontFamily: string) => ({ fontFamily, fontWeight: 'normal' as const });

const navigationTheme = (scheme: Scheme, colours: Palette) => ({
  dark: scheme === 'dark',
  colors: {
    ...(scheme === 'dark' ? DarkTheme : DefaultTheme).colors,
    primary: colours.primaryStrong,
    background: colours.canvas,
    card: colours.surface,
    text: colours.onSurface,
    border: colours.outlineVariant,
    notification: colours.error,
  },
  fonts: {
    regular: face(FONT.regular),
    medium: face(FONT.medium),
    bold: face(FONT.semibold),
    heavy: face(FONT.bold),
  },
});

export function ThemeRoot({ children }: { children: ReactNode }) {
  const scheme = useScheme();
  const colours = useTheme();
  const { background } = colours;
  const barContent = scheme === 'dark' ? 'light' : 'dark';

  useEffect(() => {
    // The window behind the app: without it a dark start flashes white.
    setBackgroundColorAsync(background).catch(() => {});
  }, [background]);

  return (
    <View className="flex-1 bg-background">
      <ThemeProvider value={navigationTheme(scheme, colours)}>{children}</ThemeProvider>
      <StatusBar style={barContent} />
      <NavigationBar style={barContent} />
    </View>
  );
}
