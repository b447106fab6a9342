import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker';

/** The photos chosen, none when the user backs out; "refused" when the phone does not let the app in. */
type Picked = ImagePickerAsset[] | 'refused';

export async function pickPhotos(options: ImagePickerOptions): Promise<Picked> {
  if (!(await requestMediaLibraryPermissionsAsync()).granted) return 'refused';
  return (await launchImageLibraryAsync({ mediaTypes: ['images'], ...options })).assets ?? [];
}

export async function takePhoto(options: ImagePickerOptions): Promise<Picked> {
  if (!(await requestCameraPermissionsAsync()).granted) return 'refused';
  return (await launchCameraAsync({ mediaTypes: ['images'], ...options })).assets ?? [];
}
