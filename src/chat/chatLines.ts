import type { ConversationEntry } from '@/quotation/data/ConversationEntry';

export const CHAT_SOURCE = 'customer_link_chat';

type Entries = readonly ConversationEntry[];

export const isChat = (entry: ConversationEntry | null | undefined): boolean => entry?.source === CHAT_SOURCE;

export const isInbound = ({ direction }: ConversationEntry): boolean => direction === 'inbound';

/** Not a number where the date doesn't parse. */
export const timeOf = ({ communicationDate }: ConversationEntry): number => Date.parse(communicationDate);

export const chatLines = (entries: Entries) => entries.filter((entry) => isChat(entry) && !entry.deleted);

/** The customer had the last word. */
export function isWaiting(entries: Entries): boolean {
  const [newest] = chatLines(entries);
  return !!newest && isInbound(newest);
}

/** Without a mark, all that the agency has answered counts as seen. */
export function unseenCount(entries: Entries, seen: number | null): number {
  const lines = chatLines(entries);
  const reply = lines.find((line) => !isInbound(line));
  const baseline = seen ?? (reply ? timeOf(reply) : 0);
  return lines.filter((line) => isInbound(line) && timeOf(line) > baseline).length;
}

export const badgeLabel = (count: number): string => (count > 99 ? '99+' : String(count));

/** Of an entry of the agency's. */
export const authorId = ({ loggedBy, createdBy }: ConversationEntry): string => String(loggedBy || createdBy || '');

export type Asker = { userId: string | null | undefined; isAdmin: boolean; canWrite: boolean };

export function permissionsFor(entry: ConversationEntry, { userId, isAdmin, canWrite }: Asker) {
  const isFixed = entry.deleted || entry.entryKind !== 'message' || (entry.isSystemGenerated && !isChat(entry));
  if (!canWrite || isFixed) return { canEdit: false, canDelete: false };
  const isCustomers = isChat(entry) && isInbound(entry);
  const canEdit = !isCustomers && !!userId && authorId(entry) === userId;
  return { canEdit, canDelete: canEdit || isAdmin };
}
