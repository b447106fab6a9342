/*
 * Handles each step a quotation takes after it is written, from sending and follow-up to
 * acceptance, loss and reopening, and its share link. A handler fetches the quotation with the
 * permission needed, reads the body and refuses bad input before it files anything in the
 * conversation. It then hands the changes to written, which gives the reply. Changes to the
 * workflow go through withWorkflow so that earlier history is kept. The share link is different:
 * it is set on the quotation directly and answered without written.
 */
import { DAY_MS } from '@/core/dates/dayKey';
import { PERMISSIONS } from '@/core/roles/roles';
import { suggestNextFollowUpAt } from '@/quotation/data/followUpCadence';
import type { QuotationWorkflow } from '@/quotation/data/QuotationRecord';
import { DELIVERY_CHANNEL_LABEL } from '@/quotation/data/quotationVocabulary';
import type { AcceptancePayload } from '@/quotation/data/workflowBodies';

import { answer, found, refuse } from '../answers';
import { idOf } from '../ids';
import { type Area, type Call, nowOf } from '../World';
import { file, ONE_QUOTATION, quotationFor, quotationOf, written } from './quotationDesk';
import { attachPdf } from './quotationFiles';
import { type SeededQuotation, snapshotOf } from './quotationSeeds';

/**
 * Sending and the share link need the first, accepting, declining and reopening the last, and the
 * remaining steps the second.
 */
const { QUOTATION_SEND, QUOTATION_UPDATE, QUOTATION_APPROVE } = PERMISSIONS;

/**
 * Anything that is not text counts as empty, and so does text of spaces only, so one check covers
 * a missing note and a blank one.
 */
const textOf = (text: unknown) => (typeof text === 'string' ? text.trim() : '');

/** The workflow with more in it; parts such as the delivery are added to, not replaced. */
function withWorkflow({ workflow }: SeededQuotation, more: QuotationWorkflow): { workflow: QuotationWorkflow } {
  // These three are merged one level deep, so { nextAt: null } clears the date but keeps the count
  // of follow-ups. All other keys, such as acceptanceEvidence, are replaced whole.
  const { delivery, followUp, negotiation } = more;
  return {
    workflow: {
      ...workflow,
      ...more,
      ...(delivery && { delivery: { ...workflow.delivery, ...delivery } }),
      ...(followUp && { followUp: { ...workflow.followUp, ...followUp } }),
      ...(negotiation && { negotiation: { ...workflow.negotiation, ...negotiation } }),
    },
  };
}

/** What a quotation is after its customer has accepted it. */
export function accepted(
  c: Call,
  quotation: SeededQuotation,
  {
    selectedPackageId,
    acceptanceChannel,
    acceptedByName,
    acceptanceNote,
    overrideExpiry,
  }: AcceptancePayload & { overrideExpiry?: boolean },
): Partial<SeededQuotation> {
  // Nothing is stored or filed here: the caller gets the changes back, or the call ends in a
  // refusal.
  const now = nowOf(c);
  // An offer without an end date takes now as its end, and now < now is false, so it is never
  // late.
  const isLate = (quotation.validityPeriod?.endDate ?? now) < now;
  // A late acceptance needs both the override and a note that is not blank; either one alone is
  // refused.
  if (isLate && !(overrideExpiry && textOf(acceptanceNote))) {
    refuse(422, 'The offer has expired. Confirm the price and say why it still holds.');
  }
  // Compared as text, so that an id of 2 matches a "2" in the body.
  const option = quotation.packageOptions?.find(({ optionId }) => String(optionId) === String(selectedPackageId));
  if (!option) refuse(422, 'Choose the package the customer accepted.');
  // The snapshot must show the package being accepted, while the quotation itself still holds its
  // earlier selection, so a copy with the new id is priced.
  const chosen = { ...quotation, selectedPackageId: option.optionId };
  // The next follow-up is cleared because there is nothing left to chase. expiredOverride can
  // simply repeat isLate, since a late offer without a valid override has been refused by now.
  return {
    status: 'accepted',
    selectedPackageId: option.optionId,
    ...withWorkflow(quotation, {
      acceptedAt: now,
      followUp: { nextAt: null },
      acceptanceEvidence: {
        method: 'agent',
        channel: acceptanceChannel,
        acceptedByName: textOf(acceptedByName),
        note: textOf(acceptanceNote),
        expiredOverride: isLate,
        priceSnapshot: snapshotOf(chosen),
      },
    }),
  };
}

