/*
 * Serves the list of quotations and the creating, reading, changing, copying and deleting of
 * single ones. All of it works on the one list that `quotationsIn` returns, which is changed in
 * place. New quotations and copies both go through `filed`, which takes the next number and resets
 * whatever belongs to a quotation's history. An update must name the revision it started from, and
 * passes the checks of status, revision and locked sections before it is written. Sending, files
 * and conversion are registered on the same app by areas of their own.
 */
import { DAY_MS } from '@/core/dates/dayKey';
import { PERMISSIONS } from '@/core/roles/roles';

import { answer, need, paginationPage, refuse } from '../answers';
import { withDecimals } from '../bookings/bookingMoney';
import { idOf } from '../ids';
import { matches } from '../search';
import { type Area, type Call, nowOf } from '../World';
import { judgeUpdate } from './quotationChanges';
import { quotationConversion } from './quotationConversion';
import {
  capabilitiesOf,
  described,
  ONE_QUOTATION,
  quotationFor,
  quotationOf,
  quotationsIn,
  written,
} from './quotationDesk';
import { quotationFiles } from './quotationFiles';
import type { SeededQuotation } from './quotationSeeds';
import { quotationSteps } from './quotationSteps';

/** The newest first, whether or not their day has come. */
function listed(c: Call): SeededQuotation[] {
  const { search, status, customerId } = c.req.query();
  // `filter` makes a new array, so the sort below leaves the shared list in its own order.
  return quotationsIn(c)
    .filter((quotation) => {
      const { metadata, tripDetails } = quotation;
      // Spreading into a new object turns a missing lead traveller into three undefined fields,
      // which `matches` drops.
      const { name, email, phone } = { ...metadata.leadTraveller };
      const texts = [
        metadata.quotationNumber,
        metadata.subject,
        name,
        email,
        phone,
        ...(tripDetails?.destinations ?? []),
      ];
      return (
        (!status || quotation.status === status) &&
        (!customerId || metadata.customerId === customerId) &&
        matches(search, texts)
      );
    })
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
}

const DEFAULT_PREFIX = 'QT';

/** The number that the next quotation gets. All prefixes share one sequence. */
function nextNumber(c: Call, asked?: string | null) {
  // Counts on from the highest number, not from the length of the list, so a deletion in the
  // middle causes no clash. A quotation without a number counts as 0.
  const sequenceNumber = Math.max(...quotationsIn(c).map(({ metadata }) => metadata.sequenceNumber ?? 0)) + 1;
  // With `||`, a prefix of nothing but spaces also falls back to the default.
  const prefix = asked?.trim() || DEFAULT_PREFIX;
  // If the highest sequence number is 52, the next is 53, which reads `QT-2053`.
  const sequence = String(2000 + sequenceNumber);
  return { quotationNumber: `${prefix}-${sequence}`, prefix, separator: '-', sequence, sequenceNumber };
}

/** The most quoted first. */
function quotedDestinations(c: Call) {
  const counts = new Map<string, number>();
  for (const destination of quotationsIn(c).flatMap(({ tripDetails }) => tripDetails?.destinations ?? [])) {
    counts.set(destination, (counts.get(destination) ?? 0) + 1);
  }
  // The sort is stable and a map keeps the order of insertion, so equal counts stay in the order
  // in which they were first met.
  return [...counts].map(([destination, count]) => ({ destination, count })).sort((a, b) => b.count - a.count);
}

/** Files a document as a new quotation with a number of its own. */
function filed(c: Call, document: object, more: Partial<SeededQuotation['metadata']> = {}): SeededQuotation {
  const quotations = quotationsIn(c);
  const now = nowOf(c);
  const sent = withDecimals(document) as SeededQuotation;
  // The number is taken before the quotation joins the list. The prefix comes from the document,
  // so a copy keeps that of its original.
  const { quotationNumber, sequenceNumber } = nextNumber(c, sent.metadata.numberPrefix);
  const author = c.get('user')._id;
  // The order of the spreads matters. Fields set after `...sent` win over those of the document,
  // so a posted body cannot choose its id, status or revision, and a copy of a sent quotation
  // starts as a draft without a link. In the metadata, `more` wins over the document, and the
  // number and revision win over both.
  const quotation: SeededQuotation = {
    ...sent,
    _id: idOf('quotation', sequenceNumber),
    status: 'draft',
    createdAt: now,
    updatedAt: now,
    editRevision: 1,
    metadata: {
      ...sent.metadata,
      ...more,
      quotationNumber,
      sequenceNumber,
      revisionNumber: 1,
    },
    shareLink: null,
    changeRequests: [],
    workflow: { createdBy: author, updatedBy: author },
  };
  quotations.push(quotation);
  return quotation;
}

