import { createContext, type Ref, use, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type ScrollView, useWindowDimensions, type View } from 'react-native';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';

import { type ErrorSpot, ErrorSpots, firstErrorTop } from '../issues/errorSpots';
import { onShowFirstError } from '../issues/showFirstError';

type Reveal = (field: View, keyboardHeight: number) => void;

const RevealField = createContext<Reveal>(() => {});

/** Scrolls the form around until the keyboard doesn't cover the given field. */
export const useRevealField = (): Reveal => use(RevealField);

/** The status bar and a title: a tall field must not go under them either. */
const HEADROOM = 100;

/** Where an error is plain to see, as shares of the window: its field stands over it, the keyboard may stand below. */
const IN_SIGHT = { from: 0.25, to: 0.6 };

export type FieldScrollViewProps = KeyboardAwareScrollViewProps & { ref?: Ref<ScrollView> };

/** A form that keeps the field in use above the keyboard, the rich-text editor included: the phone takes it for a page. */
export function FieldScrollView({ ref, bottomOffset = 0, onScroll, children, ...scroll }: FieldScrollViewProps) {
  const { height: windowHeight } = useWindowDimensions();
  const view = useRef<KeyboardAwareScrollViewRef>(null);
  const offset = useRef(0);
  useImperativeHandle(ref, () => view.current as ScrollView, []);

  const reveal: Reveal = (field, keyboardHeight) =>
    field.measureInWindow((_x, top, _width, height) => {
      const covered = top + height + bottomOffset - (windowHeight - keyboardHeight);
      const travel = Math.min(covered, top - HEADROOM);
      if (travel > 0) view.current?.scrollTo({ y: offset.current + travel });
    });

  const [errorSpots] = useState(() => new Set<ErrorSpot>());
  const showError = useEffectEvent(async () => {
    const top = await firstErrorTop(errorSpots);
    if (top === null) return false;
    const wanted = IN_SIGHT.from * windowHeight;
    if (top < wanted || top > IN_SIGHT.to * windowHeight) {
      view.current?.scrollTo({ y: Math.max(0, offset.current + top - wanted) });
    }
    return true;
  });
  useEffect(() => onShowFirstError(() => showError()), []);

  return (
    <KeyboardAwareScrollView
      ref={view}
      bottomOffset={bottomOffset}
      onScroll={(event) => {
        offset.current = event.nativeEvent.contentOffset.y;
        onScroll?.(event);
      }}
      {...scroll}
    >
      <ErrorSpots value={errorSpots}>
        <RevealField value={reveal}>{children}</RevealField>
      </ErrorSpots>
    </KeyboardAwareScrollView>
  );
}
