import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker';
import { Platform } from 'react-native';

import { fileSize } from '@/platform/uploadFile';

/** The photos chosen, none when the user backs out; "refused" when the phone does not let the app in. */
type Picked = ImagePickerAsset[] | 'refused';

/**
 * Below full quality the phone's picker writes a copy, PNG or JPEG, but tells the original's name, type and size. The
 * browser hands over the original.
 */
async function asWritten(photo: ImagePickerAsset): Promise<ImagePickerAsset> {
  if (Platform.OS === 'web') return photo;
  const isPng = /\.png$/i.test(photo.uri);
  return {
    ...photo,
    mimeType: isPng ? 'image/png' : 'image/jpeg',
    fileName: photo.fileName?.replace(/(\.\w+)?$/, isPng ? '.png' : '.jpg'),
    fileSize: await fileSize(photo.uri),
  };
}

const written = ({ assets }: ImagePickerResult) => Promise.all((assets ?? []).map(asWritten));

export async function pickPhotos(options: ImagePickerOptions): Promise<Picked> {
  if (!(await requestMediaLibraryPermissionsAsync()).granted) return 'refused';
  return written(await launchImageLibraryAsync({ mediaTypes: ['images'], ...options }));
}

export async function takePhoto(options: ImagePickerOptions): Promise<Picked> {
  if (!(await requestCameraPermissionsAsync()).granted) return 'refused';
  return written(await launchCameraAsync({ mediaTypes: ['images'], ...options }));
}
