import { Text, View } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { refId } from '@/records/invoices/Invoice';
import type { Lead } from '@/records/leads/Lead';
import { type AssignableStaff, useAssignable } from '@/records/leads/leadQueries';
import { useAssignLead } from '@/records/leads/leadWrites';
import { ActSheet } from '@/ui/act/ActSheet';
import { Callout } from '@/ui/act/Callout';
import { useSubmit } from '@/ui/act/useSubmit';
import { Icon } from '@/ui/icons/Icon';
import { Avatar } from '@/ui/media/Avatar';
import { PickerRow } from '@/ui/picker/PickerRow';
import { LeadingIcon } from '@/ui/sheet/share/LeadingIcon';
import { Tag } from '@/ui/sheet/share/Tag';
import { PageLoader } from '@/ui/states/PageLoader';

import type { LeadSheetProps } from '../LeadSheetRequest';
import { DOT } from '../leadLines';
import { openLoad } from './staffLoad';

const POOL = 'Back to the pool, for anyone to pick up';

export function AssignSheet({ lead, onClose }: LeadSheetProps) {
  const { data: staff, error } = useAssignable(true);
  const { mutateAsync } = useAssignLead(lead._id ?? '');
  const act = useSubmit(onClose);
  const assign = (assignedTo: string | null, success: string) =>
    act.submit(() => mutateAsync({ assignedTo }), { success });

  return (
    <ActSheet act={act} title={lead.assignedToName ? 'Reassign enquiry' : 'Assign enquiry'} onClose={onClose}>
      {staff ? (
        <Owners lead={lead} staff={staff} disabled={act.busy} onPick={assign} />
      ) : error ? (
        <Text role="alert" className="type-body-md text-error">
          {apiErrorMessage(error)}
        </Text>
      ) : (
        <PageLoader label="Loading your team…" />
      )}
    </ActSheet>
  );
}

interface OwnersProps {
  lead: Lead;
  staff: AssignableStaff;
  disabled: boolean;
  onPick: (userId: string | null, success: string) => void;
}

function Owners({ lead, staff: { users, viewerId }, disabled, onPick }: OwnersProps) {
  const { primaryStrong } = useTheme();
  const ownerId = refId(lead.assignedTo);
  return (
    <>
      {!!lead.assignedToName && !users.some(({ _id }) => _id === ownerId) && (
        <Callout tone="warning">{`Currently ${lead.assignedToName}, who can no longer hold enquiries.`}</Callout>
      )}
      <View role="radiogroup" aria-label="Owner" className="gap-1">
        {users.map(({ _id, name, roleLabel, openLeads, overdueLeads }) => {
          const detail = joined([roleLabel, openLoad(openLeads), overdueLeads && `${overdueLeads} overdue`], DOT);
          const isOwner = _id === ownerId;
          const isViewer = _id === viewerId;
          return (
            <PickerRow
              key={_id}
              role="radio"
              leading={<Avatar name={name} seed={_id} size={40} />}
              title={name}
              titleTag={isViewer && <Tag label="You" />}
              detail={detail}
              detailLines={2}
              a11yLabel={`${name}${isViewer ? ', you' : ''}. ${detail}`}
              selected={isOwner}
              disabled={disabled}
              trailing={isOwner && <Icon name="checkmark" size={22} color={primaryStrong} />}
              onPress={() => !isOwner && onPick(_id, `Assigned to ${name}`)}
            />
          );
        })}
        {!!ownerId && (
          <>
            <View className="my-1 h-px bg-outline-variant" />
            <PickerRow
              role="radio"
              leading={<LeadingIcon icon="people-outline" />}
              title="Unassigned"
              detail={POOL}
              detailLines={2}
              a11yLabel={`Unassigned. ${POOL}`}
              disabled={disabled}
              onPress={() => onPick(null, 'Returned to the unassigned pool')}
            />
          </>
        )}
      </View>
    </>
  );
}
