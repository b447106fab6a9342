import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

import { LEAD_EXCEPTIONS } from './leadExceptions';

/** A chip of the leads list. It finds an exception by its search term, or a stage by its status. */
export type LeadFilterDef = ChoiceOption & {
  term?: string;
  /** The number of its leads in the desk summary. */
  countKey?: string;
  status?: string;
};

function exception(id: string, label: string): LeadFilterDef {
  const { term, countKey } = LEAD_EXCEPTIONS.find((one) => one.id === id) ?? {};
  return { value: id, label, term, countKey };
}

const stage = (status: string, label: string): LeadFilterDef => ({ value: status, label, status });

const ALL: LeadFilterDef = { value: '', label: 'All' };

export const LEAD_FILTER_DEFS: readonly LeadFilterDef[] = [
  ALL,
  exception('breached', 'No response yet'),
  exception('overdue', 'Follow-up overdue'),
  exception('hot', 'Hot'),
  exception('stale', 'Gone quiet'),
  stage('new', 'New'),
  stage('qualified', 'Qualified'),
  stage('proposal_sent', 'Proposal sent'),
  stage('negotiation', 'Negotiation'),
  stage('converted', 'Won'),
  stage('lost', 'Lost'),
];

/** @public */
export const LEAD_FILTERS: readonly ChoiceOption[] = LEAD_FILTER_DEFS.map(({ value, label }) => ({ value, label }));

export const filterDef = (filter: string): LeadFilterDef =>
  LEAD_FILTER_DEFS.find(({ value }) => value === filter) ?? ALL;
