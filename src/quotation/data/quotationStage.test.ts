/*
 * Checks how a quotation's status, dates and customer activity become its stage, its validity chip
 * and the acts open to it. The clock is fixed at `NOW` and passed in, and `at` makes dates around
 * it, so the results do not depend on the day of the run. Two measures of time meet here: the
 * stage compares exact instants, whereas the chip counts calendar days.
 */
import type { QuotationRecord } from './QuotationRecord';
import { getQuotationCapabilities } from './quotationCapabilities';
import { quotationStage, validityOf } from './quotationStage';

/**
 * Months count from 0, so this is 15 September 2026 at 15:30 local time. `at(15, 14)` is 14:07
 * that day and already past; `at(15, 16)` is still to come.
 */
const NOW = new Date(2026, 8, 15, 15, 30);
const at = (day: number, hour = 12) => new Date(2026, 8, day, hour, 7).toISOString();
const make = (more: Partial<QuotationRecord>): QuotationRecord => ({ _id: 'q', status: 'sent', ...more });

// The rows pin the order of the checks. A settled status wins over a passed date, so drafts and
// accepted offers do not lapse. A passed date wins over negotiation, and negotiation over a viewed
// link. An expired status means lapsed even with days left.
test.each<[string, Partial<QuotationRecord>]>([
  ['draft', { status: undefined, validityPeriod: { endDate: at(1) } }],
  ['sent', { changeRequests: [{ resolved: true }] }],
  ['opened', { shareLink: { viewCount: 1 }, validityPeriod: { endDate: at(15, 16) } }],
  ['negotiating', { changeRequests: [{}], shareLink: { viewCount: 1 } }],
  ['negotiating', { metadata: { revisionNumber: 2 } }],
  ['lapsed', { metadata: { revisionNumber: 2 }, validityPeriod: { endDate: at(15, 14) } }],
  ['lapsed', { status: 'expired', validityPeriod: { endDate: at(20) } }],
  ['won', { status: 'accepted', validityPeriod: { endDate: at(1) } }],
])('the stage is %s for %p', (stage, more) => {
  expect(quotationStage(make(more), NOW)).toBe(stage);
});

// 00:07 on the 15th has passed by 15:30, yet the chip still says today because only the day
// counts. Three days left is `SOON_DAYS` and warns; four does not. 18:30 UTC on the 16th is
// midnight of the 17th at UTC+5:30, hence 2 days from the 15th.
test.each<[string, string, string | undefined, string | null, string | null]>([
  ['on its last day, whatever the hour', 'sent', at(15, 0), 'Expires today', 'danger'],
  ['the day after', 'sent', at(14, 23), 'Expired', 'danger'],
  ['the day before', 'draft', at(16, 0), '1 day remaining', 'warning'],
  ['three days before', 'sent', at(18), '3 days remaining', 'warning'],
  ['four days before', 'sent', at(19), '4 days remaining', 'success'],
  ['that has been ended early', 'expired', at(20), 'Expired', 'danger'],
  ['that ends on a day chosen further east', 'sent', '2026-09-16T18:30:00.000Z', '2 days remaining', 'warning'],
  ['without an end', 'sent', undefined, null, null],
  ['that was accepted', 'Accepted', at(20), null, null],
])('an offer %s', (_, status, endDate, text, tone) => {
  const { chip, clockRunning } = validityOf(make({ status, validityPeriod: { endDate } }), NOW);
  expect([chip?.text ?? null, chip?.tone ?? null]).toEqual([text, tone]);
  // A missing end date gives no chip but leaves the clock running. The capital in "Accepted" shows
  // that the status is compared without regard to case.
  expect(clockRunning).toBe(status !== 'Accepted');
});

const PRICED = { packageOptions: [{ optionId: 1 }] };

// Each row gives the act, the quotation, the next best act and how the blocking reason begins,
// with null for an allowed act. Where several reasons apply the first one shows: a draft with
// neither package nor valid date is told about the package.
test.each<[string, Partial<QuotationRecord>, string | undefined, string | null]>([
  // What to do next, and what stands against sending, winning or booking it.
  ['send', { status: 'draft', ...PRICED }, 'shareLink', null],
  ['send', { status: 'draft', validityPeriod: { endDate: at(1) } }, undefined, 'Add at least one priced package'],
  ['send', { status: 'draft', ...PRICED, validityPeriod: { endDate: at(1) } }, undefined, 'The validity date has'],
  ['resend', { validityPeriod: { endDate: at(1) } }, 'extend', 'The validity date has passed — extend it'],
  [
    'accept',
    { workflow: { delivery: { unsentChanges: { since: at(14) } } } },
    'shareLink',
    'Your customer has not been',
  ],
  ['convert', { status: 'accepted' }, 'convert', null],
  ['convert', { status: 'accepted', workflow: { linkedBookingId: 'b' } }, undefined, 'A booking has already'],
  ['decline', { status: 'converted' }, undefined, 'A converted quotation cannot be marked lost.'],
])('whether one can %s %p', (act, quotation, next, reason) => {
  const { acts, nextBestAction } = getQuotationCapabilities(make(quotation), NOW);
  const { allowed, blockedReason } = acts[act as keyof typeof acts];
  expect(nextBestAction?.act).toBe(next);
  expect(allowed).toBe(reason === null);
  // An allowed act has no reason text, so the optional call ends in null; otherwise the text must
  // begin with the given words.
  expect(blockedReason?.startsWith(reason ?? '') ?? null).toBe(reason === null ? null : true);
});

test('a booked quotation is closed but for its notes', () => {
  const caps = getQuotationCapabilities(
    make({ workflow: { linkedBookingId: 'b' }, status: 'converted', linkedBooking: { status: 'cancelled' } }),
    NOW,
  );
  expect(caps).toMatchObject({ bookingCancelled: true, canEditContent: false, canDelete: false });
  expect(caps.editPolicy).toMatchObject({ liveWithCustomer: false, sections: { internal: { editable: true } } });
  // The exact number makes a change to the set of locked fields show up here.
  expect(caps.editPolicy.lockedFields).toHaveLength(14);
  expect([caps.acts.edit.label, caps.acts.duplicate.label]).toEqual(['Edit notes', 'Re-quote this trip']);
});
