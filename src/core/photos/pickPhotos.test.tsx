/*
 * Checks that a picked photo is described by the file the picker wrote, with the picker and the
 * file size mocked. The type follows the ending of `uri`, and the size is measured again.
 */
import { type ImagePickerAsset, launchImageLibraryAsync } from 'expo-image-picker';

import { fileSize } from '@/platform/uploadFile';

import { pickPhotos } from './pickPhotos';

jest.mock('expo-image-picker', () => ({
  requestMediaLibraryPermissionsAsync: async () => ({ granted: true }),
  launchImageLibraryAsync: jest.fn(),
}));
jest.mock('@/platform/uploadFile');

// Only the last ending is replaced, so `v1.2` survives; a name without one gets it added.
test.each([
  ['file:///cache/1.jpeg', '20260301_101010.heic', 'image/heic', '20260301_101010.jpg', 'image/jpeg'],
  ['file:///cache/2.webp', 'Beach v1.2.webp', 'image/webp', 'Beach v1.2.jpg', 'image/jpeg'],
  ['file:///cache/3.png', 'map', 'image/png', 'map.png', 'image/png'],
])('%s is described as the copy that it is, not as the original', async (uri, fileName, mimeType, name, type) => {
  const photo: ImagePickerAsset = { uri, fileName, mimeType, fileSize: 12_000_000, width: 4, height: 3 };
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets: [photo] });
  jest.mocked(fileSize).mockResolvedValue(900_000);
  await expect(pickPhotos({ quality: 0.8 })).resolves.toEqual([
    { uri, fileName: name, mimeType: type, fileSize: 900_000, width: 4, height: 3 },
  ]);
});
