import { useState } from 'react';
import { useSendOnce } from '@/core/api/useSendOnce';
import { dayKeyToIso, todayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { decimalCharacters } from '@/core/money/decimalCharacters';
import { round2 } from '@/core/money/moneyRounding';
import { defaultPaymentMethod, paymentMethodOptions } from '@/core/payments/paymentMethods';
import { useMySettings } from '@/core/settings/useMySettings';
import { toNum } from '@/models/line/toNum';
import { ActSheet } from '@/ui/act/ActSheet';
import { ChipRow } from '@/ui/chips/ChipRow';
import { DayRow } from '@/ui/date/DayRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import {
  enabledPlan,
  isMoney,
  planOf,
  type SupplierInstalment,
  type SupplierPaymentSchedule,
} from '../orders/SupplierPaymentPlan';
import { type SupplierAnswer, supplierApi } from '../orders/supplierApi';
import { readSupplierSchedule, useSupplierSchedule } from '../orders/supplierQueries';
import { supplierMoney } from '../orders/supplierVocabulary';
import { type SupplierActProps, useRun } from './useRun';

/** Records a payment that the agency has made against one instalment of a supplier's plan. */
export function PaySheet(props: SupplierActProps & { instalment: SupplierInstalment }) {
  const { bookingId, wo, onClose } = props;
  const planIn = (schedule: SupplierPaymentSchedule | null | undefined) => enabledPlan(planOf(schedule, wo._id));
  const instalmentIn = (schedule: SupplierPaymentSchedule | null | undefined) =>
    planIn(schedule)?.installments?.find(({ installmentId }) => installmentId === props.instalment.installmentId);
  // As last read: what a colleague has paid meanwhile is no longer owed.
  const schedule = useSupplierSchedule(bookingId).data;
  const instalment = instalmentIn(schedule) ?? props.instalment;
  const act = useRun(props);
  const sendOnce = useSendOnce<SupplierAnswer>();
  const jurisdiction = useMySettings().data?.jurisdiction;
  const [typed, setTyped] = useState(String(round2(instalment.balance)));
  const [method, setMethod] = useState(() => defaultPaymentMethod(jurisdiction));
  const [paidOn, setPaidOn] = useState(() => todayKey());
  const [reference, setReference] = useState('');

  const currency = instalment.currency || props.instalment.currency || planIn(schedule)?.currency || 'INR';
  const owed = supplierMoney(instalment.balance, currency);
  const amount = round2(toNum(typed));
  const isTooMuch = amount > round2(instalment.balance + 0.01);
  const problem = amount <= 0 ? 'Enter the amount paid.' : isTooMuch && `More than the ${owed} still owed.`;

  /** The service would take the same payment twice: it is known again by the balance having fallen by its amount. */
  const findStored = async () => {
    const left = instalmentIn(await readSupplierSchedule(bookingId))?.balance ?? instalment.balance;
    const fallen = round2(instalment.balance - left);
    return fallen > 0 && !isMoney(round2(Math.abs(fallen - amount))) ? {} : undefined;
  };

  const save = () => {
    const body = {
      amount,
      paymentMethod: method,
      paymentDate: dayKeyToIso(paidOn),
      transactionRef: reference.trim(),
    };
    const send = () => supplierApi.pay(wo._id, instalment.installmentId, body);
    void act.run(() => sendOnce({ body, send, findStored }), {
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
          onChangeText={(text) => setTyped(decimalCharacters(text))}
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
