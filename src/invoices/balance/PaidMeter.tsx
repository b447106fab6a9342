/*
 * Draws how much of an invoice has been received, as a bar with a line of text below. Full payment
 * replaces that line with a single message; until then it shows the received amount beside what is
 * due.
 */
import { Text, View } from 'react-native';

import type { Invoice } from '@/records/invoices/Invoice';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';
import { isOverdue } from '@/records/invoices/invoiceStatus';
import { Meter } from '@/ui/meter/Meter';

import { dueText, moneyText, paidInFullText } from './invoiceFigures';

/** What has come in and what is still due. `onPage` it is larger and names the due day, which a card has above it. */
export function PaidMeter({ invoice, onPage = false }: { invoice: Invoice; onPage?: boolean }) {
  // `fullyPaid` outranks `ratio`: the bar is filled to 1 even if the ratio falls short of it.
  const { fullyPaid, ratio, received, due } = invoiceMoney(invoice);
  // Lateness colours the bar and the due text only while the invoice is not fully paid; a paid one
  // stays green.
  const isLate = isOverdue(invoice);
  const strong = onPage ? 'type-label-lg' : 'type-label-md';
  return (
    <View className="gap-2">
      <Meter
        label="Amount received"
        size={onPage ? 'lg' : 'md'}
        ratio={fullyPaid ? 1 : ratio}
        tone={fullyPaid ? 'success' : isLate ? 'danger' : 'primary'}
      />
      {fullyPaid ? (
        <Text className={`${strong} text-success`}>{paidInFullText(invoice)}</Text>
      ) : (
        <View className="flex-row flex-wrap items-baseline justify-between gap-x-4">
          <Text className={`${onPage ? 'type-body-md' : 'type-body-sm'} text-caption`}>
            <Text className="font-semibold text-on-surface">{moneyText(invoice, received)}</Text> received
          </Text>
          <Text className={`${strong} ${isLate ? 'text-error' : due > 0 ? 'text-warning' : 'text-caption'}`}>
            {dueText(invoice, { withDay: onPage })}
          </Text>
        </View>
      )}
    </View>
  );
}
