/*
 * Checks the signal on a lead's card and the next step that is suggested for it, both against a
 * fixed moment. Many rows give a lead several reasons at once, so they pin down which one wins.
 * Days are counted by the local calendar, which is why one test is repeated in several time zones.
 */
import { describeInZones } from '@tests/describeInZones';

import type { Lead } from './Lead';
import { leadSignal, nextStep } from './leadAdvice';

/**
 * Months count from 0, so this is 10 March 2026, three in the afternoon, local time.
 */
const now = new Date(2026, 2, 10, 15);

/**
 * Exactly 21 days after `now`, the last distance at which a trip is signalled; 1 April makes 22
 * and gives nothing.
 */
const soon = { travelStartDate: '2026-03-31' };

// A closed stage silences even a breach, and a breach comes before a late follow-up. The service's
// own flag makes a follow-up overdue although its day is ten days off. A follow-up three days
// ahead is beyond the limit of two, so the trip speaks instead.
test.each<[string, Lead, string | undefined]>([
  ['closed', { status: 'lost', _slaBreached: true }, undefined],
  ['unanswered', { status: 'new', _slaBreached: true, followUpDate: '2026-03-01' }, 'No response yet'],
  ['late', { followUpDate: '2026-03-09' }, 'Follow-up overdue'],
  ['late by the service', { followUpDate: '2026-03-20', _followUpOverdue: true }, 'Follow-up overdue'],
  ['due today', { followUpDate: '2026-03-10' }, 'Follow up today'],
  ['due in two days', { followUpDate: '2026-03-12' }, 'Follow up in 2 days'],
  ['due later', { followUpDate: '2026-03-13', ...soon }, 'Travels in 21 days'],
  ['done', { followUpDate: '2026-03-09', followUpCompleted: true, travelStartDate: '2026-03-11' }, 'Travels in 1 day'],
  ['in a status nobody knows', { status: 'parked', ...soon }, 'Travels in 21 days'],
  ['far away', { travelStartDate: '2026-04-01' }, undefined],
  ['gone', { travelStartDate: '2026-03-09' }, undefined],
  ['not fixed', { datePrecision: 'month', ...soon }, undefined],
])('the signal of a lead that is %s', (_, lead, text) => {
  expect(leadSignal(lead, now)?.text).toBe(text);
});

describeInZones(() => {
  test('a follow-up that was set for the morning is due on that day', () => {
    // Ten in the morning local time, written in UTC. At UTC+13 that is 21:00 on the 10th, so
    // cutting the day out of the text would give the wrong one.
    const followUpDate = new Date(2026, 2, 11, 10).toISOString();
    expect(leadSignal({ followUpDate }, new Date(2026, 2, 10, 15))?.text).toBe('Follow up tomorrow');
    // Midnight UTC stands for a plain day: west of Greenwich this instant still falls on the 10th,
    // yet the 11th is meant.
    expect(leadSignal({ followUpDate: '2026-03-11T00:00:00.000Z' }, new Date(2026, 2, 11, 8))?.text).toBe(
      'Follow up today',
    );
  });
});

// `firstRespondedAt` alone ends the call for a first contact. A qualified lead is to be quoted
// first and moves on once it has a quotation, counted from the list when `quotationsCount` is
// absent.
test.each<[string, Lead, string | undefined]>([
  ['a closed lead', { status: 'spam' }, undefined],
  ['a new lead', { status: 'new' }, 'Log first contact'],
  ['a new lead that was answered', { status: 'new', firstRespondedAt: '2026-03-09' }, 'Move to Contacted'],
  ['an overdue follow-up', { status: 'qualified', followUpDate: '2026-03-09' }, 'Log contact'],
  ['a qualified lead', { status: 'qualified', quotationsCount: 0 }, 'Create quotation'],
  ['a quoted lead', { status: 'qualified', quotations: [{}] }, 'Move to Proposal sent'],
  ['a lead that waits', { status: 'follow_up', quotationsCount: 1 }, 'Move to On hold'],
  ['a lead on hold', { status: 'on_hold' }, undefined],
  ['a status nobody knows', { status: 'parked' }, undefined],
])('the next step for %s', (_, lead, label) => {
  expect(nextStep(lead, { canQuote: true }, now)?.label).toBe(label);
});

test('the next step says why, and where to', () => {
  const late = { status: 'contacted', followUpDate: '2026-03-09', followUpReason: 'Passports' };
  expect(nextStep(late, { canQuote: true }, now)?.reason).toBe('It was due 9 Mar — Passports.');
  // The hint of the next stage claims that the budget and dates check out, so it is given only
  // when `isQualified` is true.
  const reasonToQualify = (isQualified: boolean) =>
    nextStep({ status: 'contacted', isQualified }, { canQuote: true }, now)?.reason;
  expect([true, false].map(reasonToQualify)).toEqual(['Budget, dates and intent all check out', '']);
  // Who can't quote isn't held up by the missing quotation and is offered the next stage.
  expect(nextStep({ status: 'qualified' }, { canQuote: false }, now)).toEqual({
    act: 'advance',
    title: 'Next: Proposal sent',
    reason: 'A quotation is with the customer',
    label: 'Move to Proposal sent',
    to: 'proposal_sent',
  });
});
