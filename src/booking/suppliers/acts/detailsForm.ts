import { isEmailAddress } from '@/core/contact/emailAddresses';
import { toDateInputValue } from '@/core/dates/calendarDays';
import { type CalendarDayKey, dayKey, dayKeyToIso } from '@/core/dates/dayKey';
import { fieldByField } from '@/core/values/mergeValues';

import type { SupplierWorkOrder } from '../orders/SupplierWorkOrder';

export type DetailsForm = ReturnType<typeof detailsFormOf>;

/** The user's changes, laid over what others have made of the details since. */
export const mergeDetails = fieldByField<DetailsForm>() as (...versions: DetailsForm[]) => DetailsForm;

export function detailsFormOf(wo: SupplierWorkOrder) {
  const contact = wo.primaryContact;
  return {
    name: contact?.name ?? '',
    designation: contact?.designation ?? '',
    phone: contact?.phone ?? '',
    whatsapp: contact?.whatsapp ?? '',
    email: contact?.email ?? '',
    confirmationNumber: wo.confirmationNumber ?? '',
    voucherNumber: wo.voucherNumber ?? '',
    pnr: wo.pnr ?? '',
    bookingReference: wo.bookingReference ?? '',
    supplierResponseDeadline: wo.supplierResponseDeadline ?? '',
    confirmationDeadline: wo.confirmationDeadline ?? '',
    cancellationDeadline: wo.cancellationDeadline ?? '',
    specialInstructions: wo.specialInstructions ?? '',
    internalNotes: wo.internalNotes ?? '',
  };
}

/** Binds a day row to a deadline. That stays as it is stored, with its time of day, until a day is picked. */
export const deadlineRow = (deadline: string, set: (deadline: string) => void) => ({
  value: toDateInputValue(deadline),
  onChange: (day: CalendarDayKey) => set(dayKeyToIso(day)),
});

/** The same for "Reply by", which is always a day. */
export const replyByRow: typeof deadlineRow = (deadline, set) => ({
  ...deadlineRow(deadline, set),
  value: dayKey(deadline),
});

export function detailsProblem({ name, phone, email }: DetailsForm, wo: SupplierWorkOrder): string | null {
  // What still reads as it is stored is no reason to refuse.
  const stored = detailsFormOf(wo);
  if (email.trim() && email !== stored.email && !isEmailAddress(email)) return 'That email address is not valid.';
  if (phone !== stored.phone && /[^\d\s+()-]/.test(phone))
    return 'The phone number can only hold digits, spaces, + - ( ).';
  if (!wo.isInternalService && wo.status !== 'draft' && !(name.trim() && phone.trim())) {
    return 'Once asked, a supplier must keep a contact name and phone.';
  }
  return null;
}

/** Every field, changed or not. */
export const detailsUpdate = (form: DetailsForm): Partial<SupplierWorkOrder> => ({
  primaryContact: {
    name: form.name.trim(),
    designation: form.designation.trim(),
    phone: form.phone.trim(),
    whatsapp: form.whatsapp.trim(),
    email: form.email.trim(),
  },
  confirmationNumber: form.confirmationNumber.trim(),
  voucherNumber: form.voucherNumber.trim(),
  pnr: form.pnr.trim(),
  bookingReference: form.bookingReference.trim(),
  supplierResponseDeadline: form.supplierResponseDeadline || null,
  confirmationDeadline: form.confirmationDeadline || null,
  cancellationDeadline: form.cancellationDeadline || null,
  specialInstructions: form.specialInstructions,
  internalNotes: form.internalNotes,
});
