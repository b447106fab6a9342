import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { DashedDivider } from '@/ui/list/DashedDivider';

import { PASS_TEXT_SCALE } from './End';
import { PlaneIcon } from './PlaneIcon';

export interface RouteLineProps {
  /** Over the line, such as the duration. */
  above?: string;
  /** Under the line: what the traveller must mind. */
  warning?: string | null;
}

/** What stands between the two ends of a flight. */
export function RouteLine({ above, warning }: RouteLineProps) {
  const { primaryStrong } = useTheme();
  const dashes = (
    <View className="flex-1">
      <DashedDivider />
    </View>
  );
  return (
    <View className="flex-1 gap-0.5">
      {/* A blank keeps the line at its height. */}
      <Text
        maxFontSizeMultiplier={PASS_TEXT_SCALE}
        numberOfLines={1}
        adjustsFontSizeToFit
        className="type-body-sm text-center text-on-surface-variant"
      >
        {above || '\u00a0'}
      </Text>
      <View className="flex-row items-center gap-1">
        <View className="size-2 rounded-full border border-primary-strong" />
        {dashes}
        <PlaneIcon size={20} color={primaryStrong} />
        {dashes}
        <View className="size-2 rounded-full bg-primary-strong" />
      </View>
      {!!warning && (
        <Text maxFontSizeMultiplier={PASS_TEXT_SCALE} className="type-body-sm text-center text-warning">
          {warning}
        </Text>
      )}
    </View>
  );
}
