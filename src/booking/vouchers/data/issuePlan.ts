import { apiErrorBody } from '@/core/api/apiErrors';
import { lostAnswerText } from '@/core/api/rereadIfLost';
import { plural } from '@/core/text/plural';
import type { Stored } from '@/core/values/Stored';
import type { Booking } from '@/records/bookings/Booking';
import type { VoucherAudience } from '@/records/bookings/BookingVoucher';

import { AUDIENCE_WORDS, AUDIENCES, distinctBlockers, issueBlockReason } from './deskStatus';
import { servicesOf } from './sendPlan';
import type { VoucherBlocker, VoucherDeskEntry } from './VoucherDeskEntry';
import { copyIssuedSince } from './voucherLines';
import { numberText } from './voucherTexts';

export type IssueAudience = VoucherAudience | 'both';

export type IssuePlan = {
  issuable: VoucherDeskEntry[];
  skipped: { item: VoucherDeskEntry; reason: string }[];
  needsReason: VoucherDeskEntry[];
  blockers: VoucherBlocker[];
  choosesCopy: boolean;
  blockReason: string | null;
};

export type IssueRequest = { path: string; body: object; timeout: number };

type Issued = Stored<{ voucherNumber: string; revision: number; audience: VoucherAudience }>;

/** The itinerary answers with its number alone, all others with the three lists. */
export type IssueAnswer = Issued &
  Stored<{
    vouchers: readonly Issued[];
    blocked: readonly Stored<{ blockers: readonly VoucherBlocker[] }>[];
    errors: readonly Stored<{ audience: VoucherAudience; error: string }>[];
  }>;

export type IssueOutcome = {
  key: string;
  title: string;
  /** In doubt while no answer came and the booking shows no new copy. */
  outcome: 'issued' | 'partial' | 'blocked' | 'failed' | 'in doubt';
  message: string;
};

export type IssueRunSummary = {
  headline: string;
  tone: 'success' | 'warning' | 'error';
  /** Issued in whole or in part. */
  issuedKeys: string[];
  problems: IssueOutcome[];
};

const hasChoice = ({ kind }: VoucherDeskEntry) => kind !== 'itinerary';

export function planIssue(entries: readonly VoucherDeskEntry[]): IssuePlan {
  const issuable = entries.filter(({ hardBlocked }) => !hardBlocked);
  const skipped = entries.flatMap((item) => {
    const reason = issueBlockReason(item);
    return reason ? [{ item, reason }] : [];
  });
  const needsReason = issuable.filter((entry) => entry.needsReason);
  return {
    issuable,
    skipped,
    needsReason,
    blockers: distinctBlockers(needsReason),
    choosesCopy: issuable.some(hasChoice),
    blockReason: issuable.length > 0 ? null : (skipped[0]?.reason ?? 'Select something to issue.'),
  };
}

/** A reissue proposes the copies that exist, a first issue what was chosen last time. */
export function defaultIssueAudience(
  entries: readonly VoucherDeskEntry[],
  last: IssueAudience = 'guest',
): IssueAudience {
  const issued = AUDIENCES.filter((audience) => entries.some((entry) => hasChoice(entry) && entry.copies[audience]));
  return issued.length > 1 ? 'both' : (issued[0] ?? last);
}

const ONE_COPY_MS = 90_000;

export function issueRequestFor(entry: VoucherDeskEntry, audience: IssueAudience, reason: string): IssueRequest {
  if (entry.kind === 'itinerary') return { path: 'generate-itinerary', body: {}, timeout: ONE_COPY_MS };
  const choice = { audience, ...(reason.trim() && { override: { reason: reason.trim() } }) };
  const isBoth = audience === 'both';
  if (entry.kind === 'transportation') {
    const body = { supplierKey: entry.supplierKey, ...choice };
    return { path: 'generate-transportation-by-supplier', body, timeout: isBoth ? 180_000 : ONE_COPY_MS };
  }
  return { path: 'issue', body: { services: servicesOf(entry), ...choice }, timeout: isBoth ? 150_000 : ONE_COPY_MS };
}

const copyWords = (copies: readonly Pick<Issued, 'audience'>[]) =>
  [...new Set(copies.map(({ audience }) => (audience && AUDIENCE_WORDS[audience]?.copy) || 'Copy'))].join(' and ');

