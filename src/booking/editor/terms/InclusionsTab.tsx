/*
 * Shows one list card each for what the booking includes and excludes; an edit is converted by
 * termsValue and written to that side's form field alone.
 */
import { termsOf, termsValue } from '@/core/text/TermsBlock';
import { InclusionListCard } from '@/quotation/editors/library/InclusionListCard';

import type { BookingTabProps } from '../frame/BookingTabProps';

/**
 * These names serve as React key, card side and form path at once, so they must match the fields
 * of inclusionsExclusions.
 */
const SIDES = ['inclusions', 'exclusions'] as const;

export const InclusionsTab = ({ form, set }: BookingTabProps) =>
  SIDES.map((side) => (
    <InclusionListCard
      key={side}
      side={side}
      documentName="booking"
      value={termsOf(form.inclusionsExclusions[side])}
      onChange={(html) => set(`inclusionsExclusions.${side}`, termsValue(html))}
    />
  ));
