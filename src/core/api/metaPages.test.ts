import { api } from '@/core/api/api';

import { readAllPages } from './metaPages';

const get = jest.spyOn(api, 'get');
afterEach(() => get.mockReset());

test.each([
  [3, 3],
  ['60', 50],
  [0, 1],
  [undefined, 1],
])('a list of %p pages is read in %p requests', async (pages, requests) => {
  get.mockImplementation(async (_path, config) => ({ data: { data: [Object(config?.params).page], meta: { pages } } }));
  const records = await readAllPages('/hotels/seasons', { active: true }, 50);
  expect(records).toEqual(Array.from({ length: requests }, (_, i) => i + 1));
  expect(get).toHaveBeenLastCalledWith('/hotels/seasons', { params: { active: true, page: requests, limit: 100 } });
});

test('a failed page fails the whole read, an answer without a list adds nothing', async () => {
  get.mockResolvedValueOnce({ data: { data: ['a'], meta: { pages: 2 } } }).mockRejectedValueOnce(new Error('500'));
  await expect(readAllPages('/seasons', {}, 20)).rejects.toThrow('500');
  get.mockResolvedValueOnce({ data: {} });
  expect(await readAllPages('/seasons', {}, 20)).toEqual([]);
});
