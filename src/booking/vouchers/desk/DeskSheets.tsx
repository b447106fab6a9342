import { ActionSheet } from '@/ui/menu/ActionSheet';

import { copyWord, STATUS } from '../data/deskStatus';
import type { IncludedCopy } from '../data/sendPlan';
import type { VoucherContact, VoucherCopy, VoucherDeskEntry } from '../data/VoucherDeskEntry';
import { type IssueOrder, IssueSheet } from '../sheets/IssueSheet';
import { SendSheet } from '../sheets/SendSheet';
import { VoidSheet } from '../sheets/VoidSheet';
import { rowActions } from './rowActions';
import type { DeskWork } from './useDeskWork';
import type { VoucherFiles } from './useVoucherFiles';
import { recordSend, sendByEmail } from './voucherWrites';

export interface DeskSheetsProps {
  bookingId: string;
  guestContact: VoucherContact | null;
  work: DeskWork;
  files: VoucherFiles;
  onIssue: (order: IssueOrder) => void;
}

/** The one sheet that is open over the desk. */
export function DeskSheets({ bookingId, guestContact, work, files, onIssue }: DeskSheetsProps) {
  const { sheet } = work;
  const close = () => work.setSheet(null);
  const preview = (item: VoucherDeskEntry, copy: VoucherCopy) =>
    files.openCopy(copy.ref, `${item.key}:${copy.audience}`);
  const download = async (included: readonly IncludedCopy[]) => {
    for (const { item, copy } of included) {
      if ((await files.saveCopy(copy.ref, `${item.key}:${copy.audience}`)) === false) return;
    }
  };

  switch (sheet?.kind) {
    case 'issue':
      return <IssueSheet items={sheet.items} lastAudience={work.lastAudience} onCancel={close} onConfirm={onIssue} />;
    case 'send':
      return (
        <SendSheet
          items={sheet.items}
          guestContact={guestContact}
          submitting={work.isWriting}
          onCancel={close}
          onPreview={preview}
          onDownload={download}
          onSendEmail={(order) =>
            work.runSend((reread) => sendByEmail(bookingId, order, guestContact, reread, work.mailOnce))
          }
          onRecord={(included, record) => work.runSend((reread) => recordSend(bookingId, included, record, reread))}
        />
      );
    case 'void':
      return (
        <VoidSheet
          voucherNumber={sheet.copy.voucherNumber}
          title={`${sheet.item.title} — ${copyWord(sheet.copy.audience)}`}
          voiding={work.isWriting}
          onCancel={close}
          onConfirm={(reason) => work.runVoid(sheet, reason)}
        />
      );
    case 'menu': {
      const { item } = sheet;
      const actions = rowActions(item, work, {
        preview: (copy) => preview(item, copy),
        download: (copy) => download([{ item, copy }]),
        issue: () => work.ask('issue', [item]),
        send: () => work.ask('send', [item]),
        void: (copy) => work.setSheet({ kind: 'void', item, copy }),
      });
      return (
        <ActionSheet visible title={item.title} subtitle={STATUS[item.status]} actions={actions} onClose={close} />
      );
    }
    default:
      return null;
  }
}
