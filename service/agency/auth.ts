/*
 * Signs staff in and out of the local service. A login is checked against the seeded accounts and
 * answered with two tokens: the access token, from which `signedInUser` finds the caller, and the
 * refresh token, which buys one new pair. Tokens carry their own content, so the world remembers
 * only the failed logins and the refresh tokens that have ended.
 */
import { answer, refuse } from '../answers';
import { type Area, type Call, recordsOf, type World } from '../World';
import { PASSWORD, type StaffMember, seedStaff } from './staff';

const ACCESS_LIFE = 15 * 60_000;
const REFRESH_LIFE = 30 * 24 * 3_600_000;
/**
 * Five wrong passwords for an address are answered with 401. The sixth call gets 423, even with
 * the right password.
 */
const TRIES = 5;

interface Token {
  kind: 'access' | 'refresh';
  user: string;
  issued: number;
  /** Two tokens of the same millisecond still differ. */
  number: number;
}

let issuedTokens = 0;

/** Tokens tell by themselves whose they are, so that a restart of the service signs nobody out. */
const issue = (world: World, kind: Token['kind'], user: string) =>
  Buffer.from(
    JSON.stringify({ kind, user, issued: world.now().getTime(), number: ++issuedTokens } satisfies Token),
  ).toString('base64url');

const issuePair = (world: World, user: string) => ({
  accessToken: issue(world, 'access', user),
  refreshToken: issue(world, 'refresh', user),
});

const seedSignInState = (_: World) => ({ failures: new Map<string, number>(), ended: new Set<string>() });

/**
 * Gives undefined for a token of the other kind, too old, ended, or unreadable, where the parsing
 * throws. An access token issued at 10:00 works up to the last millisecond before 10:15. Raising
 * `accessEnds` or `refreshEnds` to the present moment expires what was issued until then.
 */
function holderOf(world: World, kind: Token['kind'], text: string): StaffMember | undefined {
  try {
    const token: Token = JSON.parse(Buffer.from(text, 'base64url').toString());
    const [life, ends] = kind === 'access' ? [ACCESS_LIFE, world.accessEnds] : [REFRESH_LIFE, world.refreshEnds];
    const alive = token.issued > ends && world.now().getTime() - token.issued < life;
    if (token.kind !== kind || !alive || recordsOf(world, seedSignInState).ended.has(text)) return undefined;
    return recordsOf(world, seedStaff).find((member) => member._id === token.user);
  } catch {
    return undefined;
  }
}

/** The user whose access token the call carries. */
export function signedInUser(c: Call): StaffMember {
  const token = c.req.header('authorization')?.replace(/^Bearer /, '') ?? '';
  return holderOf(c.get('world'), 'access', token) ?? refuse(401, 'Your session has expired. Sign in again.');
}

/**
 * `trouble` steers only this service and is kept out of the answers.
 */
const publicUser = ({ trouble: _, ...user }: StaffMember) => user;

export const auth: Area = (app) => {
  app.post('/auth/login', async (c) => {
    const world = c.get('world');
    const { email = '', password = '' } = await c.req.json();
    if (!email || !password) refuse(400, 'Email and password are required');
    const { failures } = recordsOf(world, seedSignInState);
    const member = recordsOf(world, seedStaff).find((one) => one.email === email.toLowerCase());
    if (member?.trouble === 'single-sign-on') refuse(401, 'This account uses GOOGLE sign-in');
    if (member?.trouble === 'locked' || (failures.get(email) ?? 0) >= TRIES) {
      refuse(423, 'Account locked', { errors: { account: 'Try again in 15 minutes.' } });
    }
    // Single sign-on and locked accounts were refused above whatever the password. An unverified
    // one is told so only after the right password.
    if (!member || password !== PASSWORD) {
      failures.set(email, (failures.get(email) ?? 0) + 1);
      refuse(401, 'Invalid email or password');
    }
    if (member.trouble === 'unverified') {
      refuse(403, 'Please verify your email address.', { code: 'EMAIL_NOT_VERIFIED' });
    }
    failures.delete(email);
    return answer(c, {
      user: publicUser(member),
      tokens: issuePair(world, member._id),
      requiresOrganizationSetup: member.trouble === 'no-organisation',
    });
  });

  app.post('/auth/refresh', async (c) => {
    const world = c.get('world');
    const { refreshToken = '' } = await c.req.json();
    const member = holderOf(world, 'refresh', refreshToken) ?? refuse(401, 'Your session has expired.');
    // A refresh token works once: using it again gets 401.
    recordsOf(world, seedSignInState).ended.add(refreshToken);
    return answer(c, issuePair(world, member._id));
  });

  app.post('/auth/logout', async (c) => {
    const { refreshToken } = await c.req.json();
    // Only the refresh token ends here. An access token already issued lives out its time.
    if (refreshToken) recordsOf(c.get('world'), seedSignInState).ended.add(refreshToken);
    return answer(c, null);
  });

  app.get('/users/me', (c) => answer(c, publicUser(c.get('user'))));
};
