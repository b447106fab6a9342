/*
 * Draws the money card of a booking from two inputs: the booking, which supplies currency and
 * schedule, and a PaymentPosition whose figures arrive already worked out. The section picks which
 * rows apply and hands both inputs on to the progress meter and the next-payment row. A cancelled
 * booking takes a different path: it shows its settlement instead of an amount owed, a standing
 * badge or a next payment. Nothing here changes a payment; the one action is a callback from the
 * parent.
 */
import { Text, View } from 'react-native';
import { formatDay } from '@/core/dates/formatDate';
import { formatDayOrDate } from '@/core/dates/formatDayOrDate';
import { roundTo } from '@/core/money/moneyRounding';
import { PAYMENT_METHOD_LABELS } from '@/core/payments/paymentMethods';
import { plural } from '@/core/text/plural';
import type { Booking } from '@/records/bookings/Booking';
import type { PaymentPosition } from '@/records/bookings/payments/PaymentPosition';
import { bookingMoney } from '@/records/bookings/payments/paymentTexts';
import { planGap } from '@/records/bookings/payments/planGap';
import { Callout } from '@/ui/act/Callout';
import { ToneBadge, type ToneBadgeProps } from '@/ui/badges/ToneBadge';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { StatStrip } from '@/ui/detail/StatStrip';
import type { IconName } from '@/ui/icons/Icon';
import { Meter } from '@/ui/meter/Meter';

import { codeWords, currencyNote } from './bookingWords';

interface MoneyProps {
  booking: Booking;
  position: PaymentPosition;
}

/**
 * Leaving out onRecordPayment hides the button, which is how a parent withholds the action. With
 * it, the button still needs a booking that isn't cancelled and a balance above zero.
 */
export function FinancialSummarySection({
  booking,
  position,
  onRecordPayment,
}: MoneyProps & { onRecordPayment?: () => void }) {
  const { cancelled, contract, received, refundDue, balance, lastPayment, awaitingCount, amendments, settled } =
    position;
  const { depositPart } = position;
  // Binds the booking, so that amounts on this card and in the gap warning go through one
  // formatter.
  const money = (amount: number) => bookingMoney(booking, amount);
  const gap = planGap(booking, money);
  // A refund takes the place of the balance: with refundDue 500 the strip says "refund due"
  // whatever the balance is. Otherwise the balance shows, muted once it is zero or less. A
  // cancelled booking leaves this figure out of the strip.
  const owed =
    refundDue > 0
      ? { value: money(refundDue), label: 'refund due' }
      : { value: money(balance), label: 'balance due', muted: balance <= 0 };
  // The meter needs a booking total above zero. The full-payment row stays on a cancelled booking
  // only if it was settled, and its date is passed only then. A payment method without a label of
  // its own falls back to codeWords, so a new method code still shows something. Amendments are
  // tested against zero, not for being positive, because a reduction must show too.
  return (
    <OverviewCard
      title="Financial summary"
      subtitle="What the customer owes, and what has been collected"
      trailing={
        onRecordPayment &&
        !cancelled &&
        balance > 0 && <QuietButton icon="card-outline" label="Record payment" onPress={onRecordPayment} />
      }
    >
      <StatStrip
        stats={[
          { value: money(contract), label: 'booking total' },
          { value: money(received), label: 'received' },
          ...(cancelled ? [] : [owed]),
        ]}
      />
      {contract > 0 && <Collected booking={booking} position={position} />}
      {cancelled ? (
        <FactRow icon="swap-horizontal" label="Settlement" value={cancelled.title} hint={cancelled.detail} />
      ) : (
        <NextPayment booking={booking} position={position} />
      )}
      {gap && <Callout tone="warning">{`${gap.text}. ${gap.detail}`}</Callout>}
      <Milestone
        icon="wallet-outline"
        label="Deposit"
        reached={position.depositReceived}
        part={depositPart && `${money(depositPart.paid)} of ${money(depositPart.of)}`}
        at={position.depositAt}
      />
      {(settled || !cancelled) && (
        <Milestone
          icon="checkmark-done-outline"
          label="Full payment"
          reached={settled}
          at={settled ? position.fullAt : null}
        />
      )}
      <FactRow
        icon="receipt-outline"
        label="Last payment"
        value={formatDayOrDate(lastPayment?.date)}
        hint={lastPayment?.method && (PAYMENT_METHOD_LABELS[lastPayment.method] ?? codeWords(lastPayment.method))}
      />
      {awaitingCount > 0 && (
        <FactRow
          icon="hourglass-outline"
          label="Awaiting clearance"
          value={money(position.awaitingAmount)}
          hint={`${plural(awaitingCount, 'payment')} not yet counted as received`}
        />
      )}
      <FactRow
        icon="cash-outline"
        label="Currency"
        value={booking.currency?.baseCurrency || 'INR'}
        hint={currencyNote(booking)}
      />
      {amendments !== 0 && (
        <FactRow
          icon="git-compare-outline"
          label="Amendments"
          value={money(amendments)}
          hint="Included in the booking total"
        />
      )}
      {position.ledgerIsStale && (
        <Callout tone="info">
          This booking’s stored totals are behind its recorded payments. The figures above come from the payments
          themselves.
        </Callout>
      )}
    </OverviewCard>
  );
}

