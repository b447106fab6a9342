/*
 * Shows how a hotel is bought: supplier, contract, credit, payment, confirmation and the
 * reservations contact. Stored codes are looked up in the vocabulary tables, while free text goes
 * to its row as it stands. The card keeps no state and works from the contract object alone.
 */
import { formatRange } from '@/core/dates/formatRange';
import type { SupplierInfo } from '@/models/hotels/CatalogueHotel';
import { CONFIRMATION, CREDIT_TERMS, SUPPLIER_TYPES } from '@/models/hotels/hotelVocabulary';
import { ContactFact } from '@/ui/detail/ContactFact';
import { EmptyLine } from '@/ui/detail/EmptyLine';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';

/** No day of a contract lies in that year, so each is written with its own: most contracts end on the day they began. */
const ANOTHER_YEAR = new Date(0);

/**
 * The closing test looks at every value of the object, so a single filled field keeps the empty
 * line away. An empty object has no values and therefore shows it.
 */
export function ContractCard({ contract }: { contract: SupplierInfo }) {
  // A missing code becomes an empty string for the lookup. A code that the table lacks is shown as
  // stored, so a new supplier type stays readable before it has a label.
  const supplierType = contract.supplierType ?? '';
  const creditTerms = contract.creditTerms ?? '';
  return (
    <OverviewCard title="Contract" subtitle="How this property is bought">
      <FactRow icon="briefcase-outline" label="Booked through" value={SUPPLIER_TYPES[supplierType] ?? supplierType} />
      <FactRow icon="storefront-outline" label="Supplier" value={contract.supplierName} />
      <FactRow icon="document-text-outline" label="Contract number" value={contract.contractNumber} />
      <FactRow
        icon="calendar-outline"
        label="Valid"
        value={formatRange(contract.contractValidFrom, contract.contractValidTo, ANOTHER_YEAR)}
      />
      <FactRow icon="card-outline" label="Credit" value={CREDIT_TERMS[creditTerms] ?? creditTerms} />
      <FactRow icon="cash-outline" label="Payment terms" value={contract.paymentTerms} />
      <FactRow
        icon="checkmark-done-outline"
        label="Confirmation"
        value={CONFIRMATION[contract.confirmationProcess ?? '']}
      />
      <FactRow icon="person-outline" label="Reservations" value={contract.contactPerson} />
      <ContactFact way="phone" label="Reservations phone" value={contract.contactPhone} />
      <ContactFact way="email" label="Reservations email" value={contract.contactEmail} />
      {!Object.values(contract).some(Boolean) && <EmptyLine text="No contract details recorded." />}
    </OverviewCard>
  );
}
