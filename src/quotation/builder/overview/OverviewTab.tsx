import { useState } from 'react';
import { suggestedSubject } from '@/quotation/draft/draftTexts';
import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { CurrencyGroup } from './CurrencyGroup';
import { CustomerGroup } from './CustomerGroup';
import type { OverviewSheet } from './OverviewSheet';
import { OverviewSheets } from './OverviewSheets';
import { PackagesGroup } from './PackagesGroup';
import { QuotationGroup } from './QuotationGroup';
import { TravellersGroup } from './TravellersGroup';
import { TripGroup } from './TripGroup';

/** What all packages of a quotation share, and the packages themselves. */
export function OverviewTab({ draft, writer, agency, errors, warnings, onSectionLayout }: BuilderTabProps) {
  const [sheet, setSheet] = useState<OverviewSheet | null>(null);
  const group = { writer, errors, warnings, onSectionLayout, open: setSheet };
  const { subject, numberPrefix, issueDate, validUntil, destinations, supplyCountry, startDate, nights } = draft;
  const { customer, partnerReference, leadTraveller, pax, childAges, travellers, currency } = draft;

  return (
    <>
      <QuotationGroup
        {...group}
        {...{ subject, numberPrefix, issueDate, validUntil }}
        suggestion={suggestedSubject({ destinations, nights })}
      />
      <TripGroup {...group} {...{ agency, destinations, supplyCountry, startDate, nights }} />
      <CustomerGroup {...group} {...{ customer, partnerReference, leadTraveller }} />
      <TravellersGroup {...group} {...{ pax, childAges, travellers }} />
      <CurrencyGroup {...group} currency={currency} base={agency.baseCurrency.toUpperCase()} />
      <PackagesGroup {...group} {...{ draft, agency }} />
      {sheet && <OverviewSheets {...{ sheet, draft, writer, agency }} onClose={() => setSheet(null)} />}
    </>
  );
}
