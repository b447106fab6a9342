import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import { type PolicyPackage, resolvePackagePolicies } from '@/quotation/document/policySections';

import { ownerName } from './ownerName';
import { PolicyBody } from './PolicyBody';

export function PolicyView({ quotation, pkg }: { quotation: QuotationRecord; pkg?: PolicyPackage | null }) {
  // Also for an only package: its own terms are those that the booking will be made under.
  const { termsAndConditions, cancellationPolicy } = resolvePackagePolicies(quotation, pkg?.optionId);
  const owner = ownerName(quotation, pkg, ['termsAndConditions', 'cancellationPolicy']);
  return (
    <PolicyBody
      terms={termsAndConditions}
      policy={cancellationPolicy}
      termsFooter={`The terms ${owner || 'this quotation'} is offered under.`}
      editor="Edit quotation"
    />
  );
}
