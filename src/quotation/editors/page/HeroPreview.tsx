/*
 * Draws a small picture of the page's hero from its settings, following unsaved changes as they
 * are passed in. The mode decides the layout: "cover" shows the whole cover in a card with the
 * title beneath, and the others draw a band with the title on top. The band is a stack in which
 * later elements cover earlier ones: gradient, then photo with its overlay and fade, then title.
 * `BandPhoto` draws that middle part.
 */
import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import type { HeroSettings } from '@/quotation/settings/page/HeroSettings';
import { bandRatio, HERO_FADE, overlayColour } from '@/quotation/settings/page/heroBand';
import type { PageColour } from '@/quotation/settings/page/pageColours';

export interface HeroPreviewProps {
  hero: HeroSettings;
  title: string;
  /**
   * Without it, or without one of its two hero colours, the gradient takes the matching colour of
   * the app's theme.
   */
  colour?: PageColour;
  /** Of the layout "image". */
  photoUri?: string;
  /** Of the layouts "cover" and "auto". */
  coverUri?: string;
  /**
   * Shown under the band in the mode "auto" only, as `noun` is used in the mode "cover" only.
   */
  autoNote: string;
  noun: string;
}

/**
 * The fixed width from which the heights follow: the 16:9 cover is 132.75 high, and a band with a
 * ratio of 2 would be 236 / 2 = 118.
 */
const WIDTH = 236;
/**
 * Spread last into each image, so that its absolute fill applies; the parent therefore has to give
 * the size.
 */
const FILL = {
  accessibilityLabel: '',
  transition: 150,
  cachePolicy: 'memory-disk',
  style: StyleSheet.absoluteFill,
} as const;

/** The hero band as a phone shows it. */
export function HeroPreview({ hero, title, colour, photoUri, coverUri, autoNote, noun }: HeroPreviewProps) {
  const { primary, primaryStrong } = useTheme();
  // Lies under the photo in the band, so it remains visible when no photo is given. In the mode
  // "cover" it takes the place of a missing cover.
  const gradient = (
    <LinearGradient
      colors={[colour?.heroStart ?? primary, colour?.heroEnd ?? primaryStrong]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={StyleSheet.absoluteFill}
    />
  );
  return (
    <View className="items-center gap-3 rounded-xl bg-surface-container p-4">
      {hero.mode === 'cover' ? (
        <View className="overflow-hidden rounded-2xl bg-surface" style={{ width: WIDTH }}>
          <View className="aspect-video">
            {coverUri ? <Image source={coverUri} contentFit="contain" {...FILL} /> : gradient}
          </View>
          <View className="gap-0.5 p-3">
            <Text numberOfLines={2} className="type-title-md font-bold text-on-surface">
              {title}
            </Text>
            <Text className="type-body-sm text-caption">{`The title and ${noun} number sit beneath the cover.`}</Text>
          </View>
        </View>
      ) : (
        <View
          className="justify-end overflow-hidden rounded-2xl"
          style={{ width: WIDTH, height: Math.round(WIDTH / bandRatio('phone', hero.height)) }}
        >
          {gradient}
          {hero.mode === 'image' && !!photoUri && <BandPhoto uri={photoUri} {...hero} />}
          {hero.mode === 'auto' && !!coverUri && (
            <BandPhoto uri={coverUri} fit="cover" focalX={50} focalY={50} overlay={hero.overlay} />
          )}
          {/* A picture of the page: it keeps its proportions in large letters too. */}
          <Text
            numberOfLines={2}
            allowFontScaling={false}
            className="type-title-md m-3.5 font-bold text-on-primary"
            style={{ fontSize: 17 }}
          >
            {title}
          </Text>
        </View>
      )}
      {hero.mode === 'auto' && <Text className="type-body-sm text-center text-caption">{autoNote}</Text>}
    </View>
  );
}

/**
 * The mode "image" passes these from the hero settings. "auto" fixes the fit to "cover" and the
 * focus to the centre, 50 and 50, and takes only the overlay from them.
 */
type BandPhotoProps = Pick<HeroSettings, 'fit' | 'focalX' | 'focalY' | 'overlay'> & { uri: string };

/**
 * With "contain" the photo may leave bars at its sides, so a blurred copy that fills the band goes
 * behind it. The focal values are percentages: 0 keeps the left or top edge in view, 100 the right
 * or bottom. Overlay and fade come after the photo because they have to tint it.
 */
const BandPhoto = ({ uri, fit, focalX, focalY, overlay }: BandPhotoProps) => (
  <>
    {fit === 'contain' && <Image source={uri} contentFit="cover" blurRadius={16} {...FILL} />}
    <Image
      source={uri}
      contentFit={fit === 'contain' ? 'contain' : 'cover'}
      contentPosition={{ left: `${focalX}%`, top: `${focalY}%` }}
      {...FILL}
    />
    <View className="absolute inset-0" style={{ backgroundColor: overlayColour(overlay) }} />
    <LinearGradient {...HERO_FADE} style={StyleSheet.absoluteFill} />
  </>
);
