/*
 * Offers the two ways to add a hotel and passes the choice up as a strategy; `isFirst` alters only
 * the wording of the catalogue row.
 */
import type { StayStrategy } from '@/models/stays/HotelStay';
import { ActionRow } from '@/ui/rows/ActionRow';

export const AddHotelRows = ({ isFirst, onAdd }: { isFirst: boolean; onAdd: (strategy: StayStrategy) => void }) => (
  <>
    <ActionRow
      icon="search"
      label={isFirst ? 'Add from your catalogue' : 'Add a hotel from your catalogue'}
      onPress={() => onAdd('catalog')}
    />
    <ActionRow icon="edit-note" label="Enter a hotel by hand" onPress={() => onAdd('custom')} />
  </>
);