/** Every step between the agency and the customer. */
export const quotationSteps: Area = (app) => {
  app.post(`${ONE_QUOTATION}/send`, async (c) => {
    const quotation = quotationFor(c, QUOTATION_SEND, 'send', 'resend');
    const { channel, followUpAt, note, recipients = [], subject, attachPDF } = await c.req.json();
    // The table of labels doubles as the list of permitted channels; a missing or unknown one has
    // no label.
    if (!DELIVERY_CHANNEL_LABEL[channel]) refuse(422, 'Say how the customer got the quotation.');
    if (channel === 'email' && recipients.length === 0)
      refuse(422, 'Please enter at least one recipient email address');
    const now = nowOf(c);
    const { delivery, sentAt } = quotation.workflow;
    // Changes made since the last sending turn this one into a new revision: revision 1 with
    // unsent changes goes out as 2, without them it stays 1.
    const isUpdate = !!delivery?.unsentChanges?.since;
    const revisionNumber = (quotation.metadata.revisionNumber ?? 1) + (isUpdate ? 1 : 0);
    file(c, quotation, {
      type: channel,
      direction: 'outbound',
      subject: subject || 'Quotation sent',
      description: note,
    });
    if (attachPDF) attachPdf(c, quotation);
    // The first times are kept if they exist, and the count goes up by one. The nulls wipe the
    // last failure and the unsent changes; if those stayed, the next sending would raise the
    // revision again. A follow-up date is touched only when the body brings one.
    const changes = {
      status: 'sent',
      metadata: { ...quotation.metadata, revisionNumber },
      ...withWorkflow(quotation, {
        sentAt: sentAt ?? now,
        delivery: {
          sendCount: (delivery?.sendCount ?? 0) + 1,
          firstSentAt: delivery?.firstSentAt ?? now,
          lastSentAt: now,
          channel,
          recipients,
          revisionSent: revisionNumber,
          lastErrorAt: null,
          lastError: null,
          unsentChanges: null,
        },
        ...(followUpAt && { followUp: { nextAt: followUpAt } }),
      }),
    };
    const message =
      channel === 'email'
        ? `Quotation sent to ${recipients.join(', ')}`
        : 'Recorded. The quotation is now with the customer.';
    return written(c, quotation, changes, message);
  });

  app.post(`${ONE_QUOTATION}/follow-up`, async (c) => {
    const quotation = quotationFor(c, QUOTATION_UPDATE, 'chase');
    const { outcome, note, nextAt } = await c.req.json();
    if (!outcome || !textOf(note)) refuse(422, 'Say what happened.');
    const count = (quotation.workflow.followUp?.count ?? 0) + 1;
    const suggested = suggestNextFollowUpAt(count, c.get('world').now()).toISOString();
    // Only a date left out of the body gets the suggestion. An explicit null is kept and means no
    // further follow-up, which is why this does not use ??.
    const followUp = {
      count,
      lastAt: nowOf(c),
      lastOutcome: outcome,
      nextAt: nextAt === undefined ? suggested : nextAt,
    };
    file(c, quotation, { type: 'call', direction: 'outbound', subject: 'Follow-up', description: textOf(note) });
    return written(c, quotation, withWorkflow(quotation, { followUp }), 'Follow-up recorded');
  });

  app.post(`${ONE_QUOTATION}/customer-reply`, async (c) => {
    const quotation = quotationFor(c, QUOTATION_UPDATE, 'logReply');
    const { note, asChangeRequest, repliedByName } = await c.req.json();
    if (!textOf(note)) refuse(422, 'Say what the customer said.');
    const now = nowOf(c);
    const requests = quotation.changeRequests ?? [];
    // The id carries on the numbering of the seeds: quotation 36 with two requests gets 362. The
    // request is stored only if asChangeRequest is set.
    const request = {
      _id: idOf('request', Number(quotation.metadata.sequenceNumber) * 10 + requests.length),
      message: textOf(note),
      source: 'agent',
      requestedByName: repliedByName,
      requestedAt: now,
      resolved: false,
    };
    // Each reply counts as a round, whether or not it becomes a change request.
    const roundCount = (quotation.workflow.negotiation?.roundCount ?? 0) + 1;
    const changes = {
      ...withWorkflow(quotation, { negotiation: { roundCount, lastCustomerReplyAt: now } }),
      ...(asChangeRequest && { changeRequests: [...requests, request] }),
    };
    file(c, quotation, {
      entryKind: 'message',
      direction: 'inbound',
      description: textOf(note),
      contactPerson: repliedByName,
    });
    return written(c, quotation, changes, 'Reply recorded');
  });

  app.patch(`${ONE_QUOTATION}/change-requests/:request/resolve`, (c) => {
    // Fetched by permission alone, with no step named, unlike the steps that use quotationFor.
    const quotation = quotationOf(c, QUOTATION_UPDATE);
    const requests = quotation.changeRequests ?? [];
    const request = found(
      requests.find((one) => one?._id === c.req.param('request')),
      'Change request',
    );
    // Only the request that was found is copied with the new flag; the others are passed on as
    // they are, in the same order.
    const changeRequests = requests.map((one) => (one === request ? { ...one, resolved: true } : one));
    return written(c, quotation, { changeRequests }, 'Change request marked as handled');
  });

  app.post(`${ONE_QUOTATION}/accept`, async (c) => {
    const quotation = quotationFor(c, QUOTATION_APPROVE, 'accept');
    // Worked out before the entry is filed, because it can refuse, and the conversation would
    // otherwise report an acceptance that did not happen.
    const changes = accepted(c, quotation, await c.req.json());
    file(c, quotation, { subject: 'Accepted by the customer' });
    return written(c, quotation, changes, 'Quotation approved');
  });

  app.post(`${ONE_QUOTATION}/decline`, async (c) => {
    const quotation = quotationFor(c, QUOTATION_APPROVE, 'decline');
    const { category, ...more } = await c.req.json();
    if (!category) refuse(422, 'Say why the quotation was lost.');
    file(c, quotation, { subject: 'Marked as lost', description: more.comments });
    // The category of the body is kept as reason, and whatever else came with it, such as the
    // comments, is stored beside it.
    const declined = { declinedAt: nowOf(c), declineReason: { reason: category, ...more } };
    return written(
      c,
      quotation,
      { status: 'declined', ...withWorkflow(quotation, declined) },
      'Quotation marked as lost',
    );
  });

  app.post(`${ONE_QUOTATION}/extend-validity`, async (c) => {
    const quotation = quotationFor(c, QUOTATION_UPDATE, 'extend');
    const { endDate } = await c.req.json();
    // Written as a negated comparison because a missing or unreadable date parses to NaN, for
    // which every comparison is false; this way it is refused too.
    if (!(Date.parse(endDate) > c.get('world').now().getTime())) refuse(422, 'Choose a day that is still to come.');
    file(c, quotation, { subject: 'Validity extended' });
    const validityPeriod = { ...quotation.validityPeriod, endDate };
    // The status is set as well, so an expired quotation is open again with its new date.
    return written(c, quotation, { status: 'sent', validityPeriod }, 'Validity extended');
  });

  app.post(`${ONE_QUOTATION}/reopen`, async (c) => {
    const quotation = quotationFor(c, QUOTATION_APPROVE, 'reopen');
    const { note } = await c.req.json();
    if (!textOf(note)) refuse(422, 'Say why it is back.');
    const inTwoWeeks = new Date(c.get('world').now().getTime() + 14 * DAY_MS).toISOString();
    // ISO times sort in order of time, so the second is the later one. Reopened on 1 June, an
    // offer until 30 June keeps its date; reopened on 25 June, it runs to 9 July. A missing date
    // is the empty text, which sorts first.
    const endDate = [quotation.validityPeriod?.endDate ?? '', inTwoWeeks].sort()[1];
    file(c, quotation, { subject: 'Reopened', description: textOf(note) });
    // The old outcome has to be set to null by name, because keys left out would survive the merge
    // in withWorkflow.
    const open = { acceptedAt: null, acceptanceEvidence: null, declinedAt: null, declineReason: null };
    const changes = {
      status: 'sent',
      selectedPackageId: null,
      validityPeriod: { ...quotation.validityPeriod, endDate },
      ...withWorkflow(quotation, open),
    };
    return written(c, quotation, changes, 'Quotation reopened');
  });

  app.post(`${ONE_QUOTATION}/share-link`, (c) => {
    const quotation = quotationOf(c, QUOTATION_SEND);
    // A revoked link keeps its token, so the token alone does not show that the link still works.
    const live = quotation.shareLink?.token && !quotation.shareLink.revoked;
    // A link that stands can be read also after sharing has closed.
    if (!live) quotationFor(c, QUOTATION_SEND, 'shareLink');
    // The time in base 36 sets a new token apart from an earlier one of the same quotation, so a
    // revoked address does not come back to life.
    const token = `${quotation._id.slice(-8)}${c.get('world').now().getTime().toString(36)}`;
    // A live link is handed out again with its count of views, so asking twice does not change the
    // customer's address.
    const link = live ? quotation.shareLink : { token, revoked: false, viewCount: 0 };
    quotation.shareLink = link;
    const url = new URL(`/offers/${link?.token}`, c.req.url).href;
    // The link's own fields override the default above them. With a hostname the customer's
    // address is on that host, while the preview stays on the host of the request.
    return answer(c, {
      usingCustomDomain: false,
      ...link,
      url: link?.hostname ? `https://${link.hostname}/offers/${link.token}` : url,
      previewUrl: `${url}?preview=1`,
    });
  });

  app.delete(`${ONE_QUOTATION}/share-link`, (c) => {
    const quotation = quotationOf(c, QUOTATION_SEND);
    // The link is marked and not removed, and the next request for one then makes a new token.
    // Without a link nothing changes and the answer is the same.
    if (quotation.shareLink) quotation.shareLink = { ...quotation.shareLink, revoked: true };
    return answer(c, null);
  });
};
