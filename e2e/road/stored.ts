import { expect, type Page } from '@playwright/test';

import { PASSWORD } from '../../service/agency/staff';

const DAY_MS = 86_400_000;

/** What the service holds, read as a colleague at another desk would. */
export async function readStored(page: Page, path: string) {
  const data = { email: 'arjun@bluelagoon.example', password: PASSWORD };
  const session = await (await page.request.post('/api/v1/auth/login', { data })).json();
  const headers = { authorization: `Bearer ${session.data.tokens.accessToken}` };
  return (await (await page.request.get(`/api/v1${path}`, { headers })).json()).data;
}

/** Whoever reads a stored day, in whatever zone, takes the nearest UTC midnight. */
const dayOf = (stored: string) => new Date(Math.round(Date.parse(stored) / DAY_MS) * DAY_MS).toJSON()?.slice(0, 10);

/** The days, by their paths, of the record that is on screen. One given with its time is stored to the letter. */
export async function expectStoredDays(page: Page, days: Readonly<Record<string, string>>) {
  const answer = await readStored(page, new URL(page.url()).pathname.replace('/more', ''));
  for (const [path, day] of Object.entries(days)) {
    const stored = path.split('.').reduce((part, field) => part?.[field], answer.lead ?? answer);
    expect(day.includes('T') ? stored : dayOf(stored), `${path} is stored as ${stored}`).toBe(day);
  }
}
