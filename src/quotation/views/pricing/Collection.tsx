/*
 * Words the payment position of a booking; the figures arrive worked out, and the choice of texts
 * and tones is made here. After the contract value and the amount received comes one row for the
 * state of the account, picked in a fixed order: the settlement of a cancelled booking, then a
 * refund, then the balance, whose text and tone come from balanceState. A meter closes the group
 * when the contract is above zero, so a booking without a price shows none.
 */
import { plural } from '@/core/text/plural';
import type { PaymentPosition } from '@/records/bookings/payments/PaymentPosition';
import { commissionNote } from '@/records/bookings/payments/paymentTexts';
import { BillLine } from '@/ui/bill/BillLine';
import { Meter } from '@/ui/meter/Meter';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import type { RowTone } from '@/ui/rows/rowTone';
import { ValueRow } from '@/ui/rows/ValueRow';

import { type MoneyText, minusMoney } from '../lines/lineMoney';

/**
 * Narrowed to the fields that are read here, so a plain object with these values will do.
 */
export type Collected = Pick<
  PaymentPosition,
  | 'cancelled'
  | 'contract'
  | 'amendments'
  | 'received'
  | 'balance'
  | 'refundDue'
  | 'pct'
  | 'settled'
  | 'paymentCount'
  | 'overdueCount'
  | 'overdueAmount'
>;

/**
 * The order of the checks decides. Overdue payments come first, even if the position is settled: a
 * count of 1 and an amount of 500 give "₹500 overdue" in rupees. The last case is left for a
 * balance of zero or less that is not marked as settled.
 */
function balanceState(position: Collected, money: MoneyText): { supporting: string; tone: RowTone } {
  if (position.overdueCount > 0) return { supporting: `${money(position.overdueAmount)} overdue`, tone: 'error' };
  if (position.settled) return { supporting: 'Paid in full', tone: 'success' };
  if (position.balance > 0) return { supporting: 'Outstanding', tone: 'warning' };
  return { supporting: 'Nothing outstanding', tone: 'muted' };
}

export interface CollectionProps {
  position: Collected;
  /** What the trade partner keeps of the price. */
  commission: number;
  money: MoneyText;
}

/** How much of a booking has been paid. */
export function Collection({ position, commission, money }: CollectionProps) {
  // `pct` counts from 0 to 100 and is rounded for the text alone: 62.4 reads "62%", while the
  // meter gets the ratio 0.624.
  const { cancelled, contract, amendments, received, balance, refundDue, pct, settled, paymentCount } = position;
  // Until the payment records are read their number is unknown, but the booking knows what was received.
  const noPayments = received > 0 ? null : 'Nothing received yet';
  // Empty for a cancelled booking, whose settlement row takes the place of the balance that the
  // note is based on. An empty text draws no notice.
  const ofPartner = cancelled ? '' : commissionNote(balance, commission, money);
  return (
    <RowGroup
      title="Collection"
      footer="How much of the total has been received. Each payment is recorded against the booking."
    >
      <ValueRow
        icon="request-quote"
        label="Contract value"
        value={money(contract)}
        supporting={
          amendments === 0
            ? 'All taxes and charges included'
            : `Includes ${minusMoney(amendments, money)} in amendments`
        }
      />
      <ValueRow
        icon="call-received"
        label="Received"
        value={money(received)}
        supporting={paymentCount > 0 ? `${plural(paymentCount, 'payment')} recorded` : noPayments}
      />
      {cancelled ? (
        <ValueRow
          icon="currency-exchange"
          label="Settlement"
          value={cancelled.title}
          supporting={cancelled.detail}
          valueLines={2}
        />
      ) : refundDue > 0 ? (
        <ValueRow
          icon="currency-exchange"
          label="Refund due"
          value={money(refundDue)}
          supporting="Owed to the customer"
          tone="brand"
        />
      ) : (
        <ValueRow
          icon="account-balance-wallet"
          label="Balance due"
          value={money(balance)}
          {...balanceState(position, money)}
        />
      )}
      {!!ofPartner && <NoticeRow icon="handshake" text={ofPartner} />}
      {contract > 0 && (
        <RowPanel className="gap-2">
          <BillLine label="Collected so far" amount={`${Math.round(pct)}%`} />
          <Meter ratio={pct / 100} label="Payment collected" tone={settled ? 'success' : 'primary'} />
        </RowPanel>
      )}
    </RowGroup>
  );
}
