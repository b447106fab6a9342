/*
 * Keeps a library of assets for each world and takes uploads into it in three steps. `upload-url`
 * notes an upload as begun and gives its address, a PUT to that address brings the bytes, and
 * `finalize` moves the entry into the library, where the list shows it. The order is binding: a
 * PUT needs a begun upload, and finalizing needs its bytes. `pictures` serves uploaded bytes where
 * there are some, and otherwise draws a landscape from the name.
 */
import { Hono } from 'hono';

import { paginationPage, refuse } from '../answers';
import { idOf } from '../ids';
import { matches } from '../search';
import { type Area, type Call, type Env, recordsOf, type World } from '../World';

const SKIES = [
  ['#8fd3f4', '#fef3d0'],
  ['#f6b17a', '#fde8d0'],
  ['#7f9cf5', '#f3d7ee'],
  ['#74c7b8', '#eaf7e4'],
] as const;
const LANDS = ['#3f7d58', '#5a6f9e', '#8c5e3c', '#2f6f73'] as const;

/** A small landscape, the same one for the same name. */
function drawPicture(name: string): string {
  let seed = 7;
  for (const letter of name) seed = (seed * 31 + letter.charCodeAt(0)) % 1_000_003;
  // The next number from 0 up to, but not including, `below`. It depends on all calls before it,
  // so reordering them redraws every picture.
  const next = (below: number) => {
    seed = (seed * 48_271 + 11) % 2_147_483_647;
    return seed % below;
  };
  const [above, horizon] = SKIES[next(SKIES.length)] ?? SKIES[0];
  const land = LANDS[next(LANDS.length)] ?? LANDS[0];
  // Spreads `steps + 1` peaks evenly over the width and closes the shape along the bottom.
  // `ridge(120, 5)` has six peaks 96 apart, at heights from 120 to 189.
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

/**
 * Serves for begun uploads and for finished assets alike. `bytes` is missing on seeded assets, and
 * on an upload until its PUT.
 */
interface Asset {
  _id: string;
  blobName: string;
  originalFilename: string;
  mimeType: string;
  /** What was uploaded; the seeded pictures are drawn. */
  bytes?: ArrayBuffer;
}

const SIGHTS = ['Munnar tea hills', 'Alleppey backwaters', 'Amber Fort', 'Varkala beach', 'Dal Lake', 'Ubud terraces'];

/** Two pages of pictures with a document among them, and the uploads that are not finished. */
function seedLibrary(_: World): { assets: Asset[]; begun: Asset[] } {
  const assets = Array.from({ length: 30 }, (_, i): Asset => {
    const [ext, mimeType] = i === 4 ? ['pdf', 'application/pdf'] : ['jpg', 'image/jpeg'];
    // The sights repeat with a rising number: index 4 is `Dal Lake 1.pdf`, index 6 is `Munnar tea
    // hills 2.jpg`.
    const originalFilename = `${SIGHTS[i % SIGHTS.length]} ${Math.floor(i / SIGHTS.length) + 1}.${ext}`;
    const _id = idOf('asset', i + 1);
    return { _id, blobName: `library/${_id}.${ext}`, originalFilename, mimeType };
  });
  return { assets, begun: [] };
}

/**
 * The handlers change the object that this returns, and later requests count on finding those
 * changes.
 */
const libraryOf = (c: Call) => recordsOf(c.get('world'), seedLibrary);

/** What signed addresses lead to: pictures load, and are uploaded, without the caller's token. */
export const pictures = new Hono<Env>()
  .get('/:name', (c) => {
    const name = c.req.param('name');
    // Addresses are made from ids as well as from blob names, so either may arrive here. An asset
    // without bytes is passed over and drawn.
    const uploaded = libraryOf(c).assets.find((asset) => asset.bytes && [asset._id, asset.blobName].includes(name));
    const headers = { 'content-type': uploaded?.mimeType ?? 'image/svg+xml', 'cache-control': 'max-age=10800' };
    return c.body(uploaded?.bytes ?? drawPicture(name), 200, headers);
  })
  .put('/:name', async (c) => {
    // Only a begun upload takes bytes. Once finalized it has left this list, and its address
    // answers 403.
    const asset = libraryOf(c).begun.find(({ blobName }) => blobName === c.req.param('name'));
    if (!asset) return c.body(null, 403);
    // Azure Blob Storage requires this header when a blob is put, and `BlockBlob` is its type for
    // ordinary files.
    if (c.req.header('x-ms-blob-type') !== 'BlockBlob') return c.body(null, 400);
    asset.bytes = await c.req.arrayBuffer();
    return c.body(null, 201);
  });

/**
 * A blob name such as `library/x.jpg` has slashes, which must be encoded to fit the single `:name`
 * segment.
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

  app.get('/storage/assets', (c) => {
    const named = libraryOf(c).assets.filter(({ originalFilename }) =>
      matches(c.req.query('search'), [originalFilename]),
    );
    const { items, pagination } = paginationPage(c, named);
    // The bytes are left out, since the list needs only the address under which they load.
    const assets = items.map(({ bytes: _, ...asset }) => ({ ...asset, signedUrl: addressOf(c, asset._id) }));
    return c.json({ success: true, assets, pagination });
  });

  app.post('/storage/upload-url', async (c) => {
    const { resourceType, objectId, fileExt, mime, bytes, originalFilename } = await c.req.json();
    if (!resourceType || !objectId || !fileExt || !bytes) refuse(422, 'Say what is uploaded, and for what.');
    // A missing type is refused here too.
    if (!mime?.startsWith('image/')) refuse(422, 'Only pictures can be uploaded.');
    const { assets, begun } = libraryOf(c);
    // Counts finished and begun uploads together. With 30 assets and none begun the number is 31,
    // and then 32. Finalizing moves an entry from one list to the other, so the sum stays and no
    // number comes twice.
    const _id = idOf('upload', assets.length + begun.length + 1);
    const blobName = `${resourceType}/${objectId}/${_id}.${fileExt}`;
    // Without bytes as yet, and not listed until it is finalized.
    begun.push({ _id, blobName, originalFilename, mimeType: mime });
    return c.json({ success: true, uploadUrl: addressOf(c, blobName), assetId: _id, blobName });
  });

  app.post('/storage/finalize', async (c) => {
    const { assetId, originalFilename } = await c.req.json();
    const library = libraryOf(c);
    const asset = library.begun.find(({ _id }) => _id === assetId);
    // Covers an unknown id, an upload whose bytes have not come, and one that was finalized
    // before.
    if (!asset?.bytes) refuse(422, 'Nothing was uploaded.');
    library.begun = library.begun.filter((one) => one !== asset);
    // Goes to the front, so a new upload leads the list. The name given now replaces the one from
    // `upload-url`.
    library.assets.unshift({ ...asset, originalFilename });
    return c.json({ success: true, assetId, blobName: asset.blobName });
  });
};
