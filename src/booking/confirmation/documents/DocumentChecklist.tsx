import { useState } from 'react';
import { Text, View } from 'react-native';

import type { CalendarDayKey } from '@/core/dates/dayKey';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import { IconButton } from '@/ui/sheet/share/IconButton';
import { ListRow } from '@/ui/sheet/share/ListRow';

import type { ConfirmationRecord, DocumentRequirement } from '../data/ConfirmationRecord';
import {
  DOCUMENT_ACTIONS,
  DOCUMENT_PRESETS,
  documentDetail,
  documentType,
  isAsked,
  MOST_DOCUMENTS,
  missingFrom,
  NEW_DOCUMENT,
  receiptBadge,
  receiptOf,
  withAdded,
} from './askedDocuments';
import { ItemSheet } from './ItemSheet';

export interface DocumentChecklistProps {
  documents: readonly DocumentRequirement[];
  onChange: (documents: readonly DocumentRequirement[]) => void;
  /** The departure day, if the booking has one. */
  startKey: CalendarDayKey;
  /** Someone on the booking needs a visa. */
  abroad: boolean;
  receipts: ConfirmationRecord['documents'];
  disabled: boolean;
}

const PRESETS = [
  { label: 'International set', icon: 'globe-outline', items: DOCUMENT_PRESETS.international },
  { label: 'Photo ID', icon: 'card-outline', items: DOCUMENT_PRESETS.domestic },
] as const;

export function DocumentChecklist({
  documents,
  onChange,
  startKey,
  abroad,
  receipts,
  disabled,
}: DocumentChecklistProps) {
  const [open, setOpen] = useState<number | 'new' | null>(null);
  const cannotAdd = disabled || documents.length >= MOST_DOCUMENTS;

  const finish = (done: DocumentRequirement) => {
    onChange(open === 'new' ? withAdded(documents, [done]) : documents.map((item, at) => (at === open ? done : item)));
    setOpen(null);
  };

  const drawRow = (item: DocumentRequirement, position: number) => {
    const asked = isAsked(item, abroad);
    const receipt = asked ? receiptOf(receipts, item) : undefined;
    const buttons = (
      <View className="-mt-1 -mr-3 -ml-3 flex-row">
        <IconButton
          icon="create-outline"
          label={`Edit ${item.name}`}
          disabled={disabled}
          onPress={() => setOpen(position)}
        />
        <IconButton
          icon={DELETE_ICON}
          label={`Remove ${item.name}`}
          disabled={disabled}
          onPress={() => onChange(documents.filter((_, at) => at !== position))}
        />
      </View>
    );
    return (
      <ListRow
        key={position}
        icon={documentType(item.type).icon}
        tone={receipt?.complete ? 'success' : 'brand'}
        title={item.name}
        detail={documentDetail(item, startKey, abroad)}
        faded={!asked}
        trailing={buttons}
      >
        {receipt && (
          <View className="pt-1">
            <ToneBadge size="sm" {...receiptBadge(receipt)} />
          </View>
        )}
      </ListRow>
    );
  };

  return (
    <View className="gap-4">
      {DOCUMENT_ACTIONS.map(({ value, label, empty }) => {
        const rows = documents.flatMap((item, position) => (item.action === value ? drawRow(item, position) : []));
        return (
          <View key={value} className="gap-3">
            <Text role="heading" className="type-label-lg text-on-surface-variant">{`${label} · ${rows.length}`}</Text>
            {rows.length > 0 ? rows : <Text className="type-body-md text-caption">{empty}</Text>}
          </View>
        );
      })}
      <View className="flex-row flex-wrap gap-x-3">
        <QuietButton icon="add" label="Add a document" disabled={cannotAdd} onPress={() => setOpen('new')} />
        {PRESETS.map(({ label, icon, items }) => {
          const missing = missingFrom(documents, items);
          const add = () => onChange(withAdded(documents, missing));
          return (
            missing.length > 0 && (
              <QuietButton key={label} icon={icon} label={label} disabled={cannotAdd} onPress={add} />
            )
          );
        })}
      </View>
      {open !== null && (
        <ItemSheet
          initial={(open !== 'new' && documents[open]) || NEW_DOCUMENT}
          isNew={open === 'new'}
          startKey={startKey}
          onDone={finish}
          onCancel={() => setOpen(null)}
        />
      )}
    </View>
  );
}