/** Quotations from the first draft to the booking. */
export const quotations: Area = (app) => {
  app.get('/quotations', (c) => {
    need(c, PERMISSIONS.QUOTATION_READ);
    const { items, pagination } = paginationPage(c, listed(c));
    return answer(c, { quotations: items.map((quotation) => described(c, quotation)), pagination });
  });

  // Only shows the number and reserves nothing: two calls in a row give the same one, and `filed`
  // works it out again. Hono tries routes in the order of registration, so the fixed paths stand
  // before `ONE_QUOTATION`.
  app.get('/quotations/generate-quotation-id', (c) => {
    need(c, PERMISSIONS.QUOTATION_READ);
    return answer(c, { ...nextNumber(c, c.req.query('prefix')), defaultPrefix: DEFAULT_PREFIX });
  });

  app.get('/quotations/destinations', (c) => {
    need(c, PERMISSIONS.QUOTATION_READ);
    // A limit that is missing, zero or not a number becomes 20.
    return answer(c, quotedDestinations(c).slice(0, Number(c.req.query('limit')) || 20));
  });

  app.post('/quotations', async (c) => {
    need(c, PERMISSIONS.QUOTATION_CREATE);
    const body = await c.req.json();
    // `filed` reads into the metadata, so a body without it has to stop here.
    if (!body.metadata || !Array.isArray(body.packageOptions)) refuse(422, 'This is not a quotation.');
    const quotation = filed(c, body);
    const message = `Quotation ${quotation.metadata.quotationNumber} created`;
    return c.json({ success: true, message, data: described(c, quotation) }, 201);
  });

  app.get(ONE_QUOTATION, (c) => {
    const quotation = quotationOf(c);
    return c.json({ success: true, data: described(c, quotation), capabilities: capabilitiesOf(c, quotation) });
  });

  app.patch(ONE_QUOTATION, async (c) => {
    const quotation = quotationOf(c, PERMISSIONS.QUOTATION_UPDATE);
    // The two base fields are taken out, so that they are not judged as changes.
    const { baseEditRevision, baseStatus, ...body } = await c.req.json();
    const { status, editRevision, metadata, workflow } = quotation;
    // An update may leave out the status it started from, but not the revision: a missing one
    // differs from the stored number and ends in a conflict.
    if (baseStatus && baseStatus !== status) {
      refuse(409, `This quotation is ${status} now. Load it again before you change it.`, { code: 'STATUS_CHANGED' });
    }
    if (baseEditRevision !== editRevision) {
      const conflict = { editRevision, status };
      refuse(409, 'Your colleague saved a newer version meanwhile.', { code: 'EDIT_CONFLICT', conflict });
    }
    const { changes, refusals, seen } = judgeUpdate(quotation, withDecimals(body));
    // One locked section refuses the whole update. The message is that of the first refusal, and
    // `errors` carries them all.
    if (refusals.length > 0) refuse(423, refusals[0]?.message ?? '', { code: 'SECTION_LOCKED', errors: refusals });

    const now = nowOf(c);
    const old = workflow.delivery?.unsentChanges;
    // Joins the sections still waiting with the new ones, each once: `validity` followed by
    // `validity` and `metadata` gives two entries.
    const sections = [...new Set([...(old?.sections ?? []), ...seen])];
    // Changes are noted as unsent only on a sent or expired quotation, and only if `seen` names a
    // section. Otherwise the delivery stays as it is.
    const isLive = ['sent', 'expired'].includes(status) && seen.length > 0;
    const delivery = isLive
      ? { ...workflow.delivery, unsentChanges: { since: old?.since ?? now, lastAt: now, sections } }
      : workflow.delivery;
    // `since` keeps the time of the first unsent change while `lastAt` moves on. The metadata is
    // merged because an update may bring just a few of its fields. The raised revision is what
    // makes a second update from the same base fail.
    const saved = {
      ...changes,
      metadata: { ...metadata, ...(changes.metadata as object) },
      workflow: { ...workflow, updatedBy: c.get('user')._id, delivery },
      editRevision: editRevision + 1,
    };
    return written(c, quotation, saved, `Quotation ${metadata.quotationNumber} updated`);
  });

  app.delete(ONE_QUOTATION, (c) => {
    const quotation = quotationFor(c, PERMISSIONS.QUOTATION_DELETE, 'remove');
    const all = quotationsIn(c);
    // `indexOf` compares by identity, so `quotationFor` has to return the very object in the list.
    // For a copy it would give -1, and `splice` would take out the last quotation instead.
    all.splice(all.indexOf(quotation), 1);
    return c.json({ success: true, message: `Quotation ${quotation.metadata.quotationNumber} deleted` });
  });

  app.post(`${ONE_QUOTATION}/duplicate`, (c) => {
    need(c, PERMISSIONS.QUOTATION_CREATE);
    const original = quotationOf(c);
    // Reads the clock of the world, not that of the machine, so it agrees with `nowOf`.
    const inTwoWeeks = new Date(c.get('world').now().getTime() + 14 * DAY_MS).toISOString();
    // The packages are kept, but the choice among them is cleared and the validity starts afresh.
    // `parentQuotationId` leads back to the original.
    const copy = filed(
      c,
      { ...original, selectedPackageId: null, validityPeriod: { startDate: nowOf(c), endDate: inTwoWeeks } },
      { quotationDate: nowOf(c), parentQuotationId: original._id },
    );
    return c.json({ success: true, message: 'Quotation duplicated', data: described(c, copy) }, 201);
  });

  for (const area of [quotationSteps, quotationFiles, quotationConversion]) area(app);
};
