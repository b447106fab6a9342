/*
 * Lists a booking's changes under a row of status filters, each with its count. The chosen filter
 * is the only state; counts and rows are worked out from `changes` on each render.
 */
import { useState } from 'react';
import { View } from 'react-native';

import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { Chip } from '@/ui/chips/Chip';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { RowGroup } from '@/ui/rows/RowGroup';

import { ChangeRow } from './ChangeRow';

export interface AllChangesPageProps {
  changes: readonly BookingAmendment[];
  onOpen: (amendment: BookingAmendment) => void;
}

type Filter = { label: string; statuses?: readonly string[] };

/**
 * Compared by identity below, so it has to stay one shared object.
 */
const ALL: Filter = { label: 'All' };

/**
 * A change whose status is in none of these lists shows under All alone.
 */
const CHANGE_FILTERS: readonly Filter[] = [
  ALL,
  { label: 'Waiting', statuses: ['pending'] },
  { label: 'Applied', statuses: ['approved', 'processing'] },
  { label: 'Completed', statuses: ['completed'] },
  { label: 'Rejected or cancelled', statuses: ['rejected', 'cancelled'] },
];

export function AllChangesPage({ changes, onOpen }: AllChangesPageProps) {
  const [chosen, setChosen] = useState(ALL);
  // A filter without `statuses` lets everything through by way of `?? true`, while a change
  // without a status becomes '' and fits no list.
  const heldBy = ({ statuses }: Filter) => changes.filter(({ status }) => statuses?.includes(status ?? '') ?? true);

  if (changes.length === 0) {
    return (
      <EmptyTab
        icon="edit-note"
        title="No changes yet"
        hint="Every change made to this booking after it was confirmed is listed here, with what it did and what it cost."
      />
    );
  }
  // Empty filters are hidden, except the chosen one, which would otherwise vanish if its last
  // change moved on. Rows keep the order of `changes`, so 'Newest first' relies on the caller's
  // sorting.
  return (
    <>
      <View role="radiogroup" aria-label="Show" className="flex-row flex-wrap gap-2">
        {CHANGE_FILTERS.filter((filter) => filter === chosen || heldBy(filter).length > 0).map((filter) => (
          <Chip
            role="radio"
            key={filter.label}
            label={`${filter.label} ${heldBy(filter).length}`}
            selected={filter === chosen}
            onPress={() => setChosen(filter)}
          />
        ))}
      </View>
      <RowGroup title={chosen === ALL ? 'Newest first' : chosen.label}>
        {heldBy(chosen).map((amendment) => (
          <ChangeRow key={amendment.id} amendment={amendment} onPress={() => onOpen(amendment)} />
        ))}
      </RowGroup>
    </>
  );
}