/** An answer without a failure can still have issued nothing, or one copy of two. */
function readAnswer(entry: VoucherDeskEntry, answer: IssueAnswer): [IssueOutcome['outcome'], string] {
  if (entry.kind === 'itinerary') {
    return answer.voucherNumber ? ['issued', numberText(answer)] : ['failed', 'The itinerary was not issued'];
  }
  const [vouchers, blocked, errors] = [answer.vouchers ?? [], answer.blocked ?? [], answer.errors ?? []];
  if (!vouchers[0]) {
    if (blocked.length === 0) return ['failed', errors[0]?.error || 'Nothing was issued'];
    const messages = distinctBlockers(blocked).map(({ message }) => message);
    return ['blocked', messages.join(' ') || 'Blocked by the voucher policy'];
  }
  const label = vouchers[0].voucherNumber ? numberText(vouchers[0]) : 'Issued';
  if (!errors[0]) return ['issued', label];
  const failed = `${copyWords(errors).toLowerCase()} failed: ${errors[0].error || 'unknown error'}`;
  return ['partial', `${copyWords(vouchers)} issued (${label}); ${failed}`];
}

export type IssueResult = { answer: IssueAnswer | undefined } | { failure: unknown } | { issuedMeanwhile: true };

const copiesChosen = (entry: VoucherDeskEntry, audience: IssueAudience | null) =>
  entry.copyAudiences.filter((one) => !hasChoice(entry) || audience === 'both' || audience === one);

/** What is left of the choice, as copies that the booking has got since the desk showed it are not issued again. */
export function audienceLeft(
  entry: VoucherDeskEntry,
  audience: IssueAudience,
  booking: Booking | undefined,
): IssueAudience | null {
  const left = copiesChosen(entry, audience).filter((one) => !booking || !copyIssuedSince(booking, entry, one));
  return left.length > 1 ? 'both' : (left[0] ?? null);
}

/** For a call whose answer was lost, the booking as read since gives it. */
export function findLostAnswer(
  result: IssueResult,
  entry: VoucherDeskEntry,
  audience: IssueAudience | null,
  booking: Booking | undefined,
): IssueResult {
  if (!booking || !('failure' in result) || !lostAnswerText(result.failure)) return result;
  const found = copiesChosen(entry, audience).map((one) => ({
    audience: one,
    copy: copyIssuedSince(booking, entry, one),
  }));
  const vouchers = found.flatMap(({ copy }) => copy ?? []);
  const errors = found.flatMap((one) => (one.copy ? [] : { audience: one.audience, error: 'no answer came' }));
  return vouchers[0] ? { answer: { ...vouchers[0], vouchers, errors } } : result;
}

export function readIssueOutcome(entry: VoucherDeskEntry, result: IssueResult): IssueOutcome {
  const { key, title } = entry;
  if ('issuedMeanwhile' in result) {
    return { key, title, outcome: 'blocked', message: 'Issued meanwhile, so not issued again' };
  }
  if ('failure' in result) {
    const doubt = lostAnswerText(result.failure);
    if (doubt) return { key, title, outcome: 'in doubt', message: doubt };
    const message = apiErrorBody(result.failure)?.message || 'The server did not answer';
    return { key, title, outcome: 'failed', message };
  }
  const [outcome, message] = readAnswer(entry, result.answer ?? {});
  return { key, title, outcome, message };
}

export function summariseIssueRun(outcomes: readonly IssueOutcome[]): IssueRunSummary {
  const issuedKeys = outcomes
    .filter(({ outcome }) => outcome === 'issued' || outcome === 'partial')
    .map(({ key }) => key);
  const problems = outcomes.filter(({ outcome }) => outcome !== 'issued');
  const run = { issuedKeys, problems };
  if (issuedKeys.length === 0 && outcomes.some(({ outcome }) => outcome === 'in doubt')) {
    const what = outcomes.length === 1 ? 'The voucher' : 'The vouchers';
    return { ...run, tone: 'warning', headline: `${what} may not have been issued` };
  }
  if (issuedKeys.length === 0) {
    return {
      ...run,
      tone: 'error',
      headline: outcomes.length === 1 ? 'The voucher was not issued' : 'Nothing was issued',
    };
  }
  return problems.length === 0
    ? { ...run, tone: 'success', headline: `${plural(issuedKeys.length, 'voucher')} issued` }
    : { ...run, tone: 'warning', headline: `${issuedKeys.length} of ${outcomes.length} issued` };
}
