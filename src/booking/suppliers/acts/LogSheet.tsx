import { useState } from 'react';

import { ActSheet } from '@/ui/act/ActSheet';
import { ChipRow } from '@/ui/chips/ChipRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import { supplierApi } from '../orders/supplierApi';
import { type SupplierActProps, useRun } from './useRun';

const CONTACT_TYPES = [
  { value: 'call', label: 'Call' },
  { value: 'whatsapp', label: 'WhatsApp' },
  { value: 'email', label: 'Email' },
  { value: 'in_person', label: 'In person' },
];

const CONTACT_DIRECTIONS = [
  { value: 'outbound', label: 'We contacted them' },
  { value: 'inbound', label: 'They contacted us' },
];

const SUBJECT_MAX = 200;

/** Adds a call, a chat or a meeting to a supplier's activity. */
export function LogSheet(props: SupplierActProps) {
  const { wo, onClose } = props;
  const act = useRun(props);
  const [type, setType] = useState('call');
  const [direction, setDirection] = useState('outbound');
  const [summary, setSummary] = useState('');
  const description = summary.trim();

  const save = () => {
    const channel = CONTACT_TYPES.find(({ value }) => value === type)?.label;
    const subject = `${channel} ${direction === 'outbound' ? 'to' : 'from'} ${wo.supplierName}`.slice(0, SUBJECT_MAX);
    const entry = { type, direction, subject, description, communicationDate: new Date().toISOString() };
    void act.run(() => supplierApi.log(wo, entry), {
      success: 'Contact logged',
      failure: 'The contact could not be saved.',
    });
  };

  return (
    <ActSheet
      act={act}
      title="Log a contact"
      onClose={onClose}
      hint={description ? `Saved on ${wo.supplierName}’s activity.` : 'Write what was said.'}
      primary={{ label: 'Save', loadingLabel: 'Saving…', disabled: !description, onPress: save }}
    >
      <RowGroup title="How">
        <ChipRow icon="forum" label="Channel" options={CONTACT_TYPES} value={type} onChange={setType} />
        <ChipRow
          icon="swap-horiz"
          label="Who started it"
          options={CONTACT_DIRECTIONS}
          value={direction}
          onChange={setDirection}
        />
      </RowGroup>
      <RowGroup title="What was said">
        <InputRow
          icon="notes"
          label="Summary"
          placeholder="e.g. Rooms on hold until Friday; rate confirmed"
          minInputHeight={96}
          value={summary}
          onChangeText={setSummary}
        />
      </RowGroup>
    </ActSheet>
  );
}
