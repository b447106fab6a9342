/*
 * Edits how an add-on is charged and priced, and shows what that comes to. It keeps no state: the
 * controls report changed fields through `onChange`, and the line comes back with them merged in.
 * `Totals` then works out the amounts from that same line, so they follow the typing.
 */
import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { typeset } from '@/core/text/typeset';
import type { ExtraLine } from '@/models/extras/ExtraLine';
import { extraMoney } from '@/models/extras/extraLines';
import { PricePair } from '@/quotation/editors/price/PricePair';
import { BillLine } from '@/ui/bill/BillLine';
import { Stepper } from '@/ui/editor/Stepper';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { Helper } from '@/ui/fields/Helper';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { SheetField } from '@/ui/sheet/SheetField';

import { lineMargin, partyNote } from './extraTexts';
import { priceBasis } from './newExtra';

export interface ExtraPriceProps {
  line: ExtraLine;
  /**
   * The head count that a per-person line starts with, and that `partyNote` compares its quantity
   * to.
   */
  party: number;
  currency: string;
  defaultMarkup: number | null;
  /**
   * Texts to show under the stepper and the prices; a missing or empty one shows nothing.
   */
  problems: { quantity?: string; price?: string };
  onChange: (fields: Partial<ExtraLine>) => void;
}

const BASES = [
  { value: 'person', label: 'Per person' },
  { value: 'party', label: 'For the party' },
] as const;

/**
 * Pressing the basis that is already chosen reports nothing, or `priceBasis` would reset the
 * count. With a party of 3 and 2 people set, "Per person" keeps 2, while "For the party" sets 1
 * and going back sets 3.
 */
export function ExtraPrice({ line, party, currency, defaultMarkup, problems, onChange }: ExtraPriceProps) {
  const { perPerson, quantity, cost, sell } = line;
  return (
    <SheetField label="Price">
      <ChoiceChips
        options={BASES}
        value={perPerson ? 'person' : 'party'}
        onChange={(basis) => (basis === 'person') !== perPerson && onChange(priceBasis(!perPerson, party))}
      />
      <Stepper
        label={perPerson ? 'People' : 'Quantity'}
        hint={partyNote(line, party)}
        value={quantity}
        min={1}
        max={999}
        onChange={(count) => onChange({ quantity: count })}
      />
      {!!problems.quantity && <Helper tone="error" text={problems.quantity} />}
      <PricePair
        {...{ currency, defaultMarkup, cost, sell }}
        sellRequired
        unit={perPerson ? 'per person' : 'each'}
        onCost={(text) => onChange({ cost: text })}
        onSell={(text) => onChange({ sell: text })}
      />
      {!!problems.price && <Helper tone="error" text={problems.price} />}
      <Totals line={line} currency={currency} />
    </SheetField>
  );
}

function Totals({ line, currency }: Pick<ExtraPriceProps, 'line' | 'currency'>) {
  const money = extraMoney(line);
  const { quantity, cost, sell, margin } = money;
  // The size is unsigned because the loss row writes its own minus: a cost of 2,000 and a sell of
  // 1,800 give "Loss" and "− " before 200.
  const size = formatMoney(Math.abs(margin), currency);
  // Both prices are texts, and an empty one means not entered yet. Without this check, a missing
  // cost would be judged as if the whole price were margin.
  const verdict = line.cost && line.sell ? lineMargin(money, currency) : null;
  return (
    <View className="mt-2 gap-2 rounded-2xl bg-surface-container p-4">
      <BillLine label={`Cost × ${quantity}`} amount={formatMoney(cost, currency)} />
      <BillLine kind="subtotal" label={`Selling × ${quantity}`} amount={formatMoney(sell, currency)} />
      {margin < 0 ? (
        <BillLine tone="error" label="Loss" amount={`− ${size}`} />
      ) : (
        <BillLine label="Margin" amount={size} />
      )}
      {verdict && <Text className={`type-body-sm ${TONE_TEXT[verdict.tone]}`}>{typeset(verdict.text)}</Text>}
    </View>
  );
}
