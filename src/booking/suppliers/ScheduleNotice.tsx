import { Text, View } from 'react-native';

import { CALLOUT_TONES, Callout } from '@/ui/act/Callout';
import { QuietButton } from '@/ui/buttons/QuietButton';

import type { SupplierDesk } from './SupplierDesk';

/** Stands above what is shown of the payment plans while they cannot be read. */
export const ScheduleNotice = ({ desk: { schedule, hasScheduleFailed, rereadSchedule } }: { desk: SupplierDesk }) =>
  hasScheduleFailed && (
    <Callout tone="warning">
      <Text className={`type-body-md ${CALLOUT_TONES.warning.text}`}>
        {schedule === undefined
          ? 'Couldn’t read the payment plans just now, so payments due are not listed.'
          : 'Couldn’t read the payment plans again just now. What is shown of them may be out of date.'}
      </Text>
      <View className="-mb-2">
        <QuietButton label="Try again" onPress={rereadSchedule} />
      </View>
    </Callout>
  );
