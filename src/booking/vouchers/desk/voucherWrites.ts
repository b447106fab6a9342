import { lostAnswerText, rereadIfLost } from '@/core/api/rereadIfLost';
import { type SendOnce, watchedAttempt } from '@/core/api/useSendOnce';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import type { Booking } from '@/records/bookings/Booking';
import { bookingQuery } from '@/records/bookings/bookingQueries';
import { mailFailure } from '@/ui/share/mailFailure';

import {
  audienceLeft,
  findLostAnswer,
  type IssueAudience,
  type IssueResult,
  issueRequestFor,
  readIssueOutcome,
  summariseIssueRun,
} from '../data/issuePlan';
import { type IncludedCopy, recordRequestsFor, type SendRecord, sendServicesFor } from '../data/sendPlan';
import type { VoucherContact, VoucherDeskEntry } from '../data/VoucherDeskEntry';
import { type EmailAnswer, voucherApi, voucherError } from '../data/voucherApi';
import { countMails, holdsCopy } from '../data/voucherLines';
import type { IssueOrder } from '../sheets/IssueSheet';
import type { EmailOrder } from '../sheets/SendSheet';

type AfterWrite = () => Promise<Booking | undefined>;

export type IssueProgress = { total: number; done: number; current: VoucherDeskEntry };

const failureText = (error: unknown, fallback: string) => lostAnswerText(error) ?? voucherError(error, fallback);

/** One call after another, whatever becomes of each. The reason goes only with the entries that need one. */
export async function issueInTurn(
  bookingId: string,
  { items, audience, reason }: IssueOrder,
  onProgress: (progress: IssueProgress) => void,
  afterWrite: AfterWrite,
) {
  const results: { entry: VoucherDeskEntry; left: IssueAudience | null; result: IssueResult }[] = [];
  // The desk may be old by now, and a second issue would supersede copies that the customer holds.
  const reading = bookingQuery(bookingId)
    .queryFn()
    .catch(() => undefined);
  const issue = (entry: VoucherDeskEntry, left: IssueAudience): Promise<IssueResult> =>
    voucherApi.issue(bookingId, issueRequestFor(entry, left, entry.needsReason ? reason : '')).then(
      (answer) => ({ answer }),
      (failure: unknown) => ({ failure }),
    );
  for (const current of items) {
    onProgress({ total: items.length, done: results.length, current });
    const left = audienceLeft(current, audience, await reading);
    results.push({ entry: current, left, result: left ? await issue(current, left) : { issuedMeanwhile: true } });
  }
  // Until the desk shows the new copies, they could be issued again, and not yet be sent.
  const booking = await afterWrite();
  return summariseIssueRun(
    results.map(({ entry, left, result }) => readIssueOutcome(entry, findLostAnswer(result, entry, left, booking))),
  );
}

function emailedText({ message, data }: EmailAnswer): string {
  const lead = message || 'Email sent';
  const failed = (data?.results ?? []).filter(({ error }) => error);
  if (!failed[0]) return lead;
  const first = joined([failed[0].serviceLabel, failed[0].error], ' — ');
  return `${lead.replace(/\.$/, '')}. ${failed.length} could not be included: ${first}`;
}

/** Gives the check whether these copies have been e-mailed from now on. */
async function watchMail(bookingId: string, { included, audience }: EmailOrder) {
  const entries = included.map(({ item }) => item);
  const readCount = async () => countMails(await bookingQuery(bookingId).queryFn(), entries, audience);
  const before = await readCount();
  return async () => (await readCount()) > before;
}

/** Tells its outcome in the snackbar, and gives whether the mail went. */
export async function sendByEmail(
  bookingId: string,
  emailOrder: EmailOrder,
  guest: VoucherContact | null,
  afterWrite: AfterWrite,
  sendOnce: SendOnce<EmailAnswer>,
) {
  const { included, ...order } = emailOrder;
  const contact = order.audience === 'supplier' ? included[0]?.item.supplier.contact : guest;
  const body = { services: sendServicesFor(included), ...order, recipientName: contact?.name || undefined };
  try {
    const answer = await sendOnce(
      watchedAttempt({
        body,
        send: () => voucherApi.sendEmail(bookingId, body),
        watch: () => watchMail(bookingId, emailOrder),
        stored: { success: true },
      }),
    ).catch(rereadIfLost(afterWrite));
    snackbar(answer.success ? emailedText(answer) : answer.message || 'Nothing was sent');
    return !!answer.success;
  } catch (error) {
    snackbar(mailFailure(error, (reason) => failureText(reason, 'The email could not be sent')));
    return false;
  }
}

/** One call for each, all at once. Gives those that failed. */
async function failuresAmong<Line>(lines: readonly Line[], call: (line: Line) => Promise<unknown>) {
  const ends = await Promise.all(
    lines.map((line) =>
      call(line).then(
        () => [],
        (error: unknown) => [{ line, error }],
      ),
    ),
  );
  return ends.flat();
}

/** Gives whether anything was recorded. */
export async function recordSend(
  bookingId: string,
  included: readonly IncludedCopy[],
  record: SendRecord,
  afterWrite: AfterWrite,
) {
  const requests = recordRequestsFor(included, record);
  const failures = await failuresAmong(requests, (one) =>
    voucherApi.markSent(bookingId, one).catch(rereadIfLost(afterWrite)),
  );
  const total = requests.length;
  const done = total - failures.length;
  if (done === 0) snackbar(failureText(failures[0]?.error, 'The send could not be recorded'));
  else snackbar(done < total ? `Recorded for ${done} of ${total}` : `Recorded as sent to ${record.to}`);
  return done > 0;
}

/** Gives whether any line's copy was voided. */
export async function voidCopy(
  bookingId: string,
  { item: { lines }, copy: { revision, audience } }: IncludedCopy,
  reason: string,
  afterWrite: AfterWrite,
) {
  const body = { reason, revision, audience };
  const failures = await failuresAmong(lines, (line) => voucherApi.void(bookingId, line, body));
  // A call also fails for a line that never had the copy, or lost it with another line's, and its answer can be lost
  // after the copy was voided: the booking tells.
  const booking = await afterWrite();
  const stillLive = failures.filter(({ line }) => !booking || holdsCopy(booking, line, body));
  const total = lines.length;
  if (stillLive[0] && failures.length === total) {
    snackbar(failureText(stillLive[0].error, 'The voucher could not be voided'));
    return false;
  }
  const live = stillLive.length;
  snackbar(live ? `Voided for ${total - live} of ${total} lines — it is still live on the rest.` : 'Voucher voided');
  return true;
}
