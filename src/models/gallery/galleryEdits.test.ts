/*
 * Tests the edits of a photo gallery by writing each result as a short text such as "a b* c",
 * where the star marks the cover. Inputs are built from the same notation, so a case reads as
 * before and after.
 */
import { normaliseGallery } from './GalleryImage';
import { addPhotos, movePhoto, removePhoto, restorePhoto, sameGallery, setCaption, setFeatured } from './galleryEdits';

/**
 * 'b*' becomes asset b marked as the cover; an empty id gives a photo without a name.
 */
const photos = (...ids: string[]) => ids.map((id) => ({ assetId: id.replace('*', ''), isFeatured: id.includes('*') }));
/** "a b* c": the photos in order, the cover starred. */
const shown = (gallery: ReturnType<typeof normaliseGallery>) => {
  // Each gallery shown is also checked for positions that run from 0 without gaps.
  expect(gallery.map((photo) => photo.displayOrder)).toEqual(gallery.map((_, index) => index));
  return gallery.map((photo) => `${photo.assetId || photo.blobName}${photo.isFeatured ? '*' : ''}`).join(' ');
};

test('any stored list becomes a gallery', () => {
  // The first entry has no name and drops out. 7 and '7' are one photo, of which the first is
  // kept, so the mark on the second is lost. Of the two marks left, pool.jpg comes first and wins.
  const stored = [
    { url: '', caption: 'no picture' },
    { assetId: 7, caption: 12 },
    { assetId: '7', isFeatured: true },
    null,
    { blobName: 'pool.jpg', isFeatured: true },
    { assetId: 'b', isFeatured: true },
  ];
  const gallery = normaliseGallery(stored);
  expect(shown(gallery)).toBe('7 pool.jpg* b');
  expect(gallery[0]).toMatchObject({ assetId: '7', caption: '' });
  expect(shown(normaliseGallery(photos('a', 'b')))).toBe('a* b');
  expect(normaliseGallery(undefined)).toEqual([]);
});

test('new photos fill the room that is left and never take the cover', () => {
  // b is known and the second d repeats, which makes 2 duplicates; the nameless photo is not
  // counted. The limit of 3 leaves room for c, and d is the overflow.
  const { images, ...counts } = addPhotos(photos('a', 'b*'), photos('b', 'c*', 'd', 'd', ''), 3);
  expect(shown(images)).toBe('a b* c');
  expect(counts).toEqual({ added: 1, duplicates: 2, overflow: 1 });
  expect(addPhotos(photos('a'), photos('b', 'c'), 0).added).toBe(2);
  // The gallery is already over its limit, so the room is held at 0 instead of going negative.
  expect(addPhotos(photos('a', 'b'), photos('c'), 1)).toMatchObject({ added: 0, overflow: 1 });
});

// Places beyond the ends are part of the rules: moving to 5 puts a photo last, moving to -1 puts
// it first, and removing at 5 changes nothing.
test.each([
  ['a cover moves', () => setFeatured(photos('a*', 'b'), 1), 'a b*'],
  ['a removed cover hands on to its place', () => removePhoto(photos('a', 'b*', 'c'), 1), 'a c*'],
  ['or to the last photo', () => removePhoto(photos('a', 'b', 'c*'), 2), 'a b*'],
  ['another removal leaves the cover', () => removePhoto(photos('a', 'b*', 'c'), 0), 'b* c'],
  ['no photo at the index', () => removePhoto(photos('a*', 'b'), 5), 'a* b'],
  ['a restored cover is the cover again', () => restorePhoto(photos('a', 'c*'), photos('b*')[0] ?? {}, 1), 'a b* c'],
  ['any other comes back as it was', () => restorePhoto(photos('a', 'c*'), photos('b')[0] ?? {}, 9), 'a c* b'],
  ['a photo still there is not restored', () => restorePhoto(photos('a*', 'b'), photos('b*')[0] ?? {}, 0), 'a* b'],
  ['the cover travels', () => movePhoto(photos('a*', 'b', 'c'), 0, 5), 'b c a*'],
  ['to the front', () => movePhoto(photos('a*', 'b', 'c'), 2, -1), 'c a* b'],
])('%s', (_, edit, expected) => {
  expect(shown(edit())).toBe(expected);
});

test('galleries compare by what they show', () => {
  // Captions are compared after trimming, so the trailing space makes no difference.
  const captioned = setCaption(photos('a*', 'b'), 1, 'Pool ');
  expect(sameGallery(captioned, setCaption(photos('a*', 'b'), 1, 'Pool'))).toBe(true);
  expect(sameGallery(captioned, photos('a*', 'b'))).toBe(false);
  expect(sameGallery(photos('a*', 'b'), photos('a', 'b*'))).toBe(false);
  expect(sameGallery(photos('a', 'b'), photos('a'))).toBe(false);
});
