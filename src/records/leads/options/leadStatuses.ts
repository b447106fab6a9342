import { byValue } from './byValue';
import type { ToneName } from './toneOf';

export type LeadStatusRow = {
  value: string;
  label: string;
  /** A Material name, as the service writes it. */
  icon: string;
  tone: ToneName;
  open: boolean;
  /** A stage that a lead is moved to by hand. */
  pipeline?: boolean;
  hint?: string;
};

export const LEAD_STATUSES: readonly LeadStatusRow[] = [
  {
    value: 'new',
    label: 'New',
    icon: 'fiber_new',
    tone: 'tone-info',
    open: true,
    pipeline: true,
    hint: 'Enquiry received, nobody has spoken to them yet',
  },
  {
    value: 'contacted',
    label: 'Contacted',
    icon: 'call_made',
    tone: 'tone-info',
    open: true,
    pipeline: true,
    hint: 'First contact has been logged',
  },
  {
    value: 'qualified',
    label: 'Qualified',
    icon: 'verified',
    tone: 'tone-accent',
    open: true,
    pipeline: true,
    hint: 'Budget, dates and intent all check out',
  },
  {
    value: 'proposal_sent',
    label: 'Proposal sent',
    icon: 'send',
    tone: 'tone-accent',
    open: true,
    pipeline: true,
    hint: 'A quotation is with the customer',
  },
  {
    value: 'negotiation',
    label: 'Negotiation',
    icon: 'handshake',
    tone: 'tone-warning',
    open: true,
    pipeline: true,
    hint: 'Price or itinerary is being worked out',
  },
  {
    value: 'follow_up',
    label: 'Follow-up',
    icon: 'schedule',
    tone: 'tone-warning',
    open: true,
    pipeline: true,
    hint: 'Waiting on the customer, chase scheduled',
  },
  {
    value: 'on_hold',
    label: 'On hold',
    icon: 'pause_circle',
    tone: 'tone-neutral',
    open: true,
    pipeline: true,
    hint: 'Paused by the customer — not lost, not moving',
  },
  {
    value: 'converted',
    label: 'Converted',
    icon: 'check_circle',
    tone: 'tone-success',
    open: false,
    pipeline: false,
    hint: 'Became a booking',
  },
  {
    value: 'lost',
    label: 'Lost',
    icon: 'cancel',
    tone: 'tone-danger',
    open: false,
    pipeline: false,
    hint: 'Will not proceed',
  },
  {
    value: 'duplicate',
    label: 'Duplicate',
    icon: 'content_copy',
    tone: 'tone-neutral',
    open: false,
    pipeline: false,
    hint: 'Same enquirer as another lead',
  },
  {
    value: 'spam',
    label: 'Spam',
    icon: 'block',
    tone: 'tone-neutral',
    open: false,
    pipeline: false,
    hint: 'Not a real enquiry',
  },
];

const STATUS_BY_VALUE = byValue(LEAD_STATUSES);

const valuesWhere = (test: (row: LeadStatusRow) => boolean | undefined) =>
  LEAD_STATUSES.filter(test).map(({ value }) => value);

export const PIPELINE_STAGES: readonly string[] = valuesWhere(({ pipeline }) => pipeline);
/** @public */
export const CLOSED_STAGES: readonly string[] = valuesWhere(({ open }) => !open);

type Status = string | null | undefined;

/** A status that only the service knows yet counts as open. */
export const statusMeta = (status: Status): LeadStatusRow =>
  STATUS_BY_VALUE.get(status ?? '') ?? {
    value: status ?? '',
    label: status?.replaceAll('_', ' ') || 'Unknown',
    icon: 'help',
    tone: 'tone-neutral',
    open: true,
  };

/** @public */
export const isOpenStage = (status: Status): boolean => statusMeta(status).open;

/** The stage after this one; null after the last and outside the pipeline. */
export function nextStage(status: Status): string | null {
  const place = PIPELINE_STAGES.indexOf(status ?? '');
  return (place >= 0 && PIPELINE_STAGES[place + 1]) || null;
}
