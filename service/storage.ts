/*
 * Hands out addresses for stored files and answers them with drawn landscapes. Nothing is stored:
 * `storage` builds an address from an asset id or blob name, and `pictures` draws from the name in
 * that address alone. Any name therefore works, and the same name gives the same picture.
 */
import { Hono } from 'hono';

import { refuse } from './answers';
import type { Area, Call } from './World';

/**
 * Each pair is the colour at the top of the sky and the one at the horizon.
 */
const SKIES = [
  ['#8fd3f4', '#fef3d0'],
  ['#f6b17a', '#fde8d0'],
  ['#7f9cf5', '#f3d7ee'],
  ['#74c7b8', '#eaf7e4'],
] as const;
const LANDS = ['#3f7d58', '#5a6f9e', '#8c5e3c', '#2f6f73'] as const;

/** A small landscape, the same one for the same name. */
function drawPicture(name: string): string {
  // Folds the name into a number. For `a`, with character code 97, that is 7 × 31 + 97 = 314.
  let seed = 7;
  for (const letter of name) seed = (seed * 31 + letter.charCodeAt(0)) % 1_000_003;
  // Each call moves the seed on, so the order of the calls is part of the picture. One more call
  // in between changes whatever is drawn after it.
  const next = (below: number) => {
    seed = (seed * 48_271 + 11) % 2_147_483_647;
    return seed % below;
  };
  const [above, horizon] = SKIES[next(SKIES.length)] ?? SKIES[0];
  const land = LANDS[next(LANDS.length)] ?? LANDS[0];
  const ridge = (top: number, steps: number) => {
    const peaks = Array.from({ length: steps + 1 }, (_, i) => `${(i * 480) / steps},${top + next(70)}`);
    return `M0,320 L${peaks.join(' L')} L480,320 Z`;
  };
  return `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="320" viewBox="0 0 480 320">
<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${above}"/><stop offset="1" stop-color="${horizon}"/></linearGradient>
<rect width="480" height="320" fill="url(#sky)"/>
<circle cx="${60 + next(360)}" cy="${50 + next(60)}" r="${18 + next(16)}" fill="#fff" opacity=".85"/>
<path d="${ridge(120, 5)}" fill="${land}" opacity=".45"/>
<path d="${ridge(170, 7)}" fill="${land}" opacity=".7"/>
<path d="${ridge(230, 3)}" fill="${land}"/>
</svg>`;
}

/** What signed addresses lead to: pictures load without the caller's token. */
export const pictures = new Hono().get('/:name', (c) => {
  // Browsers may keep a picture for 10800 seconds, which is three hours.
  const headers = { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=10800' };
  return c.body(drawPicture(c.req.param('name')), 200, headers);
});

/**
 * Encoding turns the slashes of a blob name into `%2F`, so it stays one segment for `/:name`.
 */
const addressOf = (c: Call, name: string) => new URL(`/pictures/${encodeURIComponent(name)}`, c.req.url).href;

const MOST_ASSETS = 100;

/** Every asset id and every storage name has a picture. */
export const storage: Area = (app) => {
  app.post('/storage/assets/signed-urls', async (c) => {
    const { assetIds } = await c.req.json<{ assetIds?: string[] }>();
    if (!assetIds?.length || assetIds.length > MOST_ASSETS) refuse(422, `Ask for 1 to ${MOST_ASSETS} assets.`);
    return c.json({ assets: assetIds.map((assetId) => ({ assetId, signedUrl: addressOf(c, assetId) })) });
  });

  app.post('/storage/download-url', async (c) => {
    const { blobName } = await c.req.json<{ blobName?: string }>();
    if (!blobName) refuse(422, 'Name the file.');
    return c.json({ downloadUrl: addressOf(c, blobName) });
  });
};
