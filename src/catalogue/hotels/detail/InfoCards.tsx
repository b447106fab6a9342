/*
 * Holds three cards on a hotel: its stay rules, its contract, and its contact and address. Each
 * takes plain data by props, keeps no state and passes single values to fact rows. Phone and email
 * go through the linked rows, which build their own links, while the address gets its press from
 * the hotel's map. The first two cards end in a remark when their own test finds nothing recorded.
 */
import { Text } from 'react-native';

import { openLink } from '@/core/contact/openLink';
import { formatRange } from '@/core/dates/formatRange';
import { joined } from '@/core/text/joined';
import type { CatalogueHotel, SupplierInfo } from '@/models/hotels/CatalogueHotel';
import { hotelMap } from '@/models/hotels/hotelMap';
import { ageBand, contactName, contactPhone, hotelAddress } from '@/models/hotels/hotelTexts';
import { CONFIRMATION, CREDIT_TERMS, SUPPLIER_TYPES } from '@/models/hotels/hotelVocabulary';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';

import { EmailFact, PhoneFact } from '../../entry/LinkedFact';
import { InfoLine, Remark } from '../../entry/Remark';

/**
 * The remark needs both times to be blank and the child policy to be absent altogether; a policy
 * object, whatever it holds, keeps it away.
 */
export function PoliciesCard({ hotel: { timings, policies } }: { hotel: CatalogueHotel }) {
  // Undefined when either the policies or the child policy is missing, hence the optional chaining
  // in the rows below.
  const children = policies?.childPolicy;
  return (
    <OverviewCard title="Stay & policies">
      <FactRow icon="log-in-outline" label="Check-in" value={timings?.checkIn} />
      <FactRow icon="log-out-outline" label="Check-out" value={timings?.checkOut} />
      <FactRow icon="happy-outline" label="Counts as a child" value={ageBand(children?.childAge)} />
      <FactRow
        icon="balloon-outline"
        label="Infants"
        value={joined([ageBand(children?.infantAge), children?.infantFree && 'stay free'])}
      />
      {!!children?.policyNote && <Text className="type-body-md text-on-surface-variant">{children.policyNote}</Text>}
      {!timings?.checkIn && !timings?.checkOut && !children && (
        <Remark text="No check-in times or child rules recorded." />
      )}
    </OverviewCard>
  );
}

/**
 * Any truthy value in the contract keeps the remark away, whether or not a row shows it.
 */
export function ContractCard({ contract }: { contract: SupplierInfo }) {
  // These defaults stand in for undefined, not for null. Supplier type and credit terms fall back
  // to the stored code when their table has no label; the confirmation has no such fallback, so an
  // unknown process gives its row no value.
  const { supplierType = '', creditTerms = '', confirmationProcess = '' } = contract;
  return (
    <OverviewCard title="Contract" subtitle="How this property is bought">
      <FactRow icon="briefcase-outline" label="Booked through" value={SUPPLIER_TYPES[supplierType] ?? supplierType} />
      <FactRow icon="storefront-outline" label="Supplier" value={contract.supplierName} />
      <FactRow icon="document-text-outline" label="Contract number" value={contract.contractNumber} />
      <FactRow
        icon="calendar-outline"
        label="Valid"
        value={formatRange(contract.contractValidFrom, contract.contractValidTo)}
      />
      <FactRow icon="card-outline" label="Credit" value={CREDIT_TERMS[creditTerms] ?? creditTerms} />
      <FactRow icon="cash-outline" label="Payment terms" value={contract.paymentTerms} />
      <FactRow icon="checkmark-done-outline" label="Confirmation" value={CONFIRMATION[confirmationProcess]} />
      <FactRow icon="person-outline" label="Reservations" value={contract.contactPerson} />
      <PhoneFact label="Reservations phone" phone={contract.contactPhone} />
      <EmailFact label="Reservations email" email={contract.contactEmail} />
      {!Object.values(contract).some(Boolean) && <Remark text="No contract details recorded." />}
    </OverviewCard>
  );
}

/**
 * State and postcode are joined by a space before they enter the address as one part.
 */
export function AddressCard({ hotel }: { hotel: CatalogueHotel }) {
  const { street, city, state, postcode, country, landmark } = hotelAddress(hotel);
  // Decides two things together: whether the address can be pressed, and whether the note about
  // the map's search appears.
  const map = hotelMap(hotel);
  return (
    <OverviewCard title="Contact & address">
      <FactRow icon="person-circle-outline" label="Contact" value={contactName(hotel.contact)} />
      <PhoneFact phone={contactPhone(hotel.contact)} />
      <EmailFact email={hotel.contact?.email} />
      <FactRow
        icon="location-outline"
        label="Address"
        value={joined([street, city, joined([state, postcode], ' '), country])}
        onPress={map ? () => openLink(map.openUrl) : undefined}
      />
      <FactRow icon="flag-outline" label="Landmark" value={landmark} />
      {map && <InfoLine text="The map searches the name and address; no location is pinned for this hotel." />}
    </OverviewCard>
  );
}
