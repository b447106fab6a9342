/*
 * Shows avatars, photos, heroes and carousels with good, missing and broken pictures. The first
 * carousel and both heroes put a photo's position into `open`, which mounts the viewer over the
 * page; closing it sets `open` back to null. The provider surrounds everything, so widgets that
 * read through react-query find the shared client.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { useState } from 'react';
import { ScrollView, Text, useWindowDimensions, View } from 'react-native';

import { queryClient } from '@/core/api/queryClient';
import { Avatar } from '@/ui/media/Avatar';
import { HeroCarousel } from '@/ui/media/HeroCarousel';
import { Photo } from '@/ui/media/Photo';
import { PhotoHero } from '@/ui/media/PhotoHero';
import { PhotoPager } from '@/ui/media/PhotoPager';
import type { PhotoSlide } from '@/ui/media/PhotoSlide';
import { PhotoViewer } from '@/ui/media/PhotoViewer';

import { picture } from '../picture';

/**
 * A well-formed address whose payload is no PNG, so loading fails without needing a network. That
 * differs from leaving `uri` out, where there is nothing to load.
 */
const BROKEN = 'data:image/png;base64,none';
/**
 * Matched to the hues by position. The `undefined` keeps the second place, so that "Day 3" stays
 * with the third photo.
 */
const CAPTIONS = ['Day 1 · Arrival in Kochi', undefined, 'Day 3 · The backwaters of Alappuzha, by houseboat'];
const PHOTOS: readonly PhotoSlide[] = [20, 130, 200].map((hue, i) => ({
  key: String(hue),
  uri: picture(hue),
  caption: CAPTIONS[i],
}));
/**
 * Derived from PHOTOS so that order and length agree: a position reported by the carousel must
 * mean the same photo in the viewer, which is given PHOTOS.
 */
const SLIDES = PHOTOS.map(({ key, uri, caption }) => ({ key, caption, ref: { url: uri } }));
/**
 * Nine pictures with hues from 0 to 320 in steps of 40.
 */
const MANY = Array.from({ length: 9 }, (_, i) => ({ key: String(i), ref: { url: picture(i * 40) } }));

export default function Media() {
  const { width } = useWindowDimensions();
  // Null means closed, while 0 is the first photo, hence the `!== null` test below instead of a
  // truthiness check. The Minivan hero holds a slice with one photo, so it opens at 1, that
  // photo's place in the full list.
  const [open, setOpen] = useState<number | null>(null);
  const band = { width, height: 280 };
  return (
    <QueryClientProvider client={queryClient}>
      <ScrollView contentContainerClassName="gap-6 bg-canvas pb-8">
        <HeroCarousel slides={SLIDES} {...band} onOpen={setOpen}>
          <Text className="type-headline-sm text-on-primary">Kerala for four, slowly</Text>
        </HeroCarousel>
        <View className="flex-row flex-wrap gap-3 px-4">
          <Avatar name="Mary Ann Smith" />
          <Avatar name="Lee" size={52} />
          <Avatar name="Blue Lagoon Holidays" shape="square" />
          <Avatar name="" />
          <Avatar name="Zoya Khan" uri={picture(300)} size={64} />
          <Avatar name="Arjun Rao" uri={BROKEN} size={28} />
        </View>
        <View className="flex-row gap-3 px-4">
          <Photo uri={picture(80)} icon="bed-outline" label="The deluxe room" className="size-24 rounded-xl" />
          <Photo icon="bed-outline" className="size-24 rounded-xl" />
          <Photo uri={BROKEN} icon="car-outline" className="size-24 rounded-xl" />
        </View>
        <View className="gap-4 px-4">
          <PhotoHero photos={PHOTOS} name="Deluxe room" onOpen={setOpen} />
          <PhotoHero photos={PHOTOS.slice(1, 2)} name="Minivan" onOpen={() => setOpen(1)} />
        </View>
        <PhotoPager photos={PHOTOS} icon="image-outline" />
        <HeroCarousel slides={MANY} {...band} paused />
        <HeroCarousel slides={[]} {...band}>
          <Text className="type-headline-sm text-on-primary">No photos of this trip</Text>
        </HeroCarousel>
        <HeroCarousel slides={[]} {...band} backdrop="vehicle" />
        <HeroCarousel slides={[]} {...band} backdrop="property" />
      </ScrollView>
      {open !== null && <PhotoViewer photos={PHOTOS} start={open} title="Deluxe room" onClose={() => setOpen(null)} />}
    </QueryClientProvider>
  );
}
