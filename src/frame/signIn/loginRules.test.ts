import { AxiosError, type AxiosResponse } from 'axios';

import { loginProblem, validateLogin } from './loginRules';

const refusal = (status: number, data?: unknown) =>
  new AxiosError('', undefined, undefined, undefined, { status, data } as AxiosResponse);

test.each([
  [' a@b.c ', '   ', {}],
  ['a@b', 'x', { email: 'Enter a valid email address' }],
  ['a b@c.de', 'x', { email: 'Enter a valid email address' }],
  [' ', '', { email: 'Enter your email address', password: 'Enter your password' }],
])('fields %j and %j', (email, password, errors) => expect(validateLogin(email, password)).toEqual(errors));

test.each([
  ['a fault of our own', new Error('x'), 'Something went wrong. Try again.'],
  ['no answer', new AxiosError(), "Can't reach Kesmora. Check your connection and try again."],
  [
    'wrong password',
    refusal(401, { message: 'INVALID email or password' }),
    'The email or password you entered is incorrect.',
  ],
  [
    'another way to sign in',
    refusal(401, { message: 'This account uses SAML sign-in.' }),
    "This account signs in with Saml, which the app doesn't support yet. Use the web for now.",
  ],
  ['another 401', refusal(401, { message: 'Token missing' }), 'Token missing'],
  ['locked', refusal(423), 'Too many attempts, so this account is locked for now.'],
  [
    'locked until',
    refusal(423, { errors: { account: 'Try at 5.' } }),
    'Too many attempts, so this account is locked for now. Try at 5.',
  ],
  ['too many', refusal(429, { message: 'x' }), 'Too many attempts. Wait a minute, then try again.'],
  [
    'not verified',
    refusal(403, { code: 'EMAIL_NOT_VERIFIED', message: 'x' }),
    'Confirm your email address first. Open the link we emailed you when you signed up, then sign in here.',
  ],
  ['suspended', refusal(403, { message: 'Your account is suspended.' }), 'Your account is suspended.'],
  ['a silent 403', refusal(403), 'Something went wrong. Try again.'],
  ['a bad request', refusal(400, { message: 'x' }), 'Enter your email address and password.'],
])('%s', (_, error, message) => expect(loginProblem(error).message).toBe(message));

test('a wrong password and a locked account lead to the reset', () => {
  expect(loginProblem(refusal(401, { message: 'invalid email or password' })).offerReset).toBe(true);
  expect(loginProblem(refusal(423)).offerReset).toBe(true);
  expect(loginProblem(refusal(429)).offerReset).toBeUndefined();
});
