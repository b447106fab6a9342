import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { ActionGlyph } from '@/ui/menu/ActionGlyph';

export type BackdropKind = 'trip' | 'vehicle' | 'property';

const EMBLEMS = { vehicle: 'car-sport', property: 'business' } as const;

/** Takes the place of photos that don't exist. */
export function HeroBackdrop({ kind }: { kind: BackdropKind | { material: MaterialIconName } }) {
  const { gradientFrom, gradientTo, onPrimary } = useTheme();
  return (
    <LinearGradient
      colors={[gradientFrom, gradientTo]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={StyleSheet.absoluteFill}
    >
      {kind === 'trip' ? (
        <>
          <View className="absolute top-6 -right-12 opacity-20">
            <Icon name="airplane" size={220} color={onPrimary} />
          </View>
          <View className="absolute -bottom-10 -left-20 opacity-10">
            <Icon name="earth" size={260} color={onPrimary} />
          </View>
        </>
      ) : (
        <View className="absolute top-6 -right-12 opacity-15">
          <ActionGlyph icon={typeof kind === 'string' ? EMBLEMS[kind] : kind} size={240} color={onPrimary} />
        </View>
      )}
    </LinearGradient>
  );
}
