import { View } from 'react-native';

import { ToneBadge, type ToneBadgeProps } from '@/ui/badges/ToneBadge';

/** The state of a record in the top row of its hero. It is spoken after what it is: "Stage: Sent". */
export const HeroBadge = ({ of, ...badge }: ToneBadgeProps & { of?: string }) => (
  <View accessible aria-label={of ? `${of}: ${badge.label}` : badge.label} className="shrink">
    <ToneBadge size="header" {...badge} />
  </View>
);
