import { View } from 'react-native';

import { MaterialIcon, type MaterialIconProps } from '@/ui/icons/MaterialIcon';

/** A plane that flies the way the line is read. */
export const PlaneIcon = (look: Omit<MaterialIconProps, 'name'>) => (
  <View style={{ transform: [{ rotate: '90deg' }] }}>
    <MaterialIcon name="flight" {...look} />
  </View>
);
