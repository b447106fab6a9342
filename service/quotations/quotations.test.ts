/*
 * Drives the quotation routes over HTTP and checks what they answer. Before each test a service is
 * created and joined to the shared `api` client, and one user signs in. That client carries the
 * token of whoever signed in last, while plain `axios` calls go out without it, as a customer's
 * would. The service reads its time from `now`, so a test moves the clock by assigning to it.
 */
import { callService } from '@tests/callService';
import axios from 'axios';
import type { QuotationDetail } from '@/quotation/data/quotationQueries';
import { PASSWORD } from '../agency/staff';
import { createService } from '../createService';
import { SEEDED_QUOTATIONS } from '../seeded';

/**
 * Every status resolves instead of throwing, so a test can read the code and body of a refusal.
 */
const api = axios.create({ baseURL: '/api/v1', headers: { 'x-app-version': '9.9.9' }, validateStatus: () => true });
const path = (purpose: keyof typeof SEEDED_QUOTATIONS, more = '') =>
  `/quotations/${SEEDED_QUOTATIONS[purpose].id}${more}`;

/**
 * The service gets a function that reads this variable, so a new value counts at once, even for a
 * service already created.
 */
let now: Date;

async function signIn(name: string) {
  const { data } = await api.post('/auth/login', { email: `${name}@bluelagoon.example`, password: PASSWORD });
  api.defaults.headers.common.Authorization = `Bearer ${data.data.tokens.accessToken}`;
}

beforeEach(async () => {
  now = new Date();
  // This has to come before the sign-in, which itself posts through `api`.
  callService(createService({ now: () => now }), api);
  await signIn('priya');
});

test('an update names the version that it started from', async () => {
  const read = async (): Promise<QuotationDetail['quotation']> => (await api.get(path('unopened'))).data.data;
  const { editRevision, status, metadata } = await read();
  const body = { metadata: { subject: 'Kerala by boat' }, baseEditRevision: editRevision, baseStatus: status };

  // The revision is right and only the status is wrong, so the status check alone refuses. Nothing
  // is saved, and `body` still fits for the next call.
  expect((await api.patch(path('unopened'), { ...body, baseStatus: 'draft' })).data.code).toBe('STATUS_CHANGED');
  expect((await api.patch(path('unopened'), body)).data.message).toBe(
    `Quotation ${SEEDED_QUOTATIONS.unopened.number} updated`,
  );
  // The same base a second time: if it was 5, the accepted update has made it 6, so 5 is now out
  // of date and the conflict names 6.
  const late = await api.patch(path('unopened'), { ...body, metadata: { subject: 'Kerala by bus' } });
  expect([late.status, late.data.code]).toEqual([409, 'EDIT_CONFLICT']);
  expect(late.data.conflict).toEqual({ editRevision: Number(editRevision) + 1, status: 'sent' });

  // Only the subject was sent, so the other metadata fields must have survived the merge.
  expect((await read()).metadata).toEqual({ ...metadata, subject: 'Kerala by boat' });
  // The customer still has the old version.
  expect((await api.get(path('unopened'))).data.capabilities.nextBestAction.label).toBe('Share update');
});

test('a locked part takes what it holds already, and nothing else', async () => {
  const { editRevision, validityPeriod } = (await api.get(path('unopened'))).data.data;
  // Everything but the end date is sent back as it was read, and without `baseStatus` only the
  // revision is compared.
  const update = (endDate: string) =>
    api.patch(path('unopened'), { validityPeriod: { ...validityPeriod, endDate }, baseEditRevision: editRevision });
  const refused = await update('2040-01-01T00:00:00.000Z');
  expect([refused.status, refused.data.errors[0].section]).toEqual([423, 'validity']);
  // The refused call saved nothing, so the revision read at the start is still the current one.
  expect((await update(validityPeriod.endDate)).status).toBe(200);
});

test('a PDF takes a moment, then opens without an account', async () => {
  const { data: started } = await api.post(path('unopened', '/pdf'), {});
  expect(started.status).toBe('processing');
  now = new Date(now.getTime() + 2000);
  const { data: ready } = await api.get(path('unopened', `/pdf-status/${started.cacheKey}`));
  const file = await axios.get(ready.url, { responseType: 'arraybuffer' });
  // The `s` flag lets the dots run across line breaks, from the header to the end mark.
  expect(String(file.data)).toMatch(new RegExp(`^%PDF-.*${SEEDED_QUOTATIONS.unopened.number}.*%%EOF\n$`, 's'));
  expect((await api.get(path('unopened', '/pdfs'))).data.data).toHaveLength(1);
  expect((await api.get(path('draft', '/pdf/cached'))).data).toEqual({ status: 'not_generated' });
});

test('a link counts its views until it is revoked', async () => {
  const { data } = await api.post(path('acceptedOnline', '/share-link'));
  // The link may have views already, so the test counts on from this number.
  const { viewCount, url } = data.data;
  await axios.get(url);
  expect((await api.get(path('acceptedOnline'))).data.data.shareLink.viewCount).toBe(viewCount + 1);
  await api.delete(path('acceptedOnline', '/share-link'));
  // Plain `axios` rejects on a 404, which `api` would not.
  await expect(axios.get(url)).rejects.toMatchObject({ response: { status: 404 } });
});

test('checks stand against a booking until they are overridden with a reason', async () => {
  const acceptance = { selectedPackageId: 1, acceptanceChannel: 'phone' };
  const dueAmount = Number(
    (await api.get(path('departed'))).data.data.packageOptions[0].pricing.totalAmount.$numberDecimal,
  );
  const body = { selectedPackageId: 1, acceptance, installments: [{ installmentNumber: 1, dueAmount }] };
  const refused = await api.post(path('departed', '/convert'), body);
  expect(refused.data.errors.blockers).toMatchObject([{ code: 'DEPARTURE_PASSED' }]);
  // The second call differs from the first by these two fields alone, so the 201 is owed to them.
  const overrides = { overrides: ['DEPARTURE_PASSED'], overrideNote: 'They are there already' };
  expect((await api.post(path('departed', '/convert'), { ...body, ...overrides })).status).toBe(201);
});

test('who only reads changes nothing', async () => {
  await signIn('rohan');
  // `Promise.all` keeps the order of the calls, whichever ends first, so the statuses line up with
  // them.
  const answers = await Promise.all([
    api.get(path('opened')),
    api.post(path('opened', '/duplicate')),
    api.post(path('opened', '/send'), { channel: 'link' }),
    api.delete(path('opened')),
  ]);
  expect(answers.map(({ status }) => status)).toEqual([200, 403, 403, 403]);
});
