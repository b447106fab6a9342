/*
 * Drives a picker sheet from a constant fleet, with chips above the list that switch between
 * loaded, loading and failed. The chosen state is turned into the `read` object the body expects,
 * and its `refetch` sets the state back to 'Read', so a retry succeeds. Closing the sheet
 * navigates to the start page.
 */
import { router } from 'expo-router';
import { useState } from 'react';

import { Badge } from '@/ui/badges/Badge';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { PickerBody } from '@/ui/picker/PickerBody';
import { PickerHeading } from '@/ui/picker/PickerHeading';
import { PickerRow } from '@/ui/picker/PickerRow';
import { PickerSkeleton } from '@/ui/picker/PickerSkeleton';
import { Sheet } from '@/ui/sheet/Sheet';

/**
 * Names serve as React keys and as the chosen value, so they must be unique. With the limit of
 * more than 6 seats, the first two get the badge and the last does not.
 */
const FLEET = [
  { name: 'Innova Crysta', seats: 7 },
  { name: 'Tempo Traveller with push-back seats and a roof carrier', seats: 12 },
  { name: 'Swift Dzire', seats: 4 },
];
/**
 * The values are compared literally below. 'Loading' matches neither test, which leaves no data
 * and no error.
 */
const STATES = ['Read', 'Loading', 'Failed'].map((value) => ({ value, label: value }));

/** The body of a sheet that picks from a list of the service, in each of its states. */
export default function Picker() {
  const { field, term } = useSearchTerm();
  const [state, setState] = useState('Read');
  const [chosen, setChosen] = useState('Innova Crysta');
  // Matches any part of the name regardless of case: "SWIFT" finds Swift Dzire. An empty term
  // matches every vehicle, since each string includes the empty one.
  const rows = FLEET.filter(({ name }) => name.toLowerCase().includes(term.toLowerCase()));
  return (
    <Sheet visible title="Choose a vehicle" onClose={() => router.navigate('/')}>
      <PickerBody
        search={{ ...field, placeholder: 'Search your fleet' }}
        above={<ChoiceChips options={STATES} value={state} onChange={setState} />}
        read={{ data: state === 'Read' ? rows : undefined, error: state === 'Failed', refetch: () => setState('Read') }}
        loading={<PickerSkeleton rows={4} label="Loading your fleet" />}
        failure={{ icon: 'cloud-offline-outline', title: 'The fleet did not load', retry: 'button' }}
        empty={rows.length === 0 && `No available vehicle matches “${term}”.`}
      >
        <PickerHeading title="Your fleet" />
        {rows.map(({ name, seats }) => (
          <PickerRow
            key={name}
            icon="car-outline"
            title={name}
            detail={`${seats} seats · Own Fleet`}
            trailing={seats > 6 && <Badge label="Fits" tone="success" />}
            selected={name === chosen}
            onPress={() => setChosen(name)}
          />
        ))}
      </PickerBody>
    </Sheet>
  );
}
