/*
 * Guards the enquiry screen: only a user who may see leads gets the component that reads the lead
 * and its activity, others get the refusal. The activity's loading and failure are passed on to
 * the detail, apart from the lead's own read, which goes to the gate.
 */
import { useLocalSearchParams } from 'expo-router';
import { useMaySeeLeads } from '@/core/roles/useMaySeeLeads';
import { useLead, useLeadActivity } from '@/records/leads/leadQueries';
import { DetailGate } from '@/ui/detail/screen/DetailGate';
import { PlainScreen } from '@/ui/screen/PlainScreen';

import { LeadsRefused } from '../LeadsRefused';
import { LeadDetail } from './LeadDetail';

export function LeadDetailScreen() {
  if (useMaySeeLeads()) return <ReadLead />;
  return (
    <PlainScreen title="Enquiry" parent="/leads">
      <LeadsRefused />
    </PlainScreen>
  );
}

/**
 * Kept as its own component so that its queries start only once access is granted; hooks cannot be
 * called conditionally inside the screen itself.
 */
function ReadLead() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useLead(id);
  const { data, isPending, isLoadingError, refetch } = useLeadActivity(id);
  return (
    <DetailGate id={id} read={read} parent="/leads" title="Enquiry" loadingLabel="Loading this enquiry…">
      {(lead) => (
        <LeadDetail
          lead={lead}
          communications={data ?? undefined}
          activityLoading={isPending}
          activityFailed={isLoadingError}
          onRefresh={refetch}
        />
      )}
    </DetailGate>
  );
}
