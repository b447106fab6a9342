import { AxiosError, type AxiosResponse } from 'axios';

import type { BookingAmendment } from '@/records/bookings/BookingAmendment';

import { amendmentError } from './amendmentApi';
import { flagOf, moneyOf, summaryOf } from './amendmentFacts';
import { actsFor, primaryAct } from './changeActs';
import { todosOf } from './changeTodos';

const MANAGER = { edit: true, manage: true };
const untold = { customerNotice: { mode: 'inform' } };
const asked = { customerNotice: { mode: 'request_acceptance', sentAt: '2026-03-05' }, consent: { status: 'pending' } };
const undelivered = { customerNotice: { mode: 'inform', sentAt: '2026-03-05', deliveryStatus: 'failed' } };
const failed = { effects: [{ status: 'failed', error: 'Invoiced' }] };

test.each<[BookingAmendment, string | undefined, string, string | undefined]>([
  [{ status: 'pending', ...untold }, 'approve', 'approve notice consent reject cancel delete', 'Customer not told yet'],
  [{ status: 'approved', ...asked }, 'consent', 'consent complete reverse cancel', 'Waiting for the customer’s answer'],
  [
    { status: 'approved', ...asked, ...failed, consent: { status: 'accepted' } },
    undefined,
    'complete reverse cancel',
    'Did not fully apply',
  ],
  // Taken off the contract alone, either of a change and its reversal would count twice.
  [{ status: 'approved', reversedByAmendmentId: 'a2' }, 'complete', 'notice consent complete', undefined],
  [{ status: 'approved', reversesAmendmentId: 'a1' }, 'complete', 'notice consent complete reverse', undefined],
  [{ status: 'processing' }, 'complete', 'notice consent complete', undefined],
  [
    { status: 'completed', reversedByAmendmentId: 'a2', ...undelivered, consent: { status: 'declined' } },
    'notice',
    'notice',
    'Notice did not send',
  ],
  [{ status: 'cancelled', ...untold }, undefined, 'delete', undefined],
])('%j waits for %s', (amendment, main, offered, flag) => {
  const acts = actsFor(amendment, MANAGER);
  expect([primaryAct(amendment, acts), acts.join(' '), flagOf(amendment)?.text]).toEqual([main, offered, flag]);
});

test('the to-dos are those of the user’s rights, the most urgent first', () => {
  const changes = [
    { id: 'a', status: 'pending', ...untold },
    { id: 'b', status: 'approved', ...asked, ...failed },
    { id: 'c', status: 'rejected', ...failed },
    { id: 'd', status: 'completed', ...undelivered, ...failed },
    { id: 'e', status: 'approved', ...untold, consent: { status: 'accepted' } },
  ];
  const keys = (edit: boolean, manage: boolean) => todosOf(changes, { edit, manage }).map(({ key }) => key);
  expect(keys(true, true)).toEqual(['b:failed', 'd:notice', 'a:approve', 'a:notice', 'b:consent']);
  expect(keys(true, false)).not.toContain('a:approve');
  expect(keys(false, false)).toEqual(['b:failed']);
});

test('what the customer turned down comes first, until it is off the contract', () => {
  const no = { consent: { status: 'declined' } };
  const changes = [
    { id: 'a', status: 'approved', ...failed },
    { id: 'b', status: 'pending', description: 'A cooking class', ...untold, ...no },
    { id: 'c', status: 'completed', ...undelivered, ...no },
    { id: 'd', status: 'rejected', ...no },
    { id: 'e', status: 'approved', reversedByAmendmentId: 'f', ...untold, ...no },
    { id: 'f', status: 'approved', reversesAmendmentId: 'e', ...no },
  ];
  const todos = todosOf(changes, MANAGER);
  expect(todos.map(({ key }) => key)).toEqual(['b:turnedDown', 'c:turnedDown', 'a:failed', 'b:approve']);
  expect(todos[3]?.detail).toBe('Change · the customer turned it down · A cooking class');
  expect(todosOf(changes, { edit: false, manage: false }).map(({ key }) => key)).toEqual(['a:failed']);
});

test('only approved and completed changes are on the contract', () => {
  const change = (status: string, totalAmountWithTax: string) => ({ status, tax: { totalAmountWithTax } });
  const changes = [
    change('approved', '0.1'),
    change('approved', '0.2'),
    change('completed', '-0.3'),
    change('processing', '9'),
    change('pending', '9'),
  ];
  expect(summaryOf(changes)).toEqual({ total: 5, pending: 1, counted: 3, net: 0 });
  expect([change('pending', '-1500'), {}].map((one) => moneyOf(one).words)).toEqual(['−₹1,500', 'No charge']);
});

test.each([
  [undefined, 'The server could not be reached.'],
  [{ message: 'Validation failed', errors: [{ message: 'Too short' }] }, 'Too short'],
  [{ message: 'Validation failed', errors: { reason: 'Say why' } }, 'Say why'],
  [{ message: 'Closed', errors: ['Too short'] }, 'Closed'],
  [{}, 'Not done.'],
])('a refusal with %j reads "%s"', (data, text) => {
  const error = new AxiosError('', '', undefined, undefined, data && ({ data } as AxiosResponse));
  expect(amendmentError(error, 'Not done.')).toBe(text);
});
