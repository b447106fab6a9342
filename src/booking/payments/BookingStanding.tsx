import { Text, View } from 'react-native';
import { plural } from '@/core/text/plural';
import { commissionNow } from '@/quotation/pricing/commission';
import type { Booking } from '@/records/bookings/Booking';
import { SETTLED_WITHIN } from '@/records/bookings/payments/amountsAsked';
import type { PaymentPosition } from '@/records/bookings/payments/PaymentPosition';
import { commissionNote } from '@/records/bookings/payments/paymentTexts';
import { ActSection } from '@/ui/act/ActSection';
import { Meter } from '@/ui/meter/Meter';
import { useLargeText } from '@/ui/rows/useLargeText';

import { bookingCurrencyOf } from './paymentFigures';

export interface BookingStandingProps {
  booking: Booking;
  position: PaymentPosition;
  /** Undefined until the payment records are there. */
  paymentCount: number | undefined;
  money: (amount: number) => string;
}

/** What the booking is worth, and how much of it has come in. */
export function BookingStanding({ booking, position, paymentCount, money }: BookingStandingProps) {
  const { contract, received, balance, refundDue, awaitingCount, amendments } = position;
  const progress = Math.round(position.pct);
  const isOwed = balance > SETTLED_WITHIN;
  const isLarge = useLargeText();
  const commission = commissionNow(booking.selectedPackage?.pricing ?? {}).agentCommission.amount;
  const ofPartner = commissionNote(balance, commission, money);
  return (
    <ActSection icon="wallet-outline" title="Where this booking stands">
      <View className="gap-4 rounded-2xl bg-surface-container p-4">
        {refundDue > 0 ? (
          <View accessible>
            <Text className="type-label-md text-caption">Paid in full</Text>
            <Text className="type-headline-md text-on-surface">{`${money(refundDue)} to refund`}</Text>
          </View>
        ) : (
          <View accessible>
            <Text className="type-label-md text-caption">Still owed</Text>
            <Text className={`type-headline-md ${isOwed ? 'text-error' : 'text-success'}`}>{money(balance)}</Text>
            <Text className="type-body-sm text-caption">
              {isOwed ? `${progress}% collected so far` : 'Nothing outstanding'}
            </Text>
            {!!ofPartner && <Text className="type-body-sm text-on-surface">{ofPartner}</Text>}
          </View>
        )}
        <View className={`gap-4 ${isLarge ? '' : 'flex-row'}`}>
          <Figure
            label="Booking value"
            amount={money(contract)}
            note={amendments > 0 ? `Includes ${money(amendments)} of approved amendments` : ''}
          />
          <Figure
            label="Received"
            amount={money(received)}
            note={paymentCount === undefined ? '' : `${plural(paymentCount, 'payment')} on record`}
            isGood={received > 0}
          />
        </View>
        {awaitingCount > 0 && (
          <Figure
            label="Awaiting clearance"
            amount={money(position.awaitingAmount)}
            note={`${plural(awaitingCount, 'payment')} not yet counted as received`}
          />
        )}
        <View className="gap-1.5">
          <Meter ratio={progress / 100} label="Proportion of the booking collected" tone="success" size="lg" />
          <View className="flex-row justify-between gap-4">
            <Text className="type-body-sm shrink text-caption">{`${money(received)} received`}</Text>
            <Text className="type-body-sm text-caption">{`${progress}%`}</Text>
          </View>
        </View>
        <CurrencyLine currency={booking.currency} />
      </View>
    </ActSection>
  );
}

function Figure({ label, amount, note, isGood }: { label: string; amount: string; note: string; isGood?: boolean }) {
  const isLarge = useLargeText();
  return (
    <View accessible className={isLarge ? '' : 'flex-1'}>
      <Text className="type-label-md text-caption">{label}</Text>
      <Text className={`type-title-md font-semibold ${isGood ? 'text-success' : 'text-on-surface'}`}>{amount}</Text>
      {!!note && <Text className="type-body-sm text-caption">{note}</Text>}
    </View>
  );
}

function CurrencyLine({ currency }: Pick<Booking, 'currency'>) {
  const { baseCurrency, customerCurrency, exchangeRate, exchangeRateLocked, isDualCurrency } =
    bookingCurrencyOf(currency);
  if (!baseCurrency) return null;
  const rate = `1 ${customerCurrency} = ${exchangeRate} ${baseCurrency}${exchangeRateLocked ? ' (locked)' : ''}`;
  return (
    <Text className="type-body-sm text-caption">
      Booked in <Text className="font-semibold text-on-surface">{baseCurrency}</Text>
      {isDualCurrency && exchangeRate !== null && ` · Customer billed in ${customerCurrency} at ${rate}`}
    </Text>
  );
}
