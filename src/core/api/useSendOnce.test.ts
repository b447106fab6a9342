import { AxiosError, type AxiosResponse } from 'axios';

import { sendingOnce } from './useSendOnce';

const failing = (status?: number) =>
  new AxiosError('failed', undefined, undefined, undefined, status ? ({ status } as AxiosResponse) : undefined);

function start(failure: AxiosError) {
  const send = jest.fn().mockRejectedValueOnce(failure).mockResolvedValue('sent');
  const findStored = jest.fn();
  const sendOnce = sendingOnce<string>();
  return { send, findStored, press: (amount = 100) => sendOnce({ body: { amount }, send, findStored }) };
}

it.each([
  ['no answer', undefined, 'found'],
  ['a gateway’s time-out', 504, 'found'],
  ['a refusal', 422, 'failed'],
])('after %s', async (_, status, outcome) => {
  const { findStored, press } = start(failing(status));
  findStored.mockResolvedValue('found');
  expect(await press().catch(({ message }) => message)).toBe(outcome);
});

it('sends again only once it has seen that nothing was stored', async () => {
  const { send, findStored, press } = start(failing());
  findStored.mockRejectedValue(failing());
  await expect(press()).rejects.toThrow('failed');
  await expect(press()).rejects.toThrow('failed');
  expect(send).toHaveBeenCalledTimes(1);
  findStored.mockResolvedValue(undefined);
  expect(await press()).toBe('sent');
});

it('does not pass off the earlier attempt as one that was changed since', async () => {
  const { send, findStored, press } = start(failing());
  findStored.mockResolvedValueOnce(undefined).mockResolvedValue('found');
  await expect(press(100)).rejects.toThrow('failed');
  await expect(press(200)).rejects.toThrow(/^Your earlier attempt was saved/);
  expect(send).toHaveBeenCalledTimes(1);
  expect(await press(200)).toBe('sent');
});
