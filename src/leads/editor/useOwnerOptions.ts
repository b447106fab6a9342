import { useAssignable } from '@/records/leads/leadQueries';
import { useLeadPermissions } from '@/records/leads/useLeadPermissions';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

import { openLoad } from '../pipeline/staffLoad';

/** Whom a new lead can be given to, the user first; nobody where there is no choice. */
export function useOwnerOptions(isNew: boolean): ChoiceOption[] {
  const mayChoose = useLeadPermissions().assign && isNew;
  const { data: staff } = useAssignable(mayChoose);
  if (!mayChoose || !staff || staff.users.length < 2) return [];

  const viewer = staff.users.find(({ _id }) => _id === staff.viewerId);
  const others = staff.users.filter((user) => user !== viewer);
  return [
    { value: '', label: viewer ? `${viewer.name} (you)` : 'Me' },
    ...others.map(({ _id, name, openLeads }) => ({ value: _id, label: name, detail: openLoad(openLeads) })),
  ];
}
