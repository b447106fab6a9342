import { rereadIfLost } from '@/core/api/rereadIfLost';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import type { Booking } from '@/records/bookings/Booking';

import { type IssueOutcome, issueRequestFor, readIssueOutcome, summariseIssueRun } from '../data/issuePlan';
import { type IncludedCopy, recordRequestsFor, type SendRecord, sendServicesFor } from '../data/sendPlan';
import type { VoucherContact, VoucherDeskEntry } from '../data/VoucherDeskEntry';
import { type EmailAnswer, voucherApi, voucherError } from '../data/voucherApi';
import { holdsCopy } from '../data/voucherLines';
import type { IssueOrder } from '../sheets/IssueSheet';
import type { EmailOrder } from '../sheets/SendSheet';

type AfterWrite = () => Promise<Booking | undefined>;

export type IssueProgress = { total: number; done: number; current: VoucherDeskEntry };

/** One call after another, whatever becomes of each. The reason goes only with the entries that need one. */
export async function issueInTurn(
  bookingId: string,
  { items, audience, reason }: IssueOrder,
  onProgress: (progress: IssueProgress) => void,
) {
  const outcomes: IssueOutcome[] = [];
  for (const current of items) {
    onProgress({ total: items.length, done: outcomes.length, current });
    const result = await voucherApi
      .issue(bookingId, issueRequestFor(current, audience, current.needsReason ? reason : ''))
      .then(
        (answer) => ({ answer }),
        (failure: unknown) => ({ failure }),
      );
    outcomes.push(readIssueOutcome(current, result));
  }
  return summariseIssueRun(outcomes);
}

function emailedText({ message, data }: EmailAnswer): string {
  const lead = message || 'Email sent';
  const failed = (data?.results ?? []).filter(({ error }) => error);
  if (!failed[0]) return lead;
  const first = joined([failed[0].serviceLabel, failed[0].error], ' — ');
  return `${lead.replace(/\.$/, '')}. ${failed.length} could not be included: ${first}`;
}

/** Tells its outcome in the snackbar, and gives whether the mail went. */
export async function sendByEmail(
  bookingId: string,
  { included, ...order }: EmailOrder,
  guest: VoucherContact | null,
  afterWrite: AfterWrite,
) {
  const contact = order.audience === 'supplier' ? included[0]?.item.supplier.contact : guest;
  const body = { services: sendServicesFor(included), ...order, recipientName: contact?.name || undefined };
  try {
    const answer = await voucherApi.sendEmail(bookingId, body).catch(rereadIfLost(afterWrite));
    snackbar(answer.success ? emailedText(answer) : answer.message || 'Nothing was sent');
    return !!answer.success;
  } catch (error) {
    snackbar(voucherError(error, 'The email could not be sent'));
    return false;
  }
}

/** One call for each, all at once. Gives those that failed, or null, with the first failure told, when all did. */
async function failuresAmong<Line>(lines: readonly Line[], call: (line: Line) => Promise<unknown>, fallback: string) {
  const ends = await Promise.all(
    lines.map((line) =>
      call(line).then(
        () => [],
        (error: unknown) => [{ line, error }],
      ),
    ),
  );
  const failures = ends.flat();
  if (failures.length < lines.length) return failures.map(({ line }) => line);
  snackbar(voucherError(failures[0]?.error, fallback));
  return null;
}

/** Gives whether anything was recorded. */
export async function recordSend(
  bookingId: string,
  included: readonly IncludedCopy[],
  record: SendRecord,
  afterWrite: AfterWrite,
) {
  const requests = recordRequestsFor(included, record);
  const failed = await failuresAmong(
    requests,
    (one) => voucherApi.markSent(bookingId, one).catch(rereadIfLost(afterWrite)),
    'The send could not be recorded',
  );
  if (!failed) return false;
  const total = requests.length;
  snackbar(
    failed.length > 0 ? `Recorded for ${total - failed.length} of ${total}` : `Recorded as sent to ${record.to}`,
  );
  return true;
}

/** Gives whether any line's copy was voided. */
export async function voidCopy(
  bookingId: string,
  { item: { lines }, copy: { revision, audience } }: IncludedCopy,
  reason: string,
  afterWrite: AfterWrite,
) {
  const body = { reason, revision, audience };
  const failed = await failuresAmong(
    lines,
    (line) => voucherApi.void(bookingId, line, body).catch(rereadIfLost(afterWrite)),
    'The voucher could not be voided',
  );
  if (!failed) return false;
  // A call also fails for a line that never had the copy, or lost it with another line's: the booking tells.
  const booking = await afterWrite();
  const stillLive = failed.filter((line) => !booking || holdsCopy(booking, line, body)).length;
  const total = lines.length;
  snackbar(
    stillLive ? `Voided for ${total - stillLive} of ${total} lines — it is still live on the rest.` : 'Voucher voided',
  );
  return true;
}
