import { api } from '@/core/api/api';

import { generateInvoicePdf, noteChange, resolveInvoicePdf } from './invoicePdf';

const FILE = { url: 'https://files.example/new.pdf' };
const RUNNING = { status: 'processing', cacheKey: 'k' };

/** Each poll takes the next answer, the last one for good; null fails. */
function serve(start: object, polls: (object | null)[] = [], files: object[] = []) {
  jest.spyOn(api, 'post').mockResolvedValue({ data: start });
  return jest.spyOn(api, 'get').mockImplementation(async (path) => {
    if (path.endsWith('/pdfs')) return { data: { data: files } };
    const data = polls.length > 1 ? polls.shift() : polls[0];
    if (!data) throw new Error('No answer');
    return { data };
  });
}

async function outcomeOf(work: Promise<unknown>) {
  const outcome = work.catch((error: Error) => error.message);
  await jest.advanceTimersByTimeAsync(30_000);
  return outcome;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each<[string, Parameters<typeof serve>, unknown]>([
  ['is ready at once', [{ status: 'ready', viewUrl: 'v' }], { status: 'ready', viewUrl: 'v' }],
  ['outlasts a lost poll', [RUNNING, [null, RUNNING, { status: 'ready' }], [FILE]], FILE],
  ['is not listed yet', [RUNNING, [{ status: 'ready', url: 'u' }]], { status: 'ready', url: 'u' }],
  ['names neither file nor job', [{ status: 'ready' }], expect.stringMatching(/^Couldn't start/)],
  ['fails', [RUNNING, [{ status: 'failed' }]], expect.stringMatching(/couldn't be generated/)],
])('a PDF that %s', async (_, answers, outcome) => {
  serve(...answers);
  expect(await outcomeOf(generateInvoicePdf('i1'))).toEqual(outcome);
});

test('after fifteen polls nobody waits any longer', async () => {
  const get = serve(RUNNING, [RUNNING, null]);
  expect(await outcomeOf(generateInvoicePdf('i1'))).toMatch(/taking longer than usual/);
  expect(get).toHaveBeenCalledTimes(15);
});

test('the newest file is used unless it has no address', async () => {
  serve({ status: 'ready', url: 'made' }, [], [FILE]);
  expect(await resolveInvoicePdf('i1')).toEqual(FILE);
  serve({ status: 'ready', url: 'made' }, [], [{ cacheKey: 'old' }, FILE]);
  expect(await resolveInvoicePdf('i1')).toMatchObject({ url: 'made' });
});

test('after a change made here, a file from before it is never used, and the first one since then is', async () => {
  const made = { status: 'ready', url: 'made' };
  const get = serve(made, [], [{ ...FILE, generatedAt: '10:40' }]);
  noteChange('i1');
  get.mockRejectedValueOnce(new Error('No list'));
  for (const _ of ['unlisted', 'first press', 'still at work']) expect(await resolveInvoicePdf('i1')).toEqual(made);
  const next = { ...FILE, generatedAt: '10:41' };
  serve(made, [], [next]);
  expect(await resolveInvoicePdf('i1')).toEqual(next);
});
