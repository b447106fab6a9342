/*
 * Shows the leads in a searchable, filterable list, or a refusal to users who may not see them.
 * The search term is local state and the filter comes from a shared store; both go into
 * useLeadList, whose pages are flattened into records for RecordList. RecordList in turn asks for
 * a card per lead and for the sheet that a card requested.
 */
import { router } from 'expo-router';
import { useState } from 'react';

import { KEY_ROOTS } from '@/core/api/refresh';
import { useMaySeeLeads } from '@/core/roles/useMaySeeLeads';
import { plural } from '@/core/text/plural';
import type { Lead } from '@/records/leads/Lead';
import { useDeskSummary, useLeadList } from '@/records/leads/leadQueries';
import { setLeadFilter, useLeadFilter } from '@/records/leads/useLeadFilter';
import { useLeadPermissions } from '@/records/leads/useLeadPermissions';
import { RecordList } from '@/ui/card/RecordList';

import { LeadSheetHost } from '../LeadSheetHost';
import type { LeadSheetRequest } from '../LeadSheetRequest';
import { LeadsRefused } from '../LeadsRefused';
import { LeadCard } from './LeadCard';
import { EMPTY_TEXTS, filterChips } from './leadListTexts';

/**
 * A new turn changes the key, so React mounts a fresh LeadList and the search term starts empty
 * again, while the filter survives in its store.
 */
export function LeadsScreen() {
  const turn = useLeadFilter((state) => state.turn);
  return useMaySeeLeads() ? <LeadList key={turn} /> : <LeadsRefused />;
}

function LeadList() {
  const [term, setTerm] = useState('');
  const filter = useLeadFilter((state) => state.filter);
  const read = useLeadList(term, filter);
  // The chip counts are a query apart from the list, which is why its refetch is handed over as
  // onRefresh.
  const { data: summary, refetch: readSummary } = useDeskSummary();
  const { create } = useLeadPermissions();

  const pages = read.data?.pages;
  const leads = pages?.flatMap(({ items }) => items) ?? [];
  // Taken from the first page, since leads.length counts just the pages loaded so far. A total of
  // 1 with scope 'mine' reads '1 lead assigned to you'; before the first page arrives there is no
  // count line.
  const total = pages?.[0]?.pagination?.totalCount;
  const whose = pages?.[0]?.scope === 'mine' ? ' assigned to you' : '';

  return (
    <RecordList<Lead, string, LeadSheetRequest>
      read={read}
      records={leads}
      keyRoot={KEY_ROOTS.leads}
      search={{
        placeholder: 'Search leads',
        accessibilityLabel: 'Search leads by name, phone, destination or number',
        onSearch: setTerm,
      }}
      chips={{ options: filterChips(summary, filter), value: filter, onChange: setLeadFilter }}
      count={typeof total === 'number' ? `${plural(total, 'lead')}${whose}` : undefined}
      fab={create ? { label: 'New lead', onPress: () => router.push('/lead/new') } : undefined}
      empty={{ title: 'Nothing here', description: EMPTY_TEXTS[filter] ?? '' }}
      notFound={{ title: 'No leads found', description: 'Try a name, a phone number, a destination or a lead number.' }}
      onRefresh={readSummary}
      renderCard={(lead, openSheet) => <LeadCard lead={lead} onSheet={openSheet} />}
      renderSheet={({ record, request, close }) => <LeadSheetHost lead={record} sheet={request} onClose={close} />}
    />
  );
}
