/*
 * Lists a hotel's contact person, phone, email, address and landmark as rows of one card. The
 * values are worked out first because most feed both a row and the closing test, which adds an
 * empty line when they are all blank. If the hotel has a map, the address row can be pressed and a
 * note explains how the map finds the place.
 */
import { openLink } from '@/core/contact/openLink';
import { joined } from '@/core/text/joined';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { hotelMap } from '@/models/hotels/hotelMap';
import { contactName, contactPhone, hotelAddress } from '@/models/hotels/hotelTexts';
import { ContactFact } from '@/ui/detail/ContactFact';
import { EmptyLine } from '@/ui/detail/EmptyLine';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';

import { InfoLine } from '../InfoLine';

export function AddressCard({ hotel }: { hotel: CatalogueHotel }) {
  const { street, city, state, postcode, country, landmark } = hotelAddress(hotel);
  const map = hotelMap(hotel);
  const name = contactName(hotel.contact);
  const phone = contactPhone(hotel.contact);
  const email = hotel.contact?.email;
  // State and postcode are joined by a space first, so they count as one part of the address.
  const address = joined([street, city, joined([state, postcode], ' '), country]);
  return (
    <OverviewCard title="Contact & address">
      <FactRow icon="person-circle-outline" label="Contact" value={name} />
      <ContactFact way="phone" value={phone} />
      <ContactFact way="email" value={email} />
      <FactRow
        icon="location-outline"
        label="Address"
        value={address}
        onPress={map ? () => openLink(map.openUrl) : undefined}
      />
      <FactRow icon="flag-outline" label="Landmark" value={landmark} />
      {map && <InfoLine text="The map searches the name and address; no location is pinned for this hotel." />}
      {!joined([name, phone, email, address, landmark]) && <EmptyLine text="No contact or address recorded." />}
    </OverviewCard>
  );
}
