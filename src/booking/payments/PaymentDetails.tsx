/*
 * Draws the part of the payment sheet in which the payer, the amount, the day, the method and the
 * notes are entered. It keeps no form state of its own: values come from `fields.form`, and edits
 * go back through `fields.set`, so a change in one section reaches the others with the next
 * render. The chosen instalment steers the amount, which can't be typed without one and which
 * offers quick shares of what is asked with one. The method steers whether clearance is picked
 * here or follows from the cheque.
 */
import { Pressable, Text, View } from 'react-native';
import { todayKey } from '@/core/dates/dayKey';
import { decimalCharacters, percentCharacters } from '@/core/money/decimalCharacters';
import { formatMoney } from '@/core/money/formatMoney';
import { round2 } from '@/core/money/moneyRounding';
import { readAmount } from '@/records/bookings/readAmount';
import { ActSection } from '@/ui/act/ActSection';
import { DateField } from '@/ui/date/DateField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { Helper } from '@/ui/fields/Helper';
import { NoteField } from '@/ui/fields/NoteField';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';
import { useLargeText } from '@/ui/rows/useLargeText';
import { SheetField } from '@/ui/sheet/SheetField';

import { isOwed, type LiveInstallment } from './liveInstallments';
import { MethodFields } from './MethodFields';
import { PaymentField } from './PaymentField';
import { effectivePaymentStatus, type PaymentForm } from './PaymentForm';
import { NOTES_MAX, QUICK_AMOUNT_PERCENTAGES, STATUS_OPTIONS } from './paymentOptions';
import type { PaymentFields } from './usePaymentForm';

export interface PaymentDetailsProps {
  fields: PaymentFields;
  /**
   * Undefined until one is chosen. The amount is then locked, its helper asks for a choice, and
   * the quick amounts are left out.
   */
  installment: LiveInstallment | undefined;
  currency: string;
  /**
   * Also the source of the name handed to `MethodFields`: a method on the form that is not in this
   * list has no name there.
   */
  methods: readonly ChoiceOption[];
  /** Whether the agency's country knows tax deducted at source. */
  offersTds: boolean;
}

/** Who paid how much, when, and by what route. */
export function PaymentDetails({ fields, installment, currency, methods, offersTds }: PaymentDetailsProps) {
  const { form, errors, busy, set } = fields;
  // Zero covers both no instalment and nothing asked. The `asked > 0` test below then drops the
  // quick amounts, whose shares would all be 0.00, an amount that `validatePaymentForm` refuses.
  const asked = installment?.asked ?? 0;
  return (
    <>
      <ActSection icon="person-outline" title="Who paid">
        <Text className="type-body-md text-on-surface-variant">
          The name that goes on the receipt. It need not be the lead traveller — a company or a relative often settles
          the bill.
        </Text>
        <View className="gap-4 pt-1">
          <PaymentField fields={fields} field="payerName" label="Payer name *" autoCapitalize="words" />
          <PaymentField
            fields={fields}
            field="payerEmail"
            label="Email"
            keyboardType="email-address"
            autoCapitalize="none"
            autoCorrect={false}
          />
          <PaymentField fields={fields} field="payerPhone" label="Phone" keyboardType="phone-pad" />
        </View>
      </ActSection>
      <ActSection icon="cash-outline" title="The payment">
        <Text className="type-body-md text-on-surface-variant">
          How much arrived, when, and by what route. Each method asks for whatever makes it traceable later.
        </Text>
        <View className="gap-5 pt-1">
          <View className="gap-3">
            <PaymentField
              fields={fields}
              field="amount"
              label={`${form.tdsApplicable ? 'Amount settled, TDS included' : 'Amount received'} (${currency}) *`}
              keyboardType="decimal-pad"
              keep={decimalCharacters}
              editable={!!installment}
              helper={amountHelper(form, installment, currency)}
            />
            {asked > 0 && <QuickAmounts fields={fields} balance={asked} currency={currency} />}
          </View>
          <DateField
            label="Date received *"
            value={form.paymentDate}
            max={todayKey()}
            error={errors.paymentDate}
            onChange={(day) => set('paymentDate', day)}
          />
          <SheetField label="Method *">
            <ChoiceChips options={methods} value={form.paymentMethod} onChange={(key) => set('paymentMethod', key)} />
            {!!errors.paymentMethod && <Helper text={errors.paymentMethod} tone="error" />}
          </SheetField>
          <Clearance fields={fields} />
          <MethodFields fields={fields} methodName={methods.find(({ value }) => value === form.paymentMethod)?.label} />
          {(offersTds || form.tdsApplicable) && <Deduction fields={fields} currency={currency} />}
          <SheetField label="Notes" hint={`${form.notes.length}/${NOTES_MAX}`}>
            <NoteField
              placeholder="Anything about this payment worth knowing later…"
              maxLength={NOTES_MAX}
              minHeight={72}
              editable={!busy}
              value={form.notes}
              onChangeText={(text) => set('notes', text)}
            />
          </SheetField>
        </View>
      </ActSection>
    </>
  );
}

/**
 * Picks the sentence under the amount: first the missing instalment, then what is owed, and with
 * TDS on the split of the typed amount instead.
 */
