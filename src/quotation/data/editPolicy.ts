/** The top-level fields of a quotation, by the part that may or may not change as one. */
export const EDIT_SECTION_FIELDS = {
  content: [
    'metadata',
    'tripDetails',
    'currency',
    'taxConfiguration',
    'packageOptions',
    'selectedPackageId',
    'itinerary',
    'inclusionsExclusions',
    'termsAndConditions',
    'paymentTerms',
    'cancellationPolicy',
  ],
  validity: ['validityPeriod'],
  presentation: ['pdfSettings', 'webSettings'],
  internal: ['internalNotes', 'workflow'],
} as const;

export type EditSection = keyof typeof EDIT_SECTION_FIELDS;

export const EDIT_SECTIONS = Object.keys(EDIT_SECTION_FIELDS) as EditSection[];

/** What unlocks a section. */
export type UnlockAction = 'open_booking' | 'reopen' | 'extend';

type SectionPolicy = { editable: boolean; reason: string | null; action: UnlockAction | null };

/** Which parts of a stored quotation may still change, as the service sends it with the quotation. */
export type QuotationEditPolicy = {
  status: string;
  sections: Record<EditSection, SectionPolicy>;
  lockedFields: string[];
  /** The customer holds a version that was sent. */
  liveWithCustomer: boolean;
  anyLocked: boolean;
};

type Locks = Partial<Record<EditSection, [reason: string, action?: UnlockAction]>>;

const BOOKED: Locks = {
  content: [
    'This quotation became a booking, which is now the live record. Make changes on the booking — they are not copied back here.',
    'open_booking',
  ],
  validity: ['A booked quotation no longer has a deadline to change.', 'open_booking'],
  presentation: [
    'The booking carries its own documents now, so this quotation’s PDF and customer page are frozen as they were when it was booked.',
    'open_booking',
  ],
};

const LOCKS: Readonly<Partial<Record<string, Locks>>> = {
  accepted: {
    content: [
      'Your customer accepted this at an agreed price. Reopen it to make changes — the acceptance is cleared and they will need to accept again.',
      'reopen',
    ],
    validity: ['An accepted offer no longer expires, so there is no deadline to change.'],
  },
  declined: {
    content: [
      'This quotation was marked as lost. Reopen it to resume negotiating, or duplicate it as a fresh draft.',
      'reopen',
    ],
    validity: ['Reopening sets a new validity date for the offer.', 'reopen'],
  },
  expired: {
    validity: [
      'This offer has expired. Use Extend validity to set a new deadline — it is recorded against the offer and brings the customer’s link back.',
      'extend',
    ],
  },
  sent: {
    validity: [
      'The deadline changes through Extend validity once the offer is with your customer, so the new date is recorded against the offer they are holding.',
      'extend',
    ],
  },
};

const LIVE_WITH_CUSTOMER = ['sent', 'expired'];

type Quotation = { status?: string | null; workflow?: { linkedBookingId?: string | null } | null };

export function computeEditPolicy(quotation: Quotation | null | undefined): QuotationEditPolicy {
  const status = quotation?.status || 'draft';
  const isBooked = status === 'converted' || !!quotation?.workflow?.linkedBookingId;
  const locks = isBooked ? BOOKED : (LOCKS[status] ?? {});
  const policyOf = (section: EditSection): SectionPolicy => {
    const [reason = null, action = null] = locks[section] ?? [];
    return { editable: reason === null, reason, action };
  };
  const lockedFields = EDIT_SECTIONS.flatMap((section) => (locks[section] ? EDIT_SECTION_FIELDS[section] : []));
  return {
    status,
    sections: {
      content: policyOf('content'),
      validity: policyOf('validity'),
      presentation: policyOf('presentation'),
      internal: policyOf('internal'),
    },
    lockedFields,
    liveWithCustomer: !isBooked && LIVE_WITH_CUSTOMER.includes(status),
    anyLocked: lockedFields.length > 0,
  };
}
