import { Text, View } from 'react-native';
import { Easing } from 'react-native-reanimated';

import { Sweep } from '@/ui/states/Sweep';

const PASS = { duration: 1400, easing: Easing.bezier(0.4, 0, 0.2, 1) };

/** Says that something is on its way without saying how far: the bar sweeps over the track again and again. */
export function LinearProgress({ label }: { label?: string }) {
  return (
    <View role="progressbar" accessible aria-label={label} className="gap-2">
      <Sweep className="h-1 rounded-full" timing={PASS} />
      {!!label && <Text className="type-body-sm text-caption">{label}</Text>}
    </View>
  );
}
