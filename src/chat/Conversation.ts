import type { ConversationEntry } from '@/quotation/data/ConversationEntry';

/** Whose conversation. */
export type ChatTarget = { kind: 'quotations' | 'bookings'; id: string };

export type ChatMode = 'inherit' | 'on' | 'off';

export type ChatStatus = {
  /** The customer can write now. */
  enabled: boolean;
  mode: ChatMode;
  /** What "inherit" follows. */
  agencyEnabled: boolean;
  /** Why no reply can be sent just now. */
  blockedReason?: string | null;
};

export type Conversation = {
  /** The newest first. */
  entries: ConversationEntry[];
  /** The lead that the record came from; `entries` counts its whole conversation. */
  enquiry: { leadId?: string; reference?: string | null; entries?: number | null } | null;
  chat: ChatStatus | null;
};

/** A bare id names a quotation. */
export const fullTarget = (target: ChatTarget | string): ChatTarget =>
  typeof target === 'string' ? { kind: 'quotations', id: target } : target;

/** Names a conversation among all that the phone keeps of them. */
export function chatKey(target: ChatTarget | string): string {
  const { kind, id } = fullTarget(target);
  return kind === 'bookings' ? `booking.${id}` : id;
}
