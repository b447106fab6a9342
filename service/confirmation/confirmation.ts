/*
 * Answers the calls around a booking's customer confirmation: its content, previews, sends, trip
 * link, status and payment schedule, and serves the trip page itself. A booking's handler first
 * goes through allowed, then reads or changes the state that confirmationOf keeps for that
 * booking. Email sends and shared links both draw on linkOf, so a booking has one token at a time.
 * Handlers carry on after refuseWith without a return, so they depend on refuse throwing.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';

import type { ConfirmationSend, PaymentScheduleBody } from '@/booking/confirmation/data/ConfirmationRecord';
import { DAY_MS, dayKeyToIso } from '@/core/dates/dayKey';
import { PERMISSIONS, type PermissionKey } from '@/core/roles/roles';
import { readAmount } from '@/records/bookings/readAmount';

import { answer, isOwnerOrAdmin, need, refuse } from '../answers';
import type { SeededBooking } from '../bookings/bookingSideRecords';
import { bookingOf, refuseIfLocked, resettle } from '../bookings/bookings';
import { withIds } from '../bookings/bookingUpdate';
import { idOf } from '../ids';
import { type Area, type Call, type Env, nowOf } from '../World';
import {
  confirmationOf,
  confirmationRecord,
  confirmationsIn,
  confirmationWords,
  contentOf,
} from './confirmationRecord';
import { isUndeliverable } from './confirmationSeeds';

const ONE = '/bookings/:id';
const GRACE_DAYS = 90;

/**
 * The permission is checked before the booking is looked up. Calls that pass no permission need
 * the right to update.
 */
function allowed(c: Call, permission: PermissionKey = PERMISSIONS.BOOKING_UPDATE): SeededBooking {
  need(c, permission);
  return bookingOf(c);
}

/** These calls word a refusal under `msg`. */
const refuseWith = (status: 403 | 409 | 422, msg: string, more = {}) => refuse(status, '', { msg, ...more });

/**
 * Makes a link at the first request and returns the same one afterwards. The counter goes up only
 * when a link is made and does not go down on removal, so a removed token is not given out again.
 */
function linkOf(c: Call, booking: SeededBooking) {
  const confirmation = confirmationOf(c, booking);
  confirmation.link ??= { token: `trip-${++confirmationsIn(c).links}`, viewCount: 0 };
  return confirmation.link;
}

/**
 * The kind is worked out from the booking as it stands now, so an earlier send keeps the kind it
 * had. Ids count on from the length of the booking's list: after three sends the next number is 4.
 */
function logSend(c: Call, booking: SeededBooking, send: ConfirmationSend) {
  const { sends } = confirmationOf(c, booking);
  const { kind } = confirmationRecord(c, booking).readiness;
  sends.push({ _id: idOf('newsend', sends.length + 1), kind, sentAt: nowOf(c), ...send });
  return kind;
}

/** What the customer opens, without an account. */
export const tripPages = new Hono<Env>().get('/trip/:token', (c) => {
  // Searches by token, as the address carries no booking id. Without a match the empty array
  // leaves both id and link undefined.
  const [id, { link } = { link: undefined }] =
    [...confirmationsIn(c).ofBooking].find(([, one]) => one.link?.token === c.req.param('token')) ?? [];
  if (!link) return c.text('This link no longer works.', 404);
  // A bare `?preview` reads as an empty string, not undefined, so staff previews leave the view
  // counts alone.
  if (c.req.query('preview') === undefined) {
    Object.assign(link, {
      viewCount: link.viewCount + 1,
      firstViewedAt: link.firstViewedAt ?? nowOf(c),
      lastViewedAt: nowOf(c),
    });
  }
  // The id has to be passed here, because this route's only parameter is the token.
  const { title, bookingNumber } = bookingOf(c, id);
  return c.text(`${title} (${bookingNumber})`);
});

