/*
 * Lists a customer's identification documents with type, details and validity. `DocumentsTab`
 * shows either a `DocumentRow` for each document, followed by a note on where the numbers are
 * found, or `NoDocuments` when there are none. Nothing is changed here: `onEdit` leads to the
 * editor, and this tab offers it only while the list is empty.
 */
import { Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { entriesOf } from '@/models/line/entriesOf';
import type { Customer, CustomerDocument } from '@/records/customers/Customer';
import { documentIcon, documentMeta, documentStatus, documentTypeLabel } from '@/records/customers/customerDocuments';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { AssistChip } from '@/ui/chips/AssistChip';
import { InternalNote } from '@/ui/detail/InternalNote';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { RowBody } from '@/ui/rows/RowBody';
import { useTextLines } from '@/ui/rows/useTextLines';

/**
 * `onEdit` is typed for 'documents' alone, the one tab this page asks for; a handler that accepts
 * more tabs fits as well.
 */
export interface DocumentsTabProps {
  customer: Customer;
  /** Missing where the user may not edit this customer. */
  onEdit?: (tab: 'documents') => void;
}

/** Shows no document's number: this page may be captured. */
export function DocumentsTab({ customer, onEdit }: DocumentsTabProps) {
  // The length of this list settles the rest: the subtitle, rows or empty state, and whether the
  // note on numbers appears.
  const documents = entriesOf(customer.identificationDocuments);
  const { length } = documents;
  // A document without an `_id` is keyed by its place, so React matches such rows by position when
  // the list changes.
  return (
    <DetailPage>
      <OverviewCard
        title="Identification documents"
        subtitle={
          length > 0 ? `${plural(length, 'document')} on record` : 'Passports, visas, IDs and tax registrations'
        }
      >
        {length > 0 ? (
          documents.map((document, place) => <DocumentRow key={document._id ?? place} document={document} />)
        ) : (
          <NoDocuments onEdit={onEdit} />
        )}
      </OverviewCard>
      {length > 0 && (
        <View className="px-4">
          <InternalNote text="Document numbers are kept on the record and shown only in the editor." />
        </View>
      )}
    </DetailPage>
  );
}

function DocumentRow({ document }: { document: CustomerDocument }) {
  const { onPrimaryContainer } = useTheme();
  const lines = useTextLines(2);
  const label = documentTypeLabel(document.documentType);
  const meta = documentMeta(document);
  // A document may have no status; it then gets no badge, and the spoken label is joined without
  // one.
  const status = documentStatus(document);
  // The row is read out as one element, by its `aria-label` and not by the texts inside. A detail
  // added to the row is therefore heard only if it is added to the label too. The label takes
  // `meta` as it is, while the visible line goes through `typeset`.
  return (
    <View accessible aria-label={joined([label, meta, status?.label])} className="min-h-12 flex-row items-center gap-3">
      <View className="size-10 items-center justify-center rounded-xl bg-primary-container">
        <MaterialIcon name={documentIcon(document.documentType)} size={20} color={onPrimaryContainer} />
      </View>
      <RowBody trailing={status && <ToneBadge size="sm" {...status} />}>
        <Text className="type-body-lg text-on-surface">{label}</Text>
        <Text numberOfLines={lines} className="type-body-sm text-caption">
          {typeset(meta)}
        </Text>
      </RowBody>
    </View>
  );
}

/**
 * Without `onEdit` the explanation stays and only the chip is left out, so a user who may not edit
 * isn't offered a way to add.
 */
function NoDocuments({ onEdit }: Pick<DocumentsTabProps, 'onEdit'>) {
  const { caption } = useTheme();
  return (
    <View className="items-center gap-3 p-4">
      <View className="size-14 items-center justify-center rounded-full bg-surface-container-high">
        <MaterialIcon name="badge" size={26} color={caption} />
      </View>
      <Text className="type-body-md text-center text-caption">
        No documents on file. Add a passport or visa for a traveller, or a tax ID or licence for a business.
      </Text>
      {onEdit && (
        <View>
          <AssistChip icon="add" label="Add a document" onPress={() => onEdit('documents')} />
        </View>
      )}
    </View>
  );
}
