/*
 * Lays out the details sections and gives each the part of the form it needs. The form is owned
 * above this tab, so sections affect one another only through `change` and `links`.
 */
import { isLocked } from '../form/InvoiceForm';
import type { InvoiceTabProps } from '../frame/InvoiceTabProps';
import { BasicsSection } from './BasicsSection';
import { BookingSection } from './BookingSection';
import { CompanySection } from './CompanySection';
import { CustomerSection } from './CustomerSection';

/** What the invoice is, and who it is between. */
export function DetailsTab({ form, change, issues, regime, links }: InvoiceTabProps) {
  // The lock is worked out once here, so the sections that take it agree on it.
  const shared = { change, issues, regime, locked: isLocked(form) };
  return (
    <>
      <BasicsSection {...shared} form={form} />
      <BookingSection form={form} change={change} links={links} />
      <CompanySection {...shared} billFrom={form.billFrom} isNew={!form.loaded} />
      <CustomerSection {...shared} customerId={form.customerId} billTo={form.billTo} links={links} />
    </>
  );
}
