import { addDaysKey, type DateValue, dayKey, dayKeyToIso } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { writeDay } from '@/ui/date/calendar';
import { DatePicker } from '@/ui/date/DatePicker';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import { tripNightCount } from '../frame/tripFacts';
import { stayNights } from './bookingStays';
import { tripNightsLabel } from './bookingStayText';
import type { EditedStay } from './EditedStay';

export type StayDateField = 'checkInDate' | 'checkOutDate';

interface Dated {
  stay: EditedStay;
  trip: BookingForm['tripDetails'];
}

const LABELS = { checkInDate: 'Check-in', checkOutDate: 'Check-out' };

export function StayDatesGroup({ stay, trip, onOpen }: Dated & { onOpen: (field: StayDateField) => void }) {
  const nights = stayNights(stay, trip.startDate);
  const bounds =
    trip.startDate && trip.endDate
      ? 'Check-in and check-out sit inside the trip’s dates.'
      : 'Set the trip’s dates on Overview to bound these.';
  const row = (field: StayDateField) => ({
    label: LABELS[field],
    value: writeDay(dayKey(stay[field])),
    placeholder: 'Choose the day',
    onPress: () => onOpen(field),
  });
  return (
    <RowGroup
      title={nights.length > 0 ? `Stay · ${plural(nights.length, 'night')}` : 'Stay'}
      footer={tripNightsLabel(nights, tripNightCount(trip)) || bounds}
    >
      <ValueRow icon="login" {...row('checkInDate')} />
      <ValueRow icon="logout" {...row('checkOutDate')} />
    </RowGroup>
  );
}

export interface StayDatePickerProps extends Dated {
  field: StayDateField;
  /** Not called for the day that the stay has already, which stays as it was stored. */
  onChange: (date: string) => void;
  onClose: () => void;
}

/** Offers the days of the trip that leave the stay a night at least. */
export function StayDatePicker({ stay, trip, field, onChange, onClose }: StayDatePickerProps) {
  const dayOf = (date: DateValue, days = 0) => (dayKey(date) ? addDaysKey(dayKey(date), days) : undefined);
  const start = dayOf(trip.startDate);
  const bounds =
    field === 'checkInDate'
      ? { min: start, max: dayOf(stay.checkOutDate || trip.endDate, -1), opensOn: start }
      : {
          min: dayOf(stay.checkInDate, 1) ?? start,
          max: dayOf(trip.endDate),
          opensOn: dayOf(stay.checkInDate) ?? start,
        };
  const value = dayOf(stay[field]);
  return (
    <DatePicker
      visible
      {...bounds}
      title={LABELS[field]}
      value={value}
      onConfirm={(day) => day !== value && onChange(dayKeyToIso(day))}
      onClose={onClose}
    />
  );
}
