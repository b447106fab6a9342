/*
 * Lists the booking's travellers under a summary of the party, with a row to add another. It holds
 * no state: a tap reports a position through `onOpen`, and the caller does the rest. That position
 * is the index in the full list, so `passengers` must not be filtered or sorted before it is
 * mapped.
 */
import type { FormPassenger } from '@/records/bookings/form/BookingForm';
import { ActionRow } from '@/ui/rows/ActionRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import { describeParty } from './bookingTravellers';
import { TravellerRow } from './TravellerRow';

export interface TravellersGroupProps {
  passengers: readonly FormPassenger[];
  tripEnd: string | null;
  /** Null adds a traveller. */
  onOpen: (index: number | null) => void;
}

export function TravellersGroup({ passengers, tripEnd, onOpen }: TravellersGroupProps) {
  // Counts those still on the trip, whereas the rows below map the whole list, so the numbers can
  // differ. An empty string brings up the "No travellers named yet" notice.
  const party = describeParty(passengers);
  // A passenger without an `_id` is keyed by position, such as `new-2` for the third.
  return (
    <RowGroup
      title="Travellers"
      footer={
        passengers.length > 0 &&
        'Every name exactly as on the passport: hotels, airlines and ground handlers match on it, and a mismatch is settled at the counter.'
      }
    >
      {party ? (
        <NoticeRow
          icon="groups"
          text={party}
          supporting="Vouchers, airline PNRs and rooming lists are built from this list. The booked rooms and the price stay as they are."
        />
      ) : (
        <NoticeRow
          icon="group-add"
          text="No travellers named yet"
          supporting="Vouchers, airline PNRs and hotel rooming lists are all built from this list. Add everyone travelling."
        />
      )}
      {passengers.map((passenger, index) => (
        <TravellerRow
          key={passenger._id ?? `new-${index}`}
          {...{ index, passenger, tripEnd }}
          onPress={() => onOpen(index)}
        />
      ))}
      <ActionRow icon="person-add-alt" label="Add a traveller" onPress={() => onOpen(null)} />
    </RowGroup>
  );
}
