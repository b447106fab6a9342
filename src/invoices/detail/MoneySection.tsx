import { Text } from 'react-native';

import type { Invoice } from '@/records/invoices/Invoice';
import { invoiceMoney } from '@/records/invoices/invoiceMoney';
import { invoiceKind } from '@/records/invoices/invoiceStatus';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { OverviewCard } from '@/ui/detail/OverviewCard';

import { creditedText, invoiceBadge, moneyText } from '../balance/invoiceFigures';
import { PaidMeter } from '../balance/PaidMeter';
import { statusIcon, whyNothingIsOwed } from './invoiceState';

export function MoneySection({ invoice }: { invoice: Invoice }) {
  const { total, showMeter } = invoiceMoney(invoice);
  const title = invoiceKind(invoice)?.amountLabel ?? 'Invoice amount';
  const amount = moneyText(invoice, total);
  const credited = creditedText(invoice);
  return (
    <OverviewCard
      title={title}
      trailing={<ToneBadge size="sm" {...invoiceBadge(invoice)} icon={statusIcon(invoice)} />}
    >
      <Text aria-label={`${title} ${amount}`} className="type-headline-md font-semibold text-on-surface">
        {amount}
      </Text>
      {showMeter ? (
        <PaidMeter onPage invoice={invoice} />
      ) : (
        <Text className="type-body-md text-caption">{whyNothingIsOwed(invoice)}</Text>
      )}
      {!!credited && <Text className="type-body-md text-caption">{credited}</Text>}
    </OverviewCard>
  );
}
