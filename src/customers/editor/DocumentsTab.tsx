/*
 * Lists the customer's identification documents and opens a `DocumentSheet` to add, change or
 * remove one. The sheet's result is written back as a whole new list under
 * `identificationDocuments` in the shared form, so nothing is sent until the customer is saved.
 */
import { useState } from 'react';

import { useSecureScreen } from '@/core/lock/useSecureScreen';
import { joined } from '@/core/text/joined';
import type { CustomerDocument } from '@/records/customers/Customer';
import { documentIcon, documentStatus, documentTypeLabel } from '@/records/customers/customerDocuments';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { DocumentSheet } from './DocumentSheet';
import { useCustomerTab } from './useCustomerTab';

export function DocumentsTab() {
  useSecureScreen('customer-documents');
  const { form, set } = useCustomerTab();
  // Null means no sheet, 'new' an empty one, and a number the position of the document being
  // edited. Position 0 is falsy, so the number case is tested with `typeof`.
  const [open, setOpen] = useState<number | 'new' | null>(null);
  const documents = form.identificationDocuments;
  const write = (list: readonly CustomerDocument[]) => set('identificationDocuments', list);

  // Documents are found by position because one that was just added may have no `_id`. With three
  // documents, removing position 1 moves the last one into its place, so the sheet has to close in
  // the same press or it would point at a different document.
  return (
    <>
      <RowGroup
        title="Identification documents"
        footer="Passports, visas, tax IDs and business licences. A document is saved once it has a type and a number."
      >
        {documents.map((document, place) => (
          <DocumentRow key={document._id ?? place} document={document} onPress={() => setOpen(place)} />
        ))}
        <ActionRow
          icon="add"
          label={documents.length > 0 ? 'Add another document' : 'Add a document'}
          onPress={() => setOpen('new')}
        />
      </RowGroup>
      {open === 'new' && (
        <DocumentSheet document={null} onSave={(added) => write([...documents, added])} onClose={() => setOpen(null)} />
      )}
      {typeof open === 'number' && (
        <DocumentSheet
          document={documents[open] ?? null}
          onSave={(changed) => write(documents.map((other, place) => (place === open ? changed : other)))}
          onRemove={() => write(documents.filter((_, place) => place !== open))}
          onClose={() => setOpen(null)}
        />
      )}
    </>
  );
}

/**
 * The status label comes first in the supporting line. "No expiry recorded" stands in only when
 * there is neither a status nor an end date. Only danger and warning colour the row; any other
 * status is muted.
 */
function DocumentRow({ document, onPress }: { document: CustomerDocument; onPress: () => void }) {
  const { documentType, documentNumber, issuingCountry, validUntil } = document;
  const status = documentStatus(document);
  return (
    <ValueRow
      icon={documentIcon(documentType)}
      label={documentType ? documentTypeLabel(documentType) : 'New document'}
      value={documentNumber}
      placeholder="Choose a type and enter the number"
      supporting={joined([issuingCountry, status?.label ?? (!validUntil && 'No expiry recorded')], ' · ')}
      tone={status?.tone === 'danger' ? 'error' : status?.tone === 'warning' ? 'warning' : 'muted'}
      onPress={onPress}
    />
  );
}
