import { joined } from '@/core/text/joined';
import { ActionRow } from '@/ui/rows/ActionRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { SupplierAct } from '../acts/SupplierAct';
import {
  enabledPlan,
  isOwed,
  type PlanState,
  type SupplierInstalment,
  type SupplierPaymentPlan,
} from '../orders/SupplierPaymentPlan';
import type { SupplierWorkOrder } from '../orders/SupplierWorkOrder';
import { supplierMoney } from '../orders/supplierVocabulary';
import type { SupplierPermissions } from '../orders/useSupplierPermissions';
import { costOf, currencyOf, isLive, paidWords } from '../orders/workOrderFacts';
import { instalmentWords } from './supplierSheetTexts';

export interface SupplierPaymentsGroupProps {
  wo: SupplierWorkOrder;
  plan: PlanState;
  perms: SupplierPermissions;
  onAct: (act: SupplierAct) => void;
}

export function SupplierPaymentsGroup({ wo, plan, perms, onAct }: SupplierPaymentsGroupProps) {
  const currency = currencyOf(wo, plan);
  const money = (amount: number | null | undefined) => supplierMoney(amount, currency);
  const enabled = enabledPlan(plan);
  const isKnown = plan !== 'unknown';
  const { drift, overdueAmount } = (isKnown && plan) || {};
  const withoutPlan = isKnown ? 'No payment plan yet' : 'Couldn’t load the payment plans';
  const isDropped = !isLive(wo);
  const paid = paidWords(wo, plan);
  const refundable = paid ? `${paid} · check what they refund` : 'Nothing paid';
  const byPlan = (planned: SupplierPaymentPlan) =>
    isDropped ? refundable : `${money(planned.paidTotal)} paid · ${money(planned.outstanding)} to pay`;
  return (
    <RowGroup title="Payments">
      <ValueRow
        icon="account-balance-wallet"
        label="Cost"
        value={money(costOf(wo))}
        supporting={enabled ? byPlan(enabled) : withoutPlan}
        tone={overdueAmount && !isDropped ? 'error' : 'muted'}
      />
      {enabled?.installments?.map((instalment) => (
        <InstalmentRow
          key={instalment.installmentId}
          instalment={instalment}
          currency={instalment.currency || currency}
          isDropped={isDropped}
          onPay={perms.pay && !isDropped && isOwed(instalment) ? () => onAct({ kind: 'pay', instalment }) : undefined}
        />
      ))}
      {drift && (
        <NoticeRow
          tone="warning"
          icon="sync-problem"
          text="The plan no longer matches the cost"
          supporting={drift.message}
        />
      )}
      {isKnown && !enabled && perms.manage && !isDropped && costOf(wo) > 0 && (
        <ActionRow icon="event-note" label="Plan when they are paid" onPress={() => onAct({ kind: 'plan' })} />
      )}
    </RowGroup>
  );
}

interface InstalmentRowProps {
  instalment: SupplierInstalment;
  currency: string | null;
  isDropped: boolean;
  onPay?: () => void;
}

function InstalmentRow({ instalment, currency, isDropped, onPay }: InstalmentRowProps) {
  const { label, amount } = instalment;
  // Nothing is left to pay of what a dropped supplier was to get: the row tells how much that was.
  const balance = (isDropped && isOwed(instalment) && amount) || instalment.balance;
  const isPaid = instalment.status === 'paid';
  const isOverdue = instalment.isOverdue && !isDropped;
  const words = instalmentWords(instalment, currency, isDropped);
  return (
    <ValueRow
      icon={isPaid ? 'check-circle' : isOverdue ? 'error-outline' : 'event'}
      tone={isOverdue ? 'error' : isPaid ? 'success' : 'muted'}
      label={label}
      value={supplierMoney(isPaid ? amount : balance, currency)}
      supporting={words}
      accessibilityLabel={joined([label, `${supplierMoney(balance, currency)}${onPay ? ' to pay' : ''}`, words])}
      onPress={onPay}
    />
  );
}
