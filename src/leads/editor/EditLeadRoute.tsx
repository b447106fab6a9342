import { useLocalSearchParams } from 'expo-router';

import { useLead } from '@/records/leads/leadQueries';
import { useLeadPermissions } from '@/records/leads/useLeadPermissions';
import { EditorGate } from '@/ui/composer/EditorGate';

import { toFormState } from './form/toFormState';
import { LeadEditor } from './LeadEditor';

const REFUSAL = { title: 'Your role cannot edit leads', description: 'Ask an owner or admin to make the change.' };

export function EditLeadRoute() {
  const { id, tab } = useLocalSearchParams<{ id: string; tab?: string }>();
  const { update } = useLeadPermissions();
  const { data, error, isFetching, refetch } = useLead(id, update);
  return (
    // The user should edit what is stored now: a read under way is waited for, and only when it fails does an old copy
    // serve.
    <EditorGate
      key={id}
      title="Edit lead"
      refusal={!update && REFUSAL}
      reads={data ? [] : [{ error, refetch }]}
      record={data}
      ready={!isFetching}
    >
      {(lead) => (
        <LeadEditor
          initial={toFormState(lead)}
          leadId={id}
          title={`Edit ${lead.name?.trim() || 'lead'}`}
          initialTab={tab}
        />
      )}
    </EditorGate>
  );
}
