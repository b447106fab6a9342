/*
 * Lists the report subjects the app can show, with their wording, icon and hue. ReportScreen looks
 * one up through subjectOf and uses its id to read the report.
 */
import type { IconName } from '@/ui/icons/Icon';

import type { Hue } from './AnalyticsReport';

export type ReportSubject = { id: string; title: string; question: string; icon: IconName; hue: Hue };

/**
 * Key and id are kept equal: the key serves code that names a subject, the id is what subjectOf
 * compares.
 */
export const SUBJECTS = {
  revenue: {
    id: 'revenue',
    title: 'Revenue',
    question: 'What the business earned, and where it came from',
    icon: 'cash-outline',
    hue: 'blue',
  },
  collections: {
    id: 'collections',
    title: 'Collections',
    question: 'The cash received, refunded and still owed',
    icon: 'wallet-outline',
    hue: 'green',
  },
  quotations: {
    id: 'quotations',
    title: 'Quotations',
    question: 'The sales pipeline, from a quote raised to a trip sold',
    icon: 'document-text-outline',
    hue: 'amber',
  },
  enquiries: {
    id: 'enquiries',
    title: 'Enquiries',
    question: 'What is arriving, and how much of it becomes a trip',
    icon: 'chatbubbles-outline',
    hue: 'teal',
  },
  engagement: {
    id: 'engagement',
    title: 'Customer engagement',
    question: 'How your quotations, messages and branded pages land',
    icon: 'eye-outline',
    hue: 'pink',
  },
} as const satisfies Record<string, ReportSubject>;

/**
 * Searches the values, so an inherited name such as "toString" finds nothing, as does undefined or
 * another letter case.
 */
export const subjectOf = (id: unknown): ReportSubject | undefined =>
  Object.values(SUBJECTS).find((subject) => subject.id === id);
