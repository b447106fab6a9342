import { useColorScheme } from 'react-native';

import { dark, light, type Palette } from './palette';
import { useAppearance } from './useAppearance';

export type Scheme = 'light' | 'dark';

export function useScheme(): Scheme {
  const theme = useAppearance((state) => state.theme);
  const phone = useColorScheme();
  if (theme !== 'system') return theme;
  return phone === 'dark' ? 'dark' : 'light';
}

export const useTheme = (): Palette => (useScheme() === 'dark' ? dark : light);
