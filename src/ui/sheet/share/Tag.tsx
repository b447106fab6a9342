import { Text, View } from 'react-native';

import { centredLine } from './centredLine';

/** A mark beside a file's name. */
export const Tag = ({ label, strong = false }: { label: string; strong?: boolean }) => (
  <View
    className={`min-h-5 justify-center self-start rounded-full px-2 ${strong ? 'bg-primary-container' : 'bg-surface-container-high'}`}
  >
    <Text
      numberOfLines={1}
      className={`type-label-sm ${strong ? 'text-on-primary-container' : 'text-on-surface-variant'}`}
      style={centredLine(16)}
    >
      {label}
    </Text>
  </View>
);
