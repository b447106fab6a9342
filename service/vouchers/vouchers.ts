/*
 * Serves the voucher desk of a booking: what can be issued, and the issuing, downloading, sending
 * and withdrawing of copies. A route finds the lines it was asked about, changes the copies held
 * on the booking in place, and lets `mark` bring the line's summary marks up to date, which has to
 * follow each change to a copy. The issuing routes all pass through `issue`. A download stores
 * only lines of text and answers with an address, and `voucherFiles` makes the PDF when that
 * address is opened.
 */
import { Hono } from 'hono';

import { supplierKeyOf } from '@/booking/vouchers/data/buildVoucherDesk';
import { AUDIENCE_WORDS, AUDIENCES } from '@/booking/vouchers/data/deskStatus';
import type { IssueAudience } from '@/booking/vouchers/data/issuePlan';
import type { NamedService } from '@/booking/vouchers/data/sendPlan';
import { liveCopy } from '@/booking/vouchers/data/voucherLines';
import { PERMISSIONS } from '@/core/roles/roles';
import { plural } from '@/core/text/plural';
import {
  audienceOf,
  type BookingVoucher,
  isLive,
  revisionOf,
  type VoucherAudience,
} from '@/records/bookings/BookingVoucher';

import { answer, found, isOwnerOrAdmin, need, refuse } from '../answers';
import { bookingOf } from '../bookings/bookings';
import { isUndeliverable } from '../confirmation/confirmationSeeds';
import { idOf } from '../ids';
import { smallPdf } from '../storage/smallPdf';
import { type Area, type Call, type Env, nowOf, recordsOf, type World } from '../World';
import { blockersOf, checkOf, copyState, type HeldLine, heldLines } from './voucherPolicy';

const VOUCHERS = '/bookings/:id/vouchers';

/** The documents that were asked for, each as its lines of text, and how many copies were issued. */
const seedPapers = (_: World) => ({ files: [] as string[][], issued: 0 });
const papersIn = (c: Call) => recordsOf(c.get('world'), seedPapers);

/**
 * `push` returns the new length, so one less is the index of the paper: the first gets
 * /offers/paper/0. Each call stores another paper, even for the same voucher.
 */
const addressOf = (c: Call, lines: string[]) =>
  new URL(`/offers/paper/${papersIn(c).files.push(lines) - 1}`, c.req.url).href;

/**
 * The addresses from `addressOf` resolve only when this is mounted under /offers. A number that is
 * unknown or not numeric finds no lines and gives a 404.
 */
export const voucherFiles = new Hono<Env>().get('/paper/:number', (c) => {
  const lines = papersIn(c).files[Number(c.req.param('number'))];
  return lines ? c.body(smallPdf(lines), 200, { 'content-type': 'application/pdf' }) : c.body(null, 404);
});

/**
 * The wrappers are new on each call, but their `stored` objects are the booking's, so changes
 * survive the request.
 */
const linesIn = (c: Call) => heldLines(bookingOf(c));

const lineOf = (c: Call, type: string | undefined, id: string | undefined) =>
  found(
    linesIn(c).find(({ serviceType, serviceId }) => serviceType === type && serviceId === id),
    'Service',
  );

/**
 * Without a revision every copy for the audience is kept, in stored order, which puts the newest
 * last because `issue` appends. `Number` lets a revision come from a query string as well as from
 * a JSON body.
 */
const copiesOf = ({ stored }: HeldLine, audience: string, revision: unknown) =>
  (stored.vouchers ?? []).filter(
    (copy) => audienceOf(copy) === audience && (!revision || revisionOf(copy) === Number(revision)),
  );

/**
 * A revision that is named must itself be live; the current copy does not stand in for it.
 */
const liveOn = (line: HeldLine, audience: string, revision: unknown) =>
  found(copiesOf(line, audience, revision).find(isLive), 'Voucher');

/** The marks that the trip's readiness reads follow the copies. */
function mark({ stored }: HeldLine): void {
  // Withdrawing the last live copy clears all three marks. While another copy is live, `&&=`
  // leaves the reissue flag as it was; it can clear the flag but never raise it.
  const live = (stored.vouchers ?? []).filter(isLive);
  stored.voucherGenerated = live.length > 0;
  stored.voucherSentAt = live.find(({ sentAt }) => sentAt)?.sentAt;
  stored.voucherReissueRequired &&= live.length > 0;
}

/**
 * `copy` must be the object inside the line's `vouchers`, not a clone, or `mark` would not see the
 * new `sentAt`. Earlier deliveries stay in the list, while `sentAt` moves to the latest.
 */
