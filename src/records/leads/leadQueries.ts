/*
 * Reads leads, their history, the desk counts and the staff, and names the cache key of each. The
 * keys run from general to particular, and TanStack Query matches them by prefix, so refreshing
 * the key of the lists reaches every search and chip. Two fetch functions are exported beside
 * their hooks because the writes call them to look up what the service has stored.
 */
import { useInfiniteQuery, useQuery } from '@tanstack/react-query';

import { paginationPages } from '@/core/api/paginationPages';
import { readData } from '@/core/api/readData';

import type { Lead, LeadActivityEntry } from './Lead';
import { filterDef } from './leadFilters';

export const leadKeys = {
  all: ['leads'],
  lists: () => ['leads', 'list'],
  // The second value is the chip's, which may be an exception such as 'hot' as well as a stage.
  list: (search: string, status: string) => ['leads', 'list', { search, status }],
  summary: ['leads', 'desk-summary'],
  detail: (leadId: string) => ['leads', 'detail', leadId],
  activity: (leadId: string) => ['leads', 'activity', leadId],
  assignable: ['leads', 'assignable'],
};

/** The leads that need attention, by the `countKey` of their exception. A count may be missing. */
export type LeadDeskSummary = Readonly<Record<string, number | null | undefined>>;

/** Who can be given a lead. */
export type AssignableStaff = {
  users: readonly { _id: string; name: string; roleLabel?: string; openLeads?: number; overdueLeads?: number }[];
  viewerId?: string;
};

/** "mine" when the service shows somebody their own leads only. */
export type LeadScope = { scope?: 'mine' | (string & {}) };

/**
 * The id is encoded to stay one path segment; `more` is added as it is and brings its own slash.
 */
export const leadPath = (leadId: string, more = '') => `/leads/${encodeURIComponent(leadId)}${more}`;

export function useLeadList(search: string, filter: string) {
  const { term, status } = filterDef(filter);
  // For the chip 'hot' and the search 'maldives' this gives 'priority:hot maldives'. A missing
  // term or an empty search is dropped, so no stray space is sent.
  const words = [term, search].filter(Boolean).join(' ');
  // Spreading an empty or undefined value adds no key, so an unused parameter is left out.
  const params = { ...(words && { search: words }), ...(status && { status }) };
  return useInfiniteQuery({
    queryKey: leadKeys.list(search, filter),
    ...paginationPages<Lead, LeadScope>('/leads', 'leads', params),
  });
}

export const useDeskSummary = () =>
  useQuery({
    queryKey: leadKeys.summary,
    queryFn: async (): Promise<LeadDeskSummary> =>
      (await readData<{ summary: LeadDeskSummary }>('/leads/desk-summary')).summary,
  });

export const fetchLead = async (leadId: string): Promise<Lead> =>
  (await readData<{ lead: Lead }>(leadPath(leadId))).lead;

export const useLead = (leadId: string, enabled = true) =>
  useQuery({ queryKey: leadKeys.detail(leadId), queryFn: () => fetchLead(leadId), enabled });

/** The newest hundred contacts and messages. */
export const fetchLeadActivity = async (leadId: string): Promise<LeadActivityEntry[]> =>
  (await readData<{ communications: LeadActivityEntry[] }>(leadPath(leadId, '/communications'), { limit: 100 }))
    .communications;

export const useLeadActivity = (leadId: string) =>
  useQuery({ queryKey: leadKeys.activity(leadId), queryFn: () => fetchLeadActivity(leadId) });

/**
 * An assignment refreshes this key too, since it changes the number of open leads of a colleague.
 */
export const useAssignable = (enabled: boolean) =>
  useQuery({
    queryKey: leadKeys.assignable,
    queryFn: (): Promise<AssignableStaff> => readData('/leads/assignable'),
    enabled,
  });
