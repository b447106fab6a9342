import { Text, View } from 'react-native';

import { PAPER } from '@/core/theme/palette';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

/** A short text on a photo, such as "2 / 5". */
export function PhotoMark({ text, icon }: { text: string; icon?: MaterialIconName }) {
  return (
    <View pointerEvents="none" className="flex-row items-center gap-1 rounded-full bg-scrim/60 px-2.5 py-1">
      {icon && <MaterialIcon name={icon} size={14} color={PAPER.onImage} />}
      <Text className="type-label-md font-semibold" style={{ color: PAPER.onImage }}>
        {text}
      </Text>
    </View>
  );
}