function deliver(c: Call, line: HeldLine, copy: BookingVoucher, channel: string, to: string): void {
  copy.sentAt = nowOf(c);
  copy.deliveries = [...(copy.deliveries ?? []), { channel, to, sentAt: copy.sentAt }];
  mark(line);
}

type IssueBody = { audience?: IssueAudience; override?: { reason?: string } };

/** One document over all these lines. A reissue keeps its number, and leaves the other audience's copy as stale as it was. */
function issue(c: Call, lines: readonly HeldLine[], { audience = 'guest', override }: IssueBody) {
  // The default is evaluated only for an empty list, such as a supplier key that matches no
  // transport line.
  const [first = refuse(404, 'Service not found')] = lines;
  const blockers = lines.flatMap(blockersOf);
  // The lines stand or fall together, before anything is written. With one confirmed and one
  // requested line and no reason, nothing is issued; with a reason both are. A blocker that is not
  // overridable stops the document whatever the reason.
  if (blockers.some(({ overridable }) => !overridable || !override?.reason)) {
    return { vouchers: [], blocked: [{ serviceId: first.serviceId, blockers }], errors: [] };
  }
  // Only an add-on can lack a supplier, and the first line answers for all of them.
  const hasSupplier = first.serviceType !== 'additional' || first.stored.provider || first.stored.supplierManagementId;
  const asked = audience === 'both' ? AUDIENCES : [audience];
  const made = asked.filter((one) => one === 'guest' || hasSupplier);
  // Copies of every audience and state count here, so a void or superseded one still hands on its
  // number and its revision count.
  const before = lines.flatMap(({ stored }) => stored.vouchers ?? []);
  const papers = papersIn(c);
  // Read before the counter moves below. In a fresh world the first document is VC-9001; if it was
  // made for both audiences the counter stands at 2, and the next new one is VC-9003.
  const voucherNumber = before[0]?.voucherNumber ?? `VC-${9001 + papers.issued}`;

  // Revisions count separately for each audience: with guest revisions 1 and 2 and no supplier
  // copy, the guest gets 3 and the supplier 1. The 0 covers an audience without earlier copies.
  const vouchers = made.map(
    (one): BookingVoucher => ({
      _id: idOf('newcopy', ++papers.issued),
      voucherNumber,
      revision: Math.max(0, ...before.filter((copy) => audienceOf(copy) === one).map(revisionOf)) + 1,
      audience: one,
      status: 'issued',
      issuedAt: nowOf(c),
      ...(blockers.length > 0 && { issuedWithOverride: true, overrideReason: override?.reason }),
    }),
  );
  for (const line of lines) {
    const { stored } = line;
    const earlier = (stored.vouchers ?? []).map((copy) => {
      // Copies already withdrawn or superseded stay untouched as history.
      if (!isLive(copy)) return copy;
      if (made.includes(audienceOf(copy))) return { ...copy, status: 'superseded', isActive: false };
      // The line's reissue flag is cleared below, so a copy for the audience that is not reissued
      // must take the staleness over now.
      return { ...copy, isStale: copy.isStale || stored.voucherReissueRequired };
    });
    // Each line gets its own clone, so that sending or voiding the copy on one line does not alter
    // it on another.
    stored.vouchers = [...earlier, ...vouchers.map((copy) => ({ ...copy }))];
    stored.voucherReissueRequired = false;
    mark(line);
  }
  // Asking for both on an add-on without a supplier issues the guest's copy and reports the
  // supplier's here.
  const errors = asked
    .filter((one) => !made.includes(one))
    .map((one) => ({ audience: one, error: 'This service has no supplier to address.' }));
  return { vouchers, blocked: [], errors };
}

