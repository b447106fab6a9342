import { useState } from 'react';
import { Text, View } from 'react-native';

import { formatDateTime } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { ToneBadge, type ToneBadgeProps } from '@/ui/badges/ToneBadge';
import { useTextLines } from '@/ui/rows/useTextLines';
import { FileRow } from '@/ui/share/FileRow';
import { EmptyState } from '@/ui/sheet/share/EmptyState';
import { Section } from '@/ui/sheet/share/Section';
import { Tag } from '@/ui/sheet/share/Tag';

import { AUDIENCE_WORDS } from './data/deskStatus';
import { lastDelivery } from './data/voucherLines';
import type { VoucherHistoryRow } from './data/voucherRegister';
import { datedDelivery, numberText } from './data/voucherTexts';
import type { VoucherFiles } from './desk/useVoucherFiles';
import { CountChips } from './voucherDeskRows';

const FILTERS = [
  { id: 'all', label: 'All' },
  { id: 'issued', label: 'Live' },
  { id: 'superseded', label: 'Superseded' },
  { id: 'void', label: 'Void' },
];

const LOOKS: Readonly<Record<string, ToneBadgeProps>> = {
  issued: { label: 'Live', tone: 'success', icon: 'checkmark-circle' },
  superseded: { label: 'Superseded', tone: 'neutral', icon: 'time-outline' },
  void: { label: 'Void', tone: 'danger', icon: 'ban-outline' },
};

const KIND_WORDS = {
  accommodation: 'Hotel',
  transportation: 'Transport',
  additional: 'Activity or extra',
  itinerary: 'Itinerary',
};

/** Every revision of every voucher of the booking. */
export function RegisterPage({ rows, files }: { rows: readonly VoucherHistoryRow[]; files: VoucherFiles }) {
  const [filter, setFilter] = useState('all');
  const rowsOf = (id: string) => rows.filter(({ status }) => id === 'all' || status === id);

  if (rows.length === 0) {
    return (
      <EmptyState
        icon="time-outline"
        title="No vouchers issued yet"
        detail="Every voucher issued for this booking appears here — and every revision of it, kept even once it is replaced or voided."
      />
    );
  }
  return (
    <Section
      title="Voucher register"
      subtitle="Every revision ever issued. The number stays the same on a reissue; the revision moves."
    >
      <CountChips filters={FILTERS} countOf={(id) => rowsOf(id).length} value={filter} onChange={setFilter} />
      <View>
        {rowsOf(filter).map((row) => (
          <HistoryRowView key={row.id} row={row} files={files} />
        ))}
      </View>
    </Section>
  );
}

function HistoryRowView({ row, files }: { row: VoucherHistoryRow; files: VoucherFiles }) {
  const lines = useTextLines(1);
  const key = `h:${row.id}`;
  const look = LOOKS[row.status] ?? { label: row.status, tone: 'neutral' };
  const { copy, short } = AUDIENCE_WORDS[row.audience] ?? { copy: 'Copy', short: row.audience };
  const number = row.voucherNumber ?? 'voucher';
  const delivery = lastDelivery(row);
  const disabled = files.busyDocument !== null;
  return (
    <FileRow
      tone={row.status === 'issued' ? 'error' : 'neutral'}
      name={numberText(row)}
      tags={
        <>
          <Tag label={short} />
          <ToneBadge size="sm" {...look} />
          {row.isStale && <ToneBadge size="sm" label="Out of date" tone="danger" icon="sync-outline" />}
        </>
      }
      openLabel={`Open ${number}, revision ${row.revision}, ${copy.toLowerCase()}, ${look.label}`}
      disabled={disabled}
      onOpen={() => files.openCopy(row, key)}
      download={{
        label: `Download ${number}`,
        busy: files.busyDocument === key,
        disabled,
        onPress: () => files.saveCopy(row, key),
      }}
    >
      <Text numberOfLines={lines} className="type-body-md text-on-surface-variant">
        {joined([KIND_WORDS[row.serviceType], row.title, row.subtitle], ' · ')}
      </Text>
      <Text className="type-body-sm text-caption">
        {joined(
          [row.issuedAt && `Issued ${formatDateTime(row.issuedAt)}`, delivery ? datedDelivery(delivery) : 'Not sent'],
          ' · ',
        )}
      </Text>
      {row.status === 'void' && !!row.voidReason && (
        <Text className="type-body-sm text-error">{`Voided: ${row.voidReason}`}</Text>
      )}
      {!!row.issuedWithOverride && (
        <Text className="type-body-sm text-warning">{joined(['Issued with override', row.overrideReason], ': ')}</Text>
      )}
    </FileRow>
  );
}
