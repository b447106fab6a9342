/*
 * Lists a booking's payments and refunds, and offers to delete them where the caller allows it.
 * `PaymentHistory` settles loading, failure and emptiness first, then hands the formatters and the
 * delete action on to a `PaymentRow` for each payment. Nothing is fetched, sorted or deleted here:
 * the caller supplies the list and carries out what a press asks for.
 */
import { Text, View } from 'react-native';

import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { ActSection } from '@/ui/act/ActSection';
import { Badge } from '@/ui/badges/Badge';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { Icon } from '@/ui/icons/Icon';
import { PAYMENT_METHOD_ICONS } from '@/ui/icons/paymentMethodIcons';
import { RowIconButton } from '@/ui/rows/RowIconButton';
import { Failed } from '@/ui/states/Failed';
import { PageLoader } from '@/ui/states/PageLoader';

import type { HistoryPayment } from './paymentFigures';

/**
 * What the list passes on to its rows untouched.
 */
interface RowActs {
  /**
   * Rows give it the absolute amount and put the sign in front themselves, so a refund reads the
   * same whether it is stored as 500 or −500.
   */
  money: (amount: number) => string;
  /**
   * An empty result is allowed: the badge then says "Payment".
   */
  methodLabel: (method: string | null | undefined) => string;
  /** Left out where nothing can be recorded or deleted any more. */
  onDelete?: (payment: HistoryPayment) => void;
  /**
   * Greys out the delete buttons without removing them, whereas a missing `onDelete` removes them.
   */
  disabled: boolean;
}

export interface PaymentHistoryProps extends RowActs {
  /**
   * Drawn in the order given. The text above the rows promises newest first, so the list has to
   * arrive sorted that way.
   */
  history: readonly HistoryPayment[];
  loading: boolean;
  error: unknown;
  onRetry: () => unknown;
}

/**
 * Loading goes before everything else, so neither an error nor earlier rows show while it is set.
 */
export function PaymentHistory({ history, loading, error, onRetry, ...acts }: PaymentHistoryProps) {
  if (loading) return <PageLoader label="Loading payments…" />;
  // False without an error, so it can be placed in the markup as it is and draws nothing.
  const problem = !!error && <Failed error={error} what="the payments" onRetry={onRetry} />;
  // With no rows, a failure takes the place of the empty state, so that an unread history is not
  // reported as "No payments yet". With rows, the failure stands above them.
  if (history.length === 0) {
    return (
      problem || (
        <EmptyTab
          icon="receipt-long"
          title="No payments yet"
          hint={joined(
            [
              'Nothing has been received against this booking.',
              acts.onDelete && 'Record the first payment from the other tab.',
            ],
            ' ',
          )}
        />
      )
    );
  }
  return (
    <ActSection icon="time-outline" title="Payments on record">
      {problem}
      <Text className="type-body-md text-on-surface-variant">
        Every customer payment and refund against this booking, newest first.
      </Text>
      <View>
        {history.map((payment, index) => (
          <View key={payment._id} className={index > 0 ? 'border-outline-variant border-t' : ''}>
            <PaymentRow payment={payment} {...acts} />
          </View>
        ))}
      </View>
    </ActSection>
  );
}

/**
 * One payment or refund. Colour, icon and sign all follow from `isRefund`, so they can't disagree.
 */
function PaymentRow({ payment, money, methodLabel, onDelete, disabled }: RowActs & { payment: HistoryPayment }) {
  const { onErrorContainer, onSuccessContainer } = useTheme();
  const { paymentNumber, paymentMethod, payerInfo, transactionRef, receipt, notes } = payment;
  const isRefund = payment.paymentType === 'refund';
  const isPending = payment.status === 'pending';
  // A gateway may report on its own payment, and a refund can't be entered again here.
  const clearsByHand = isPending && !!onDelete && !isRefund && paymentMethod !== 'payment_gateway';
  // Details that a payment lacks go in as empty values, and `joined` is relied on to leave them
  // out.
  const facts = [
    formatDay(payment.paymentDate),
    paymentNumber,
    payment.installmentLabel,
    payerInfo?.name && `from ${payerInfo.name}`,
  ];
  // Kept apart from the facts because this line alone is selectable, so that a reference can be
  // copied. When it is empty, no line is drawn.
  const references = joined(
    [transactionRef && `Ref ${transactionRef}`, receipt?.number && `Receipt ${receipt.number}`],
    ' · ',
  );
  return (
    <View className="flex-row items-start gap-3 py-3">
      <View
        className={`size-10 items-center justify-center rounded-full ${isRefund ? 'bg-error-container' : 'bg-success-container'}`}
      >
        <Icon
          name={isRefund ? 'return-down-back-outline' : (PAYMENT_METHOD_ICONS[paymentMethod ?? ''] ?? 'cash-outline')}
          size={20}
          color={isRefund ? onErrorContainer : onSuccessContainer}
        />
      </View>
      <View className="flex-1 gap-1">
        <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">
          <Text className={`type-title-md font-semibold ${isRefund ? 'text-error' : 'text-success'}`}>
            {`${isRefund ? '−' : '+'}${money(Math.abs(payment.amount))}`}
          </Text>
          <Badge align="center" label={methodLabel(paymentMethod) || 'Payment'} />
          {isRefund && <Badge align="center" label="Refund" tone="danger" />}
          {isPending && <Badge align="center" label="Not cleared" tone="warning" />}
          {payment.reconciliation?.status === 'pending' && <Badge align="center" label="Unreconciled" tone="accent" />}
        </View>
        <Text className="type-body-sm text-caption">{joined(facts, ' · ')}</Text>
        {!!references && (
          <Text selectable className="type-body-sm text-caption">
            {references}
          </Text>
        )}
        {!!notes && <Text className="type-body-sm text-on-surface-variant">{notes}</Text>}
        {clearsByHand && (
          <Text className="type-body-sm text-on-surface-variant">
            When it clears, delete this record and enter it again as cleared. If it bounces, delete it.
          </Text>
        )}
      </View>
      {onDelete && (
        <RowIconButton
          danger
          icon={{ ion: DELETE_ICON }}
          label={joined(['Delete payment', paymentNumber], ' ')}
          disabled={disabled}
          onPress={() => onDelete(payment)}
        />
      )}
    </View>
  );
}
