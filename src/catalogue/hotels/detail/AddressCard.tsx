import { openLink } from '@/core/contact/openLink';
import { joined } from '@/core/text/joined';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { hotelMap } from '@/models/hotels/hotelMap';
import { contactName, contactPhone, hotelAddress } from '@/models/hotels/hotelTexts';
import { ContactFact } from '@/ui/detail/ContactFact';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';

import { InfoLine } from '../InfoLine';

export function AddressCard({ hotel }: { hotel: CatalogueHotel }) {
  const { street, city, state, postcode, country, landmark } = hotelAddress(hotel);
  const map = hotelMap(hotel);
  return (
    <OverviewCard title="Contact & address">
      <FactRow icon="person-circle-outline" label="Contact" value={contactName(hotel.contact)} />
      <ContactFact way="phone" value={contactPhone(hotel.contact)} />
      <ContactFact way="email" value={hotel.contact?.email} />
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
