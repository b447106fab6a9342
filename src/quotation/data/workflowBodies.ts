type DateTime = string;

/** That the quotation reached its customer, or is to reach them by e-mail now. */
export type QuotationSendBody = {
  channel: 'link' | 'in_person' | 'email' | 'whatsapp';
  followUpAt?: DateTime;
  /** Of a handover that nothing else records. */
  note?: string;
} & Partial<{ recipients: string[]; cc: string[]; subject: string; message: string; attachPDF: boolean }>;

export type FollowUpBody = {
  /** A value of `FOLLOW_UP_OUTCOMES`. */
  outcome: string;
  note: string;
  /** Null stops the chasing; left out, the service suggests the next day. */
  nextAt?: DateTime | null;
};

export type ReplyBody = { note: string; asChangeRequest: boolean; repliedByName?: string };

export type AcceptancePayload = {
  selectedPackageId?: number | string | null;
  acceptanceChannel: string;
  acceptedByName?: string;
  acceptanceNote?: string;
};

export type DeclineBody = {
  /** A value of `DECLINE_REASONS`. */
  category: string;
  declinedBy: 'customer' | 'internal';
  comments?: string;
  competitorName?: string;
};

export type ExtendBody = { endDate: DateTime };
export type ReopenBody = { note: string };

/** What a screen may say after a write. */
export type WriteAnswer = { message?: string };
