import { api } from '@/core/api/api';
import { tokenStore } from '@/core/store/tokenStore';
import { generatePdf, waitForPdf } from './quotationPdf';

const get = jest.spyOn(api, 'get');
const post = jest.spyOn(api, 'post');
const READY = { status: 'ready', url: 'https://files.example/1.pdf' };

beforeEach(() => {
  jest.useFakeTimers();
  get.mockReset();
  post.mockReset();
});

/** What comes of a promise while the clock runs on. */
async function outcomeOf(promise: Promise<unknown>, ms = 150_000) {
  let outcome: unknown = 'nothing yet';
  promise.then(
    (value) => {
      outcome = value;
    },
    (error: Error) => {
      outcome = error.message;
    },
  );
  await jest.advanceTimersByTimeAsync(ms);
  return outcome;
}

test.each([
  ['is drawn at once', READY, READY, 0],
  ['is drawn in the end', { status: 'processing', cacheKey: 'a/b' }, READY, 1],
  ['can’t be started', { status: 'processing' }, 'The PDF could not be started.', 0],
])('a PDF that %s', async (_, answer, outcome, requests) => {
  post.mockResolvedValue({ data: answer });
  get.mockResolvedValue({ data: READY });
  expect(await outcomeOf(generatePdf('q1', { currency: 'customer', template: '' }))).toEqual(outcome);
  expect(post).toHaveBeenCalledWith('/quotations/q1/pdf', { currency: 'customer' }, { timeout: 90_000 });
  expect(get.mock.calls).toEqual(Array(requests).fill(['/quotations/q1/pdf-status/a%2Fb']));
});

test('a wait asks only after its pause, and gets over lost connections and unfinished answers', async () => {
  get
    .mockRejectedValueOnce(new Error('Network Error'))
    .mockResolvedValueOnce({ data: { status: 'ready' } })
    .mockResolvedValue({ data: READY });
  const wait = waitForPdf('q1', 'k');
  expect(await outcomeOf(wait, 2499)).toBe('nothing yet');
  expect(get).not.toHaveBeenCalled();
  expect(await outcomeOf(wait)).toEqual(READY);
  expect(get).toHaveBeenCalledTimes(3);
});

test.each([
  [{ status: 'failed', error: 'The cover is too large.' }, 'The cover is too large.', 1],
  [{ status: 'not_found' }, 'PDF generation failed. Please try again.', 1],
  [{ status: 'processing' }, 'PDF generation is taking longer than expected. Please try again.', 48],
])('a job that stays at %p', async (answer, message, requests) => {
  get.mockResolvedValue({ data: answer });
  expect(await outcomeOf(waitForPdf('q1', 'k'))).toBe(message);
  expect(get).toHaveBeenCalledTimes(requests);
});

test('a sign-out ends the wait without a word', async () => {
  get.mockResolvedValue({ data: { status: 'processing' } });
  const wait = waitForPdf('q1', 'k');
  await outcomeOf(wait, 2500);
  void tokenStore.clear();
  expect(await outcomeOf(wait)).toBe('nothing yet');
  expect(get).toHaveBeenCalledTimes(1);
});
