import { View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { useBaseCurrency } from '@/core/settings/useMySettings';
import { plural } from '@/core/text/plural';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { readAmount } from '@/records/bookings/readAmount';
import { ActSheet } from '@/ui/act/ActSheet';
import { Button } from '@/ui/buttons/Button';
import { RowGroup } from '@/ui/rows/RowGroup';
import { StartRow } from '@/ui/rows/StartRow';
import { ValueRow } from '@/ui/rows/ValueRow';

import { isBlocked } from '../amendment/AmendmentPreview';
import { type AmendmentForm, INTENTS } from './AmendmentForm';
import { ChangeDetails } from './ChangeDetails';
import { type ChangeableTrip, changeableTrip } from './changeableTrip';
import { tripDays } from './changeTexts';
import { ReviewBody } from './ReviewBody';
import { useChangeForm } from './useChangeForm';

export interface ChangeFormProps {
  booking: Booking;
  onClose: () => void;
  onCreated: (created: BookingAmendment) => void;
}

/** Raises one change on a booking. Nothing is written until its review is confirmed. */
export function ChangeForm({ booking, onClose, onCreated }: ChangeFormProps) {
  const trip = changeableTrip(booking);
  const change = useChangeForm(booking, trip, onCreated);
  const { step, form, act, back } = change;
  const agencyCurrency = useBaseCurrency();
  const currency = booking.currency?.baseCurrency || agencyCurrency;
  const money = (amount: number) => formatMoney(amount, currency);
  const sheet = { act, scrollKey: `${step.name} ${change.attempts}` };
  const laterStep = { ...sheet, isStep: true, closeLabel: 'Back', onClose: back };

  if (step.name === 'review') {
    const isStopped = isBlocked(step.preview);
    return (
      <ActSheet
        {...laterStep}
        title="Review the change"
        hint={isStopped ? 'This change cannot be made as it stands — see above.' : confirmHint(form)}
        footer={
          <View className="flex-row gap-3">
            <Button variant="outlined" label="Back" disabled={act.busy} onPress={back} />
            <Button
              className="flex-1"
              label="Confirm change"
              loadingLabel="Saving…"
              loading={act.busy}
              disabled={isStopped}
              onPress={change.confirm}
            />
          </View>
        }
      >
        <ReviewBody form={form} onApply={change.changeApply} preview={step.preview} money={money} />
      </ActSheet>
    );
  }
  if (step.name === 'form') {
    return (
      <ActSheet
        {...laterStep}
        title={INTENTS.find(({ key }) => key === form.intent)?.title ?? ''}
        hint="Nothing is saved until you have reviewed it."
        primary={{ label: 'Review the change', loadingLabel: 'Working it out…', onPress: change.review }}
      >
        <ChangeDetails form={form} errors={change.errors} edit={change.edit} trip={trip} currency={currency} />
      </ActSheet>
    );
  }
  return (
    <ActSheet {...sheet} title="New change" closeLabel="Close" onClose={onClose}>
      <TripNow trip={trip} payments={booking.payments} money={money} />
      <RowGroup title="What is changing?">
        {INTENTS.map(({ key, ...intent }) => (
          <StartRow key={key} {...intent} onPress={() => change.pick(key)} />
        ))}
      </RowGroup>
    </ActSheet>
  );
}

const confirmHint = ({ approvalRequired, direction }: AmendmentForm) =>
  approvalRequired || direction === 'credit'
    ? 'It may wait for a manager’s approval before it touches the booking.'
    : 'It is applied to the booking as soon as you confirm.';

interface TripNowProps extends Pick<Booking, 'payments'> {
  trip: ChangeableTrip;
  money: (amount: number) => string;
}

function TripNow({ trip, payments, money }: TripNowProps) {
  const total = readAmount(payments?.totalAmount);
  const balance = readAmount(payments?.balanceDue);
  const count = trip.travellers.length;
  return (
    <RowGroup title="The booking now">
      <ValueRow
        icon="date-range"
        label="Trip"
        value={tripDays(trip) || 'No dates'}
        supporting={count > 0 ? plural(count, 'named traveller') : null}
      />
      {total !== 0 && (
        <ValueRow
          icon="receipt-long"
          label="Contract"
          value={money(total)}
          supporting={balance > 0.01 ? `${money(balance)} still to pay` : 'Paid in full'}
        />
      )}
    </RowGroup>
  );
}
