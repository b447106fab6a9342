import { useState } from 'react';

import { dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { round2 } from '@/core/money/moneyRounding';
import { toNumber } from '@/core/money/toNumber';
import { defaultPaymentMethod, paymentMethodOptions } from '@/core/payments/paymentMethods';
import { useMySettings } from '@/core/settings/useMySettings';
import { ActSheet } from '@/ui/act/ActSheet';
import { ChipRow } from '@/ui/chips/ChipRow';
import { DayRow } from '@/ui/date/DayRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { enabledPlan, planOf, type SupplierInstalment } from '../orders/SupplierPaymentPlan';
import { supplierApi } from '../orders/supplierApi';
import { useSupplierSchedule } from '../orders/supplierQueries';
import { supplierMoney } from '../orders/supplierVocabulary';
import { type SupplierActProps, useRun } from './useRun';

/** Records a payment that the agency has made against one instalment of a supplier's plan. */
export function PaySheet(props: SupplierActProps & { instalment: SupplierInstalment }) {
  const { bookingId, wo, onClose } = props;
  // As last read: a payment whose answer was lost shows in what is still owed before it is recorded again.
  const plan = enabledPlan(planOf(useSupplierSchedule(bookingId).data, wo._id));
  const instalment =
    plan?.installments?.find(({ installmentId }) => installmentId === props.instalment.installmentId) ??
    props.instalment;
  const act = useRun(props);
  const jurisdiction = useMySettings().data?.jurisdiction;
  const [typed, setTyped] = useState(String(round2(instalment.balance)));
  const [method, setMethod] = useState(() => defaultPaymentMethod(jurisdiction));
  const [paidOn, setPaidOn] = useState(() => todayKey());
  const [reference, setReference] = useState('');

  const currency = instalment.currency || props.instalment.currency || plan?.currency || 'INR';
  const owed = supplierMoney(instalment.balance, currency);
  const amount = toNumber(typed.replaceAll(',', '')) ?? 0;
  const isTooMuch = amount > round2(instalment.balance + 0.01);
  const problem = amount <= 0 ? 'Enter the amount paid.' : isTooMuch && `More than the ${owed} still owed.`;

  const save = () => {
    const payment = {
      amount,
      paymentMethod: method,
      paymentDate: dayKeyToIso(paidOn),
      transactionRef: reference.trim(),
    };
    void act.run(() => supplierApi.pay(wo._id, instalment.installmentId, payment), {
      success: `${supplierMoney(amount, currency)} paid to ${wo.supplierName}`,
      failure: 'The payment could not be recorded.',
    });
  };

  return (
    <ActSheet
      act={act}
      title={`Pay ${wo.supplierName}`}
      onClose={onClose}
      hint={problem || 'Records a payment you made. Nothing is transferred from here.'}
      primary={{ label: 'Record payment', loadingLabel: 'Recording…', disabled: !!problem, onPress: save }}
    >
      <RowGroup title={instalment.label}>
        <ValueRow
          icon="payments"
          label="Still owed"
          value={owed}
          supporting={instalment.dueDate && `Due ${formatDay(instalment.dueDate)}`}
          tone={instalment.isOverdue ? 'error' : 'muted'}
        />
        <InputRow
          icon="currency-exchange"
          label={`Amount paid (${currency})`}
          keyboardType="decimal-pad"
          value={typed}
          onChangeText={setTyped}
        />
      </RowGroup>
      <RowGroup title="How it was paid">
        <ChipRow
          icon="account-balance"
          label="Method"
          options={paymentMethodOptions(jurisdiction, { current: method })}
          value={method}
          onChange={setMethod}
        />
        <DayRow icon="event" label="Paid on" value={paidOn} onChange={setPaidOn} />
        <InputRow
          icon="tag"
          label="Reference (optional)"
          placeholder="UTR, cheque number…"
          autoCapitalize="characters"
          value={reference}
          onChangeText={setReference}
        />
      </RowGroup>
    </ActSheet>
  );
}