/** Stands before the bookings' own calls, whose every write needs the right to update: some of these need another. */
export const confirmation: Area = (app) => {
  app.get(`${ONE}/confirmation`, (c) => answer(c, confirmationRecord(c, allowed(c, PERMISSIONS.BOOKING_READ))));

  app.put(`${ONE}/confirmation-content`, async (c) => {
    const booking = allowed(c);
    confirmationOf(c, booking).content = (await c.req.json()).content;
    return answer(c, contentOf(c, booking));
  });

  app.delete(`${ONE}/confirmation-content`, (c) => {
    const booking = allowed(c);
    // With no content of its own, the booking falls back to the agency's or the standard one, and
    // the answer shows which.
    confirmationOf(c, booking).content = undefined;
    return answer(c, contentOf(c, booking));
  });

  app.put('/settings/booking/customer-confirmation', async (c) => {
    if (!isOwnerOrAdmin(c)) refuseWith(403, 'Only an owner or admin can change the agency default.');
    const { content } = await c.req.json();
    // Takes effect at once for bookings without content of their own, since contentOf looks it up
    // at each call.
    confirmationsIn(c).agency = content;
    return answer(c, { content });
  });

  app.patch(`${ONE}/status`, async (c) => {
    const booking = allowed(c);
    if (!isOwnerOrAdmin(c)) refuseWith(403, 'Your role cannot change a booking’s status');
    const { status } = await c.req.json();
    // The one change let through is from pending to confirmed; confirming a booking twice gives a
    // 409.
    if (booking.status !== 'pending' || status !== 'confirmed')
      refuseWith(409, `A ${booking.status} booking cannot become ${status}`);
    booking.status = status;
    booking.workflow = { ...booking.workflow, confirmedAt: nowOf(c) };
    return answer(c, { status });
  });

  app.post(`${ONE}/preview-confirmation-email`, async (c) => {
    const record = confirmationRecord(c, allowed(c, PERMISSIONS.BOOKING_READ));
    const { subject, message, content } = await c.req.json();
    const { opening, sections, closing } = confirmationWords(record, content);
    const paragraphs = (texts: string[]) => texts.map((text) => html`<p>${text}</p><br>`);
    // The agent's message becomes a block ahead of the sections, and an empty one adds no row.
    const blocks = [...(message ? [{ label: 'Message from your agent', text: message }] : []), ...sections];
    // The html tag escapes plain strings but not the pieces it built itself, so rows can be nested
    // in the page while a `<` in a text shows as a character.
    const rows = blocks.map(({ label, text }) => html`<tr><th>${label}</th></tr><tr><td>${text}<br></td></tr>`);
    const page = html`<html><head><title>${subject}</title><style>p { margin: 0 }</style></head><body>${paragraphs(opening)}<table>${rows}</table>${paragraphs(closing)}</body></html>`;
    return answer(c, { html: String(page) });
  });

  app.post(`${ONE}/confirmation-message`, async (c) => {
    const record = confirmationRecord(c, allowed(c, PERMISSIONS.BOOKING_READ));
    const { opening, sections, closing } = confirmationWords(record, (await c.req.json()).content);
    const blocks = sections.map(({ label, text }) => `*${label}*\n${text}`);
    // Blank lines part the blocks, while a label and its text are only one line break apart.
    return answer(c, { text: [...opening, ...blocks, ...closing].join('\n\n') });
  });

  app.post(`${ONE}/send-customer-confirmation`, async (c) => {
    const booking = allowed(c);
    const { recipientEmail, ccEmails, content } = await c.req.json();
    if (!recipientEmail) refuseWith(422, 'Name a recipient.');
    // One bad address among the comma-separated recipients fails the whole send; the copies in
    // ccEmails are not looked at.
    const deliveryError = recipientEmail.split(',').some(isUndeliverable) ? 'No such mailbox' : undefined;
    // Only an explicit false leaves the link out. It is made even when delivery fails, and before
    // the send is logged.
    if (content?.sections?.tripLink !== false && booking.status !== 'draft') linkOf(c, booking);
    const delivery = { deliveryStatus: deliveryError ? 'failed' : 'sent', failureReason: deliveryError };
    const kind = logSend(c, booking, { channel: 'email', recipientEmail, ccEmails, ...delivery });
    return answer(c, { delivered: !deliveryError, deliveryError, kind });
  });

  app.post(`${ONE}/record-confirmation`, async (c) => {
    const booking = allowed(c);
    const { channel, to } = await c.req.json();
    if (!to) refuseWith(422, 'Say whom it was sent to.');
    // No delivery status is stored, as the message went out by other means; `to` goes into
    // recipientEmail whatever the channel.
    return answer(c, { kind: logSend(c, booking, { channel, recipientEmail: to }) });
  });

  app.post(`${ONE}/share-link`, (c) => {
    const booking = allowed(c, PERMISSIONS.BOOKING_READ);
    if (booking.status === 'draft') refuseWith(409, 'A draft has no trip page yet.');
    const { token, ...views } = linkOf(c, booking);
    const url = new URL(`/offers/trip/${token}`, c.req.url).href;
    // A missing end date parses to NaN, which is falsy, so the archive fields are left out. A trip
    // ending on 1 March is archived on 30 May.
    const end = Date.parse(booking.tripDetails?.endDate ?? '');
    const archive = end ? { archivesAt: new Date(end + GRACE_DAYS * DAY_MS), archiveGraceDays: GRACE_DAYS } : {};
    return answer(c, { url, previewUrl: `${url}?preview`, ...views, ...archive });
  });

  app.delete(`${ONE}/share-link`, (c) => {
    // The old token now finds nothing and gets the 404; the next share or send makes a new one.
    confirmationOf(c, allowed(c)).link = undefined;
    return answer(c, null);
  });

  app.put(`${ONE}/payment-schedule`, async (c) => {
    const booking = allowed(c, PERMISSIONS.BOOKING_READ);
    if (!isOwnerOrAdmin(c) && c.get('user').role !== 'accountant')
      refuseWith(403, 'Your role cannot change the schedule.');
    refuseIfLocked(booking);
    const { milestones } = await c.req.json<PaymentScheduleBody>();
    const stored = booking.payments?.installments ?? [];
    // An instalment may not ask for less than was paid on it, give or take 0.01. One left out of
    // the new schedule counts as 0: with 5000 paid it blocks, with nothing paid it may go.
    const blockers = stored
      .filter(
        ({ _id, paidAmount }) =>
          readAmount(paidAmount) > (milestones.find((one) => one.installmentId === _id)?.amount ?? 0) + 0.01,
      )
      .map(({ label }) => ({
        code: 'BELOW_PAID',
        message: `More has been paid against “${label}” than it would ask for.`,
      }));
    if (blockers.length > 0) refuseWith(409, 'The schedule does not fit the payments.', { blockers });
    // Stored fields come first, so what the caller does not send, such as a paid amount, survives.
    // A new milestone matches nothing stored and brings no `_id` from there, hence withIds below.
    const installments = milestones.map(({ installmentId, amount, dueDate, ...fields }) => ({
      ...stored.find(({ _id }) => _id === installmentId),
      ...fields,
      dueAmount: amount,
      dueDate: dayKeyToIso(dueDate),
    }));
    booking.payments = { ...booking.payments, installments: withIds(installments) };
    resettle(c, booking);
    return answer(c, null);
  });
};
