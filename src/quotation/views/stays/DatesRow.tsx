/*
 * Shows a stay as a journey from check-in to check-out, building each end in both a short written
 * and a spoken form.
 */
import { dayKey } from '@/core/dates/dayKey';
import { joined } from '@/core/text/joined';
import { describeNightNumbers, stayNightCount } from '@/records/bookings/stayNightCount';
import { Journey } from '@/ui/detail/Journey';

import { dotted } from '../lines/dotted';
import { formatLineDayShort } from '../lines/lineDates';
import type { ViewedStay } from '../lines/ViewedPackage';
import { nightsText } from './stayViewHelpers';

function endOf(label: string, day: string | null | undefined, preposition: string, clock: string | null | undefined) {
  // The date decides whether the end counts as missing; a time without a date still appears in the
  // hint. The short date goes without its year, so the hint takes it from the first four
  // characters of the day key.
  const date = formatLineDayShort(day);
  const time = clock?.trim() && `${preposition} ${clock.trim()}`;
  return {
    label,
    value: date || 'Not set',
    missing: !date,
    hint: dotted(date && dayKey(day).slice(0, 4), time),
    spoken: joined([date || 'not set', time], ' '),
  };
}

/** Check-in and check-out, with the nights between them. */
export function DatesRow({ stay }: { stay: ViewedStay }) {
  const checkIn = endOf('Check-in', stay.checkInDate, 'from', stay.checkInTime);
  const checkOut = endOf('Check-out', stay.checkOutDate, 'by', stay.checkOutTime);
  const nights = nightsText(stayNightCount(stay));
  const numbers = describeNightNumbers(stay.nights);
  // An unknown number of nights is a dash on screen but is put into words for the spoken row.
  return (
    <Journey
      from={checkIn}
      to={checkOut}
      middle={nights || '—'}
      middleHint={numbers && `${numbers} of the trip`}
      asRow={`Check-in ${checkIn.spoken}, ${nights || 'nights not set'}, check-out ${checkOut.spoken}`}
    />
  );
}
