/*
 * Edits one identification document in a sheet, working on a local draft so that closing the sheet
 * drops the changes. Pressing the primary button checks the type, the number and the order of the
 * two dates. If they pass, the trimmed draft goes to `onSave` and the sheet closes; if not, the
 * errors appear and the sheet stays open. The caller owns the list of documents and decides what
 * saving and removing do to it.
 */
import { useState } from 'react';
import { dayKey, daysBetweenKeys } from '@/core/dates/dayKey';
import { useSecureScreen } from '@/core/lock/useSecureScreen';
import type { CustomerDocument } from '@/records/customers/Customer';
import { documentStatus, documentTypeLabel } from '@/records/customers/customerDocuments';
import { DOCUMENT_TYPE_CHOICES } from '@/records/customers/customerOptions';
import type { BadgeTone } from '@/ui/badges/badgeTones';
import { DayRow } from '@/ui/date/DayRow';
import { RemoveLine } from '@/ui/editor/RemoveLine';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { showFirstError } from '@/ui/issues/showFirstError';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import type { RowTone } from '@/ui/rows/rowTone';
import { Sheet } from '@/ui/sheet/Sheet';

import { storedDay } from './form/CustomerForm';

export interface DocumentSheetProps {
  /** Null adds a new one. */
  document: CustomerDocument | null;
  /**
   * Receives the complete document, not just the changed fields, and is followed at once by
   * `onClose`.
   */
  onSave: (document: CustomerDocument) => void;
  /**
   * Without it the sheet shows no remove line.
   */
  onRemove?: () => void;
  onClose: () => void;
}

const BLANK: CustomerDocument = {
  documentType: '',
  documentNumber: '',
  issuingCountry: '',
  issuingAuthority: '',
  validFrom: null,
  validUntil: null,
};

const NO_TYPE = [{ code: 'DOC_TYPE', message: 'Choose what kind of document it is.' }];

/**
 * Translates a badge tone into a row tone. A tone that is not listed gives undefined, which leaves
 * the row without one.
 */
const TONES: Partial<Record<BadgeTone, RowTone>> = { danger: 'error', warning: 'warning', success: 'success' };

/** A stored type that is none of the choices stands before them. */
function typeOptions(type: string) {
  // An empty type counts as listed; otherwise a new document would get an extra chip for it. With
  // choices A and B, a stored type C gives C, A, B, so the current value can still be seen and
  // picked again.
  const isListed = !type || DOCUMENT_TYPE_CHOICES.includes(type);
  const types = isListed ? DOCUMENT_TYPE_CHOICES : [type, ...DOCUMENT_TYPE_CHOICES];
  return types.map((value) => ({ value, label: documentTypeLabel(value) }));
}

/** Edits a copy of one document. The service sees it when the whole customer is saved. */
export function DocumentSheet({ document, onSave, onRemove, onClose }: DocumentSheetProps) {
  // The sheet becomes visible only once this is truthy, so the document details are not shown
  // before then.
  const isSecured = useSecureScreen('customer-document');
  // Read on mount only. `DocumentsTab` mounts a sheet for each opening, which is what gives every
  // opening a fresh draft.
  const [draft, setDraft] = useState(document ?? BLANK);
  const [tried, setTried] = useState(false);
  // Merges over the latest draft, so a caller passes only the fields that change.
  const change = (fields: CustomerDocument) => setDraft((now) => ({ ...now, ...fields }));

  const documentType = draft.documentType?.trim();
  const documentNumber = draft.documentNumber?.trim();
  // A document that is stored without them can still be given an expiry date.
  const lacksType = !documentType && (!document || !!document.documentType?.trim());
  // A new document needs both type and number. A stored one fails only if it had the value and the
  // draft has lost it: clearing a stored number is an error, while a number that was blank from
  // the start may stay blank. Spaces alone count as blank.
  const lacksNumber = !documentNumber && (!document || !!document.documentNumber?.trim());
  const from = dayKey(draft.validFrom);
  const until = dayKey(draft.validUntil);
  // From 10 March until 8 March is −2 days and is refused. The same day for both gives 0 and
  // passes.
  const isBackwards = daysBetweenKeys(from, until) < 0;
  // Taken from the draft and not from the stored document, so the label under "Valid until"
  // follows the dates as they are edited.
  const status = documentStatus(draft);

  // `tried` stays true after a failed press, so each error remains until its own field is
  // corrected. It is set before the early return, or a refused press would show no reason.
  const finish = () => {
    setTried(true);
    if (lacksType || lacksNumber || isBackwards) return showFirstError();
    // The draft is spread first so that the trimmed values win, and so that fields this sheet does
    // not edit, such as `_id`, are kept.
    onSave({
      ...draft,
      documentType,
      documentNumber,
      issuingCountry: draft.issuingCountry?.trim() ?? '',
      issuingAuthority: draft.issuingAuthority?.trim() ?? '',
    });
    onClose();
  };

  // The title comes from the document as it was opened, so it does not change while another type
  // is being chosen. "Valid until" opens its picker on the start date when there is one.
  return (
    <Sheet
      visible={isSecured}
      dialog
      title={document ? documentTypeLabel(document.documentType) : 'Add a document'}
      closeLabel="Close"
      primary={{ label: document ? 'Done' : 'Add document', onPress: finish }}
      onClose={onClose}
    >
      <RowGroup title="Document type" errors={tried && lacksType ? NO_TYPE : undefined}>
        <RowPanel>
          <ChoiceChips
            accessibilityLabel="Document type"
            options={typeOptions(draft.documentType ?? '')}
            value={draft.documentType}
            onChange={(type) => change({ documentType: type })}
          />
        </RowPanel>
      </RowGroup>
      <RowGroup title="Details">
        <InputRow
          icon="pin"
          label="Document number *"
          placeholder="e.g. X1234567"
          autoCapitalize="characters"
          autoCorrect={false}
          error={tried && lacksNumber ? 'Document number is required' : null}
          value={draft.documentNumber ?? ''}
          onChangeText={(number) => change({ documentNumber: number })}
        />
        <InputRow
          icon="public"
          label="Issuing country"
          placeholder="e.g. India"
          autoCapitalize="words"
          value={draft.issuingCountry ?? ''}
          onChangeText={(issuingCountry) => change({ issuingCountry })}
        />
        <InputRow
          icon="account-balance"
          label="Issuing authority"
          placeholder="e.g. Regional Passport Office"
          autoCapitalize="words"
          value={draft.issuingAuthority ?? ''}
          onChangeText={(issuingAuthority) => change({ issuingAuthority })}
        />
      </RowGroup>
      <RowGroup title="Validity" footer="With an expiry date the customer page warns 30 days before it runs out.">
        <DayRow
          icon="event"
          label="Valid from"
          placeholder="Not recorded"
          value={from}
          onChange={(day) => change({ validFrom: storedDay(day) })}
        />
        <DayRow
          icon="event-busy"
          label="Valid until"
          placeholder="No expiry recorded"
          supporting={status?.label}
          tone={status ? TONES[status.tone] : undefined}
          error={tried && isBackwards ? 'Valid until is before valid from.' : null}
          value={until}
          opensOn={from || undefined}
          onChange={(day) => change({ validUntil: storedDay(day) })}
        />
      </RowGroup>
      {onRemove && (
        <RemoveLine
          label="Remove document"
          onPress={() => {
            // Removal goes straight to the caller. The draft is dropped and `onSave` is not
            // called.
            onRemove();
            onClose();
          }}
        />
      )}
    </Sheet>
  );
}
