import { useState } from 'react';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { joined } from '@/core/text/joined';
import { sentence } from '@/core/text/sentence';
import { useBooking } from '@/records/bookings/bookingQueries';
import { bookingParty } from '@/records/bookings/bookingTexts';
import { Desk } from '@/ui/desk/Desk';

import type { SupplierAct } from './acts/SupplierAct';
import { SupplierActSheets } from './acts/SupplierActSheets';
import { planOf } from './orders/SupplierPaymentPlan';
import { useSupplierSchedule, useWorkOrders } from './orders/supplierQueries';
import { bookingSteps } from './orders/supplierSteps';
import { useSupplierPermissions } from './orders/useSupplierPermissions';
import { isLive } from './orders/workOrderFacts';
import type { SupplierDesk } from './SupplierDesk';
import { SupplierListPage } from './SupplierListPage';
import { SupplierPaymentsPage } from './SupplierPaymentsPage';
import { SupplierTodoPage } from './SupplierTodoPage';
import { SupplierSheet } from './sheet/SupplierSheet';

type Tab = 'todo' | 'suppliers' | 'payments';

/** The supplier desk of a booking: what needs doing, who serves the trip, and what they are owed. */
export function SuppliersPanel({ bookingId, onClose }: { bookingId: string; onClose: () => void }) {
  const booking = useBooking(bookingId).data;
  const list = useWorkOrders(bookingId);
  const schedule = useSupplierSchedule(bookingId);
  const perms = useSupplierPermissions();
  const [tab, setTab] = useState<Tab>('todo');
  const [now] = useState(() => new Date());
  const [opened, setOpened] = useState<{ supplierId: string; act?: SupplierAct } | null>(null);

  // A schedule that has only ever failed counts as pending again whenever it is read anew.
  const isLoaded = list.data !== undefined && schedule.isFetched;
  const orders = list.data ?? [];
  const steps = bookingSteps(orders, schedule.data, now);
  const wo = orders.find(({ _id }) => _id === opened?.supplierId);
  const desk: SupplierDesk = {
    orders,
    schedule: schedule.data,
    hasScheduleFailed: schedule.isError || schedule.data === undefined,
    rereadSchedule: () => void schedule.refetch({ cancelRefetch: false }),
    perms,
    now,
    open: (supplierId, act) => setOpened({ supplierId, act }),
  };

  const pages = {
    todo: <SupplierTodoPage desk={desk} steps={steps} />,
    suppliers: <SupplierListPage desk={desk} />,
    payments: <SupplierPaymentsPage desk={desk} />,
  };

  return (
    <Desk
      title="Suppliers"
      subtitle={booking && joined([booking.bookingNumber, bookingParty(booking)], ' · ')}
      closeLabel="Close suppliers"
      onClose={onClose}
      tabs={[
        { key: 'todo', label: 'To do', count: steps.length || undefined },
        { key: 'suppliers', label: 'Suppliers', count: orders.length > 0 ? orders.filter(isLive).length : undefined },
        { key: 'payments', label: 'Payments' },
      ]}
      tab={tab}
      onTab={setTab}
      isLoaded={isLoaded}
      loadingLabel="Loading the suppliers…"
      failure={
        list.error && {
          title: 'Couldn’t load the suppliers',
          text: `${sentence(apiErrorMessage(list.error))} Nothing has changed.`,
          onRetry: () => list.refetch(),
        }
      }
      renderPage={(key) => pages[key]}
    >
      {wo &&
        (opened?.act ? (
          <SupplierActSheets
            bookingId={bookingId}
            wo={wo}
            act={opened.act}
            onClose={(act) => setOpened(act && { supplierId: wo._id, act })}
          />
        ) : (
          <SupplierSheet
            bookingId={bookingId}
            wo={wo}
            plan={planOf(schedule.data, wo._id)}
            perms={perms}
            onClose={() => setOpened(null)}
          />
        ))}
    </Desk>
  );
}
