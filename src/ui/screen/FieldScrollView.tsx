import { createContext, type Ref, use, useImperativeHandle, useRef } from 'react';
import { type ScrollView, useWindowDimensions, type View } from 'react-native';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewProps,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';

type Reveal = (field: View, keyboardHeight: number) => void;

const RevealField = createContext<Reveal>(() => {});

/** Scrolls the form around until the keyboard doesn't cover the given field. */
export const useRevealField = (): Reveal => use(RevealField);

/** The status bar and a title: a tall field must not go under them either. */
const HEADROOM = 100;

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
      <RevealField value={reveal}>{children}</RevealField>
    </KeyboardAwareScrollView>
  );
}