export const vouchers: Area = (app) => {
  // Registered ahead of the routes, because Hono runs handlers in the order they were added.
  app.use(`${VOUCHERS}/*`, (c, next) => {
    need(c, c.req.method === 'GET' ? PERMISSIONS.BOOKING_READ : PERMISSIONS.VOUCHER_MANAGE);
    return next();
  });

  app.get(`${VOUCHERS}/eligibility`, (c) => {
    const { name, email } = bookingOf(c).metadata?.leadTraveller ?? {};
    return answer(c, { services: linesIn(c).map((line) => checkOf(c, line)), contacts: { guest: { name, email } } });
  });

  // All the named services go on one document, and the first one named decides whether a supplier
  // copy is possible.
  app.post(`${VOUCHERS}/issue`, async (c) => {
    const body = await c.req.json<IssueBody & { services: NamedService[] }>();
    return answer(
      c,
      issue(
        c,
        body.services.map(({ type, serviceId }) => lineOf(c, type, serviceId)),
        body,
      ),
    );
  });

  app.post(`${VOUCHERS}/generate-transportation-by-supplier`, async (c) => {
    const body = await c.req.json<IssueBody & { supplierKey: string }>();
    const lines = linesIn(c).filter(
      (line) => line.serviceType === 'transportation' && supplierKeyOf(line.stored) === body.supplierKey,
    );
    return answer(c, issue(c, lines, body));
  });

  // Nothing blocks an itinerary, so the first voucher exists; it is the guest's, the default
  // audience.
  app.post(`${VOUCHERS}/generate-itinerary`, (c) =>
    answer(c, issue(c, [lineOf(c, 'itinerary', 'itinerary')], {}).vouchers[0]),
  );

  app.get(`${VOUCHERS}/:type/:line/download`, (c) => {
    const line = lineOf(c, c.req.param('type'), c.req.param('line'));
    // Takes the newest copy without asking whether it is live, so a void or superseded voucher can
    // still be downloaded.
    const copy = found(copiesOf(line, c.req.query('audience') ?? 'guest', c.req.query('revision')).at(-1), 'Voucher');
    const title = `${copy.voucherNumber}, revision ${revisionOf(copy)}`;
    return answer(c, { downloadUrl: addressOf(c, [title, AUDIENCE_WORDS[audienceOf(copy)].copy, line.label]) });
  });

  app.post(`${VOUCHERS}/:type/:line/void`, async (c) => {
    if (!isOwnerOrAdmin(c)) refuse(403, 'Only an owner or admin can void a voucher.');
    const { reason, revision, audience = 'guest' } = await c.req.json();
    if (!reason?.trim()) refuse(422, 'Say why the voucher is withdrawn.');
    const line = lineOf(c, c.req.param('type'), c.req.param('line'));
    // The copy stays in the list with its reason, so the next issue continues its number and
    // revision.
    Object.assign(liveOn(line, audience, revision), { status: 'void', isActive: false, voidReason: reason });
    mark(line);
    return answer(c, null);
  });

  // Sends nothing itself; it records a delivery by the channel and to the recipient that the
  // request names.
  app.post(`${VOUCHERS}/mark-sent`, async (c) => {
    const { serviceType, serviceId, revision, audience, sentVia, sentTo } = await c.req.json();
    const line = lineOf(c, serviceType, serviceId);
    deliver(c, line, liveOn(line, audience, revision), sentVia, sentTo);
    return answer(c, null);
  });

  app.post(`${VOUCHERS}/send-email`, async (c) => {
    const { services, recipients, audience } = await c.req.json<{
      services: NamedService[];
      recipients: string[];
      audience: VoucherAudience;
    }>();
    if (recipients.length === 0) refuse(422, 'Name at least one recipient.');
    // Answered as an ordinary response with `success` false, before any copy is touched, so
    // nothing is recorded as sent.
    if (recipients.some(isUndeliverable))
      return c.json({ success: false, message: 'The mail server refused the address.' });
    const results = services.map(({ type, serviceId }) => {
      const line = lineOf(c, type, serviceId);
      const copy = liveCopy(line.stored.vouchers ?? [], audience);
      // A live copy is not enough: a stale one is turned down as well, and the other services
      // still go ahead.
      if (!copy || copyState(line, audience) !== 'current')
        return { serviceLabel: line.label, error: 'It has no current voucher.' };
      deliver(c, line, copy, 'email', recipients.join(', '));
      return { serviceLabel: line.label };
    });
    // One delivered voucher makes a success. Of two services with one stale, the answer is true
    // and the stale one carries its error in `results`.
    const success = results.some(({ error }) => !error);
    const message = success
      ? `Vouchers emailed to ${plural(recipients.length, 'recipient')}`
      : 'No voucher could be attached.';
    return c.json({ success, message, data: { results } });
  });

  app.post(`${VOUCHERS}/generate-combined`, async (c) => {
    const { serviceTypes } = await c.req.json<{ serviceTypes: string[] }>();
    const { bookingNumber } = bookingOf(c);
    const lines = linesIn(c).filter(({ serviceType }) => serviceTypes.includes(serviceType));
    const issued = lines.filter(({ stored }) => stored.vouchers?.some(isLive));
    // `totalVouchers` counts the lines of the chosen types, issued or not. With five lines and
    // three live vouchers it is 5, `unissued` is 2, and the paper names three services.
    return answer(c, {
      downloadUrl: addressOf(c, [`Travel documents, ${bookingNumber}`, ...issued.map(({ label }) => label)]),
      filename: `Travel Documents ${bookingNumber}.pdf`,
      totalVouchers: lines.length,
      unissued: lines.length - issued.length,
    });
  });
};
