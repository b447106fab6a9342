/*
 * Runs the lead calls from end to end: an axios client talks to a service made for each test,
 * logged in as one member of staff. The tests create leads through the API and read them back with
 * a separate request, so they check what was stored and not just what a write answered. They cover
 * follow-ups, contact details, winning a lead and the right to assign.
 */
import { callService } from '@tests/callService';
import axios from 'axios';
import { PASSWORD, seedStaff } from '../agency/staff';
import { createService } from '../createService';
import { SEEDED_QUOTATIONS } from '../seeded';
import { newWorld } from '../World';

/**
 * Accepting every status lets a refused call resolve like any other, so the tests can compare 403
 * and 422 without catching errors.
 */
const api = axios.create({ baseURL: '/api/v1', headers: { 'x-app-version': '9.9.9' }, validateStatus: () => true });

// The service must be connected before the login, and the token set before a test starts, since
// the tests send no credentials themselves.
beforeEach(async () => {
  callService(createService(), api);
  const { data } = await api.post('/auth/login', { email: 'priya@bluelagoon.example', password: PASSWORD });
  api.defaults.headers.common.Authorization = `Bearer ${data.data.tokens.accessToken}`;
});

/** Takes an enquiry; gives the calls that work on it. */
async function take(form: object) {
  const { lead } = (await api.post('/leads', form)).data.data;
  const path = `/leads/${lead._id}`;
  return { path, read: async () => (await api.get(path)).data.data.lead };
}

test('a contact, but no message from them, completes the follow-up and sets the next', async () => {
  const { path, read } = await take({ name: 'Lotus Club', email: 'desk@lotus.example' });
  // An inbound message changes neither the stage nor the contact dates, and a null followUpDate
  // plans nothing.
  await api.post(`${path}/messages`, { method: 'email', direction: 'inbound', body: 'Any news?', followUpDate: null });
  expect(await read()).toMatchObject({ status: 'new', _daysSinceContact: null });
  await api.post(`${path}/follow-up`, { followUpDate: '2031-05-02', followUpReason: 'Dates' });
  await api.post(`${path}/contact`, { method: 'phone', outcome: 'busy', direction: 'outbound' });
  const [first, next] = (await read()).followUpHistory;
  expect(first).toMatchObject({ reason: 'Dates', outcome: 'busy', completedByName: 'Priya Sharma' });
  expect(next.completedAt).toBeUndefined();

  // This outcome has no next try. The array in the match also fixes the length at two, so an added
  // third follow-up would fail the test.
  await api.post(`${path}/contact`, { method: 'phone', outcome: 'not_interested', direction: 'outbound' });
  expect(await read()).toMatchObject({ followUpCompleted: true, followUpHistory: [{}, { outcome: 'not_interested' }] });
});

test('a new number is also the one that is rung, and somebody nobody can reach is refused', async () => {
  const { path, read } = await take({ name: 'Lotus Club', phone: '98200 11223' });
  await api.patch(path, { phone: '022 4971 0200' });
  expect((await read()).phoneNormalized).toBe('+912249710200');
  // The lead has no email, so an empty phone leaves no way to reach it. The read below shows that
  // the refusal came before anything was stored.
  expect((await api.patch(path, { phone: '' })).status).toBe(422);
  expect((await read()).phone).toBe('022 4971 0200');
});

test('a lead is won when its quotation becomes a booking', async () => {
  const { path, read } = await take({ name: 'Lotus Club', phone: '98200 11223' });
  const { id: quotationId, number: quotationRef } = SEEDED_QUOTATIONS.acceptedByAgent;
  const { selectedPackageId, packageOptions } = (await api.get(`/quotations/${quotationId}`)).data.data;
  await api.post(`${path}/quotations`, { quotationId, quotationRef });
  expect(await read()).toMatchObject({ status: 'new', quotations: [{ isAccepted: true }] });

  // The amount arrives as a decimal wrapped in an object with its digits as text. One instalment
  // covers the whole total.
  const dueAmount = Number(packageOptions[0].pricing.totalAmount.$numberDecimal);
  const installments = [{ installmentNumber: 1, dueAmount }];
  const { data } = await api.post(`/quotations/${quotationId}/convert`, { selectedPackageId, installments });
  const convertedToBookingRef = data.data.booking.bookingNumber;
  expect(await read()).toMatchObject({ status: 'converted', convertedToBookingRef });
});

test('who can’t assign leads can’t do so with a new one', async () => {
  const lead = {
    name: 'Lotus Club',
    phone: '98200 11223',
    assignedTo: seedStaff(newWorld()).find(({ firstName }) => firstName === 'Meera')?._id,
  };
  // The right to assign is checked before the id is looked up, so the answer is 403 and not the
  // 422 for somebody who can't hold leads.
  expect((await api.post('/leads', lead)).status).toBe(403);
});
