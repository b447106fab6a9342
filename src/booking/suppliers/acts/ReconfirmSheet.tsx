import { useState } from 'react';

import { formatDay } from '@/core/dates/formatDate';
import { useNow } from '@/core/dates/useNow';
import { ActSheet } from '@/ui/act/ActSheet';
import { InputRow } from '@/ui/rows/InputRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { supplierApi } from '../orders/supplierApi';
import { reconfirmationDue, serviceDateOf } from '../orders/workOrderFacts';
import { type SupplierActProps, useRun } from './useRun';

/** Records that a supplier still holds the services that are about to start. */
export function ReconfirmSheet(props: SupplierActProps) {
  const { wo, onClose } = props;
  const act = useRun(props);
  const [note, setNote] = useState('');
  const due = reconfirmationDue(wo, useNow());
  const isDue = due.length > 0;

  const save = () =>
    act.run(() => supplierApi.reconfirm(wo._id, note.trim()), {
      success: `${wo.supplierName} reconfirmed`,
      failure: 'The reconfirmation could not be saved.',
    });

  return (
    <ActSheet
      act={act}
      title={`Reconfirm ${wo.supplierName}`}
      onClose={onClose}
      hint={isDue ? 'Records that they still hold the booking.' : 'Nothing is inside the three-day window yet.'}
      primary={{ label: 'Reconfirmed', loadingLabel: 'Saving…', disabled: !isDue, onPress: save }}
    >
      <RowGroup title="Services">
        {due.map((service) => (
          <ValueRow
            key={service._id}
            icon="event-available"
            label={service.serviceName ?? ''}
            value={formatDay(serviceDateOf(service))}
          />
        ))}
        {!isDue && (
          <NoticeRow
            icon="schedule"
            text="Nothing due"
            supporting="A service can be reconfirmed from three days before it starts."
          />
        )}
      </RowGroup>
      <RowGroup title="Who you spoke to">
        <InputRow
          icon="notes"
          label="Note (optional)"
          placeholder="e.g. Spoke to Lakshmi at the front desk"
          minInputHeight={48}
          value={note}
          onChangeText={setNote}
        />
      </RowGroup>
    </ActSheet>
  );
}
