/*
 * Records a payment received straight on an invoice. The form begins with the full amount due,
 * today's date and a preferred method, and `amountChecks` judges the typed amount and words what
 * recording it will do. The button opens only when amount, method, date and any required reference
 * are there; `record` then builds the payment and submits it. `Standing` shows above the form what
 * is still owed.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { todayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { useSecureScreen } from '@/core/lock/useSecureScreen';
import { decimalCharacters } from '@/core/money/decimalCharacters';
import { paymentMethodOptions, REFERENCE_ONLY_METHODS } from '@/core/payments/paymentMethods';
import { hasFeature } from '@/core/settings/hasFeature';
import { useMySettings } from '@/core/settings/useMySettings';
import { joined } from '@/core/text/joined';
import type { Invoice } from '@/records/invoices/Invoice';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';
import { INVOICE_PAYMENT_METHODS } from '@/records/invoices/invoiceOptions';
import { useAddInvoicePayment } from '@/records/invoices/invoiceWrites';
import { ActSection } from '@/ui/act/ActSection';
import { ActSheet } from '@/ui/act/ActSheet';
import { messageOr, useSubmit } from '@/ui/act/useSubmit';
import { DateField } from '@/ui/date/DateField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { Helper } from '@/ui/fields/Helper';
import { NoteField } from '@/ui/fields/NoteField';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

import { firstMethod, paymentAmount, paymentAmountProblem, paymentOutcome, TEXT_LIMIT } from './amountChecks';
import { creditedText, moneyText } from './invoiceFigures';

/** For an invoice that bills no booking: a booking keeps its payments in its own ledger. */
export function InvoicePaymentSheet({ invoice, onClose }: { invoice: Invoice; onClose: () => void }) {
  // The sheet stays hidden until this is true.
  const isSecured = useSecureScreen('invoice-payment');
  const act = useSubmit(onClose);
  const write = useAddInvoicePayment(invoice);
  const jurisdiction = useMySettings().data?.jurisdiction;
  // The jurisdiction is undefined until the settings have loaded, so this list can change while
  // the sheet is open.
  const options = paymentMethodOptions(jurisdiction, { only: INVOICE_PAYMENT_METHODS });
  const { due } = invoiceMoney(invoice);
  // Two decimals, so 1234.5 begins as "1234.50"; with nothing due the field begins empty. It is
  // read once: a later change of `due` does not overwrite what is typed.
  const [typed, setTyped] = useState(due > 0 ? due.toFixed(2) : '');
  const [paymentDate, setPaymentDate] = useState(() => todayKey());
  // Picked from the options of the first render and not picked again. If a later list lacks it,
  // `method` below becomes undefined and the button waits for a new choice.
  const [chosen, setChosen] = useState(() => firstMethod(options));
  const [reference, setReference] = useState('');
  const [notes, setNotes] = useState('');

  // The agency's own methods may arrive late, and without the one chosen: none is recorded unseen.
  const method = options.find(({ value }) => value === chosen);
  // Worked out against the current invoice on each render, so an amount that was fine is refused
  // once the amount due has dropped by more than a cent below it.
  const problem = paymentAmountProblem(typed, invoice);
  const needsReference = !!method && REFERENCE_ONLY_METHODS.includes(method.value);
  // Spaces alone do not count as a reference.
  const lacksReference = needsReference && !reference.trim();
  // A missing reference comes first, since it blocks recording even when the amount is right.
  // Otherwise the outcome is told, for example 400 of 1000 by UPI leaves 600 due. An amount that
  // fails its check gets no hint, because the field shows that error itself.
  const hint = lacksReference
    ? `A ${method.label || 'payment'} reference is required — it is the only trace of this payment.`
    : method && !problem
      ? paymentOutcome(typed, method.label, invoice)
      : undefined;

  const record = () => {
    // The disabled button already covers this; the check also narrows `method` for the code below.
    if (!method) return;
    // The same rounding that the check used, so what was judged is what gets recorded.
    const amount = paymentAmount(typed);
    // Reference and notes are trimmed, and left out entirely when blank rather than sent as empty
    // strings.
    const payment = {
      paymentDate,
      amount,
      method: method.value,
      ...(reference.trim() && { reference: reference.trim() }),
      ...(notes.trim() && { notes: notes.trim() }),
    };
    void act.submit(() => write.mutateAsync(payment), {
      success: messageOr(`${moneyText(invoice, amount)} recorded on ${invoice.invoiceNumber || 'this invoice'}`),
      failure: 'Failed to record payment',
    });
  };

  return (
    <ActSheet
      visible={isSecured}
      act={act}
      dialog={false}
      title="Record payment"
      closeLabel="Cancel"
      onClose={onClose}
      hint={hint}
      primary={{
        label: 'Record payment',
        loadingLabel: 'Recording…',
        disabled: !!problem || !method || lacksReference || !paymentDate,
        onPress: record,
      }}
    >
      <Standing invoice={invoice} />
      <TextField
        label="Amount received"
        keyboardType="decimal-pad"
        value={typed}
        onChangeText={(text) => setTyped(decimalCharacters(text))}
        // The invoice is read again before the sheet closes, with this very payment taken off.
        error={typed && !act.busy ? problem : null}
        helper={
          hasFeature(jurisdiction, 'tdsDeduction')
            ? 'If TDS was deducted, enter the amount with it, and name the TDS in the note.'
            : null
        }
      />
      <DateField label="Received on" value={paymentDate} max={todayKey()} onChange={setPaymentDate} />
      <SheetField label="Method">
        <ChoiceChips options={options} value={chosen} onChange={setChosen} />
        {method?.value === 'cheque' && (
          <Helper text="Record it once it has cleared: it counts at once and can't be taken back here." />
        )}
      </SheetField>
      <TextField
        label={needsReference ? 'Reference' : 'Reference (optional)'}
        helper={
          needsReference
            ? 'Required for this method — the only trace of the payment.'
            : 'A UTR, cheque number or transaction id — what finds this payment later.'
        }
        autoCapitalize="characters"
        autoCorrect={false}
        value={reference}
        onChangeText={setReference}
      />
      <SheetField label="Note (optional)">
        <NoteField label="Note" minHeight={72} maxLength={TEXT_LIMIT} value={notes} onChangeText={setNotes} />
      </SheetField>
    </ActSheet>
  );
}

/**
 * Shows the amount due in large type, with received, credited and due day beneath it. It reads the
 * invoice it is given and not the typed amount, so it does not move while someone types.
 */
function Standing({ invoice }: { invoice: Invoice }) {
  const { total, received, due } = invoiceMoney(invoice);
  // Both figures go through `moneyText` with this invoice, as the amount due does.
  const share = `${moneyText(invoice, received)} received of ${moneyText(invoice, total)}`;
  return (
    <ActSection icon="wallet-outline" title={`Where ${invoice.invoiceNumber || 'this invoice'} stands`}>
      <View accessible className="rounded-2xl bg-surface-container p-4">
        <Text className="type-label-md text-caption uppercase">Still owed</Text>
        <Text className={`type-headline-md ${due > 0 ? 'text-error' : 'text-success'}`}>{moneyText(invoice, due)}</Text>
        <Text className="type-body-sm text-caption">
          {joined([share, creditedText(invoice), invoice.dueDate && `due ${formatDay(invoice.dueDate)}`], ' · ')}
        </Text>
      </View>
    </ActSection>
  );
}