/**
 * The first match wins, so the order is the rule: a refund outranks overdue instalments, and those
 * outrank being settled. With refundDue 500 and overdueCount 1 the badge reads "Owed to the
 * customer". Collected doesn't call this for a cancelled booking.
 */
function standingOf(
  booking: Booking,
  { refundDue, overdueCount, overdueAmount, settled }: PaymentPosition,
): ToneBadgeProps {
  if (refundDue > 0) return { label: 'Owed to the customer', tone: 'info', icon: 'swap-horizontal' };
  if (overdueCount > 0)
    return { label: `${bookingMoney(booking, overdueAmount)} overdue`, tone: 'danger', icon: 'alert-circle' };
  if (settled) return { label: 'Paid in full', tone: 'success', icon: 'checkmark-circle' };
  return { label: 'Outstanding', tone: 'warning', icon: 'time-outline' };
}

/**
 * The meter is fed whole hundredths, so a pct of 66.6 fills it to 0.67. Its colour follows settled
 * and not the ratio, since 99.6 also rounds to a full bar while money may be open.
 */
function Collected({ booking, position }: MoneyProps) {
  const { cancelled, pct, settled } = position;
  return (
    <View className="gap-2 pb-1">
      <View className="flex-row justify-between gap-3">
        <Text className="type-body-md text-on-surface-variant">Collected so far</Text>
        <Text className="type-title-sm text-on-surface">{roundTo(pct, 1)}%</Text>
      </View>
      <Meter size="lg" label="Payment collected" ratio={Math.round(pct) / 100} tone={settled ? 'success' : 'primary'} />
      {!cancelled && <ToneBadge {...standingOf(booking, position)} />}
    </View>
  );
}

function NextPayment({ booking, position: { nextDue, settled } }: MoneyProps) {
  // The const assertion keeps the icon a literal type; as a plain string it wouldn't fit an icon
  // name.
  const row = { icon: 'calendar-number-outline', label: 'Next payment' } as const;
  // Without a next instalment the row says why: settled comes first, then a schedule with nothing
  // open, then no schedule at all.
  if (!nextDue) {
    const none = booking.payments?.installments?.length ? 'No instalment is open' : 'No schedule set';
    return <FactRow {...row} value={settled ? 'Nothing left to collect' : none} />;
  }
  // Shows what is still open on the instalment, with a badge beside it when it is overdue.
  const amount = (
    <View className="flex-row flex-wrap items-center gap-x-2">
      <Text className="type-body-lg text-on-surface">{bookingMoney(booking, nextDue.open)}</Text>
      <View>{nextDue.overdue && <ToneBadge size="sm" label="Overdue" tone="danger" />}</View>
    </View>
  );
  return <FactRow {...row} value={amount} hint={`${nextDue.label} · due ${formatDay(nextDue.dueDate)}`} />;
}

interface MilestoneProps {
  icon: IconName;
  label: string;
  reached: boolean;
  /** How much of it is in, while it isn't reached. */
  part?: string | null;
  at: string | null;
}

/**
 * Icon and label pass straight through to FactRow. Once reached, the badge says "Received" and
 * part is ignored; before that, part such as "200 of 500" replaces the plain "Not yet received".
 * Without a date there is no hint.
 */
const Milestone = ({ reached, part, at, ...row }: MilestoneProps) => (
  <FactRow
    {...row}
    value={
      <ToneBadge label={reached ? 'Received' : part || 'Not yet received'} tone={reached ? 'success' : 'neutral'} />
    }
    hint={at && `on ${formatDayOrDate(at)}`}
  />
);
