/*
 * Shows the booking's terms in a single list card, reading them through termsOf and writing each
 * edit back through termsValue, so the form keeps its own stored shape.
 */
import { termsOf, termsValue } from '@/core/text/TermsBlock';
import { InclusionListCard } from '@/quotation/editors/library/InclusionListCard';

import type { BookingTabProps } from '../frame/BookingTabProps';

export const TermsTab = ({ form, set }: BookingTabProps) => (
  <InclusionListCard
    side="terms"
    documentName="booking"
    description="Service conditions and legal clauses for this trip, printed on the confirmation and the vouchers the traveller receives."
    value={termsOf(form.termsAndConditions)}
    onChange={(html) => set('termsAndConditions', termsValue(html))}
  />
);
