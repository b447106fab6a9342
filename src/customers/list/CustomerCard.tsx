/*
 * Draws one customer as a pressable card, joining a customer record with a summary of figures that
 * is read separately. Card works out the name, badge, signal and sum due first, then uses them
 * both for the spoken label and for the visible parts. Trips and Money take the summary alone, so
 * the rest of the card stands complete while the figures are on their way or could not be read.
 */
import { router } from 'expo-router';
import { memo } from 'react';
import { View } from 'react-native';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { formatDay } from '@/core/dates/formatDate';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { Customer, CustomerSummary } from '@/records/customers/Customer';
import { TIER } from '@/records/customers/customerOptions';
import {
  customerName,
  customerPhone,
  customerPlace,
  customerSubtitle,
  isBusiness,
} from '@/records/customers/customerTexts';
import { useCustomerActions } from '@/records/customers/useCustomerActions';
import { CardFacts, CardSignal } from '@/ui/card/CardFacts';
import { CardFoot, type CardFootProps } from '@/ui/card/CardFoot';
import { CardHead } from '@/ui/card/CardHead';
import { RecordCard } from '@/ui/card/RecordCard';
import { Skeleton } from '@/ui/list/Skeleton';
import { TripStrip } from '@/ui/list/TripStrip';

import { customerSignal } from './customerSignal';

export interface CustomerCardProps {
  customer: Customer;
  /** Missing while it is on its way, and when it could not be read. */
  summary: CustomerSummary | undefined;
  /**
   * Tells apart the two reasons for a missing summary: true draws a skeleton, false leaves the
   * trip strip out.
   */
  summaryPending: boolean;
  /**
   * Used for the sums spent and due, and handed to customerSignal, where it must be the currency
   * of the summary.
   */
  currency: string;
}

/**
 * `as const` keeps the tone a literal type, as a plain string would be too wide for a badge.
 */
const ARCHIVED = { label: 'Archived', tone: 'neutral' } as const;

function Card({ customer, summary, summaryPending, currency }: CustomerCardProps) {
  const { items } = useCustomerActions(customer);
  // The same fallback as in CustomersScreen, where it finds the summary by id.
  const id = customer._id ?? '';
  const name = customerName(customer);
  const business = isBusiness(customer);
  const since = formatDay(customer.createdAt);
  // Worth asking for without a summary too, as the archive and document checks read only the
  // customer.
  const signal = customerSignal(customer, summary, currency);
  // Being archived hides the tier. The lookup may find no tier, so the later uses allow for a
  // missing badge.
  const badge = customer.isDeleted ? ARCHIVED : TIER[customer.customerTier ?? ''];
  const due = summary?.outstandingBalance ?? 0;

  // The pending state is tested before the summary, so a skeleton wins over figures. `||` lets an
  // empty mobile number fall through to customerPhone, which `??` would not. Only the archived
  // signal is neutral, so that tone decides the archive icon. Without a summary the foot shrinks
  // to the badge, and without a badge as well there is no foot.
  return (
    <RecordCard
      name={name}
      spoken={[
        name,
        business && 'business',
        badge?.label,
        signal?.text,
        summary && plural(summary.totalBookings ?? 0, 'booking'),
        due > 0 && `${formatMoney(due, currency)} due`,
      ]}
      hint="Opens the customer"
      menu={items}
      onPress={() => router.push({ pathname: '/more/customers/[id]', params: { id } })}
    >
      <CardHead
        avatar={{ name, seed: id, shape: business ? 'square' : 'circle' }}
        title={name}
        subtitle={
          business
            ? customerSubtitle(customer)
            : formatPhoneNumber(customer.customerDetails?.mobile || customerPhone(customer))
        }
        caption={joined([customer.customerId, since && `Customer since ${since}`], ' · ')}
      />
      {summaryPending ? <PendingTrips /> : summary && <Trips summary={summary} />}
      <CardFacts
        facts={[{ icon: 'location-outline', text: customerPlace(customer) }]}
        signal={signal?.tone === 'neutral' ? { ...signal, icon: 'archive-outline' } : signal}
      />
      {summary ? <Money summary={summary} currency={currency} badge={badge} /> : badge && <CardFoot badge={badge} />}
    </RecordCard>
  );
}

/** Each page's figures arrive by themselves and reach the whole list: only that page's cards are drawn again. */
export const CustomerCard = memo(Card);

/**
 * Gives way to Trips once the summary settles, or to nothing when it is missing or counts no
 * bookings.
 */
const PendingTrips = () => (
  <View className="min-h-14.5 justify-center gap-2 rounded-xl bg-surface-container px-4">
    <Skeleton width="70%" />
    <Skeleton width="40%" />
  </View>
);

/**
 * Zero or unknown bookings draw no strip, as the foot then says "No bookings yet". A day that
 * formats to nothing becomes a dash, so the strip keeps its three columns.
 */
function Trips({ summary: { totalBookings, tripsCompleted, lastBooking } }: { summary: CustomerSummary }) {
  if (!totalBookings) return null;
  return (
    <TripStrip
      stats={[
        { label: totalBookings === 1 ? 'Booking' : 'Bookings', value: String(totalBookings) },
        { label: 'Completed', value: String(tripsCompleted ?? 0) },
        { label: 'Latest trip', value: formatDay(lastBooking?.startDate) || '—' },
      ]}
    />
  );
}

type MoneyProps = { summary: CustomerSummary; currency: string } & Pick<CardFootProps, 'badge'>;

/**
 * With 5,000 spent and 2,000 due, the foot shows the sum spent and a warning for 2,000. With 5,000
 * spent and 0 due it says "Nothing due". With both at 0 there is no detail, and the booking count
 * picks the words that replace the amount. A negative balance counts as nothing due.
 */
function Money({ summary, currency, badge }: MoneyProps) {
  const spent = summary.totalSpent ?? 0;
  const due = summary.outstandingBalance ?? 0;
  return (
    <CardFoot
      amount={spent > 0 ? formatMoney(spent, currency) : undefined}
      unit=" spent"
      noAmount={summary.totalBookings ? 'Nothing paid yet' : 'No bookings yet'}
      detail={
        due > 0 ? (
          <CardSignal small tone="warning" icon={{ material: 'schedule' }} text={`${formatMoney(due, currency)} due`} />
        ) : (
          spent > 0 && (
            <CardSignal small tone="success" icon={{ material: 'check-circle-outline' }} text="Nothing due" />
          )
        )
      }
      badge={badge}
    />
  );
}
