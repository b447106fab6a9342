/*
 * Reads a quotation by id and shows one of three bodies: a pending state while there is no
 * quotation, the agreed facts when it is already accepted, or else the approval form. The form is
 * seeded once from the quotation, edited through `change` and turned into a request by
 * acceptancePayload. The rules on what blocks an approval come from acceptanceRules.
 */
import { useState } from 'react';
import { ActSection } from '@/ui/act/ActSection';
import { ActSheet } from '@/ui/act/ActSheet';
import { Callout } from '@/ui/act/Callout';
import { messageOr, useSubmit } from '@/ui/act/useSubmit';
import { quotationMoney } from '../data/quotationMoney';
import { useAccept } from '../data/quotationWrites';
import { useSettledQuotation } from '../data/useSettledQuotation';
import { AgreedFacts, OfferedFacts } from './AcceptanceFacts';
import { AcceptanceRecord } from './AcceptanceRecord';
import {
  type AcceptanceForm,
  acceptanceFields,
  acceptancePayload,
  approvalBlockReason,
  blankAcceptance,
  initialPackageId,
  packageWithId,
} from './acceptanceRules';
import { PackagePicker } from './PackagePicker';
import { QuotationPending } from './QuotationPending';

/** Records that the customer accepted one package. It makes no booking. */
export function ApproveSheet({ quotationId, onClose }: { quotationId: string; onClose: () => void }) {
  const read = useSettledQuotation(quotationId);
  const { mutateAsync } = useAccept(quotationId);
  const act = useSubmit(onClose);
  const [form, setForm] = useState<AcceptanceForm | null>(null);
  const quotation = read.detail?.quotation;
  // Setting state while rendering is allowed for a component's own state, and React renders again
  // at once. The `!form` test stops a loop and keeps a later read from overwriting what the user
  // has entered.
  if (quotation && !form) setForm(blankAcceptance(quotation, initialPackageId(quotation)));

  const sheet = { act, onClose, title: 'Approve quotation', closeLabel: 'Close' };
  // Both are tested because the form is still null in the render where the quotation first
  // arrives.
  if (!quotation || !form) {
    return (
      <ActSheet {...sheet}>
        <QuotationPending {...read} />
      </ActSheet>
    );
  }
  if (quotation.status === 'accepted') {
    const hint = quotation.workflow?.linkedBookingId
      ? 'A booking has already been created from this quotation.'
      : 'Convert it to a booking from the card menu when you are ready.';
    return (
      <ActSheet {...sheet} title="Quotation approved" hint={hint}>
        <AgreedFacts quotation={quotation} />
      </ActSheet>
    );
  }

  const options = quotation.packageOptions ?? [];
  // Asks about the first package, so that a choice not yet made is no obstacle and only faults of
  // the quotation itself remain, such as a draft status or an empty package list. The next line
  // asks about the user's choice. With two packages and none chosen, this one is empty while
  // `missing` asks for a package and disables the button.
  const refusal = approvalBlockReason(quotation, options[0]?.optionId ?? null);
  const missing = approvalBlockReason(quotation, form.packageId);
  const total = quotationMoney(quotation, packageWithId(quotation, form.packageId)?.pricing?.totalAmount);
  // Merges into the latest form rather than the one from this render, so quick edits in succession
  // don't undo each other.
  const change = (changes: Partial<AcceptanceForm>) => setForm((now) => now && { ...now, ...changes });
  const approve = () =>
    act.submit(() => mutateAsync(acceptancePayload(form)), { success: messageOr('Quotation approved') });

  // A refusal is shown as a callout, so the hint stays empty then instead of saying it twice.
  return (
    <ActSheet
      {...sheet}
      closeLabel="Cancel"
      hint={refusal ? undefined : missing || `Marks it accepted at ${total}. No booking is created yet.`}
      primary={{ label: 'Approve quotation', loadingLabel: 'Approving…', disabled: !!missing, onPress: approve }}
    >
      {!!refusal && <Callout tone="warning">{refusal}</Callout>}
      <OfferedFacts quotation={quotation} />
      {!refusal && options.length > 1 && (
        <ActSection icon="cube-outline" title="Package the customer chose">
          <PackagePicker
            quotation={quotation}
            value={form.packageId}
            disabled={act.busy}
            onChange={(packageId) => change({ packageId })}
          />
        </ActSection>
      )}
      {!refusal && <AcceptanceRecord {...acceptanceFields(form, change)} nameRequired={false} noteRequired={false} />}
    </ActSheet>
  );
}
