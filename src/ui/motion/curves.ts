import { Easing } from 'react-native-reanimated';

/** For what moves from one place on the screen to another. */
export const STANDARD_CURVE = Easing.bezier(0.2, 0, 0, 1);
export const ENTER_CURVE = Easing.bezier(0.05, 0.7, 0.1, 1);
export const EXIT_CURVE = Easing.bezier(0.3, 0, 0.8, 0.15);
export const FADE_CURVE = Easing.bezier(0, 0, 0.2, 1);
