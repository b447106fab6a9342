import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { plural } from '@/core/text/plural';
import { Button } from '@/ui/buttons/Button';
import { QuietButton } from '@/ui/buttons/QuietButton';

import { AUDIENCES } from '../data/deskStatus';
import { planIssue } from '../data/issuePlan';
import { planSend } from '../data/sendPlan';
import type { VoucherDeskEntry } from '../data/VoucherDeskEntry';
import type { DeskWork } from './useDeskWork';

/** The acts on the selection, else the next thing to do for the whole desk, else nothing. */
export function servicesFooter(items: readonly VoucherDeskEntry[], work: DeskWork): ReactNode {
  if (work.selected.length > 0) return <SelectionActs work={work} />;
  const toIssue = items.filter(({ status, hardBlocked }) => (status === 'ready' || status === 'stale') && !hardBlocked);
  if (toIssue.length > 0) {
    const label = `Issue ${plural(toIssue.length, 'voucher')}`;
    return (
      <Button label={label} loading={work.locked} loadingLabel="Issuing…" onPress={() => work.ask('issue', toIssue)} />
    );
  }
  const toSend = items.filter(({ status }) => status === 'unsent');
  const label = `Send ${plural(toSend.length, 'voucher')}`;
  return toSend.length > 0 && <Button label={label} disabled={work.locked} onPress={() => work.ask('send', toSend)} />;
}

function SelectionActs({ work: { selected, locked, ask, clearSelection } }: { work: DeskWork }) {
  const canSend = AUDIENCES.some((audience) => planSend(selected, audience).included.length > 0);
  return (
    <>
      <View className="-mt-1 -mr-3 flex-row items-center justify-between">
        <Text aria-live="polite" className="type-title-sm text-on-surface">{`${selected.length} selected`}</Text>
        <QuietButton label="Clear" disabled={locked} onPress={clearSelection} />
      </View>
      <View className="flex-row gap-3">
        <Button
          variant="outlined"
          className="flex-1"
          label="Issue"
          disabled={locked || !!planIssue(selected).blockReason}
          onPress={() => ask('issue', selected)}
        />
        <Button className="flex-1" label="Send" disabled={locked || !canSend} onPress={() => ask('send', selected)} />
      </View>
    </>
  );
}
