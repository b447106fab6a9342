import { useState } from 'react';

import { useSendOnce } from '@/core/api/useSendOnce';
import { ReasonSheet } from '@/ui/act/ReasonSheet';
import { messageOr } from '@/ui/act/useSubmit';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ToggleRow } from '@/ui/rows/ToggleRow';

import { type AmendmentAnswer, amendmentApi } from '../amendment/amendmentApi';
import { APPLY_ALL } from '../form/AmendmentForm';
import { type ChangeActProps, useChangeAct } from './useChangeAct';

/** Undoes an applied change by raising its opposite. */
export function ReverseSheet(props: Required<ChangeActProps>) {
  const { bookingId, amendment, onClose } = props;
  const act = useChangeAct(props);
  const sendOnce = useSendOnce<AmendmentAnswer>();
  const [createSupplierWorkOrder, setCreateSupplierWorkOrder] = useState(false);
  const [tellsCustomer, setTellsCustomer] = useState(false);

  const findStored = async () => {
    const stored = (await amendmentApi(bookingId).list()).find(({ id }) => id === amendment.id);
    return stored?.reversedByAmendmentId ? {} : undefined;
  };

  const reverse = (reason: string) => {
    const apply = { ...APPLY_ALL, createSupplierWorkOrder };
    const body = { reason, apply, customerNotice: { mode: tellsCustomer ? 'inform' : 'none' } };
    void act.run((calls) => sendOnce({ body, send: () => calls.reverse(body), findStored }), {
      success: messageOr('Reversal raised'),
      failure: 'It could not be reversed.',
    });
  };

  return (
    <ReasonSheet
      act={act}
      title={`Reverse ${amendment.amendmentNumber || 'this change'}?`}
      onClose={onClose}
      minLength={5}
      field={{ look: 'row', heading: 'Why', placeholder: 'e.g. Customer changed their mind' }}
      hints={{
        missing: 'Give a reason — it is the only record of why it was undone.',
        given: 'Raises a new change with the opposite money and moves the trip back.',
      }}
      primary={{ label: 'Reverse', loadingLabel: 'Reversing…', onPress: reverse }}
      below={
        <RowGroup title="Who hears about it">
          <ToggleRow
            icon="storefront"
            label="Raise supplier work orders again"
            supporting="Off: you tell the suppliers yourself."
            value={createSupplierWorkOrder}
            onChange={setCreateSupplierWorkOrder}
          />
          <ToggleRow
            icon="mail-outline"
            label="Let the customer know"
            supporting="Recorded as the intent; you send the notice from the reversal."
            value={tellsCustomer}
            onChange={setTellsCustomer}
          />
        </RowGroup>
      }
    />
  );
}
