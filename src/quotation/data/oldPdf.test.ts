import { api } from '@/core/api/api';
import { findOldPdf } from './oldPdf';

const CHANGED = '2031-03-10T10:00:00.000Z';
const QUOTATION = {
  updatedAt: CHANGED,
  currency: { baseCurrency: 'INR', customerCurrency: 'USD', exchangeRate: { $numberDecimal: '84' } },
  pdfSettings: { pdfTemplate: 'tidemark' },
};

test.each([
  ['as old as the last change', { generatedAt: CHANGED, displayCurrency: 'USD' }, null],
  ['older, in dollars', { generatedAt: '2031-03-10T09:59:59.000Z', displayCurrency: 'USD' }, 'customer'],
  ['older, in rupees', { generatedAt: '2031-03-09T10:00:00.000Z', displayCurrency: 'INR' }, 'base'],
])('a PDF that is %s', async (_, pdf, currency) => {
  jest
    .spyOn(api, 'get')
    .mockImplementation(async (path) => ({ data: { data: path.endsWith('/pdfs') ? [pdf, {}] : QUOTATION } }));
  const post = jest
    .spyOn(api, 'post')
    .mockClear()
    .mockResolvedValue({ data: { status: 'ready', url: '/new.pdf' } });
  const old = await findOldPdf('q1');
  expect(old?.pdf).toEqual(currency ? pdf : undefined);
  await old?.renew();
  expect(post.mock.calls.map(([, body]) => body)).toEqual(currency ? [{ currency, template: 'tidemark' }] : []);
});

test('a PDF is waited for a minute, and then looked for once more', async () => {
  jest.useFakeTimers();
  const files = [{ cacheKey: 'old', generatedAt: '2031-03-09T10:00:00.000Z' }];
  jest
    .spyOn(api, 'get')
    .mockImplementation(async (path) => ({ data: { data: path.endsWith('/pdfs') ? [...files] : QUOTATION } }));
  jest.spyOn(api, 'post').mockReturnValue(new Promise(() => {}));
  const old = await findOldPdf('q1');
  const outcome = expect(old?.renew()).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(60_000);
  await outcome;
  const renewed = old?.renew();
  files.unshift({ cacheKey: 'new', generatedAt: CHANGED });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await renewed).toMatchObject({ cacheKey: 'new' });
  jest.useRealTimers();
});
