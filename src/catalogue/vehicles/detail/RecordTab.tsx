/*
 * Shows when a vehicle was added and last edited, with an extra row if it is archived. It works
 * from the stored fields alone and fetches nothing.
 */
import { formatDateTime } from '@/core/dates/formatDate';
import { timeAgo } from '@/core/dates/timeAgo';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import { Badge } from '@/ui/badges/Badge';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';

export function RecordTab({ vehicle: { createdAt, updatedAt, archived } }: { vehicle: CatalogueVehicle }) {
  // An updatedAt that is missing or equal to createdAt means no edit, so a new vehicle does not
  // show its creation time twice. When this is false the hint is false too, and no relative time
  // is worked out.
  const wasEdited = !!updatedAt && updatedAt !== createdAt;
  return (
    <DetailPage>
      <OverviewCard title="Record" subtitle="A vehicle keeps no change history: these are the two times it stores">
        <FactRow icon="add-circle-outline" label="Added" value={formatDateTime(createdAt)} hint={timeAgo(createdAt)} />
        <FactRow
          icon="pencil-outline"
          label="Last edited"
          value={wasEdited ? formatDateTime(updatedAt) : 'Not edited since it was added'}
          hint={wasEdited && timeAgo(updatedAt)}
        />
        {archived && <FactRow icon="archive-outline" label="State" value={<Badge label="Archived" />} />}
      </OverviewCard>
    </DetailPage>
  );
}
