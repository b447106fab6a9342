/*
 * Brings together the booking, its payments and the settings, and lets the user record a payment
 * or look through and delete earlier ones. The queries feed the figures and the instalments, these
 * feed the form hook, and `send` checks the form before it builds a payload and submits it.
 * Recording and deleting share one `act`, so they also share its busy state and its error message.
 * A cancelled booking shows its history alone.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { apiErrorMessage } from '@/core/api/apiErrors';
import { lostAnswerText } from '@/core/api/rereadIfLost';
import { useSecureScreen } from '@/core/lock/useSecureScreen';
import { formatMoney } from '@/core/money/formatMoney';
import { paymentMethodLabel, paymentMethodOptions } from '@/core/payments/paymentMethods';
import { useAuth } from '@/core/session/useAuth';
import { hasFeature } from '@/core/settings/hasFeature';
import { useMySettings } from '@/core/settings/useMySettings';
import { joined } from '@/core/text/joined';
import { personName } from '@/core/text/personName';
import { plural } from '@/core/text/plural';
import { sentence } from '@/core/text/sentence';
import { useBooking, useBookingPayments, useDeletePayment, useRecordPayment } from '@/records/bookings/bookingQueries';
import { bookingParty } from '@/records/bookings/bookingTexts';
import { planGap } from '@/records/bookings/payments/planGap';
import { resolveBookingPaymentPosition } from '@/records/bookings/payments/resolveBookingPaymentPosition';
import { ActSheet } from '@/ui/act/ActSheet';
import { Callout } from '@/ui/act/Callout';
import { useSubmit } from '@/ui/act/useSubmit';
import { dialog } from '@/ui/dialog/dialog';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { PageLoader } from '@/ui/states/PageLoader';

import { BookingStanding } from './BookingStanding';
import { buildPaymentPayload, recordedMessage } from './buildPaymentPayload';
import { InstallmentChoice } from './InstallmentChoice';
import { creditedThoughOwed, liveInstallmentsOf } from './liveInstallments';
import { PaymentDetails } from './PaymentDetails';
import type { PaymentForm } from './PaymentForm';
import { PaymentHistory } from './PaymentHistory';
import { type HistoryPayment, paymentHistoryOf } from './paymentFigures';
import { type PaymentFields, usePaymentForm } from './usePaymentForm';

/**
 * The same values serve as the options of the switch in the header.
 */
type PaymentTab = 'record' | 'history';

/**
 * A constant because `edit` compares the current error with it, to tell this message from one that
 * came from the service.
 */
const WRONG_FIELDS = 'Please fix the errors before submitting';

export interface RecordPaymentSheetProps {
  bookingId: string;
  /** Offered first, if it is still owed. */
  installmentId?: string | null;
  /**
   * Called from the sheet's close control, labelled "Cancel" while recording and "Close" in the
   * history.
   */
  onClose: () => void;
}

