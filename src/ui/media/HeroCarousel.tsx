import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useState } from 'react';
import { Pressable, View } from 'react-native';
import Animated, {
  scrollTo,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useReducedMotion,
  useSharedValue,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';

import type { PhotoRef } from '@/core/photos/PhotoRef';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { useTheme } from '@/core/theme/useTheme';

import { type BackdropKind, HeroBackdrop } from './HeroBackdrop';
import { HeroMarks } from './HeroMarks';
import { Photo } from './Photo';

const STAY_MS = 5000;
const GLIDE_MS = 450;
const TOP_SHADE = 120;
const BOTTOM_SHADE = 0.72;

export interface HeroSlide {
  /** Unique within the carousel. */
  key: string;
  ref: PhotoRef;
  caption?: string;
}

export interface HeroCarouselProps {
  slides: readonly HeroSlide[];
  width: number;
  height: number;
  /** Holds the photos still, say while the screen is out of focus or scrolled away. */
  paused?: boolean;
  /** Under the status bar: the screen's back and menu buttons. */
  top?: ReactNode;
  /** At the bottom, under the position: the title and key facts. */
  children?: ReactNode;
  /** With the index in `slides` of the photo that was tapped. */
  onOpen?: (index: number) => void;
  backdrop?: BackdropKind;
}

/** The photo band at the head of a detail screen. It moves on by itself, round and round. */
export function HeroCarousel({
  slides,
  width,
  height,
  paused = false,
  top,
  children,
  onOpen,
  backdrop = 'trip',
}: HeroCarouselProps) {
  const insets = useSafeAreaInsets();
  const { scrim } = useTheme();
  const reducedMotion = useReducedMotion();
  const { urlOf, pending } = usePhotoUrls(slides.map(({ ref }) => ref));
  const shown = pending ? slides : slides.filter(({ ref }) => urlOf(ref));
  const count = shown.length;
  // After the last photo comes the first once more. Arrived there, the strip jumps unseen to its start.
  const strip = count > 1 ? [...shown, ...shown.slice(0, 1)] : shown;

  const [page, setPage] = useState(0);
  const [furthest, setFurthest] = useState(0);
  const [isHeld, setHeld] = useState(false);
  const current = Math.max(0, Math.min(page, count - 1));

  const scrollRef = useAnimatedRef<Animated.ScrollView>();
  const position = useSharedValue(0);
  const reported = useSharedValue(0);

  const report = (next: number) => {
    setPage(next);
    setFurthest((before) => Math.max(before, next));
  };

  const onScroll = useAnimatedScrollHandler({
    onScroll: ({ contentOffset: { x } }) => {
      if (width === 0) return;
      position.set(x / width);
      if (count < 2) return;
      const isRound = Math.abs(x - count * width) <= 1;
      if (isRound) scrollTo(scrollRef, 0, 0, false);
      const next = isRound ? 0 : Math.min(Math.round(x / width), count - 1);
      if (next === reported.get()) return;
      reported.set(next);
      scheduleOnRN(report, next);
    },
    onBeginDrag: () => scheduleOnRN(setHeld, true),
    onEndDrag: () => scheduleOnRN(setHeld, false),
  });

  const isMoving = count > 1 && width > 0 && !paused && !isHeld && !reducedMotion;
  useEffect(() => {
    if (!isMoving) return;
    const home = () => {
      scrollRef.current?.scrollTo({ x: 0, animated: false });
      reported.set(0);
      setPage(0);
    };
    const timer = setTimeout(() => {
      scrollRef.current?.scrollTo({ x: (current + 1) * width, animated: true });
      // The glide onto the copy may end without a last scroll event.
      if (current + 1 === count) setTimeout(home, GLIDE_MS);
    }, STAY_MS);
    return () => clearTimeout(timer);
  }, [isMoving, current, count, width, scrollRef, reported]);

  const renderSlide = (slide: HeroSlide, index: number) => {
    // Further photos wait until the reader comes near them.
    const uri = index <= furthest + 1 ? urlOf(slide.ref) : undefined;
    const photo = (
      <Photo
        key={`${slide.key} ${index}`}
        uri={uri}
        // Only for a photo that fails: the others are on their way.
        icon={uri ? 'image-outline' : undefined}
        style={{ width, height }}
      />
    );
    if (!onOpen) return photo;
    return (
      <Pressable
        key={photo.key}
        role="button"
        className="active:opacity-90"
        aria-label={`${slide.caption || `Photo ${(index % count) + 1}`}. Opens full screen`}
        onPress={() => onOpen(slides.indexOf(slide))}
      >
        {photo}
      </Pressable>
    );
  };

  return (
    <View className="overflow-hidden" style={{ width, height }}>
      {count === 0 ? (
        <HeroBackdrop kind={backdrop} />
      ) : (
        <Animated.ScrollView
          ref={scrollRef}
          role="group"
          aria-label={shown[current]?.caption || 'Trip photos'}
          horizontal
          pagingEnabled
          bounces={false}
          overScrollMode="never"
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={onScroll}
          // A finger that only rests on a photo holds it too.
          onTouchStart={() => setHeld(true)}
          onTouchEnd={() => setHeld(false)}
          onTouchCancel={() => setHeld(false)}
        >
          {strip.map(renderSlide)}
        </Animated.ScrollView>
      )}
      <LinearGradient
        pointerEvents="none"
        colors={[`${scrim}73`, `${scrim}00`]}
        style={{ position: 'absolute', top: 0, left: 0, right: 0, height: TOP_SHADE }}
      />
      <LinearGradient
        pointerEvents="none"
        colors={[`${scrim}00`, `${scrim}38`, `${scrim}b3`, `${scrim}d9`]}
        locations={[0, 0.35, 0.75, 1]}
        style={{ position: 'absolute', bottom: 0, left: 0, right: 0, height: Math.round(BOTTOM_SHADE * height) }}
      />
      <View pointerEvents="box-none" className="absolute inset-x-0" style={{ top: insets.top }}>
        {top}
      </View>
      <View pointerEvents="box-none" className="absolute inset-x-0 bottom-0 gap-3 p-4">
        {count > 1 && <HeroMarks count={count} current={current} position={position} />}
        <View pointerEvents="box-none">
          {count > 0 && !!children && <HeadingShade />}
          {children}
        </View>
      </View>
    </View>
  );
}

/** A title of two lines begins where a bright photo still shines through. This shade is as high as what it lies under. */
function HeadingShade() {
  const { scrim } = useTheme();
  return (
    <View pointerEvents="none" className="absolute -top-6 -right-4 -bottom-4 -left-4">
      <LinearGradient colors={[`${scrim}00`, `${scrim}4d`]} style={{ height: 24 }} />
      <View className="flex-1" style={{ backgroundColor: `${scrim}4d` }} />
    </View>
  );
}
