/*
 * Shows a quotation's inclusions and exclusions for the given package, with the wording from
 * `inclusionsExclusionsFor` and the name in each side's title from `ownerName`.
 */
import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import { inclusionsExclusionsFor, type PolicyPackage } from '@/quotation/document/policySections';

import { ownerName } from '../policy/ownerName';
import { InclusionsBody } from './InclusionsBody';

export const InclusionsView = ({ quotation, pkg }: { quotation: QuotationRecord; pkg?: PolicyPackage | null }) => (
  <InclusionsBody
    promise={inclusionsExclusionsFor(quotation, pkg)}
    named={(side) => ownerName(quotation, pkg, [side])}
    editor="Edit quotation"
  />
);
