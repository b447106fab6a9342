/*
 * Shows a message's photos full screen, to be paged through and saved or shared one at a time.
 * `current` links the parts: the pages set it, and the title, the count and the save button read
 * the photo at that place. The viewer has a snackbar host of its own inside its window, where
 * messages can show above the photos.
 */
import { Image } from 'expo-image';
import { StatusBar } from 'expo-status-bar';
import { useState } from 'react';
import { ActivityIndicator, Pressable, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { WindowSnackbar } from '@/core/snackbar/SnackbarHost';
import { PAPER } from '@/core/theme/palette';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { PhotoPages } from '@/ui/media/PhotoPages';
import { ModalWindow } from '@/ui/overlay/ModalWindow';

import { saveAttachment, type ViewedPhotos } from './openAttachment';

const BUTTON = 'size-12 items-center justify-center rounded-full active:bg-on-primary/10';

/** The photos of one message, full screen, each to be saved or shared. */
export function PhotoViewer({ list, index, onClose }: ViewedPhotos & { onClose: () => void }) {
  const { width, height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  // `index` is only the starting page; after that, paging alone moves it. The panel mounts the
  // viewer when photos are opened, so each opening starts at the photo pressed.
  const [current, setCurrent] = useState(index);
  // Disables the button and shows a spinner in it, so a second press cannot start the same
  // download again.
  const [saving, setSaving] = useState(false);
  // Undefined if the list has nothing at that place. The title then reads “Photo” and saving does
  // nothing.
  const photo = list[current];

  // Works on the photo that was on screen at the press; paging on while it runs does not change
  // which one is saved.
  const save = async () => {
    if (!photo) return;
    setSaving(true);
    await saveAttachment(photo);
    setSaving(false);
  };

  // The view address is preferred, with the download address as the fallback. Images are cached
  // under the photo's id, so a changed address for the same photo still finds the cached picture.
  // The top bar lies over the photo and starts 4 below the safe area: an inset of 44 gives a
  // padding of 48.
  return (
    <ModalWindow visible title="Photos" animation="fade" transparent onRequestClose={onClose}>
      <StatusBar style="light" />
      <View className="flex-1 bg-scrim">
        <PhotoPages
          photos={list.map(({ id, name, viewUrl, downloadUrl }) => ({
            key: id,
            uri: viewUrl || downloadUrl || '',
            caption: name || 'Photo',
          }))}
          current={current}
          onChange={setCurrent}
          width={width}
          height={height}
          renderPhoto={({ key, uri, caption }, _, steps) => (
            <View accessible role="img" aria-label={caption} {...steps}>
              <Image
                source={{ uri, cacheKey: key }}
                accessibilityLabel=""
                contentFit="contain"
                transition={150}
                style={{ width, height }}
              />
            </View>
          )}
        />
        <View
          className="absolute inset-x-0 top-0 flex-row items-center gap-1 bg-scrim/40 px-1 pb-1"
          style={{ paddingTop: top + 4 }}
        >
          <Pressable role="button" aria-label="Close" className={BUTTON} onPress={onClose}>
            <MaterialIcon name="close" color={PAPER.onImage} />
          </Pressable>
          <View className="flex-1">
            <Text numberOfLines={1} className="type-title-md" style={{ color: PAPER.onImage }}>
              {photo?.name || 'Photo'}
            </Text>
            {list.length > 1 && (
              <Text className="type-body-sm opacity-75" style={{ color: PAPER.onImage }}>
                {current + 1} of {list.length}
              </Text>
            )}
          </View>
          <Pressable
            role="button"
            aria-label="Save or share"
            aria-busy={saving}
            disabled={saving}
            className={BUTTON}
            onPress={save}
          >
            {saving ? <ActivityIndicator color={PAPER.onImage} /> : <MaterialIcon name="share" color={PAPER.onImage} />}
          </Pressable>
        </View>
        <WindowSnackbar />
      </View>
    </ModalWindow>
  );
}
