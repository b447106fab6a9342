import { AxiosError, type AxiosResponse } from 'axios';

import { lostAnswerText } from './rereadIfLost';
import { sendingOnce } from './useSendOnce';

const DOUBT = 'No answer came. It may have been saved: press again, and it is looked for first.';

const failing = (status?: number, data?: unknown) =>
  new AxiosError('failed', undefined, undefined, undefined, status ? ({ status, data } as AxiosResponse) : undefined);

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

it('sends again only once it has seen that nothing was stored, and says that it does not know', async () => {
  const { send, findStored, press } = start(failing());
  findStored.mockRejectedValue(failing(500));
  await expect(press()).rejects.toThrow(DOUBT);
  await expect(press()).rejects.toThrow(DOUBT);
  expect(send).toHaveBeenCalledTimes(1);
  findStored.mockResolvedValue(undefined);
  expect(await press()).toBe('sent');
});

it('does not pass off the earlier attempt as one that was changed since', async () => {
  const { send, findStored, press } = start(failing());
  findStored.mockResolvedValueOnce(undefined).mockResolvedValue('found');
  await expect(press(100)).rejects.toThrow(DOUBT);
  await expect(press(200)).rejects.toThrow(/^Your earlier attempt was saved/);
  expect(send).toHaveBeenCalledTimes(1);
  expect(await press(200)).toBe('sent');
});

const CHECK = 'No answer came. It may have been saved: check before you try again.';

test.each([
  ['that was never answered', failing(), CHECK],
  ['that a gateway gave up', failing(504, '<html>'), CHECK],
  ['that failed with a reason', failing(500, { msg: 'The mail server refused' }), undefined],
  ['that was refused', failing(422), undefined],
])('a write %s leaves a doubt or none', (_, error, text) => expect(lostAnswerText(error)).toBe(text));
