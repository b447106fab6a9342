import { addDaysKey, type CalendarDayKey, type DateValue, dayKey, dayKeyToIso } from '@/core/dates/dayKey';
import { plural } from '@/core/text/plural';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { isWithin, writeDay } from '@/ui/date/calendar';
import { DatePicker } from '@/ui/date/DatePicker';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import { nightsBetween } from '../frame/tripFacts';
import { coveredNights, isOutsideTrip, nightsToCover, type StayDates, stayNights } from './bookingStays';
import { tripNightsLabel } from './bookingStayText';
import type { EditedStay } from './EditedStay';

export type StayDateField = keyof StayDates;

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
      footer={
        isOutsideTrip(stay, trip)
          ? 'These days lie outside the trip’s dates.'
          : tripNightsLabel(coveredNights(stay, trip.startDate), nightsToCover(trip)) || bounds
      }
    >
      <ValueRow icon="login" {...row('checkInDate')} />
      <ValueRow icon="logout" {...row('checkOutDate')} />
    </RowGroup>
  );
}

export interface StayDatePickerProps extends Dated {
  field: StayDateField;
  /** Not called for the day that the stay has already, which stays as it was stored. */
  onChange: (dates: Partial<StayDates>) => void;
  onClose: () => void;
}

/**
 * Offers the days of the trip that leave the stay a night at least. Where the whole stay lies outside the trip, the other
 * date is no bound, and moves along.
 */
export function StayDatePicker({ stay, trip, field, onChange, onClose }: StayDatePickerProps) {
  const isCheckIn = field === 'checkInDate';
  const dayOf = (date: DateValue, days = 0) => (dayKey(date) ? addDaysKey(dayKey(date), days) : undefined);
  const ofTrip = isCheckIn
    ? { min: dayOf(trip.startDate), max: dayOf(trip.endDate, -1) }
    : { min: dayOf(trip.startDate, 1), max: dayOf(trip.endDate) };
  const nextToOther = isCheckIn ? dayOf(stay.checkOutDate, -1) : dayOf(stay.checkInDate, 1);
  const isBound = !!nextToOther && isWithin(nextToOther, ofTrip);
  const bounds = isBound ? { ...ofTrip, [isCheckIn ? 'max' : 'min']: nextToOther } : ofTrip;

  const value = dayOf(stay[field]);
  const nights = nightsBetween(stay.checkInDate, stay.checkOutDate);
  const datesOn = (day: CalendarDayKey): Partial<StayDates> => {
    const picked = { [field]: dayKeyToIso(day) };
    if (isBound || nights === 0 || (trip.startDate && !isOutsideTrip(stay, trip))) return picked;
    const other = dayKeyToIso(addDaysKey(day, isCheckIn ? nights : -nights));
    return { ...picked, [isCheckIn ? 'checkOutDate' : 'checkInDate']: other };
  };
  return (
    <DatePicker
      visible
      {...bounds}
      title={LABELS[field]}
      // From a day that the trip no longer has, the calendar would open on a month without any to pick.
      value={value && isWithin(value, bounds) ? value : null}
      opensOn={bounds.min}
      onConfirm={(day) => day !== value && onChange(datesOn(day))}
      onClose={onClose}
    />
  );
}
