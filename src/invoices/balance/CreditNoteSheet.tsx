/*
 * Raises a credit note against an invoice, for part or all of what can still be credited. The
 * typed amount is checked on each render, and the button stays disabled until the amount passes
 * and a reason is chosen. `useSubmit` then runs the write and offers to open the new note.
 */
import { useState } from 'react';

import { decimalCharacters } from '@/core/money/decimalCharacters';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { joined } from '@/core/text/joined';
import type { Invoice } from '@/records/invoices/Invoice';
import { CREDIT_REASONS } from '@/records/invoices/invoiceOptions';
import { useCreditNote } from '@/records/invoices/invoiceWrites';
import { ActSheet } from '@/ui/act/ActSheet';
import { Callout } from '@/ui/act/Callout';
import { messageOr, useSubmit } from '@/ui/act/useSubmit';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { NoteField } from '@/ui/fields/NoteField';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

import { creditAmountProblem, paidPartText, TEXT_LIMIT } from './amountChecks';
import { moneyText } from './invoiceFigures';

/**
 * The caller works out both amounts; the sheet only compares what is typed with `creditable`.
 */
export interface CreditNoteSheetProps {
  invoice: Invoice;
  /** The total less earlier credits, whatever has been paid. */
  creditable: number;
  /** What the booking's price has fallen by, to begin with in place of all that. */
  proposed?: number;
  onClose: () => void;
}

/**
 * `proposed` does two things: it fills the amount, and its mere presence, even as 0, tells
 * `paidPartText` that the booking's price has already fallen, so the helper speaks of a refund
 * alone.
 */
export function CreditNoteSheet({ invoice, creditable, proposed, onClose }: CreditNoteSheetProps) {
  const openRoute = useOpenRoute();
  const act = useSubmit(onClose);
  const write = useCreditNote(invoice);
  // `||` passes over 0 as well as undefined: with 0 proposed and 1200 creditable the field begins
  // at "1200", and with nothing to credit it begins empty. This is the initial value only, so
  // amounts that change later leave the field as it is.
  const [amount, setAmount] = useState(String(proposed || creditable || ''));
  const [reason, setReason] = useState('');
  const [note, setNote] = useState('');
  // Disables the button even while its text is hidden. An empty field shows no error but still
  // counts as a problem.
  const problem = creditAmountProblem(amount, creditable, invoice);

  // The amount is sent as typed, without the rounding to cents that a payment gets. A blank note
  // is left out of the payload altogether, because spreading an empty string adds no key.
  const raise = () =>
    act.submit(() => write.mutateAsync({ amount: Number(amount), reason, ...(note.trim() && { note: note.trim() }) }), {
      success: messageOr(`Credit note raised against ${invoice.invoiceNumber || 'the invoice'}.`),
      action: ({ data }) => {
        // Without an id in the answer there is nothing to open, so the message appears without its
        // action.
        const id = data?.creditNote?._id;
        // Invoice screens belong to the More tab's stack, hence the path.
        return id ? { label: 'Open', onPress: () => openRoute(`/more/invoices/${id}`) } : undefined;
      },
      failure: 'Could not raise the credit note.',
    });

  return (
    <ActSheet
      act={act}
      dialog={false}
      title="Raise credit note"
      closeLabel="Cancel"
      onClose={onClose}
      hint={reason ? undefined : 'Choose why it is being credited.'}
      primary={{ label: 'Raise credit note', loadingLabel: 'Raising…', disabled: !!problem || !reason, onPress: raise }}
    >
      <Callout tone="info">
        {`${invoice.invoiceNumber || 'The invoice'} stays on the record. A separate credit note reverses the amount you enter — including the tax charged on it — and reduces what the customer owes on this invoice.`}
      </Callout>
      <TextField
        label="Amount to credit"
        keyboardType="decimal-pad"
        value={amount}
        onChangeText={(typed) => setAmount(decimalCharacters(typed))}
        // The invoice is read again before the sheet closes, with this very credit taken off.
        error={amount && !act.busy ? problem : null}
        helper={joined(
          [
            `${moneyText(invoice, creditable)} can still be credited.`,
            !act.busy && !problem && paidPartText(amount, invoice, proposed !== undefined),
          ],
          ' ',
        )}
      />
      <SheetField label="Why is it being credited?" hint="Printed on the credit note the customer receives.">
        <ChoiceChips options={CREDIT_REASONS} value={reason} onChange={setReason} />
      </SheetField>
      <SheetField label="Anything to add? (optional)">
        <NoteField
          label="Note"
          minHeight={72}
          maxLength={TEXT_LIMIT}
          placeholder="Houseboat night dropped at the customer's request."
          value={note}
          onChangeText={setNote}
        />
      </SheetField>
    </ActSheet>
  );
}
