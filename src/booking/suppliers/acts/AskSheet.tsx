import { useState } from 'react';

import { callUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { todayKey } from '@/core/dates/dayKey';
import { ActSheet } from '@/ui/act/ActSheet';
import { DayRow } from '@/ui/date/DayRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { SupplierContact } from '../orders/SupplierWorkOrder';
import { supplierApi } from '../orders/supplierApi';
import { missingContact } from '../orders/workOrderFacts';
import { replyByRow } from './detailsForm';
import { type SupplierActProps, useRun } from './useRun';

/** Records that a supplier was asked to confirm. A hotel can be sent its request from here instead. */
export function AskSheet(props: SupplierActProps & { onHotelRequest?: () => void }) {
  const { wo, onClose, onHotelRequest } = props;
  const act = useRun(props);
  const [name, setName] = useState(wo.primaryContact?.name ?? '');
  const [phone, setPhone] = useState(wo.primaryContact?.phone ?? '');
  const [replyBy, setReplyBy] = useState(wo.supplierResponseDeadline ?? '');
  const [note, setNote] = useState('');
  const needsContact = missingContact(wo) !== null;
  const isBlocked = needsContact && !(name.trim() && phone.trim());

  const write = async () => {
    const primaryContact = { ...wo.primaryContact, name: name.trim(), phone: phone.trim() };
    if (needsContact) await supplierApi.update(wo._id, { primaryContact });
    return supplierApi.request(wo._id, { supplierResponseDeadline: replyBy, notes: note.trim() });
  };
  const save = () =>
    act.run(write, { success: `${wo.supplierName} marked as asked`, failure: 'The request could not be recorded.' });

  return (
    <ActSheet
      act={act}
      title={`Ask ${wo.supplierName}`}
      onClose={onClose}
      hint={
        isBlocked
          ? 'Add their contact name and phone first.'
          : 'Records that you asked them. Nothing is sent from here.'
      }
      primary={{ label: 'Mark as asked', loadingLabel: 'Recording…', disabled: isBlocked, onPress: save }}
    >
      {onHotelRequest && (
        <RowGroup
          title="Send the request"
          footer="The hotel receives your reservation request by email or WhatsApp, and the supplier is marked as asked when it goes."
        >
          <ValueRow
            icon="forward-to-inbox"
            label="Reservation request"
            value="Email or WhatsApp the hotel"
            tone="brand"
            onPress={act.busy ? undefined : onHotelRequest}
          />
        </RowGroup>
      )}
      {needsContact ? (
        <RowGroup
          title="Who you are asking"
          footer="An external supplier needs a contact name and phone before it can be marked as asked."
        >
          <InputRow
            icon="person-outline"
            label="Contact name"
            placeholder="e.g. Reservations desk"
            value={name}
            onChangeText={setName}
          />
          <InputRow
            icon="call"
            label="Phone"
            keyboardType="phone-pad"
            placeholder="+91 …"
            value={phone}
            onChangeText={setPhone}
          />
        </RowGroup>
      ) : (
        <ReachThem {...wo.primaryContact} />
      )}
      <RowGroup title="Their answer">
        <DayRow
          icon="event"
          label="Reply by"
          placeholder="No date"
          supporting="The step turns amber the day before and red once it passes."
          min={todayKey()}
          {...replyByRow(replyBy, setReplyBy)}
        />
        <InputRow
          icon="notes"
          label="Note (optional)"
          placeholder="What you asked for"
          minInputHeight={48}
          value={note}
          onChangeText={setNote}
        />
      </RowGroup>
    </ActSheet>
  );
}

function ReachThem({ name, phone, whatsapp }: SupplierContact) {
  const chat = whatsappUrl(whatsapp || phone);
  return (
    <RowGroup title="Reach them">
      <ValueRow
        icon="call"
        label={name || 'Phone'}
        value={formatPhoneNumber(phone)}
        supporting="Call, then mark them as asked"
        onPress={() => openLink(callUrl(phone))}
      />
      {!!chat && (
        <ValueRow
          icon="chat"
          label="WhatsApp"
          value={formatPhoneNumber(whatsapp || phone)}
          onPress={() => openLink(chat)}
        />
      )}
    </RowGroup>
  );
}
