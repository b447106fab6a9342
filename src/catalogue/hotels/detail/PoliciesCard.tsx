/*
 * Shows a hotel's arrival and departure times with its child and infant rules as one card of
 * facts. Times and policies may each be absent, so values are read through optional chaining, and
 * a closing line appears when there are neither times nor a child policy.
 */
import { Text } from 'react-native';
import { joined } from '@/core/text/joined';
import type { CatalogueHotel } from '@/models/hotels/CatalogueHotel';
import { ageBand } from '@/models/hotels/hotelTexts';
import { EmptyLine } from '@/ui/detail/EmptyLine';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';

export function PoliciesCard({ hotel: { timings, policies } }: { hotel: CatalogueHotel }) {
  // A policy object counts as recorded even when its fields are blank, which keeps the closing
  // line away.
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
        <EmptyLine text="No check-in times or child rules recorded." />
      )}
    </OverviewCard>
  );
}
