export type LeadException = {
  id: string;
  /** Finds these leads when it stands in a search. */
  term: string;
  label: string;
  icon: string;
  /** Their number in the desk summary. */
  countKey: string;
  tone?: 'error' | 'warning';
  hint: string;
};

/** What needs somebody's attention on the lead desk. */
export const LEAD_EXCEPTIONS: readonly LeadException[] = [
  {
    id: 'breached',
    term: 'is:breached',
    label: 'No response yet',
    icon: 'timer_off',
    countKey: 'breached',
    tone: 'error',
    hint: 'Past the first-response deadline, still unanswered',
  },
  {
    id: 'overdue',
    term: 'is:overdue',
    label: 'Follow-up overdue',
    icon: 'event_busy',
    countKey: 'overdue',
    tone: 'error',
    hint: 'A scheduled follow-up date has passed',
  },
  {
    id: 'stale',
    term: 'is:stale',
    label: 'Gone quiet',
    icon: 'notifications_paused',
    countKey: 'stale',
    tone: 'warning',
    hint: 'No contact logged for a week or more',
  },
  {
    id: 'unquoted',
    term: 'missing:quote',
    label: 'Never quoted',
    icon: 'request_quote',
    countKey: 'unquoted',
    hint: 'Open, and no quotation has ever been sent',
  },
  {
    id: 'unassigned',
    term: 'missing:owner',
    label: 'Unassigned',
    icon: 'person_off',
    countKey: 'unassigned',
    hint: 'Sitting in the pool with no owner',
  },
  {
    id: 'hot',
    term: 'priority:hot',
    label: 'Hot',
    icon: 'local_fire_department',
    countKey: 'hot',
    tone: 'error',
    hint: 'Marked ready to book',
  },
];

/** Without a logged contact for so long a lead has gone quiet; the service judges it. @public */
export const STALE_DAYS = 7;
