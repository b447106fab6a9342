import { joined } from '@/core/text/joined';
import { ActionRow } from '@/ui/rows/ActionRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { SupplierAct } from '../acts/SupplierAct';
import { enabledPlan, isOwed, type PlanState, type SupplierInstalment } from '../orders/SupplierPaymentPlan';
import type { SupplierWorkOrder } from '../orders/SupplierWorkOrder';
import { supplierMoney } from '../orders/supplierVocabulary';
import type { SupplierPermissions } from '../orders/useSupplierPermissions';
import { costOf, currencyOf, isLive } from '../orders/workOrderFacts';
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
  return (
    <RowGroup title="Payments">
      <ValueRow
        icon="account-balance-wallet"
        label="Cost"
        value={money(costOf(wo))}
        supporting={enabled ? `${money(enabled.paidTotal)} paid · ${money(enabled.outstanding)} to pay` : withoutPlan}
        tone={overdueAmount ? 'error' : 'muted'}
      />
      {enabled?.installments?.map((instalment) => (
        <InstalmentRow
          key={instalment.installmentId}
          instalment={instalment}
          currency={instalment.currency || currency}
          onPay={perms.pay && isLive(wo) && isOwed(instalment) ? () => onAct({ kind: 'pay', instalment }) : undefined}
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
      {isKnown && !enabled && perms.manage && isLive(wo) && costOf(wo) > 0 && (
        <ActionRow icon="event-note" label="Plan when they are paid" onPress={() => onAct({ kind: 'plan' })} />
      )}
    </RowGroup>
  );
}

interface InstalmentRowProps {
  instalment: SupplierInstalment;
  currency: string | null;
  onPay?: () => void;
}

function InstalmentRow({ instalment, currency, onPay }: InstalmentRowProps) {
  const { label, amount, balance, isOverdue } = instalment;
  const isPaid = instalment.status === 'paid';
  const words = instalmentWords(instalment, currency);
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
