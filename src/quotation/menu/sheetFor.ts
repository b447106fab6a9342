import type { ActKey } from '../data/quotationActs';
import type { QuotationCapabilities } from '../data/quotationCapabilities';
import type { QuotationPermissions } from '../data/useQuotationPermissions';

export type ShareTabKey = 'link' | 'whatsapp' | 'email' | 'pdf';

export type SheetName = 'share' | 'chat' | 'chase' | 'reply' | 'lost' | 'extend' | 'reopen' | 'approve' | 'convert';

/** `tab` is the page on which the share sheet opens. */
export type QuotationSheetRequest = { sheet: SheetName; tab?: ShareTabKey };

const SHEET_FOR: Readonly<Partial<Record<ActKey, SheetName>>> = {
  send: 'share',
  resend: 'share',
  shareLink: 'share',
  chase: 'chase',
  logReply: 'reply',
  accept: 'convert',
  decline: 'lost',
  convert: 'convert',
  extend: 'extend',
  reopen: 'reopen',
};

const APPROVER_ACTS: readonly ActKey[] = ['accept', 'convert', 'decline', 'reopen'];

/** The sheet in which this user does the act; none where they lack the right, or it is done elsewhere. */
export function sheetFor(act: ActKey, rights: QuotationPermissions): SheetName | undefined {
  const sheet = SHEET_FOR[act];
  const right = sheet === 'share' ? 'send' : APPROVER_ACTS.includes(act) ? 'approve' : 'edit';
  return rights[right] ? sheet : undefined;
}

/** The act that sharing amounts to now. */
export function shareAct({ acts }: QuotationCapabilities): 'send' | 'resend' | 'shareLink' {
  if (acts.send?.allowed) return 'send';
  return acts.resend?.allowed ? 'resend' : 'shareLink';
}
