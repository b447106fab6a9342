import type { PathIn, ValueIn } from '@/core/values/setIn';
import type { Booking } from '@/records/bookings/Booking';
import type { EditBookingTab } from '@/records/bookings/bookingTabs';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import type { AgencyTaxContext } from '@/records/bookings/pricing/bookingPriceForm';

type FormPath = PathIn<BookingForm>;

/** Writes a value at a dotted path and marks the editor changed. Calls apply in order, also within one event. */
export type SetField = <Path extends FormPath>(path: Path, value: ValueIn<BookingForm, Path>) => void;

/** What every tab of the booking editor is given. The functions stay the same for the editor's whole life. */
export interface BookingTabProps {
  /** To draw from: live on the page in front, behind the typing on its neighbours. */
  form: BookingForm;
  set: SetField;
  /** To write from: the form as it is now, with all that was set in this event and after the tab has gone. */
  latest: () => BookingForm;
  /** Notes that a photo for the form is on its way, until the function that it gives is called. */
  noteUpload: () => () => void;
  /** As the service last sent it. */
  booking: Booking;
  bookingId: string;
  bookingNumber: string;
  /** Of all the booking's amounts. */
  currency: string;
  /** Null until the user's settings have loaded. */
  agency: AgencyTaxContext | null;
  /** Only shown: the form holds the customer's id. */
  customerName: string;
  onCustomerName: (name: string) => void;
  onOpenTab: (tab: EditBookingTab) => void;
}
