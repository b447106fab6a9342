import { useState } from 'react';

import { ActSheet } from '@/ui/act/ActSheet';
import { ChipRow } from '@/ui/chips/ChipRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';

import { supplierApi } from '../orders/supplierApi';
import { can } from '../orders/supplierVocabulary';
import { missingContact } from '../orders/workOrderFacts';
import { type SupplierActProps, useRun } from './useRun';

const REPLY_ANSWERS = [
  { value: 'confirm', label: 'Confirmed' },
  { value: 'reject', label: 'Declined' },
  { value: 'hold', label: 'On hold' },
] as const;

/** The answers that need a reason. */
const REFUSALS = {
  reject: {
    heading: 'Why they declined',
    placeholder: 'e.g. Sold out on those dates',
    missing: 'Say why they declined.',
    hint: 'You can ask them again, or cancel and book someone else.',
    done: 'declined',
  },
  hold: {
    heading: 'What it is waiting on',
    placeholder: 'e.g. Waiting on the manager to approve the rate',
    missing: 'Say what it is waiting on.',
    hint: 'Stays open until you record their answer.',
    done: 'on hold',
  },
};

/** Records a supplier's answer: confirmed with their references, or declined or on hold with a reason. */
export function ReplySheet(props: SupplierActProps) {
  const { wo, onClose } = props;
  const act = useRun(props);
  const [answer, setAnswer] = useState<(typeof REPLY_ANSWERS)[number]['value']>('confirm');
  const [confirmationNumber, setConfirmationNumber] = useState(wo.confirmationNumber ?? '');
  const [voucherNumber, setVoucherNumber] = useState(wo.voucherNumber ?? '');
  const [pnr, setPnr] = useState(wo.pnr ?? '');
  const [reason, setReason] = useState('');

  const offered = REPLY_ANSWERS.filter(({ value }) => can(wo, value));
  const refusal = answer === 'confirm' ? null : REFUSALS[answer];
  const missing = missingContact(wo);
  const problem = missing
    ? `${wo.supplierName} has no ${missing.replace(/^a /, '')} on file. Add it under Contact first.`
    : !reason.trim() && refusal?.missing;
  const confirmHint =
    wo.isInternalService || confirmationNumber.trim()
      ? 'Every service with them is marked confirmed.'
      : 'Without their reference, guest vouchers need an override.';

  const write = () =>
    answer === 'confirm'
      ? supplierApi.confirm(wo._id, {
          confirmationNumber: confirmationNumber.trim(),
          voucherNumber: voucherNumber.trim(),
          pnr: pnr.trim(),
        })
      : supplierApi[answer](wo._id, reason.trim());
  const save = () =>
    act.run(write, {
      success: `${wo.supplierName} ${refusal?.done ?? 'confirmed'}`,
      failure: 'The reply could not be recorded.',
    });

  return (
    <ActSheet
      act={act}
      title={wo.isInternalService ? `Confirm ${wo.supplierName}` : `${wo.supplierName} replied`}
      onClose={onClose}
      hint={problem || refusal?.hint || confirmHint}
      primary={{
        label: 'Save reply',
        loadingLabel: 'Saving…',
        disabled: !!problem || offered.length === 0,
        onPress: save,
      }}
    >
      <RowGroup title="What they said">
        <ChipRow icon="question-answer" label="Their answer" options={offered} value={answer} onChange={setAnswer} />
      </RowGroup>
      {refusal ? (
        <RowGroup key="reason" title={refusal.heading}>
          <InputRow
            icon="notes"
            label="Reason"
            placeholder={refusal.placeholder}
            minInputHeight={48}
            value={reason}
            onChangeText={setReason}
          />
        </RowGroup>
      ) : (
        !wo.isInternalService && (
          <RowGroup
            title="Their reference"
            footer="The confirmation number the hotel or operator gave you. The front desk searches on it."
          >
            <InputRow
              icon="confirmation-number"
              label="Confirmation number"
              autoCapitalize="characters"
              value={confirmationNumber}
              onChangeText={setConfirmationNumber}
            />
            <InputRow
              icon="receipt-long"
              label="Their voucher number (optional)"
              autoCapitalize="characters"
              value={voucherNumber}
              onChangeText={setVoucherNumber}
            />
            {wo.supplierType === 'airline' && (
              <InputRow icon="flight" label="PNR" autoCapitalize="characters" value={pnr} onChangeText={setPnr} />
            )}
          </RowGroup>
        )
      )}
    </ActSheet>
  );
}
