import { Text, View } from 'react-native';

import { type DetailedPaymentMethod, REFERENCE_ONLY_METHODS } from '@/core/payments/paymentMethods';
import { DateField } from '@/ui/date/DateField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { FormGround } from '@/ui/fields/FormGround';
import { SheetField } from '@/ui/sheet/SheetField';

import { PaymentField, type PaymentFieldProps } from './PaymentField';
import { CARD_TYPE_OPTIONS, CHEQUE_STATUS_OPTIONS, GATEWAY_PROVIDER_OPTIONS } from './paymentOptions';
import type { PaymentFields } from './usePaymentForm';

type MethodField = Omit<PaymentFieldProps, 'fields'> & { options?: readonly ChoiceOption[] };
type MethodBlock = { title: string; entries: readonly MethodField[] };

const WORDS = { autoCapitalize: 'words' } as const;
const CAPITALS = { autoCapitalize: 'characters' } as const;
const DIGITS = { keyboardType: 'number-pad' } as const;
/** Of a whole number, typed or pasted, only its end is stored. */
const LAST_FOUR = { ...DIGITS, keep: (text: string) => text.replace(/\D/g, '').slice(-4) };

const BLOCKS: Readonly<Record<string, MethodBlock>> = {
  bank_transfer: {
    title: 'Bank transfer',
    entries: [
      { field: 'bankName', label: 'Bank name *', ...WORDS },
      {
        field: 'utrNumber',
        label: 'UTR number *',
        helper: 'The bank’s own reference — what a reconciliation is matched on.',
        ...CAPITALS,
      },
      { field: 'branchName', label: 'Branch', ...WORDS },
      { field: 'ifscCode', label: 'IFSC code', ...CAPITALS },
      { field: 'accountNumber', label: 'Account number', helper: 'Last four digits only.', ...LAST_FOUR },
    ],
  },
  card: {
    title: 'Card',
    entries: [
      { field: 'cardType', label: 'Card type', options: CARD_TYPE_OPTIONS },
      { field: 'cardLast4', label: 'Last 4 digits *', ...LAST_FOUR },
      { field: 'cardBrand', label: 'Card brand', ...WORDS },
      { field: 'cardHolderName', label: 'Cardholder name', ...WORDS },
      { field: 'transactionRef', label: 'Transaction reference *', ...CAPITALS },
    ],
  },
  upi: {
    title: 'UPI',
    entries: [
      { field: 'upiId', label: 'UPI ID *', autoCapitalize: 'none', keyboardType: 'email-address' },
      { field: 'upiTransactionId', label: 'UPI transaction ID', ...CAPITALS },
      { field: 'upiApp', label: 'App', helper: 'e.g. Google Pay, PhonePe', ...WORDS },
    ],
  },
  cheque: {
    title: 'Cheque',
    entries: [
      { field: 'chequeNumber', label: 'Cheque number *', ...DIGITS },
      { field: 'chequeDate', label: 'Cheque date' },
      { field: 'chequeBankName', label: 'Bank name *', ...WORDS },
      { field: 'chequeBranch', label: 'Branch', ...WORDS },
      { field: 'chequeIfsc', label: 'IFSC code', ...CAPITALS },
      { field: 'chequeStatus', label: 'Where the cheque is', options: CHEQUE_STATUS_OPTIONS },
    ],
  },
  payment_gateway: {
    title: 'Payment gateway',
    entries: [
      { field: 'gatewayProvider', label: 'Provider', options: GATEWAY_PROVIDER_OPTIONS },
      { field: 'gatewayTransactionId', label: 'Transaction ID *' },
      { field: 'gatewayOrderId', label: 'Order ID' },
      { field: 'gatewayPaymentId', label: 'Payment ID' },
    ],
  },
  wallet: {
    title: 'Digital wallet',
    entries: [
      { field: 'walletProvider', label: 'Provider *', helper: 'e.g. Paytm, PhonePe', ...WORDS },
      { field: 'walletTransactionId', label: 'Transaction ID' },
    ],
  },
  emi: {
    title: 'EMI',
    entries: [
      { field: 'transactionRef', label: 'Reference number *', helper: 'The EMI agreement or loan reference number.' },
    ],
  },
  cash: {
    title: 'Cash',
    entries: [
      {
        field: 'transactionRef',
        label: 'Receipt number',
        helper: 'Optional — your own counterfoil number, if you use one.',
      },
    ],
  },
} satisfies Record<DetailedPaymentMethod, MethodBlock>;

const REFERENCE: MethodField = {
  field: 'transactionRef',
  label: 'Transaction reference *',
  helper: 'Whatever this payment can be traced by later.',
  maxLength: 100,
};

function blockOf(method: string, methodName: string | undefined): MethodBlock | undefined {
  if (!REFERENCE_ONLY_METHODS.includes(method)) return BLOCKS[method];
  return { title: method === 'other' ? 'Other method' : methodName || method, entries: [REFERENCE] };
}

/** What the chosen method is traced by. */
export function MethodFields({ fields, methodName }: { fields: PaymentFields; methodName: string | undefined }) {
  const block = blockOf(fields.form.paymentMethod, methodName);
  if (!block) return null;
  return (
    <View className="gap-4 rounded-2xl bg-surface-container p-4">
      <Text role="heading" className="type-label-md text-caption uppercase">
        {block.title}
      </Text>
      <FormGround value="surfaceContainer">
        {block.entries.map((entry, index) => (
          <Entry key={entry.field} fields={fields} nextField={textField(block.entries[index + 1])} {...entry} />
        ))}
      </FormGround>
    </View>
  );
}

const textField = (entry: MethodField | undefined) =>
  entry && !entry.options && entry.field !== 'chequeDate' ? entry.field : undefined;

function Entry({ options, ...entry }: MethodField & { fields: PaymentFields }) {
  const { fields, field, label } = entry;
  const value = fields.form[field];
  const set = (next: string) => fields.set(field, next);
  if (field === 'chequeDate') return <DateField label={label} value={value} onChange={set} />;
  if (!options) return <PaymentField autoCorrect={false} {...entry} />;
  return (
    <SheetField label={label} hint={options.find((option) => option.value === value)?.hint}>
      <ChoiceChips options={options} value={value} onChange={set} />
    </SheetField>
  );
}
