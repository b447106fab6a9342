import { callUrl, emailUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { formatDay } from '@/core/dates/formatDate';
import { RowAct } from '@/ui/detail/RowAct';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow, type ValueRowProps } from '@/ui/rows/ValueRow';

import { deadlineText } from '../orders/deadlineText';
import type { SupplierWorkOrder } from '../orders/SupplierWorkOrder';
import { referenceOf } from '../orders/workOrderFacts';

export function SupplierContactGroup({ wo, onEdit }: { wo: SupplierWorkOrder; onEdit?: () => void }) {
  const { name, designation, phone, email } = wo.primaryContact ?? {};
  const further: ValueRowProps[] = [
    { icon: 'receipt-long', label: 'Their voucher number', value: wo.voucherNumber },
    { icon: 'flight', label: 'PNR', value: wo.pnr },
    { icon: 'schedule', label: 'Reply by', value: formatDay(wo.supplierResponseDeadline) },
    { icon: 'event-busy', label: 'Confirm by (cutoff)', value: deadlineText(wo.confirmationDeadline) },
    { icon: 'free-cancellation', label: 'Free cancellation until', value: deadlineText(wo.cancellationDeadline) },
  ];
  return (
    <RowGroup title="Contact & references" action={onEdit && { label: 'Edit', onPress: onEdit }}>
      <ValueRow icon="person-outline" label={designation || 'Contact'} value={name} placeholder="No contact on file" />
      <ValueRow
        icon="call"
        label="Phone"
        value={formatPhoneNumber(phone)}
        placeholder="No phone"
        trailing={phone && <RowAct icon="call" />}
        onPress={phone ? () => openLink(callUrl(phone)) : undefined}
      />
      <ValueRow
        icon="mail-outline"
        label="Email"
        value={email}
        placeholder="No email"
        valueLines={2}
        trailing={email && <RowAct icon="mail" />}
        onPress={email ? () => openLink(emailUrl(email)) : undefined}
      />
      <ValueRow icon="confirmation-number" label="Confirmation number" value={referenceOf(wo)} placeholder="None yet" />
      {further.map((row) => !!row.value && <ValueRow key={row.label} {...row} />)}
    </RowGroup>
  );
}
