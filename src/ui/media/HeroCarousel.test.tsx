import { act, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';

import { HeroCarousel } from './HeroCarousel';

jest.mock('@/core/photos/usePhotoUrls', () => ({
  usePhotoUrls: () => ({ pending: false, urlOf: ({ url }: { url: string }) => url }),
}));
// The phone's scroll events reach the band through this handler.
let scrolled: (event: { contentOffset: { x: number } }) => void;
jest.mock('react-native-reanimated', () => ({
  ...jest.requireActual('react-native-reanimated/mock'),
  useReducedMotion: () => false,
  useAnimatedRef: () => jest.requireActual('react').useRef(null),
  useAnimatedScrollHandler: ({ onScroll }: { onScroll: typeof scrolled }) => {
    scrolled = onScroll;
  },
}));

const SLIDES = ['Kochi', 'Munnar'].map((key) => ({ key, caption: key, ref: { url: `https://files.example/${key}` } }));
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the band starts its next round even when the glide onto the copy ends without a scroll event', async () => {
  render(<HeroCarousel slides={SLIDES} width={400} height={300} />);
  const { scrollTo } = screen.UNSAFE_getByType(ScrollView).instance;
  await pass(5_000);
  act(() => scrolled({ contentOffset: { x: 400 } }));
  await pass(0);
  await pass(5_449);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 800, animated: true });
  expect(screen.getByLabelText('Munnar')).toBeOnTheScreen();

  await pass(1);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 0, animated: false });
  expect(screen.getByLabelText('Kochi')).toBeOnTheScreen();
  await pass(5_000);
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 400, animated: true });
});
