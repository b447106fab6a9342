import { useRef, useState } from 'react';

import { askedText, initialInstallment, type LiveInstallment } from './liveInstallments';
import {
  applyPaymentField,
  emptyPaymentForm,
  type PaymentErrors,
  type PaymentForm,
  validatePaymentForm,
  withoutMethodErrors,
} from './PaymentForm';

/** What the fields of the form draw from and write to. */
export interface PaymentFields {
  form: PaymentForm;
  errors: PaymentErrors;
  /** The field that takes the focus: the first wrong one of the last check, or the next. A new record each time. */
  wanted: { field: string } | null;
  focus: (field: string) => void;
  busy: boolean;
  set: <Field extends keyof PaymentForm>(field: Field, value: PaymentForm[Field]) => void;
}

interface Start {
  /** Null until the booking is in. */
  installments: readonly LiveInstallment[] | null;
  customerName: string;
  preferredId?: string | null;
}

/** The form is filled when the booking arrives and on `refill`; no other read of the booking touches it. */
export function usePaymentForm({ installments, customerName, preferredId }: Start) {
  const [form, setForm] = useState(emptyPaymentForm);
  const [selectedId, setSelectedId] = useState<string | null>(null);
  const [errors, setErrors] = useState<PaymentErrors>({});
  const [wanted, setWanted] = useState<PaymentFields['wanted']>(null);
  const focus = (field: string) => setWanted({ field });
  const [round, setRound] = useState(0);
  const [filledRound, setFilledRound] = useState(-1);
  const lastAttempt = useRef<{ payment: string; at: number }>(null);

  if (installments && filledRound !== round) {
    const offered = initialInstallment(installments, round === 0 ? preferredId : null);
    setFilledRound(round);
    setSelectedId(offered?._id ?? null);
    setForm(emptyPaymentForm({ customerName, amount: askedText(offered) }));
    setErrors({});
  }

  const set: PaymentFields['set'] = (field, value) => {
    setForm((before) => applyPaymentField(before, field, value));
    setErrors((before) => {
      if (field === 'paymentMethod') return withoutMethodErrors(before);
      return before[field] ? { ...before, [field]: undefined } : before;
    });
    setWanted(null);
  };

  const choose = (installment: LiveInstallment) => {
    // A second tap must not undo an amount that was typed since.
    if (installment._id === selectedId && form.amount) return;
    setSelectedId(installment._id ?? null);
    set('amount', askedText(installment));
    setErrors((before) => ({ ...before, installment: undefined }));
  };

  /** Shows what is wrong; true when nothing is. */
  const check = () => {
    const found = validatePaymentForm(form, { installments: installments ?? [], selectedInstallmentId: selectedId });
    const [field] = Object.keys(found);
    setErrors(found);
    setWanted(field ? { field } : null);
    return !field;
  };

  /** The same moment for the same payment: an attempt that seemed to fail may have been stored. */
  const firstTriedAt = () => {
    const payment = JSON.stringify([round, selectedId, form]);
    if (lastAttempt.current?.payment !== payment) lastAttempt.current = { payment, at: Date.now() };
    return lastAttempt.current.at;
  };

  const selected = installments?.find(({ _id }) => _id === selectedId);
  const refill = () => setRound((before) => before + 1);
  return { form, errors, wanted, focus, set, selectedId, selected, choose, check, firstTriedAt, round, refill };
}
