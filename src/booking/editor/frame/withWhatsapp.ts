import { isSameNumber } from '@/core/contact/contactLinks';
import { storedText } from '@/core/text/storedText';
import { setIn } from '@/core/values/setIn';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingForm } from '@/records/bookings/form/BookingForm';

/**
 * Documents go to the WhatsApp number first, and the editor doesn't show it. Where it only repeated the phone that was
 * stored, it makes way for the new one.
 */
export function withWhatsapp(form: BookingForm, stored: Booking): BookingForm {
  const { phone, whatsapp } = form.metadata.leadTraveller;
  const before = storedText(stored.metadata?.leadTraveller?.phone);
  return phone !== before && isSameNumber(whatsapp, before) ? setIn(form, 'metadata.leadTraveller.whatsapp', '') : form;
}
