import { Text, View } from 'react-native';

import { plural } from '@/core/text/plural';
import { entriesOf } from '@/models/line/entriesOf';
import type { Invoice } from '@/records/invoices/Invoice';
import { BillLine } from '@/ui/bill/BillLine';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';

import { moneyText } from '../balance/invoiceFigures';
import { AmountRow } from './AmountRow';
import { balanceRows, chargeRows, lineDetail, type SumRow } from './invoiceSummary';

const drawSum = (row: SumRow) => <BillLine key={row.label} {...row} />;

export function ItemsTab({ invoice }: { invoice: Invoice }) {
  const lines = entriesOf(invoice.items);
  return (
    <DetailPage>
      <OverviewCard
        title="Items"
        subtitle={lines.length > 0 ? plural(lines.length, 'line') : 'No lines on this invoice'}
      >
        {lines.length > 0 &&
          lines.map((line, index) => (
            <AmountRow
              key={line._id ?? index}
              isFirst={index === 0}
              mark={<Text className="type-label-md text-on-surface-variant">{index + 1}</Text>}
              title={line.description || 'Untitled line'}
              detail={lineDetail(invoice, line)}
              amount={moneyText(invoice, line.amount)}
            />
          ))}
      </OverviewCard>
      <OverviewCard title="Summary">
        {chargeRows(invoice).map(drawSum)}
        <View className="h-px bg-outline-variant" />
        {balanceRows(invoice).map(drawSum)}
      </OverviewCard>
    </DetailPage>
  );
}
