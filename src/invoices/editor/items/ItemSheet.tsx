import { useState } from 'react';
import { Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { dialog } from '@/ui/dialog/dialog';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { Stepper } from '@/ui/editor/Stepper';
import { Suggestions } from '@/ui/editor/Suggestions';
import { AmountField } from '@/ui/fields/AmountField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { leavingField } from '@/ui/fields/leavingField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';
import { showFirstError } from '@/ui/issues/showFirstError';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetField } from '@/ui/sheet/SheetField';

import { DEFAULT_UNIT } from '../form/blankForm';
import type { InvoiceLine } from '../form/InvoiceForm';
import { UNIT_SUGGESTIONS } from '../form/invoiceEditorTables';
import { rateText } from '../totals/invoiceNumbers';
import { lineAmount } from '../totals/invoiceTotals';
import { type Billing, quantityText, RATE_OPTIONS } from './pricingTexts';
import { Sum } from './Sum';

export interface ItemSheetProps extends Billing {
  line: InvoiceLine;
  isNew: boolean;
  showCodes: boolean;
  onSave: (line: InvoiceLine) => void;
  onRemove: (key: string) => void;
  onClose: () => void;
}

/** One line of the invoice, edited on a copy of its own. */
export function ItemSheet({ line: opened, isNew, showCodes, onSave, onRemove, onClose, ...billing }: ItemSheetProps) {
  const [line, setLine] = useState(opened);
  const [tried, setTried] = useState(false);
  const set = (fields: Partial<InvoiceLine>) => setLine((current) => ({ ...current, ...fields }));
  const description = line.description.trim();

  const save = () => {
    setTried(true);
    if (!description) return showFirstError();
    onSave({ ...line, description, unit: line.unit.trim() || DEFAULT_UNIT, hsnSacCode: line.hsnSacCode.trim() });
    onClose();
  };

  const remove = () => {
    onRemove(line.key);
    onClose();
  };

  const askToRemove = () =>
    dialog.alert(`Delete “${description || 'this line'}”?`, 'It is removed from the invoice and from its total.', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: remove },
    ]);

  return (
    <Sheet
      visible
      title={isNew ? 'Add line item' : description || 'Line item'}
      onClose={onClose}
      primary={{ label: isNew ? 'Add line' : 'Save line', onPress: save }}
    >
      <View className="gap-4">
        <TextField
          label="Service or product"
          value={line.description}
          onChangeText={(text) => set({ description: text })}
          maxLength={500}
          autoCapitalize="sentences"
          helper="e.g. 2N Deluxe room with breakfast"
          error={tried && !description ? 'Describe what this line bills.' : null}
        />
        {showCodes && (
          <TextField
            label="HSN / SAC code"
            value={line.hsnSacCode}
            onChangeText={(hsnSacCode) => set({ hsnSacCode })}
            keyboardType="number-pad"
            helper="Optional. 9985 covers tour operator services."
          />
        )}
      </View>
      <SheetField label="Quantity and price">
        <View className="gap-3">
          <Stepper label="Quantity" value={line.qty} min={1} max={9999} onChange={(qty) => set({ qty })} />
          <View className="gap-1">
            <TextField label="Unit" value={line.unit} autoCapitalize="words" onChangeText={(unit) => set({ unit })} />
            <Suggestions values={UNIT_SUGGESTIONS} current={line.unit} onPick={(unit) => set({ unit })} />
          </View>
          <AmountField
            label={`Unit price (${billing.currency})`}
            value={line.unitPrice}
            onChange={(unitPrice) => set({ unitPrice })}
          />
        </View>
      </SheetField>
      <LineTax taxable={line.taxable} taxRate={line.taxRate} set={set} {...billing} />
      <LinePreview line={line} {...billing} />
      {!isNew && <RemoveLine label="Delete line" onPress={askToRemove} />}
    </Sheet>
  );
}

const INVOICE_RATE = 'invoice';

type LineTaxProps = Billing &
  Pick<InvoiceLine, 'taxable' | 'taxRate'> & { set: (fields: Partial<InvoiceLine>) => void };

function LineTax({ taxable, taxRate, set, taxed, invoiceRate, taxName }: LineTaxProps) {
  const follows = taxRate === '';
  const charge = taxed ? `Taxed at ${rateText(follows ? invoiceRate : taxRate)}` : 'The invoice charges no tax yet';
  return (
    <SheetField label="Tax">
      <SwitchRow
        label="Taxable"
        hint={taxable ? charge : 'No tax on this line'}
        value={taxable}
        onChange={(on) => set({ taxable: on })}
      />
      {taxed && taxable && (
        <View className="gap-4">
          <ChoiceChips
            options={[{ value: INVOICE_RATE, label: `Invoice rate · ${rateText(invoiceRate)}` }, ...RATE_OPTIONS]}
            value={follows ? INVOICE_RATE : String(taxRate)}
            onChange={leavingField((rate) => set({ taxRate: rate === INVOICE_RATE ? '' : Number(rate) }))}
          />
          <AmountField
            isPercentage
            label={`${taxName} rate for this line (%)`}
            value={taxRate}
            helper={
              follows ? `Blank uses the invoice rate, ${rateText(invoiceRate)}.` : 'This line’s own statutory rate.'
            }
            onChange={(rate) => set({ taxRate: Math.min(100, rate) })}
            onBlank={() => set({ taxRate: '' })}
          />
        </View>
      )}
    </SheetField>
  );
}

function LinePreview({ line, currency, taxed, taxName }: Billing & { line: InvoiceLine }) {
  const gross = line.qty * line.unitPrice;
  const amount = lineAmount(line);
  const discount = {
    label: line.discountType === 'percent' ? `Line discount (${line.discount}%)` : 'Line discount',
    amount: `− ${formatMoney(gross - amount, currency)}`,
  };
  return (
    <Sum
      boxed
      lines={[
        { label: quantityText(line, currency), amount: formatMoney(gross, currency) },
        ...(line.discount > 0 ? [discount] : []),
      ]}
      result={{ label: 'Line amount', amount: formatMoney(amount, currency) }}
    >
      <Text className="type-body-sm text-caption">
        {line.taxable && taxed
          ? `Before ${taxName}. Tax is added on the invoice total, after any discount.`
          : 'Not taxed.'}
      </Text>
    </Sum>
  );
}
