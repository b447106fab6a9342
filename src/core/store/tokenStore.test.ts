import { secureStore } from '@/platform/secureStore';

import { tokenStore } from './tokenStore';

test('the access token is read once; a read that a new token overtakes changes nothing, and a sign-out forgets it', async () => {
  let arrive = (_token: string) => {};
  const read = jest.spyOn(secureStore, 'get').mockReturnValueOnce(
    new Promise((resolve) => {
      arrive = resolve;
    }),
  );
  const early = tokenStore.getAccess();
  await tokenStore.set({ accessToken: 'new', refreshToken: 'next' });
  arrive('old');
  await early;
  expect(await tokenStore.getAccess()).toBe('new');
  expect(read).toHaveBeenCalledTimes(1);
  await tokenStore.clear();
  expect(await tokenStore.getAccess()).toBeNull();
});
