import { router } from 'expo-router';
import { apiErrorMessage } from '@/core/api/apiErrors';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { type Invoice, refId } from '@/records/invoices/Invoice';
import { useDeleteInvoice, useInvoiceStatus } from '@/records/invoices/invoiceWrites';
import { useInvoicePdf } from '@/records/invoices/useInvoicePdf';
import { useInvoicePermissions } from '@/records/invoices/useInvoicePermissions';
import { dialog } from '@/ui/dialog/dialog';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { menuGroups } from '@/ui/menu/menuGroups';

import { staleDraftText } from '../balance/invoiceFigures';
import { invoiceActs, paymentLabel } from './invoiceActionRules';

export type InvoiceShareTab = 'email' | 'whatsapp' | 'pdf';

export type InvoiceSheetRequest =
  | { kind: 'share'; tab: InvoiceShareTab; reminder: boolean }
  | { kind: 'payment' | 'bookingPayment' | 'cancel' }
  /** Without an amount all that can be credited is offered. */
  | { kind: 'credit'; amount?: number };

export interface InvoiceActionOptions {
  /** The screen holds the sheet, so that it outlives a card that leaves the list. */
  onSheet: (request: InvoiceSheetRequest) => void;
  onDeleted?: () => void;
  /** On a card the menu also holds what the invoice's own screen offers in other places. */
  inList?: boolean;
}

const entry = (
  material: MaterialIconName,
  label: string,
  onPress: () => void,
  more?: Partial<ActionItem>,
): ActionItem => ({ icon: { material }, label, onPress, ...more });

const report = (error: unknown) => snackbar(apiErrorMessage(error));

/** The menu of one document, and the same acts for the buttons of its screen. */
export function useInvoiceActions(invoice: Invoice, { onSheet, onDeleted, inList = false }: InvoiceActionOptions) {
  const openRoute = useOpenRoute();
  const rights = useInvoicePermissions();
  const acts = invoiceActs(invoice, rights);
  const pdf = useInvoicePdf(invoice, { canGenerate: rights.update });
  const issuing = useInvoiceStatus(invoice);
  const deleting = useDeleteInvoice();
  const { parentInvoiceId, parentInvoiceNumber } = invoice;
  const id = invoice._id ?? '';
  const name = invoice.invoiceNumber || 'this invoice';
  const bookingId = refId(invoice.bookingId);
  const customerId = refId(invoice.customerId);

  const openEditor = () => router.push(`/invoice/edit/${id}`);
  const openShare = (tab: InvoiceShareTab = 'email', reminder = false) => onSheet({ kind: 'share', tab, reminder });
  const openPayment = () => {
    if (acts.recordPayment) onSheet({ kind: acts.recordPayment === 'booking' ? 'bookingPayment' : 'payment' });
  };

  const openCredit = (amount?: number) => onSheet({ kind: 'credit', amount });

  const issue = () => issuing.mutateAsync({ status: 'sent' }).then(() => snackbar(`${name} marked as sent`), report);
  const askToIssue = () =>
    dialog.alert(
      `Mark ${name} as sent?`,
      joined(
        [
          staleDraftText(invoice),
          'It is issued under its number and starts counting as owed. From then on it can be cancelled, but not deleted. Nothing is emailed — use Share with customer for that.',
        ],
        '\n\n',
      ),
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Mark as sent', onPress: issue },
      ],
    );

  const remove = () =>
    deleting.mutateAsync(id).then(() => {
      snackbar('Draft deleted');
      onDeleted?.();
    }, report);
  const askToDelete = () =>
    dialog.alert(
      `Delete ${name}?`,
      'The draft is removed from your invoices. It was never issued, so nothing is owed on it. This can’t be undone.',
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: remove },
      ],
    );

  const whileFetching = { disabled: pdf.busy !== null };
  const actions = menuGroups(
    [
      inList && acts.edit && entry('edit', 'Edit invoice', openEditor),
      inList && entry('visibility', 'View invoice', () => router.push(`/more/invoices/${id}`)),
    ],
    [
      acts.share && entry('share', 'Share with customer', () => openShare()),
      entry('picture-as-pdf', pdf.busy === 'view' ? 'Opening PDF…' : 'View PDF', pdf.view, whileFetching),
      entry('file-download', pdf.busy === 'download' ? 'Downloading…' : 'Download PDF', pdf.download, whileFetching),
    ],
    [
      acts.issue && entry('mark-email-read', 'Mark as sent', askToIssue, { disabled: issuing.isPending }),
      !!(acts.recordPayment || acts.paymentBlocked) &&
        entry('payments', paymentLabel(acts), openPayment, {
          hint: acts.paymentBlocked ?? undefined,
          disabled: !acts.recordPayment,
        }),
      acts.credit && entry('receipt-long', 'Raise credit note', () => openCredit()),
    ],
    [
      !!bookingId && entry('work-outline', 'Open booking', () => openRoute(`/bookings/${bookingId}`)),
      inList &&
        !!customerId &&
        entry('person-outline', 'Open customer', () => router.push(`/more/customers/${customerId}`)),
      !!parentInvoiceId &&
        entry('receipt', `Open ${parentInvoiceNumber || 'the credited invoice'}`, () =>
          router.push(`/more/invoices/${parentInvoiceId}`),
        ),
    ],
    [
      (acts.voidCredit || acts.cancel) &&
        entry('block', acts.voidCredit ? 'Void credit note' : acts.cancelLabel, () => onSheet({ kind: 'cancel' }), {
          danger: true,
        }),
      acts.remove && {
        icon: DELETE_ICON,
        label: 'Delete draft',
        danger: true,
        disabled: deleting.isPending,
        onPress: askToDelete,
      },
    ],
  );

  return { acts, actions, openEditor, openShare, openPayment, openCredit, pdf };
}
