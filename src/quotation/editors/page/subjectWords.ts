/** Whose trip page a section designs. */
export type Subject = 'quotation' | 'booking';

export const SUBJECT_WORDS: Readonly<Record<Subject, { noun: string; reader: string }>> = {
  quotation: { noun: 'quotation', reader: 'customer' },
  booking: { noun: 'booking', reader: 'traveller' },
};
