import { useState } from 'react';

import { useSendOnce } from '@/core/api/useSendOnce';
import { useSubmit } from '@/ui/act/useSubmit';

import { type DeskFilter, matchesFilter } from '../data/deskStatus';
import type { IssueAudience, IssueRunSummary } from '../data/issuePlan';
import type { IncludedCopy } from '../data/sendPlan';
import type { VoucherDeskEntry } from '../data/VoucherDeskEntry';
import { type EmailAnswer, useAfterVoucherWrite } from '../data/voucherApi';
import type { IssueOrder } from '../sheets/IssueSheet';
import { useVoucherPermissions } from '../useVoucherPermissions';
import { type IssueProgress, issueInTurn, voidCopy } from './voucherWrites';

/** The sheet over the desk, with the entries as they stood when it was opened. */
export type OpenSheet =
  | { kind: 'issue' | 'send'; items: readonly VoucherDeskEntry[] }
  | { kind: 'menu'; item: VoucherDeskEntry }
  | ({ kind: 'void' } & IncludedCopy);

export type DeskWork = ReturnType<typeof useDeskWork>;

/** What is selected on the desk, which sheet is open over it, and the writes that run. Each write awaits its refresh. */
export function useDeskWork(bookingId: string, items: readonly VoucherDeskEntry[]) {
  const can = useVoucherPermissions();
  const afterWrite = useAfterVoucherWrite(bookingId);
  const issuing = useSubmit();
  const writing = useSubmit();
  const mailOnce = useSendOnce<EmailAnswer>();
  const [filter, setFilter] = useState<DeskFilter>('all');
  const [keys, setKeys] = useState<readonly string[]>([]);
  const [sheet, setSheet] = useState<OpenSheet | null>(null);
  const [lastAudience, setLastAudience] = useState<IssueAudience>('guest');
  const [progress, setProgress] = useState<IssueProgress | null>(null);
  const [runSummary, setRunSummary] = useState<IssueRunSummary | null>(null);

  const locked = issuing.busy;
  const mayAct = can.manage && !locked;
  const selected = items.filter(({ key }) => keys.includes(key));

  const runIssue = (order: IssueOrder) =>
    issuing.submit(async () => {
      setSheet(null);
      setRunSummary(null);
      setLastAudience(order.audience);
      const summary = await issueInTurn(bookingId, order, setProgress, afterWrite);
      setProgress(null);
      setRunSummary(summary);
      setKeys((before) => before.filter((key) => !summary.issuedKeys.includes(key)));
    });

  const runSend = (send: (reread: typeof afterWrite) => Promise<boolean>) =>
    writing.submit(async () => {
      if (!(await send(afterWrite))) return;
      // The sheet stays until then too: the desk under it would offer to send the same copies again.
      await afterWrite();
      setSheet(null);
      setKeys([]);
      setRunSummary(null);
    });

  const runVoid = (target: IncludedCopy, reason: string) =>
    writing.submit(async () => {
      if (await voidCopy(bookingId, target, reason, afterWrite)) setSheet(null);
    });

  return {
    ...{ can, filter, selected, sheet, lastAudience, progress, runSummary, locked, runIssue, runSend, runVoid },
    isWriting: writing.busy,
    mailOnce,
    setSheet,
    ask: (kind: 'issue' | 'send', entries: readonly VoucherDeskEntry[]) => {
      if (mayAct) setSheet({ kind, items: entries });
    },
    toggle: (key: string) => {
      if (mayAct)
        setKeys((before) => (before.includes(key) ? before.filter((other) => other !== key) : [...before, key]));
    },
    clearSelection: () => setKeys([]),
    chooseFilter: (next: DeskFilter) => {
      setFilter(next);
      setKeys(selected.filter((entry) => matchesFilter(entry, next)).map(({ key }) => key));
    },
    dismissSummary: () => setRunSummary(null),
  };
}
