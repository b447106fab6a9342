import { ActivityIndicator, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { useMoveStage } from '@/records/leads/leadWrites';
import { PIPELINE_STAGES } from '@/records/leads/options/leadStatuses';
import { leadStatusMeta } from '@/records/leads/options/leadStatusMeta';
import { ActSheet } from '@/ui/act/ActSheet';
import { useSubmit } from '@/ui/act/useSubmit';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Tag } from '@/ui/sheet/share/Tag';

import type { LeadSheetProps } from '../LeadSheetRequest';

export function StageSheet({ lead, onClose }: LeadSheetProps) {
  const { primaryStrong } = useTheme();
  const { mutateAsync, variables } = useMoveStage(lead._id ?? '');
  const act = useSubmit(onClose);
  const current = PIPELINE_STAGES.indexOf(lead.status ?? '');

  return (
    <ActSheet act={act} title="Change stage" onClose={onClose}>
      <Text className="type-body-md text-on-surface-variant">
        Where this enquiry has got to. Won is recorded when its quotation becomes a booking.
      </Text>
      <View role="radiogroup" aria-label="Stage" className="gap-1">
        {PIPELINE_STAGES.map((status, place) => {
          const { label, hint, icon } = leadStatusMeta(status);
          const isCurrent = place === current;
          const isTarget = act.busy && variables?.status === status;
          return (
            <PickerRow
              key={status}
              role="radio"
              leading={<StageMark icon={icon} is={isCurrent ? 'current' : place < current ? 'passed' : 'ahead'} />}
              title={label}
              detail={hint}
              detailLines={2}
              a11yLabel={`${label}. ${hint}`}
              selected={isCurrent}
              disabled={act.busy}
              busy={isTarget}
              trailing={
                isTarget ? <ActivityIndicator color={primaryStrong} /> : isCurrent && <Tag strong label="Current" />
              }
              onPress={() => !isCurrent && act.submit(() => mutateAsync({ status }), { success: `Moved to ${label}` })}
            />
          );
        })}
      </View>
    </ActSheet>
  );
}

const MARKS = {
  passed: { disc: 'bg-primary-container', colour: 'onPrimaryContainer' },
  current: { disc: 'bg-primary', colour: 'onPrimary' },
  ahead: { disc: 'bg-surface-container-high', colour: 'onSurfaceVariant' },
} as const;

function StageMark({ icon, is }: { icon: IconName; is: keyof typeof MARKS }) {
  const colours = useTheme();
  const { disc, colour } = MARKS[is];
  return (
    <View className={`size-10 items-center justify-center rounded-full ${disc}`}>
      <Icon name={is === 'passed' ? 'checkmark' : icon} size={20} color={colours[colour]} />
    </View>
  );
}
