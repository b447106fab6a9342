/*
 * Drives the invoice routes through an HTTP client and checks what credit notes, voids and
 * cancellations do to the installment that the booking reports. A service is created and a sign-in
 * made before each test, and the token becomes a default header of the shared client, so the calls
 * after it are authorised.
 */
import { callService } from '@tests/callService';
import axios from 'axios';

import { PASSWORD } from '../agency/staff';
import { createService } from '../createService';
import { SEEDED_BOOKINGS } from '../seeded';

const api = axios.create({ baseURL: '/api/v1', headers: { 'x-app-version': '9.9.9' } });

beforeEach(async () => {
  callService(createService(), api);
  const { data } = await api.post('/auth/login', { email: 'fatima@bluelagoon.example', password: PASSWORD });
  api.defaults.headers.common.Authorization = `Bearer ${data.data.tokens.accessToken}`;
});

/** The last installment, which is invoiced and still open. */
const installment = async () =>
  (await api.get(`/bookings/${SEEDED_BOOKINGS.partlyPaid.id}`)).data.data.payments.installments[2];

test('an installment is credited while credit notes cover all that is open of it', async () => {
  const before = await installment();
  const path = `/invoices/${before.invoiceId}`;
  const credit = async (amount: number) =>
    (await api.post(`${path}/credit-notes`, { amount, reason: 'goodwill' })).data.data.creditNote;

  // Covers only part of what is open, so the status has to stay as it was.
  await credit(100);
  expect((await installment()).status).toBe(before.status);
  // The amount due is read after the first note, so that both notes together cover exactly what is
  // open.
  const note = await credit((await api.get(path)).data.data.totals.amountDue);
  expect((await installment()).status).toBe('credited');
  await api.post(`/invoices/credit-notes/${note._id}/void`, { reason: 'Raised twice' });
  expect(await installment()).toEqual(before);
});

test('a cancelled invoice leaves its installment to be billed again', async () => {
  const { invoiceId } = await installment();
  await api.post(`/invoices/${invoiceId}/status`, { status: 'cancelled', cancellationReason: 'Wrong rate' });
  expect((await installment()).invoiceId).toBeUndefined();
});
