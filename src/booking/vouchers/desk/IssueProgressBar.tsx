import { Text, View } from 'react-native';

import { Meter } from '@/ui/meter/Meter';

import type { IssueProgress } from './voucherWrites';

/** Something shows from the first moment on. */
const LEAST_FILL = 0.06;

export const IssueProgressBar = ({ total, done, current }: IssueProgress) => (
  <View
    accessible
    role="progressbar"
    aria-label="Issuing vouchers"
    aria-valuemin={0}
    aria-valuemax={total}
    aria-valuenow={done}
    aria-valuetext={`${done} of ${total} issued`}
    className="gap-2 border-outline-variant border-b px-4 py-3"
  >
    <View className="flex-row gap-3">
      <Text numberOfLines={1} className="type-body-md flex-1 text-on-surface">{`Issuing “${current.title}”`}</Text>
      <Text className="type-body-md text-caption">{`${done + 1} of ${total}`}</Text>
    </View>
    <View aria-hidden>
      <Meter size="sm" label="Issued" ratio={Math.max(LEAST_FILL, done / total)} />
    </View>
  </View>
);
