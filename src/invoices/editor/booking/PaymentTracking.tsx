import { useState } from 'react';
import { Text, View } from 'react-native';

import { formatDay } from '@/core/dates/formatDate';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { MoreButton } from '@/core/text/MoreButton';
import { plural } from '@/core/text/plural';
import { toNum } from '@/models/line/toNum';
import type { Invoice } from '@/records/invoices/Invoice';
import type { InvoiceBookingContext } from '@/records/invoices/InvoiceBookingContext';
import { useBookingContext } from '@/records/invoices/invoiceEditorQueries';
import { invoiceStatus } from '@/records/invoices/invoiceStatus';
import { Callout } from '@/ui/act/Callout';
import { BillLine } from '@/ui/bill/BillLine';
import { FigureGrid } from '@/ui/detail/FigureGrid';
import { AmountField } from '@/ui/fields/AmountField';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { FormSection } from '@/ui/fields/FormSection';
import { leavingField } from '@/ui/fields/leavingField';
import { Failed } from '@/ui/states/Failed';
import { PageLoader } from '@/ui/states/PageLoader';

import { isLocked } from '../form/InvoiceForm';
import { errorOf } from '../form/invoiceIssues';
import type { InvoiceTabProps } from '../frame/InvoiceTabProps';
import { bookingBalance, chooseInstallment, inOrder, installmentAmountOf, numberOf } from './bookingLink';

/** A cent, less what floating point may take off it. */
const CENT = 0.01 - 1e-6;

export interface PaymentTrackingProps extends Pick<InvoiceTabProps, 'form' | 'change' | 'issues'> {
  /** What the lines come to. */
  total: number;
}

/** This invoice against what its booking is worth and what was invoiced on it before. */
export function PaymentTracking(props: PaymentTrackingProps) {
  const { data, error, isPending, refetch } = useBookingContext(props.form.bookingId ?? '');
  return (
    <FormSection
      icon="wallet-outline"
      title="Payment Tracking"
      subtitle="What the booking is worth, what is already invoiced, and what this invoice asks for"
    >
      {isPending ? (
        <PageLoader inset="section" />
      ) : (
        // Figures that may be out of date would invite billing twice.
        <Figures {...props} context={error ? undefined : data} onRetry={refetch} />
      )}
    </FormSection>
  );
}

const baseCurrencyOf = (context?: InvoiceBookingContext) => context?.summary?.pricing?.baseCurrency;

type FiguresProps = PaymentTrackingProps & { context?: InvoiceBookingContext; onRetry: () => unknown };

function Figures({ form, change, issues, total, context, onRetry }: FiguresProps) {
  const { currency, installmentNumber, installmentAmount: asked } = form;
  const locked = isLocked(form);
  const money = (amount: number) => formatMoney(amount, currency);
  const bookingCurrency = baseCurrencyOf(context) || currency;
  const isForeign = bookingCurrency !== currency;
  const ofBooking = (amount: number) => formatMoney(amount, bookingCurrency);
  const { total: bookingTotal, earlier, before, after } = bookingBalance(form, context);
  return (
    <>
      <View className="gap-3">
        <BillLine label="Booking total" amount={ofBooking(bookingTotal)} />
        {context ? (
          <BillLine
            label="Previously invoiced"
            note={plural(earlier.invoices.length, 'invoice')}
            amount={ofBooking(earlier.amount)}
          />
        ) : (
          <Failed error={null} what="what is already invoiced on this booking" onRetry={onRetry} />
        )}
      </View>
      {context && context.installments.length > 0 && !locked ? (
        <Installments form={form} change={change} context={context} />
      ) : (
        installmentNumber !== 0 && (
          <Text className="type-body-md text-on-surface-variant">{`Bills instalment ${installmentNumber}`}</Text>
        )
      )}
      {isForeign && (
        <Callout tone="warning">
          {`The booking is in ${bookingCurrency}. The amounts of this invoice are not converted.`}
        </Callout>
      )}
      <AmountField
        label={`This invoice asks for (${currency})`}
        value={asked}
        editable={!locked}
        error={errorOf(issues, 'totalBookingValue', 'installmentNumber', 'installmentAmount')}
        onChange={(installmentAmount) => change((current) => ({ ...current, installmentAmount }))}
      />
      {!locked && asked > 0 && Math.abs(total - asked) >= CENT && (
        <Callout tone="warning">
          {`The lines come to ${money(total)}, but this invoice asks for ${money(asked)}. The customer is billed what the lines add up to.`}
        </Callout>
      )}
      {context && (
        <FigureGrid
          figures={[
            { label: 'Balance before', value: ofBooking(before), tone: 'warning' },
            ...(isForeign
              ? []
              : [{ label: 'Balance after', value: money(after), tone: after > 0 ? 'warning' : 'success' } as const]),
          ]}
        />
      )}
      {earlier.invoices.length > 0 && <EarlierInvoices invoices={earlier.invoices} currency={bookingCurrency} />}
    </>
  );
}

function Installments({
  form,
  change,
  context,
}: Pick<InvoiceTabProps, 'form' | 'change'> & { context: InvoiceBookingContext }) {
  const installments = inOrder(context.installments);
  const options = installments.map((one) => ({
    value: String(numberOf(one)),
    label: joined(
      [
        one.label || `Instalment ${numberOf(one)}`,
        formatMoney(installmentAmountOf(one), baseCurrencyOf(context) || form.currency),
        one.invoiceId && one.invoiceId !== form.loaded?.id && 'invoiced',
      ],
      ' · ',
    ),
  }));
  const choose = (number: string) => {
    const chosen = installments.find((one) => String(numberOf(one)) === number);
    if (chosen) change((current) => chooseInstallment(current, chosen, context));
  };
  return (
    <View className="gap-2">
      <Text className="type-body-sm text-caption">Instalment this invoice bills</Text>
      <ChoiceChips
        accessibilityLabel="Instalment this invoice bills"
        options={options}
        value={form.installmentNumber ? String(form.installmentNumber) : null}
        onChange={leavingField(choose)}
      />
    </View>
  );
}

function EarlierInvoices({ invoices, currency }: { invoices: readonly Invoice[]; currency: string }) {
  const [expanded, setExpanded] = useState(false);
  return (
    <View className="gap-3">
      <MoreButton
        icon
        label={`Invoiced so far · ${invoices.length}`}
        expanded={expanded}
        onPress={() => setExpanded(!expanded)}
      />
      {expanded &&
        invoices.map(
          ({ _id, invoiceNumber, installmentNumber, installmentAmount, issueDate, status, sentAt, ...invoice }) => (
            <BillLine
              key={_id}
              label={invoiceNumber || 'Invoice'}
              note={joined(
                [
                  installmentNumber && `Instalment ${installmentNumber}`,
                  formatDay(issueDate),
                  invoiceStatus({ status, sentAt }).label,
                ],
                ' · ',
              )}
              amount={formatMoney(toNum(installmentAmount), invoice.currency || currency)}
            />
          ),
        )}
    </View>
  );
}
