import { sortTime } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { formatRange } from '@/core/dates/formatRange';
import { joined } from '@/core/text/joined';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import type { SupplierAct } from '../acts/SupplierAct';
import { isMoney, type SupplierInstalment } from '../orders/SupplierPaymentPlan';
import type { SupplierContactEntry, SupplierService, SupplierWorkOrder } from '../orders/SupplierWorkOrder';
import { supplierMoney } from '../orders/supplierVocabulary';
import { reconfirmationDue, serviceCostOf, serviceDateOf, serviceEndOf } from '../orders/workOrderFacts';

type MainAct = SupplierAct & { label: string };

const MAIN_ACTS: Readonly<Record<string, MainAct>> = {
  draft: { kind: 'ask', label: 'Ask to confirm' },
  requested: { kind: 'reply', label: 'Record reply' },
  'on-hold': { kind: 'reply', label: 'Record reply' },
  rejected: { kind: 'ask', label: 'Ask again' },
};

export function mainActOf(wo: SupplierWorkOrder, now: Date): MainAct | undefined {
  if (wo.isInternalService && wo.status === 'draft') return { kind: 'reply', label: 'Confirm' };
  const isDue = wo.status === 'confirmed' && reconfirmationDue(wo, now).length > 0;
  return isDue ? { kind: 'reconfirm', label: 'Reconfirm' } : MAIN_ACTS[wo.status];
}

const SERVICE_STATUS_WORDS: Readonly<Record<string, string>> = {
  draft: 'Not asked',
  requested: 'Asked',
  'on-hold': 'On hold',
  confirmed: 'Confirmed',
  rejected: 'Declined',
  cancelled: 'Cancelled',
};

export const serviceLabel = ({ status, confirmationNumber }: SupplierService): string =>
  joined(
    [SERVICE_STATUS_WORDS[status || 'draft'] ?? status, confirmationNumber && `Ref. ${confirmationNumber}`],
    ' · ',
  );

export function serviceFacts(service: SupplierService, currency: string | null): string {
  const start = serviceDateOf(service);
  const end = serviceEndOf(service);
  const dates = start ? formatRange(start, end === start ? null : end) : 'No date';
  const quantity = service.quantity ?? 1;
  const cost = serviceCostOf(service);
  const costs = cost !== 0 && `${supplierMoney(cost, service.pricing?.currency || currency)} cost`;
  return joined([quantity > 1 ? `${quantity} × ${dates}` : dates, costs], ' · ');
}

/** Once the supplier is cancelled, what was never paid is no longer due. */
export function instalmentWords(instalment: SupplierInstalment, currency: string | null, isDropped: boolean): string {
  const { status, paidAmount, dueDate, isOverdue } = instalment;
  if (status === 'paid') return joined(['Paid', formatDay(instalment.paidInFullAt)], ' ');
  if (status === 'waived') return joined(['Waived', instalment.waiveReason], ' — ');
  if (status === 'cancelled') return 'Cancelled';
  const paid = isMoney(paidAmount) && `${supplierMoney(paidAmount, currency)} paid`;
  if (isDropped) return paid || 'Not paid';
  const due = dueDate ? `${isOverdue ? 'overdue since' : 'due'} ${formatDay(dueDate)}` : 'no due date';
  return joined([paid, due], ' · ');
}

const HISTORY_WORDS: Readonly<Record<string, string>> = {
  draft: 'Added to the booking',
  requested: 'Asked to confirm',
  'on-hold': 'Put on hold',
  confirmed: 'Confirmed',
  rejected: 'Declined',
  cancelled: 'Cancelled',
};

const CONTACT_ICONS: Readonly<Record<string, MaterialIconName>> = {
  call: 'call',
  email: 'mail-outline',
  whatsapp: 'chat',
};

const ACTIVITY_MAX = 30;

/** Status changes and logged contacts as one list, newest first. */
export function activityOf({ statusHistory }: SupplierWorkOrder, log: readonly SupplierContactEntry[] = []) {
  const changes = (statusHistory ?? []).map(({ status, changedAt, notes }, index) => ({
    key: `status ${index}`,
    time: sortTime(changedAt),
    icon: 'flag' as const,
    title: HISTORY_WORDS[status ?? ''] ?? status,
    detail: notes,
  }));
  const contacts = log.map(({ _id, type, communicationDate, subject, description }, index) => ({
    key: `contact ${_id ?? index}`,
    time: sortTime(communicationDate),
    icon: CONTACT_ICONS[type ?? ''] ?? 'forum',
    title: subject,
    detail: description,
  }));
  return [...changes, ...contacts]
    .filter(({ time }) => time)
    .sort((a, b) => b.time - a.time)
    .slice(0, ACTIVITY_MAX);
}
