/*
 * Offers the days that one day's transport lines can be copied to, and reports the chosen day to
 * the caller, which does the copying. Day numbers become text for the option sheet and are turned
 * back into numbers on the way out.
 */
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { dayDate } from '@/models/transport/dayRows';
import { startingOn } from '@/quotation/editors/transport/TransportPlan';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { OptionSheet } from '@/ui/fields/option/OptionSheet';

import { type BookingTripFacts, dayTitle } from '../frame/tripFacts';
import { type BookingPlan, copyTargets } from './bookingPlan';

export interface CopyDaySheetProps {
  day: number;
  plan: BookingPlan;
  trip: BookingTripFacts;
  itinerary: BookingForm['itinerary'];
  onPick: (target: number) => void;
  onClose: () => void;
}

export function CopyDaySheet({ day, plan, trip, itinerary, onPick, onClose }: CopyDaySheetProps) {
  const options = copyTargets(plan.lines, day, trip.nights).map((target) => {
    // Counts the lines that start on the target day, so the user sees what is there before
    // picking; an empty day shows just its date.
    const held = startingOn(plan, target).length;
    return {
      value: String(target),
      label: joined([`Day ${target}`, dayTitle({ itinerary }, target)], ' · '),
      detail: joined([dayDate(trip.startDate, target), held > 0 && `already has ${plural(held, 'line')}`], ' · '),
    };
  });
  return (
    <OptionSheet
      title={`Copy day ${day} to`}
      options={options}
      value={null}
      onPick={(target) => onPick(Number(target))}
      onClose={onClose}
    />
  );
}