function amountHelper(
  { amount, tdsApplicable, tdsAmount }: PaymentForm,
  installment: LiveInstallment | undefined,
  currency: string,
): string {
  // This has to come first, as the branch below reads `asked` and `label` from the instalment.
  if (!installment) return 'Choose an instalment above first.';
  if (!tdsApplicable) {
    // An instalment that is not owed gets an empty helper, since a sum owed would be untrue for
    // it.
    return isOwed(installment) ? `${formatMoney(installment.asked, currency)} is owed on ${installment.label}.` : '';
  }
  // The typed amount includes the tax, so the deduction is taken off it and not added. With an
  // amount of 10000 and a rate of 10, `applyPaymentField` has set `tdsAmount` to 1000.00, and the
  // helper says that 9000 arrives.
  const deducted = readAmount(tdsAmount);
  // Subtracting decimals can leave a binary remainder, as 0.3 − 0.1 gives 0.19999999999999998, so
  // the result is rounded before it is shown.
  const arrives = round2(readAmount(amount) - deducted);
  return `${formatMoney(arrives, currency)} arrives, ${formatMoney(deducted, currency)} is TDS.`;
}

type Block = Pick<PaymentDetailsProps, 'fields' | 'currency'>;

/**
 * Pressing a share replaces whatever amount was typed. It goes through the same `set` as typing
 * does, so the deduction is worked out again from the new amount.
 */
function QuickAmounts({ fields: { form, busy, set }, balance, currency }: Block & { balance: number }) {
  // With large text each button starts at two fifths of the width and grows. Two fit on a row and
  // a third wraps, because three would need 120%. Otherwise the buttons divide the row evenly.
  const width = useLargeText() ? 'basis-2/5 grow' : 'flex-1';
  return (
    <View className="flex-row flex-wrap gap-2">
      {QUICK_AMOUNT_PERCENTAGES.map((share) => {
        // Rounded here once, so that the label, the highlight and the text filled in agree. A
        // share of 25 on a balance of 333.33 gives 83.3325, which becomes 83.33.
        const amount = round2((balance * share) / 100);
        const label = share === 100 ? 'All of it' : `${share}%`;
        // Compared as numbers, so a typed 2500 lights the same button as the 2500.00 that a press
        // fills in. Text that `Number` can't read gives NaN, which equals no share.
        const fill = Number(form.amount) === amount ? 'bg-primary-container' : 'bg-surface-container-high';
        return (
          <Pressable
            key={share}
            role="button"
            aria-label={`${label}, ${formatMoney(amount, currency)}`}
            aria-disabled={busy}
            disabled={busy}
            className={`min-h-12 items-center justify-center rounded-xl px-1 py-1.5 active:opacity-80 ${width} ${fill}`}
            onPress={() => set('amount', amount.toFixed(2))}
          >
            <Text className="type-label-lg text-on-surface">{label}</Text>
            <Text numberOfLines={1} adjustsFontSizeToFit className="type-label-sm text-on-surface-variant">
              {formatMoney(amount, currency)}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * For a cheque the status is shown as plain text, because `effectivePaymentStatus` ignores
 * `form.status` there and buttons would change nothing visible. `applyPaymentField` leaves that
 * status alone when the method changes, so an earlier choice is back once another method is
 * picked.
 */
function Clearance({ fields: { form, set } }: Pick<Block, 'fields'>) {
  // A new form has `status` completed and `chequeStatus` pending, so switching it to cheque turns
  // this from completed to pending without an edit to either.
  const status = effectivePaymentStatus(form);
  return (
    <SheetField label="Has the money cleared?">
      {form.paymentMethod === 'cheque' ? (
        <Text className="type-body-md text-on-surface">
          {STATUS_OPTIONS.find(({ value }) => value === status)?.label}{' '}
          <Text className="text-caption">
            — a cheque is decided by the cheque’s own state below.
            {status === 'pending' && ' When it clears, delete this record and enter it again as cleared.'}
          </Text>
        </Text>
      ) : (
        <SegmentedButtons
          accessibilityLabel="Whether the payment has cleared"
          options={STATUS_OPTIONS}
          value={status}
          onChange={(next) => set('status', next)}
        />
      )}
    </SheetField>
  );
}

/**
 * The parent also draws this when the switch is on but TDS is not offered, so that it can still be
 * turned off. The TDS amount is read-only because `applyPaymentField` overwrites it on each
 * change. Turning the switch off sets it back to 0 but keeps the rate, which applies again when
 * the switch returns.
 */
const Deduction = ({ fields, currency }: Block) => (
  <View className="gap-4 border-outline-variant border-t pt-3">
    <SwitchRow
      label="TDS was deducted"
      hint="Tax deducted at source, typically on a B2B settlement. The customer pays the net; the deduction is recorded against this payment."
      value={fields.form.tdsApplicable}
      disabled={fields.busy}
      onChange={(isOn) => fields.set('tdsApplicable', isOn)}
    />
    {fields.form.tdsApplicable && (
      <>
        <PaymentField
          selectTextOnFocus
          fields={fields}
          field="tdsRate"
          label="TDS rate (%)"
          keyboardType="decimal-pad"
          keep={percentCharacters}
        />
        <TextField
          readOnly
          label={`TDS amount (${currency})`}
          value={fields.form.tdsAmount}
          helper="Worked out from the rate and the amount."
        />
      </>
    )}
  </View>
);
