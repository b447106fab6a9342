import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { invoiceStatus } from '@/records/invoices/invoiceStatus';
import { Badge } from '@/ui/badges/Badge';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';

import type { InvoiceForm } from '../form/InvoiceForm';
import { invoiceTotals } from '../totals/invoiceTotals';

/** Which invoice is being saved, and what it comes to. */
export function FootSummary({ form: { loaded, invoiceNumber, currency, items, totals } }: { form: InvoiceForm }) {
  const status = loaded && invoiceStatus(loaded);
  const total = formatMoney(invoiceTotals({ items, totals }).total, currency);
  return (
    <View accessible aria-label={joined([invoiceNumber || 'New invoice', status?.label, `total ${total}`])}>
      <View className="flex-row flex-wrap items-center gap-x-2">
        <Text numberOfLines={1} className="type-body-sm shrink text-caption">
          {invoiceNumber || (loaded ? 'Invoice' : 'New invoice · draft')}
        </Text>
        {status && <Badge {...status} align="center" />}
      </View>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        maxFontSizeMultiplier={BAR_TEXT_SCALE}
        className="type-title-lg text-on-surface tabular-nums"
      >
        {total}
      </Text>
    </View>
  );
}
