/*
 * Tests how the cover of a hotel or room is chosen from its photos and its own picture, and when a
 * photo's size draws a remark. A hotel's own picture overrides the mark on its photos, whereas a
 * room's is only a substitute.
 */
import { coverRecord, galleryFromHotel, hotelCoverRefs, roomCoverRefs, samePhoto } from './hotelPhotos';
import { dimensions, HOTEL_PHOTO_SPEC, photoQuality } from './photoSpecs';

/**
 * Each photo is named in a different way, by asset, blob or address, so each way of matching can
 * be tried.
 */
const images = [{ assetId: 'a', isFeatured: true }, { blobName: 'pool.jpg' }, { url: 'https://img.test/c.jpg' }];
/**
 * Gives the places of all covers, so a second cover would show up too.
 */
const covers = (hotel: Parameters<typeof galleryFromHotel>[0]) =>
  galleryFromHotel(hotel).flatMap((photo, index) => (photo.isFeatured ? index : []));

test("a hotel's primary picture is the cover, wherever it stands", () => {
  expect(covers({ images })).toEqual([0]);
  expect(covers({ images, primaryImage: ' pool.jpg ' })).toEqual([1]);
  // Addresses are compared exactly. The capitals match no photo, so the picture is put in front as
  // a new cover at 0, while the same address in small letters finds the photo at 2.
  expect(covers({ images, primaryImage: 'HTTPS://img.test/c.jpg' })).toEqual([0]);
  expect(covers({ images, primaryImage: 'https://img.test/c.jpg' })).toEqual([2]);

  // Neither name is among the three photos, so the picture joins them as a fourth.
  const added = { images, primaryImageAssetId: 'z', primaryImage: 'https://img.test/z.jpg' };
  expect(galleryFromHotel(added)).toHaveLength(4);
  expect(hotelCoverRefs(added)).toEqual({
    imageUrl: 'https://img.test/z.jpg',
    imageAssetId: 'z',
    imageBlobName: null,
  });
  expect(hotelCoverRefs({})).toEqual({ imageUrl: '', imageAssetId: null, imageBlobName: null });
  expect(coverRecord(hotelCoverRefs({}))).toBeNull();
});

test("a room's own picture counts only without photos", () => {
  expect(roomCoverRefs({ images, primaryImage: 'room.jpg' }).imageAssetId).toBe('a');
  // Text that is not an address is taken as a blob name, which leaves `imageUrl` empty.
  expect(roomCoverRefs({ primaryImage: 'room.jpg' })).toMatchObject({ imageUrl: '', imageBlobName: 'room.jpg' });
  expect(roomCoverRefs({ images: [], primaryImage: 'data:x' })).toMatchObject({
    imageUrl: 'data:x',
    imageBlobName: null,
  });
});

test('photos are the same by any name that both have', () => {
  expect(samePhoto({ imageAssetId: '', imageBlobName: 'x' }, { imageAssetId: '', imageBlobName: 'x' })).toBe(true);
  // Two empty names do not count as shared, or photos without names would all be the same.
  expect(samePhoto({ imageAssetId: '', fallback: '' }, { imageAssetId: '', fallback: '' })).toBe(false);
  expect(samePhoto({ imageAssetId: 'a' }, null)).toBe(false);
});

test('a photo too small or upright is pointed out', () => {
  const kind = (width: number, height: number) => photoQuality({ width, height }, HOTEL_PHOTO_SPEC)?.kind;
  expect(photoQuality({ width: 1000, height: 700 }, HOTEL_PHOTO_SPEC)?.detail).toBe(
    "1000 × 700 px. Photos smaller than 1280 × 853 px look soft on the customer's page.",
  );
  // 1300 × 2000 is large enough on both sides, so only its upright shape is remarked on.
  expect(kind(1300, 2000)).toBe('portrait');
  expect(kind(2000, 1300)).toBeUndefined();
  // A width of 0 draws no remark, although it is below the minimum.
  expect(kind(0, 500)).toBeUndefined();
  expect(dimensions(HOTEL_PHOTO_SPEC.recommended)).toBe('1,920 × 1,280 px');
});
