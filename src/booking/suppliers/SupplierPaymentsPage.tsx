import { formatDay } from '@/core/dates/formatDate';
import { relativeDay } from '@/core/dates/timeAgo';
import { joined } from '@/core/text/joined';
import { Button } from '@/ui/buttons/Button';
import { SummaryCard } from '@/ui/desk/SummaryCard';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { type CurrencyTotals, type DueInstalment, isMoney } from './orders/SupplierPaymentPlan';
import { supplierMoney } from './orders/supplierVocabulary';
import { ScheduleNotice } from './ScheduleNotice';
import type { SupplierDesk } from './SupplierDesk';

export function SupplierPaymentsPage({ desk }: { desk: SupplierDesk }) {
  const { schedule, perms, open } = desk;
  const currencies = Object.entries(schedule?.byCurrency ?? {});
  const upcoming = schedule?.upcoming ?? [];
  const needsPlan = schedule?.needsPlan ?? [];

  if (schedule === undefined) {
    return (
      <EmptyTab icon="cloud-off" title="Couldn’t load the payment plans" hint="Nothing has changed.">
        <Button variant="outlined" label="Try again" onPress={desk.rereadSchedule} />
      </EmptyTab>
    );
  }
  if (currencies.length + needsPlan.length === 0) {
    return (
      <>
        <ScheduleNotice desk={desk} />
        <EmptyTab
          icon="account-balance-wallet"
          title="No payments planned"
          hint="Once a supplier confirms, plan when they are paid — a deposit to hold, the balance before arrival — and every due date is listed here."
        />
      </>
    );
  }
  return (
    <>
      <ScheduleNotice desk={desk} />
      {currencies.map(([currency, totals]) => (
        <CurrencyCard key={currency} currency={currency} {...totals} />
      ))}
      {upcoming.length > 0 && (
        <RowGroup title="Due, in the order it leaves">
          {upcoming.map((instalment) => (
            <DueRow key={`${instalment.supplierId}:${instalment.installmentId}`} instalment={instalment} desk={desk} />
          ))}
        </RowGroup>
      )}
      {needsPlan.length > 0 && (
        <RowGroup title="Confirmed, no plan yet" footer="Without dates, nothing reminds you to pay them.">
          {needsPlan.map(({ supplierId, supplierName, costedTotal, currency }) => (
            <ValueRow
              key={supplierId}
              icon="event-note"
              tone="warning"
              label={supplierName}
              value={supplierMoney(costedTotal, currency)}
              supporting={perms.manage ? 'Plan when they are paid' : 'No payment dates agreed'}
              onPress={() => open(supplierId, perms.manage ? { kind: 'plan' } : undefined)}
            />
          ))}
        </RowGroup>
      )}
      {!perms.pay && (
        <RowGroup>
          <NoticeRow
            icon="lock-outline"
            text="Recording a payment is for owners, admins, accountants and sales managers"
          />
        </RowGroup>
      )}
    </>
  );
}

function CurrencyCard({ currency, outstanding, paid, scheduled, overdue }: CurrencyTotals & { currency: string }) {
  const money = (amount: number) => supplierMoney(amount, currency);
  return (
    <SummaryCard
      headline={`${money(outstanding)} to pay`}
      left={[`${money(paid)} paid of ${money(scheduled)}`, ...(isMoney(overdue) ? [`${money(overdue)} overdue`] : [])]}
      total={scheduled}
      parts={[
        { key: 'paid', n: paid, className: 'bg-success', label: 'paid', written: money(paid) },
        { key: 'overdue', n: overdue, className: 'bg-error', label: 'overdue', written: money(overdue) },
      ]}
    />
  );
}

const DUE_LOOK = {
  overdue: { icon: 'error-outline', tone: 'error' },
  soon: { icon: 'schedule', tone: 'warning' },
  later: { icon: 'event', tone: 'muted' },
} as const;

function DueRow({ instalment, desk: { perms, open } }: { instalment: DueInstalment; desk: SupplierDesk }) {
  const { supplierId, supplierName, label, dueDate, isOverdue, isDueSoon } = instalment;
  const balance = supplierMoney(instalment.balance, instalment.currency);
  const due = `${isOverdue ? 'Overdue since' : 'Due'} ${formatDay(dueDate)} · ${relativeDay(dueDate)}`;
  return (
    <ValueRow
      {...DUE_LOOK[isOverdue ? 'overdue' : isDueSoon ? 'soon' : 'later']}
      label={`${supplierName} · ${label}`}
      value={balance}
      supporting={dueDate ? due : 'No due date'}
      accessibilityLabel={joined([supplierName, label, balance, perms.pay && 'record the payment'])}
      onPress={() => open(supplierId, perms.pay ? { kind: 'pay', instalment } : undefined)}
    />
  );
}
