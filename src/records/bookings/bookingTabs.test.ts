/*
 * Checks the web addresses built for a booking's tabs, in the viewer and in the editor, including
 * the ways between tabs that have no namesake on the other side.
 */
import { bookingTabPath, editBookingPath, viewBookingPathFromEditor } from './bookingTabs';

// The overview and unknown tabs give the bare path; "constructor" must count as unknown too. "B 1"
// shows that the id is encoded.
test.each([
  [bookingTabPath('B 1'), '/app/bookings/B%201'],
  [bookingTabPath('b1', 'overview'), '/app/bookings/b1'],
  [bookingTabPath('b1', 'billing'), '/app/bookings/b1?tab=billing'],
  [bookingTabPath('b1', 'constructor'), '/app/bookings/b1'],
  [editBookingPath('b1', 'billing'), '/app/bookings/edit/b1?tab=pricing'],
  [editBookingPath('b1', 'conversation'), '/app/bookings/edit/b1?tab=web-settings'],
  [editBookingPath('b1', 'overview'), '/app/bookings/edit/b1'],
  [editBookingPath('b1', 'nowhere'), '/app/bookings/edit/b1'],
  [viewBookingPathFromEditor('b1', 'Pricing'), '/app/bookings/b1?tab=pricing'],
  [viewBookingPathFromEditor('b1', 'Cancellation Policy'), '/app/bookings/b1?tab=terms'],
  [viewBookingPathFromEditor('b1', 'Overview'), '/app/bookings/b1'],
  [viewBookingPathFromEditor('b1', 'nowhere'), '/app/bookings/b1'],
])('%s', (path, expected) => {
  expect(path).toBe(expected);
});
