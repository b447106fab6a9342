import type { ReactNode } from 'react';
import Animated, { FadeIn } from 'react-native-reanimated';

export interface AppearProps {
  duration?: number;
  className?: string;
  children: ReactNode;
}

/** Fades in when mounted, unless the phone asks for reduced motion. */
export const Appear = ({ duration = 200, className, children }: AppearProps) => (
  <Animated.View entering={FadeIn.duration(duration)} className={className}>
    {children}
  </Animated.View>
);
