import { EmptyTab } from '@/ui/detail/EmptyTab';
import { RowGroup } from '@/ui/rows/RowGroup';

import { planOf } from './orders/SupplierPaymentPlan';
import { stagesOf } from './orders/supplierStages';
import { isLive, paidWords, tripOrder } from './orders/workOrderFacts';
import type { SupplierDesk } from './SupplierDesk';
import { SupplierRow } from './SupplierRow';

export function SupplierListPage({ desk: { orders, schedule, now, open } }: { desk: SupplierDesk }) {
  if (orders.length === 0) {
    return (
      <EmptyTab
        icon="storefront"
        title="No suppliers yet"
        hint="They appear here as the booking’s hotels, vehicles and services are added."
      />
    );
  }
  const sorted = tripOrder(orders);
  const groups = [
    { title: 'In the order the trip uses them', rows: sorted.filter(isLive) },
    { title: 'Cancelled', rows: sorted.filter((wo) => !isLive(wo)) },
  ];
  return groups
    .filter(({ rows }) => rows.length > 0)
    .map(({ title, rows }) => (
      <RowGroup key={title} title={title}>
        {rows.map((wo) => (
          <SupplierRow
            key={wo._id}
            wo={wo}
            stages={stagesOf(wo, planOf(schedule, wo._id), now)}
            paid={isLive(wo) ? undefined : paidWords(wo, planOf(schedule, wo._id))}
            onPress={() => open(wo._id)}
          />
        ))}
      </RowGroup>
    ));
}
