import { dayKey } from '@/core/dates/dayKey';
import { ListRow } from '@/ui/sheet/share/ListRow';
import { Section } from '@/ui/sheet/share/Section';

import type { ConfirmationRecord } from '../data/ConfirmationRecord';
import type { ConfirmationDraft } from '../data/useConfirmationDraft';
import { SaveChoices } from '../SaveChoices';
import { needsVisa } from './askedDocuments';
import { DocumentChecklist } from './DocumentChecklist';

export interface DocumentsTabProps {
  record: ConfirmationRecord;
  draft: ConfirmationDraft;
  disabled: boolean;
}

/** What the traveller is asked to send or to carry. */
export function DocumentsTab({ record, draft, disabled }: DocumentsTabProps) {
  const abroad = needsVisa(record.tripDetails?.passengers);
  const subtitle = abroad
    ? 'Someone on this trip needs a visa, so international items are asked for.'
    : 'Nobody on this trip is marked as needing a visa, so international items are left out. Mark visas in the traveller details if that is wrong. To ask for one all the same, such as the passport, edit it and choose “Every trip”.';
  return (
    <>
      <Section title="Travel documents" subtitle={subtitle}>
        <DocumentChecklist
          documents={draft.content.documents ?? []}
          startKey={dayKey(record.tripDetails?.startDate)}
          abroad={abroad}
          receipts={record.documents}
          disabled={disabled || draft.saving}
          onChange={(documents) => draft.setContent({ ...draft.content, documents })}
        />
        <SaveChoices draft={draft} />
      </Section>
      <Section title="Files received">
        <ListRow
          icon="folder-open-outline"
          title="Passports, visas and insurance"
          detail="Count as received once a file of that type is uploaded to this booking and not rejected."
        />
        <ListRow
          icon="help-circle-outline"
          title="Everything else is not tracked"
          detail="Photo ID, photographs and other items — the product cannot tell whether they arrived, so it does not say."
        />
      </Section>
    </>
  );
}
