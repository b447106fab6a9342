import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';

import { formatDate, formatDateTime, formatDay } from '@/core/dates/formatDate';
import type { Invoice } from '@/records/invoices/Invoice';
import { invoiceKind, invoiceStatus } from '@/records/invoices/invoiceStatus';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';

import { currencyOf, daysLate, lateText } from '../balance/invoiceFigures';

export function InvoiceFacts({ invoice }: { invoice: Invoice }) {
  const { status, dueDate, sentAt, paidAt } = invoice;
  const kind = invoiceKind(invoice);
  const late = lateText(daysLate(invoice));
  const badges = (
    <SideBySide>
      <ToneBadge {...invoiceStatus(invoice)} />
      {kind && <ToneBadge size="sm" tone="neutral" label={kind.chip} />}
    </SideBySide>
  );
  const due = dueDate && (
    <SideBySide>
      <Text className="type-body-lg text-on-surface">{formatDay(dueDate)}</Text>
      {!!late && <ToneBadge size="sm" tone="danger" label={late} />}
    </SideBySide>
  );
  return (
    <OverviewCard title="Invoice details">
      <FactRow
        icon="document-text-outline"
        label="Invoice number"
        value={invoice.invoiceNumber}
        placeholder="Assigned when saved"
      />
      <FactRow icon="flag-outline" label="Status" value={badges} />
      <FactRow icon="text-outline" label="Title on the document" value={invoice.invoiceTitle} />
      <FactRow icon="calendar-outline" label="Issue date" value={formatDay(invoice.issueDate)} placeholder="—" />
      <FactRow icon="hourglass-outline" label="Due date" value={due} />
      <FactRow
        icon="paper-plane-outline"
        label="Sent"
        value={formatDateTime(sentAt)}
        placeholder={status === 'draft' ? undefined : 'Not emailed yet'}
      />
      {status === 'paid' && <FactRow icon="checkmark-circle-outline" label="Paid in full" value={formatDate(paidAt)} />}
      <FactRow icon="cash-outline" label="Currency" value={currencyOf(invoice)} />
      <FactRow icon="map-outline" label="Place of supply" value={invoice.placeOfSupply} />
    </OverviewCard>
  );
}

const SideBySide = ({ children }: PropsWithChildren) => (
  <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">{children}</View>
);
