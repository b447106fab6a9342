/*
 * Asks for a reason and then takes an invoice document out of force. The document type picks both
 * the wording and the write: a credit note goes through its own voiding mutation, anything else
 * through a status change to 'cancelled'. `ReasonSheet` collects the reason and hands it to
 * `cancel`, which runs the write through `useSubmit`.
 */
import { joined } from '@/core/text/joined';
import type { Invoice } from '@/records/invoices/Invoice';
import { useInvoiceStatus, useVoidCreditNote } from '@/records/invoices/invoiceWrites';
import { Callout } from '@/ui/act/Callout';
import { ReasonSheet } from '@/ui/act/ReasonSheet';
import { useSubmit } from '@/ui/act/useSubmit';

import { TEXT_LIMIT } from './amountChecks';
import { receivedText } from './invoiceFigures';

/**
 * The three text sets share one shape: `title` heads the sheet and labels its button, and `done`
 * ends the success message after the invoice number, or after `name` where there is no number, as
 * in "Credit note voided."
 */
const VOID = {
  title: 'Void credit note',
  warning:
    'The credit is withdrawn and the invoice it credited owes that amount again. The credit note stays on the record, marked void.',
  question: 'Why is it being voided?',
  name: 'Credit note',
  done: 'voided. The invoice it credited is back to its earlier balance.',
};

const WITHDRAW = {
  title: 'Withdraw request',
  warning:
    'The request stays on the record, marked cancelled, and no longer asks for money. You can send a new one at any time.',
  question: 'Why is it being withdrawn?',
  name: 'Payment request',
  done: 'withdrawn.',
};

const CANCEL = {
  title: 'Cancel invoice',
  warning:
    'A cancelled invoice stays on the record and stops counting towards what the customer owes. It cannot be reopened — issue a new invoice for the corrected amount.',
  question: 'Why is it being cancelled?',
  name: 'Invoice',
  done: 'cancelled. Raise a fresh invoice for the corrected amount.',
};

/** Cancels an invoice, withdraws a payment request or voids a credit note. */
export function CancelInvoiceSheet({ invoice, onClose }: { invoice: Invoice; onClose: () => void }) {
  // `onClose` goes to `useSubmit` as well as to the sheet.
  const act = useSubmit(onClose);
  const changeStatus = useInvoiceStatus(invoice);
  const voidNote = useVoidCreditNote(invoice);
  const { documentType, invoiceNumber } = invoice;
  const isCreditNote = documentType === 'credit_note';
  // Any type other than these two, a missing one included, gets the texts for an ordinary invoice.
  const texts = isCreditNote ? VOID : documentType === 'proforma' ? WITHDRAW : CANCEL;

  // The choice of write has to follow the same `isCreditNote` as the texts, or the warning would
  // describe something other than what is done. A withdrawn payment request is also stored as
  // 'cancelled'; only its wording differs.
  const cancel = (reason: string) =>
    act.submit(
      () =>
        isCreditNote
          ? voidNote.mutateAsync(reason)
          : changeStatus.mutateAsync({ status: 'cancelled', cancellationReason: reason }),
      { success: `${invoiceNumber || texts.name} ${texts.done}`, failure: 'Could not cancel this invoice.' },
    );

  return (
    <ReasonSheet
      act={act}
      dialog={false}
      title={texts.title}
      onClose={onClose}
      field={{
        look: 'note',
        heading: texts.question,
        placeholder: 'Billed the wrong room category — reissuing at the corrected rate.',
        // Blank input counts as nothing typed, but once there is text the counter includes its
        // outer spaces: " ab" shows 3/300.
        help: (typed) =>
          typed.trim()
            ? `${typed.length}/${TEXT_LIMIT} · stamped on ${invoiceNumber || 'the record'}`
            : 'This is what the record will say six months from now.',
        maxLength: TEXT_LIMIT,
        autoFocus: true,
      }}
      hints={{ missing: 'A reason is required — it is stamped on the record.' }}
      primary={{ label: texts.title, onPress: cancel }}
    >
      <Callout tone="warning">{joined([texts.warning, receivedText(invoice)], '\n\n')}</Callout>
    </ReasonSheet>
  );
}
