export type ActKey =
  | 'send'
  | 'resend'
  | 'chase'
  | 'logReply'
  | 'revise'
  | 'accept'
  | 'decline'
  | 'convert'
  | 'extend'
  | 'reopen'
  | 'shareLink'
  | 'edit'
  | 'duplicate'
  | 'remove';

/** Something to do with a quotation, and whether it can be done now. */
export type QuotationAct = {
  allowed: boolean;
  label: string;
  /** A Material icon, as the service spells it. */
  icon: string;
  blockedReason: string | null;
  /** The user can remove what blocks it. */
  blockedFixable: boolean;
};

/** What the acts depend on. */
export type ActFacts = {
  status: string;
  isExpired: boolean;
  /** Of a draft: the date it was to stand until. */
  validityPassed: boolean;
  hasPackages: boolean;
  /** A booking was made from the quotation. */
  isLinked: boolean;
  bookingCancelled: boolean;
  hasUnsentChanges: boolean;
  /** All that can still be edited are the notes. */
  onlyNotes: boolean;
};

const BOOKED = 'A booking has already been created from this quotation.';

function sendReason({ status, hasPackages }: ActFacts): string {
  if (status === 'sent') {
    return 'This quotation has already been sent. Use "Send again" to deliver it a second time.';
  }
  if (status !== 'draft') return `A "${status}" quotation cannot be sent.`;
  return hasPackages
    ? 'The validity date has already passed. Set a new validity date before sending.'
    : 'Add at least one priced package before sending this to the customer.';
}

function acceptReason({ status, hasUnsentChanges }: ActFacts): string {
  if (status === 'accepted') return 'This quotation is already won.';
  return hasUnsentChanges
    ? 'Your customer has not been sent the latest changes. Share the update, or discard the changes, first.'
    : 'Only a sent or expired quotation can be won.';
}

export function quotationActs(facts: ActFacts): Record<ActKey, QuotationAct> {
  const { status, isExpired, isLinked, hasUnsentChanges, onlyNotes } = facts;
  const isSent = status === 'sent';
  const isOut = isSent || status === 'expired';
  const act = (label: string, icon: string, allowed: boolean, reason = '', fixable = false): QuotationAct => ({
    allowed,
    label,
    icon,
    blockedReason: allowed ? null : reason,
    blockedFixable: !allowed && fixable,
  });

  return {
    send: act(
      'Send to customer',
      'send',
      status === 'draft' && facts.hasPackages && !facts.validityPassed,
      sendReason(facts),
      status === 'draft',
    ),
    resend: act(
      'Send again',
      'forward_to_inbox',
      isSent && !isExpired,
      isSent
        ? 'The validity date has passed — extend it before sending again.'
        : 'Only a quotation that has already been sent can be re-sent.',
      isSent,
    ),
    chase: act('Follow up', 'campaign', isSent, 'Follow-ups are recorded while the offer is live with the customer.'),
    logReply: act(
      'Log their reply',
      'forum',
      isSent,
      'Customer replies are recorded while the offer is live with the customer.',
    ),
    revise: act(
      'Revise & resend',
      'edit_document',
      isSent,
      'A revision can only be issued while the offer is live with the customer.',
    ),
    accept: act('Mark as won', 'emoji_events', isOut && !hasUnsentChanges, acceptReason(facts), isOut),
    decline: act(
      'Mark as lost',
      'cancel',
      isOut || status === 'accepted',
      status === 'converted'
        ? 'A converted quotation cannot be marked lost. Cancel the booking instead.'
        : 'This quotation is already closed.',
    ),
    convert: act(
      'Convert to booking',
      'fact_check',
      status === 'accepted' && !isLinked,
      isLinked ? BOOKED : 'The customer has to accept before this becomes a booking.',
    ),
    extend: act(
      status === 'expired' ? 'Extend & resend' : 'Extend validity',
      'event_repeat',
      isOut,
      'Validity can only be extended while a quotation is sent or has expired.',
    ),
    reopen: act(
      'Reopen',
      'restart_alt',
      (status === 'accepted' && !isLinked) || status === 'declined',
      isLinked
        ? `${BOOKED} Make changes on the booking instead.`
        : 'Only an accepted or lost quotation can be reopened.',
    ),
    shareLink: act(
      'Share with customer',
      'share',
      !['declined', 'converted'].includes(status),
      'Sharing is closed once the quotation is lost or converted.',
    ),
    edit: onlyNotes ? act('Edit notes', 'edit_note', true) : act('Edit', 'edit', true),
    duplicate: act(facts.bookingCancelled ? 'Re-quote this trip' : 'Duplicate', 'content_copy', true),
    remove: act('Delete', 'delete', !isLinked, BOOKED),
  };
}
