/*
 * Draws a small tile with up to three capital letters of a code, or a plane icon when no letters
 * are left.
 */
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';

/** An airline by its code, or a plane while it has none. */
export function AirlineTile({ code }: { code?: string | null }) {
  const { onPrimaryContainer } = useTheme();
  // Trimmed before it is cut, so " lh " gives "LH". Null and blanks end as an empty string, which
  // brings the plane.
  const letters = (code ?? '').trim().toUpperCase().slice(0, 3);
  return (
    <View className="min-h-11 min-w-11 items-center justify-center rounded-xl bg-primary-container px-1">
      {letters ? (
        <Text className="type-title-sm font-bold text-on-primary-container">{letters}</Text>
      ) : (
        <MaterialIcon name="flight" size={22} color={onPrimaryContainer} />
      )}
    </View>
  );
}
