import { createStore } from 'zustand';

import { setIn } from '@/core/values/setIn';
import type { Booking } from '@/records/bookings/Booking';
import { formFromBooking } from '@/records/bookings/form/formFromBooking';

import type { SetField } from './BookingTabProps';

/** The one form of an open editor. It is made once: later reads of the booking don't reach it. */
export function editSession(booking: Booking) {
  const opened = formFromBooking(booking);
  const store = createStore(() => ({ form: opened, changed: false }));
  const latest = () => store.getState().form;
  const set: SetField = (path, value) => store.setState({ form: setIn(latest(), path, value), changed: true });
  return { opened, store, latest, set };
}