/** Records a customer's payments against the booking's installments, and lists and deletes them. */
export function RecordPaymentSheet({ bookingId, installmentId, onClose }: RecordPaymentSheetProps) {
  // The sheet becomes visible only once this is true, so no payment details are drawn before the
  // screen is secured.
  const isSecured = useSecureScreen('record-payment');
  const { data: booking, error: readError, isPending } = useBooking(bookingId);
  // Read apart from the booking, so either can fail while the other is still shown.
  const records = useBookingPayments(bookingId);
  const settings = useMySettings().data;
  const user = useAuth((state) => state.user);
  const record = useRecordPayment(bookingId);
  const remove = useDeletePayment(bookingId);
  const [chosenTab, setTab] = useState<PaymentTab>('record');
  // Kept outside the payment form, so the choice stays as it was when the form is filled again for
  // the next payment.
  const [raiseInvoice, setRaiseInvoice] = useState(true);

  // A cancelled booking takes no payments, and its refund goes by those that it had.
  const isCancelled = booking?.status === 'cancelled';
  // The override leaves `chosenTab` alone. Everything below must go by `tab`, or a cancelled
  // booking would get the recording form.
  const tab = isCancelled ? 'history' : chosenTab;
  // Null says that the payments could not be read, undefined that they have not arrived yet. The
  // position is undefined only while there is no booking.
  const position = booking && resolveBookingPaymentPosition(booking, records.isError ? null : records.data);
  const installments = liveInstallmentsOf(booking, position);
  const history = paymentHistoryOf(records.data, booking);
  // An empty name counts as missing here, hence `||` and not `??`, and the booking's party takes
  // its place.
  const customerName = booking ? booking.metadata?.leadTraveller?.name || bookingParty(booking) : '';
  // The booking's own currency wins over the one in the settings, and INR serves until either is
  // known.
  const currency = booking?.currency?.baseCurrency || settings?.currency || 'INR';
  const money = (amount: number) => formatMoney(amount, currency);
  const gap = booking && planGap(booking, money);

  // Null, not an empty list, until the booking is there: a booking without a schedule has an empty
  // list, and the two must stay distinct.
  const payment = usePaymentForm({
    installments: booking ? installments : null,
    customerName,
    preferredId: installmentId,
  });
  const { form, errors, wanted, focus, set, selected } = payment;
  // The text for a lost answer is tried first, because the payment may have been saved and a plain
  // failure message would be misleading. Other errors fall through to the usual message.
  const act = useSubmit(payment.refill, (error, text) => lostAnswerText(error) ?? apiErrorMessage(error, text));
  const { busy } = act;
  const methods = paymentMethodOptions(settings?.jurisdiction, { current: form.paymentMethod });
  // Undefined if the form's method is not on offer, in which case the recording hint is left out.
  const methodName = methods.find(({ value }) => value === form.paymentMethod)?.label;

  // Wraps the form's own `set` and is what the fields below receive. An error from the service
  // stays when the method changes, since another method does not answer it.
  const edit: PaymentFields['set'] = (field, value) => {
    set(field, value);
    // The fields that were wrong have gone with their method.
    if (field === 'paymentMethod' && act.error === WRONG_FIELDS) act.setError(null);
  };

  // Runs the check first, so the fields get their messages even when no instalment is selected.
  // Nothing is built or sent unless both conditions hold, and past this point `selected` is known
  // to be there.
  const send = () => {
    if (!payment.check() || !selected) return act.setError(WRONG_FIELDS);
    // The time comes from the form hook and not from the clock, so that it belongs to the payment
    // and not to each press of the button.
    const body = buildPaymentPayload({
      formData: form,
      bookingId,
      installment: selected,
      raiseInvoice,
      recordedBy: personName(user),
      source: 'mobile_app',
      now: payment.firstTriedAt(),
    });
    // Not awaited: progress and failure reach the screen through `act` and `record.isPending`.
    void act.submit(() => record.mutateAsync(body), { success: recordedMessage, failure: 'Failed to record payment' });
  };

  // Only asks. The deletion starts from the dialog's "Delete" button and goes through the same
  // `act` as recording.
  const askToDelete = ({ _id, amount, paymentNumber }: HistoryPayment) => {
    // Names the payment by its size without a sign. An amount of −500 numbered PAY-7 gives the
    // formatted 500 followed by "(PAY-7)", and without a number the brackets go too.
    const named = `${money(Math.abs(amount))}${paymentNumber ? ` (${paymentNumber})` : ''}`;
    const texts = { success: 'Payment record deleted successfully', failure: 'Failed to delete payment record' };
    dialog.alert(
      'Delete this payment record?',
      `${named} will be removed and the booking's totals recalculated. This cannot be undone.`,
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: () => act.submit(() => remove.mutateAsync(_id ?? ''), texts) },
      ],
    );
  };

  // The order matters: loading, then a missing booking, then the two tabs, which may rely on
  // `booking` and `position` being there.
  const drawContent = () => {
    if (isPending) return <PageLoader label="Loading booking…" />;
    // A read error alone does not end up here. If a booking is at hand despite it, the form is
    // drawn with a warning that its figures may be out of date.
    if (!booking || !position) {
      return (
        <Callout tone="error">{readError ? apiErrorMessage(readError) : 'This booking could not be loaded.'}</Callout>
      );
    }
    if (tab === 'history') {
      return (
        <PaymentHistory
          history={history}
          loading={records.isPending}
          error={records.error}
          onRetry={() => records.refetch()}
          money={money}
          methodLabel={(method) => paymentMethodLabel(method, settings?.jurisdiction)}
          onDelete={isCancelled ? undefined : askToDelete}
          disabled={busy}
        />
      );
    }
    // The count of payments is passed only when the payments were read, so that a failed or
    // unfinished read is not presented as a number.
    return (
      <>
        {!!readError && (
          <Callout tone="warning">{`${sentence(apiErrorMessage(readError))} These figures may be out of date.`}</Callout>
        )}
        <BookingStanding
          booking={booking}
          position={position}
          paymentCount={records.data && history.length}
          money={money}
        />
        {gap && <Callout tone="warning">{`${gap.text}. ${gap.detail}`}</Callout>}
        {creditedThoughOwed(installments, position.balance).map(({ _id, label }) => (
          <Callout key={_id} tone="warning">
            {`“${label}” was credited and takes no payment. If it is to be paid, void the credit note and cancel the invoice that it credits.`}
          </Callout>
        ))}
        <InstallmentChoice
          installments={installments}
          selected={selected}
          onChoose={payment.choose}
          raiseInvoice={raiseInvoice}
          onRaiseInvoice={setRaiseInvoice}
          error={errors.installment}
          busy={busy}
          money={money}
        />
        <PaymentDetails
          fields={{ form, errors, wanted, focus, set: edit, busy }}
          installment={selected}
          currency={currency}
          methods={methods}
          offersTds={hasFeature(settings?.jurisdiction, 'tdsDeduction')}
        />
      </>
    );
  };

  const isRecording = tab === 'record';
  // The button shows "Recording…" only for a recording, but it is disabled during a deletion as
  // well, because `busy` covers both.
  const primary = { label: 'Record payment', loadingLabel: 'Recording…', loading: record.isPending, onPress: send };
  return (
    <ActSheet
      visible={isSecured}
      act={act}
      dialog={false}
      title="Payments"
      closeLabel={isRecording ? 'Cancel' : 'Close'}
      onClose={onClose}
      // A recorded payment brings the new balance into view.
      scrollKey={isRecording ? `record ${payment.round}` : tab}
      header={
        <Header
          line={joined([booking?.bookingNumber, customerName, booking?.tripDetails?.destinations?.join(', ')], ' · ')}
          paymentCount={history.length}
          tab={isCancelled ? null : tab}
          onTab={(next) => {
            // The error has to go with the tab it arose on, as both tabs show the one message held
            // by `act`.
            setTab(next);
            act.setError(null);
          }}
        />
      }
      hint={
        isRecording ? booking && recordingHint(form, methodName, currency) : records.data && historyHint(history.length)
      }
      primary={isRecording && booking ? { ...primary, disabled: busy || !payment.selectedId } : undefined}
    >
      {drawContent()}
    </ActSheet>
  );
}

