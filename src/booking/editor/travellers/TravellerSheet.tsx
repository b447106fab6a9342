/*
 * Edits one traveller on a draft of the whole passenger list, so that a change of lead can touch
 * two travellers and still be saved or dropped as one. The draft is filled once, when the sheet
 * mounts; field edits go through `change` and the lead switch through `withLeadTraveller`. Nothing
 * reaches the parent until `save` hands over the list, while removal passes just the index and
 * leaves the draft behind.
 */
import { useState } from 'react';

import { useSecureScreen } from '@/core/lock/useSecureScreen';
import type { FormPassenger } from '@/records/bookings/form/BookingForm';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { Sheet } from '@/ui/sheet/Sheet';

import { changePassenger, newPassenger, travellerName, withLeadTraveller } from './bookingTravellers';
import { CareFields, type ChangeField, DocumentFields, IdentityFields } from './travellerFields';

export interface TravellerSheetProps {
  /** Null adds a traveller. */
  index: number | null;
  passengers: readonly FormPassenger[];
  tripStart: string | null;
  tripEnd: string | null;
  /** With the whole list: a new lead changes the former one too. */
  onSave: (passengers: readonly FormPassenger[]) => void;
  onRemove: (index: number) => void;
  onClose: () => void;
}

export function TravellerSheet({
  index,
  passengers,
  tripStart,
  tripEnd,
  onSave,
  onRemove,
  onClose,
}: TravellerSheetProps) {
  // The sheet stays invisible until this turns true.
  const isSecured = useSecureScreen('traveller-identity');
  const isNew = index === null;
  const [list, setList] = useState(() => (isNew ? [...passengers, newPassenger(passengers)] : passengers));
  // A new traveller was appended last, and no edit here changes the list's length, so the position
  // holds: with 2 passengers, null gives 2.
  const at = index ?? list.length - 1;
  const traveller = list[at];
  // An index past the end shows nothing. The return has to stay below the hooks, which must run on
  // every render.
  if (!traveller) return null;

  const change: ChangeField = (field, value) => setList((now) => changePassenger(now, at, field, value, tripStart));
  const save = () => {
    onSave(list);
    onClose();
  };
  const remove = () => {
    onRemove(at);
    onClose();
  };
  // The switch is disabled for the lead: the role can be moved to another traveller, but not
  // switched off here.
  const isLead = traveller.isLeadTraveller;
  return (
    <Sheet
      visible={isSecured}
      dialog
      title={isNew ? 'Add a traveller' : travellerName(traveller, at)}
      primary={{ label: isNew ? 'Add traveller' : 'Save', onPress: save }}
      onClose={onClose}
    >
      <IdentityFields {...{ traveller, change }} />
      <DocumentFields {...{ traveller, change, tripEnd }} />
      <CareFields {...{ traveller, change }} />
      <SwitchRow
        icon="star-outline"
        label="Lead traveller"
        hint={
          isLead
            ? 'The booking’s main contact on vouchers and the rooming list.'
            : 'Makes this traveller the lead, in place of the current one.'
        }
        value={isLead}
        disabled={isLead}
        onChange={() => setList((now) => withLeadTraveller(now, at))}
      />
      {!isNew && <RemoveLine label="Remove traveller" onPress={remove} />}
    </Sheet>
  );
}
