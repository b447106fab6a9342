/*
 * Shows the internal notes of a quotation through NotesBody, whose placeholder then names the
 * quotation's editor.
 */
import type { QuotationRecord } from '@/quotation/data/QuotationRecord';

import { NotesBody } from './NotesBody';

export const NotesView = ({ quotation }: { quotation: QuotationRecord }) => (
  <NotesBody notes={quotation.internalNotes} editor="Edit quotation" />
);