/**
 * Sums up what the button is about to record. Without a method name it returns undefined, and no
 * hint is shown.
 */
function recordingHint(
  { amount, paymentMethod, chequeStatus }: PaymentForm,
  method: string | undefined,
  currency: string,
) {
  // Any cheque state other than cleared counts as held, in line with `effectivePaymentStatus`.
  const isHeld = paymentMethod === 'cheque' && chequeStatus !== 'cleared';
  const tail = isHeld ? ' — held out of the collected total until the cheque clears.' : '';
  // An empty or unreadable amount is shown as 0, so a half-typed field never puts NaN in the hint.
  return method && `Recording ${formatMoney(Number(amount) || 0, currency)} by ${method}${tail}`;
}

/**
 * The caller shows this only once the payments were read, so "nothing yet" is not said during
 * loading or after a failure.
 */
const historyHint = (count: number) =>
  count > 0
    ? `${plural(count, 'payment')} recorded against this booking.`
    : 'Nothing recorded against this booking yet.';

interface HeaderProps {
  line: string;
  /**
   * Zero leaves the number out of the tab's label, which then reads "History" and not "History
   * (0)".
   */
  paymentCount: number;
  /** Null where there is nothing to choose. */
  tab: PaymentTab | null;
  onTab: (tab: PaymentTab) => void;
}

/**
 * The line of booking details and the tab switch come and go separately: the first when its text
 * is empty, the second when `tab` is null.
 */
const Header = ({ line, paymentCount, tab, onTab }: HeaderProps) => (
  <View className="gap-2 px-4 py-2">
    {!!line && (
      <Text numberOfLines={1} className="type-body-sm text-center text-caption">
        {line}
      </Text>
    )}
    {tab && (
      <SegmentedButtons
        accessibilityLabel="Payment sections"
        options={[
          { value: 'record', label: 'Record a payment' },
          { value: 'history', label: paymentCount > 0 ? `History (${paymentCount})` : 'History' },
        ]}
        value={tab}
        onChange={onTab}
      />
    )}
  </View>
);
