/*
 * Checks that `setIn` copies only along the path it is given, builds what is null on the way, and
 * leaves the original alone.
 */
import { initialBookingForm } from '@/records/bookings/form/BookingForm';
import { setIn } from './setIn';

test('a value is set in a copy that shares all else, through what was missing', () => {
  const form = setIn(initialBookingForm, 'webSettings.appearance.titleFont', 'lora');
  expect(form.webSettings).toEqual({ appearance: { titleFont: 'lora' } });
  expect(form.payments).toBe(initialBookingForm.payments);
  expect(initialBookingForm.webSettings).toBeNull();
});
