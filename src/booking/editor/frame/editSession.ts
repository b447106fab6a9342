import { createStore } from 'zustand';

import { setIn } from '@/core/values/setIn';
import type { Booking } from '@/records/bookings/Booking';
import { formFromBooking } from '@/records/bookings/form/formFromBooking';

import type { SetField } from './BookingTabProps';

/** The one form of an open editor, and the one it began with. Later reads of the booking reach it only with a save. */
export function editSession(booking: Booking) {
  const opened = formFromBooking(booking);
  const store = createStore(() => ({ opened, form: opened, changed: false }));
  const latest = () => store.getState().form;
  const set: SetField = (path, value) => store.setState({ form: setIn(latest(), path, value), changed: true });
  let uploads = 0;
  const noteUpload = () => {
    uploads += 1;
    return () => {
      uploads -= 1;
    };
  };
  return { store, latest, set, noteUpload, isUploading: () => uploads > 0 };
}
