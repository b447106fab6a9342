/** A file sent with a line of the conversation. */
export type ChatAttachment = {
  id: string;
  name?: string | null;
  mime?: string | null;
  size?: number | null;
  /** "image", "pdf", "doc", "sheet" or "other". */
  kind?: string | null;
  viewUrl?: string | null;
  downloadUrl?: string | null;
  width?: number | null;
  height?: number | null;
  removed?: boolean | null;
};

/** One entry of a quotation's or booking's conversation: a chat line, a message that staff recorded, or an event. */
export type ConversationEntry = {
  _id: string;
  /** "customer_link_chat" marks a line of the customer chat. */
  source?: string | null;
  /** "inbound" comes from the customer; all else is the agency's own. */
  direction?: string | null;
  communicationDate: string;
  /** "message", or an event. */
  entryKind?: string | null;
  /** The channel. */
  type?: string | null;
  subject?: string | null;
  description?: string | null;
  attachments?: readonly ChatAttachment[] | null;
  deleted?: boolean | null;
  edited?: boolean | null;
  /** Who sent or recorded it; `createdBy` stands in for an empty `loggedBy`. */
  loggedBy?: string | null;
  loggedByName?: string | null;
  createdBy?: string | null;
  createdByName?: string | null;
  /** The customer's person in a recorded message. */
  contactPerson?: string | null;
  isSystemGenerated?: boolean | null;
};
