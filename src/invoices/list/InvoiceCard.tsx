import { router } from 'expo-router';
import { Text } from 'react-native';

import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { billedTo, type Invoice } from '@/records/invoices/Invoice';
import { invoiceMoney, noMeterCaption } from '@/records/invoices/invoiceMoney';
import { invoiceKind } from '@/records/invoices/invoiceStatus';
import { Badge } from '@/ui/badges/Badge';
import { CardFoot } from '@/ui/card/CardFoot';
import { CardHead } from '@/ui/card/CardHead';
import { RecordCard } from '@/ui/card/RecordCard';
import type { OpenSheet } from '@/ui/card/RecordList';

import {
  creditedText,
  instalmentText,
  invoiceBadge,
  isBookingLinked,
  moneyText,
  receivedText,
} from '../balance/invoiceFigures';
import { PaidMeter } from '../balance/PaidMeter';
import { type InvoiceSheetRequest, useInvoiceActions } from '../menu/useInvoiceActions';

export interface InvoiceCardProps {
  invoice: Invoice;
  onSheet: OpenSheet<Invoice, InvoiceSheetRequest>;
}

export function InvoiceCard({ invoice, onSheet }: InvoiceCardProps) {
  const { actions } = useInvoiceActions(invoice, { inList: true, onSheet: (request) => onSheet(invoice, request) });
  const { billTo, issueDate, dueDate } = invoice;
  const { total, due, fullyPaid, showMeter } = invoiceMoney(invoice);
  const credited = creditedText(invoice);
  const kept = invoice.status === 'cancelled' && receivedText(invoice);
  const number = invoice.invoiceNumber || 'Invoice';
  const customer = billedTo(invoice);
  const isBusiness = billTo?.userType === 'b2b' || !!billTo?.companyName?.trim();
  const badge = invoiceBadge(invoice);
  const kind = invoiceKind(invoice);
  const amount = moneyText(invoice, total);
  const chips = [kind?.chip, isBookingLinked(invoice) && instalmentText(invoice)].flatMap((chip) => chip || []);
  const isDraft = invoice.status === 'draft';
  const days = [
    issueDate ? `${isDraft ? 'Dated' : 'Issued'} ${formatDay(issueDate)}` : isDraft && 'Draft',
    dueDate && showMeter && !fullyPaid && `due ${formatDay(dueDate)}`,
  ];

  return (
    <RecordCard
      name={number}
      spoken={[
        number,
        customer || 'no customer',
        badge.label,
        amount,
        showMeter && due > 0 && `${moneyText(invoice, due)} due`,
      ]}
      hint="Opens the invoice"
      menu={actions}
      onPress={() => router.push(`/more/invoices/${invoice._id}`)}
    >
      <CardHead
        avatar={{ name: customer, shape: isBusiness ? 'square' : 'circle' }}
        placeholder="receipt-long"
        title={number}
        titleLines={1}
        subtitle={joined([customer || 'No customer', invoice.bookingRef], ' · ')}
        caption={joined(days, ' · ')}
      >
        {chips.length > 0 && chips.map((chip) => <Badge key={chip} label={chip} tone="neutral" />)}
      </CardHead>
      <CardFoot amount={amount} unit={kind && ` · ${kind.amountLabel.toLowerCase()}`} badge={badge}>
        {showMeter ? <PaidMeter invoice={invoice} /> : <Caption text={kept || noMeterCaption(invoice)} />}
        {!!credited && <Caption text={credited} />}
      </CardFoot>
    </RecordCard>
  );
}

const Caption = ({ text }: { text: string }) => <Text className="type-body-sm text-caption">{text}</Text>;
