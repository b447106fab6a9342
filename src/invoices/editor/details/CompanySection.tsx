/*
 * Holds the seller's details in a section that folds away. It starts open on a new invoice without
 * a company name, and an error in the name or phone opens it again, even right after the user
 * closes it. The fields come from `companyFields` and are edited through `PartyFields`.
 */
import { useState } from 'react';

import type { InvoiceParty } from '@/records/invoices/Invoice';
import { CollapsibleSection } from '@/ui/fields/CollapsibleSection';

import { errorOf } from '../form/invoiceIssues';
import type { InvoiceTabProps } from '../frame/InvoiceTabProps';
import { PartyFields } from './PartyFields';
import { companyFields } from './partyFieldSpecs';

export interface CompanySectionProps extends Pick<InvoiceTabProps, 'change' | 'issues' | 'regime'> {
  billFrom: InvoiceParty;
  isNew: boolean;
  locked: boolean;
}

export function CompanySection({ billFrom, isNew, regime, ...editing }: CompanySectionProps) {
  const { companyName } = billFrom;
  const hasError = !!errorOf(editing.issues, 'billFrom.companyName', 'billFrom.phone');
  const [open, setOpen] = useState(isNew && !companyName);
  // Neither the section nor a field may vanish under the keystroke that mends or empties it.
  if (hasError && !open) setOpen(true);
  // Read once, on mount, and kept: emptying the GSTIN under a foreign regime leaves its field in
  // place until the section is mounted again.
  const [hasIndianIds] = useState(!!(billFrom.gstin || billFrom.pan));
  return (
    <CollapsibleSection
      icon="business-outline"
      title="Company Details"
      subtitle={companyName ? `Billing as ${companyName}` : 'Bill from — your company’s details on this invoice'}
      open={open}
      hasError={hasError}
      onToggle={() => setOpen(!open)}
    >
      <PartyFields side="billFrom" party={billFrom} fields={companyFields(regime, hasIndianIds)} {...editing} />
    </CollapsibleSection>
  );
}
