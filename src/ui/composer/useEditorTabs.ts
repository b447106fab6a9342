import { useState } from 'react';
import { Keyboard, type ScrollView } from 'react-native';
import { type AnimatedRef, useAnimatedRef } from 'react-native-reanimated';

export interface EditorTabs<Key extends string> {
  tabs: readonly { key: Key; label: string }[];
  /** The one in front. */
  tab: Key;
  /** Opens a tab at its top. */
  goTo: (key: Key) => void;
  /** Brings a block of the page in front, this far from the page's top, under the header. */
  reveal: (offset: number) => void;
  /** For the frame: its scroll view, and a count of the times it was sent somewhere. */
  scroller: AnimatedRef<ScrollView>;
  moves: number;
}

const ABOVE_BLOCK = 12;

/** Which of an editor's tabs is in front. An `initial` that names none of them opens the first. */
export function useEditorTabs<Key extends string>(
  tabs: readonly { key: Key; label: string }[],
  initial?: string,
): EditorTabs<Key> {
  const [tab, setTab] = useState((tabs.find(({ key }) => key === initial) ?? tabs[0])?.key as Key);
  const [moves, setMoves] = useState(0);
  const scroller = useAnimatedRef<ScrollView>();
  return {
    tabs,
    tab,
    scroller,
    moves,
    goTo: (key) => {
      // On the phone a press leaves a field its focus: typing would go on in a page out of sight.
      if (key !== tab) Keyboard.dismiss();
      setTab(key);
      setMoves((count) => count + 1);
      setTimeout(() => scroller.current?.scrollTo({ y: 0, animated: false }));
    },
    reveal: (offset) => scroller.current?.scrollTo({ y: Math.max(0, offset - ABOVE_BLOCK), animated: true }),
  };
}
