import { useMySettings } from '@/core/settings/useMySettings';
import { useLeadPermissions } from '@/records/leads/useLeadPermissions';
import { EditorGate } from '@/ui/composer/EditorGate';

import { blankLead } from './form/LeadForm';
import { LeadEditor } from './LeadEditor';

const REFUSAL = { title: 'Your role cannot capture leads', description: 'Ask an owner or admin to change your role.' };

export function NewLeadRoute() {
  const { create } = useLeadPermissions();
  // Settings that can't be read hold nobody up: the budget is then in rupees.
  const { data: settings, isPending } = useMySettings();
  return (
    <EditorGate title="New lead" refusal={!create && REFUSAL} record ready={!isPending}>
      {() => <LeadEditor initial={blankLead(settings?.currency)} leadId={null} title="New lead" />}
    </EditorGate>
  );
}
