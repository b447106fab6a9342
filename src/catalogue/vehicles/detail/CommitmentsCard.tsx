import { formatRange } from '@/core/dates/formatRange';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { joined } from '@/core/text/joined';
import { COMMITMENT_DAYS, useVehicleCommitments, type VehicleAvailability } from '@/models/vehicles/vehicleQueries';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { EmptyLine } from '@/ui/detail/EmptyLine';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { Failed } from '@/ui/states/Failed';

import { Pending } from '../../entry/Pending';

const KINDS = [
  { list: 'bookings', noun: 'Booking', icon: 'briefcase-outline' },
  { list: 'quotations', noun: 'Quotation', icon: 'document-text-outline' },
] as const;

/** Whether the vehicle is spoken for in the coming weeks. */
export function CommitmentsCard({ vehicleId }: { vehicleId: string }) {
  const read = useVehicleCommitments(vehicleId);
  return (
    <OverviewCard
      title={`Next ${COMMITMENT_DAYS} days`}
      subtitle="Bookings and open quotations that already use this vehicle"
      trailing={read.data?.hasConflict && <ToneBadge size="sm" label="Booked" tone="info" />}
    >
      {read.isPending && <Pending lines={2} inCard />}
      {read.isError && <Failed what="the bookings for this vehicle" error={read.error} onRetry={read.refetch} />}
      {read.isSuccess && <Commitments {...read.data} />}
    </OverviewCard>
  );
}

function Commitments(uses: Partial<VehicleAvailability>) {
  const openRoute = useOpenRoute();
  const rows = KINDS.flatMap((kind) => (uses[kind.list] ?? []).map((use) => ({ ...kind, ...use })));
  if (rows.length === 0) {
    return <EmptyLine text={`Free: nothing booked or quoted on it in the next ${COMMITMENT_DAYS} days.`} />;
  }
  return rows.map(({ list, noun, icon, id, reference, customer, startDate, endDate }) => (
    <FactRow
      key={`${list} ${id} ${startDate}`}
      icon={icon}
      label={joined([noun, reference, customer], ' · ')}
      value={formatRange(startDate, endDate) || 'Dates not set'}
      onPress={() => openRoute(`/${list}/${id}`)}
    />
  ));
}
