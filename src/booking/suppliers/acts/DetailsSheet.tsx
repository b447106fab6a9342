import { useState } from 'react';

import { AnswerError, tellUnsaved } from '@/core/api/apiErrors';
import { ActSheet } from '@/ui/act/ActSheet';
import { DayRow } from '@/ui/date/DayRow';
import { EMAIL_KEYBOARD } from '@/ui/fields/emailKeyboard';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import { supplierApi } from '../orders/supplierApi';
import { readWorkOrders } from '../orders/supplierQueries';
import {
  type DetailsForm,
  deadlineRow,
  detailsFormOf,
  detailsProblem,
  detailsUpdate,
  mergeDetails,
  replyByRow,
} from './detailsForm';
import { type SupplierActProps, useRun } from './useRun';

/** Edits what the agency keeps about a supplier: contact, references, deadlines and notes. */
export function DetailsSheet(props: SupplierActProps) {
  const { bookingId, wo, onClose } = props;
  const act = useRun(props);
  const [opened] = useState(() => detailsFormOf(wo));
  const [form, setForm] = useState(opened);
  const problem = detailsProblem(form, wo);

  const set = (field: keyof DetailsForm) => (value: string) => setForm((before) => ({ ...before, [field]: value }));
  const text = (field: keyof DetailsForm) => ({ value: form[field], onChangeText: set(field) });
  const reference = (field: keyof DetailsForm) => ({ ...text(field), autoCapitalize: 'characters' as const });
  const day = (field: keyof DetailsForm) => deadlineRow(form[field], set(field));

  const update = async () => {
    const orders = await readWorkOrders(bookingId).catch(tellUnsaved);
    const now = orders.find(({ _id }) => _id === wo._id) ?? wo;
    const merged = mergeDetails(opened, form, detailsFormOf(now));
    const refusal = detailsProblem(merged, now);
    if (refusal) throw new AnswerError(refusal);
    return supplierApi.update(wo._id, detailsUpdate(merged));
  };
  const save = () => act.run(update, { success: 'Details saved', failure: 'The details could not be saved.' });

  return (
    <ActSheet
      act={act}
      title={wo.supplierName}
      onClose={onClose}
      hint={problem}
      primary={{ label: 'Save', loadingLabel: 'Saving…', disabled: !!problem, onPress: save }}
    >
      <RowGroup title="Contact">
        <InputRow icon="person-outline" label="Name" {...text('name')} />
        <InputRow
          icon="badge"
          label="Role (optional)"
          placeholder="e.g. Reservations manager"
          {...text('designation')}
        />
        <InputRow icon="call" label="Phone" keyboardType="phone-pad" {...text('phone')} />
        <InputRow
          icon="chat"
          label="WhatsApp (optional)"
          keyboardType="phone-pad"
          supporting="With the country code, e.g. +91"
          {...text('whatsapp')}
        />
        <InputRow icon="mail-outline" label="Email" {...EMAIL_KEYBOARD} {...text('email')} />
      </RowGroup>
      <RowGroup title="Their references">
        <InputRow icon="confirmation-number" label="Confirmation number" {...reference('confirmationNumber')} />
        <InputRow icon="receipt-long" label="Their voucher number" {...reference('voucherNumber')} />
        <InputRow icon="tag" label="Booking reference" {...reference('bookingReference')} />
        {wo.supplierType === 'airline' && <InputRow icon="flight" label="PNR" {...reference('pnr')} />}
      </RowGroup>
      <RowGroup title="Deadlines">
        <DayRow
          icon="schedule"
          label="Reply by"
          {...replyByRow(form.supplierResponseDeadline, set('supplierResponseDeadline'))}
        />
        <DayRow
          icon="event-busy"
          label="Confirm by (cutoff)"
          supporting="After this, their rate and rooms may not hold."
          {...day('confirmationDeadline')}
        />
        <DayRow icon="free-cancellation" label="Free cancellation until" {...day('cancellationDeadline')} />
      </RowGroup>
      <RowGroup title="Notes">
        <InputRow
          icon="assignment"
          label="Instructions for the supplier"
          minInputHeight={48}
          {...text('specialInstructions')}
        />
        <InputRow
          icon="lock-outline"
          label="Internal note"
          supporting="Only your team sees this."
          minInputHeight={48}
          {...text('internalNotes')}
        />
      </RowGroup>
    </ActSheet>
  );
}
