/*
 * Shows what one room costs and sells for: a money row per ledger entry, a rule, the total, and a
 * closing sentence on the result. It only displays; amounts and wording come ready from the
 * caller.
 */
import { Text, View } from 'react-native';
import { typeset } from '@/core/text/typeset';
import { MoneyRow } from '@/ui/editor/MoneyRow';
import { type RowTone, TONE_TEXT } from '@/ui/rows/rowTone';
import { SheetField } from '@/ui/sheet/SheetField';

export interface RoomLedgerBlockProps {
  /**
   * The totals are passed in beside the rows and are not added up here, so the caller must keep
   * the two in step.
   */
  ledger: { rows: readonly { key: string; label: string; cost: number; sell: number }[]; cost: number; sell: number };
  currency: string;
  /** What is made on the room; shown once it has a cost. */
  verdict: { text: string; tone: RowTone };
}

export const RoomLedgerBlock = ({ ledger, currency, verdict }: RoomLedgerBlockProps) => (
  <SheetField label="This room">
    <View className="gap-3 rounded-2xl bg-surface-container p-4">
      {ledger.rows.map(({ key, ...row }) => (
        <MoneyRow key={key} {...row} currency={currency} />
      ))}
      <View className="h-px bg-outline-variant" />
      <MoneyRow strong label="Total" cost={ledger.cost} sell={ledger.sell} currency={currency} />
      {ledger.cost > 0 && <Text className={`type-body-md ${TONE_TEXT[verdict.tone]}`}>{typeset(verdict.text)}</Text>}
    </View>
  </SheetField>
);
