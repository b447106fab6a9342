import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';

import { onBackButton } from '@/ui/overlay/onBackButton';

const LOWEST = 240;

/** The emoji panel takes the keyboard's place, and its height, so that the reply box stays where it is. */
export function useEmojiKeyboard() {
  const [isShown, setShown] = useState(false);
  const [height, setHeight] = useState(300);
  const [compact, setCompact] = useState(false);
  const isSearching = useRef(false);

  const onSearchFocus = (hasFocus: boolean) => {
    isSearching.current = hasFocus;
    setCompact(hasFocus);
  };

  useEffect(() => {
    const opened = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => {
      if (isSearching.current) return;
      setHeight(Math.max(LOWEST, Math.round(endCoordinates.height)));
      setShown(false);
    });
    // The back button puts the keyboard away but leaves the focus in the search field.
    const closed = Keyboard.addListener('keyboardDidHide', () => {
      if (isSearching.current) Keyboard.dismiss();
    });
    return () => {
      opened.remove();
      closed.remove();
    };
  }, []);

  // Like the keyboard it goes with the back button, before the chat and what was typed in it do.
  useEffect(() => {
    if (!isShown) return;
    return onBackButton(() => {
      setShown(false);
      return true;
    });
  }, [isShown]);

  return {
    isShown,
    height,
    compact,
    onSearchFocus,
    show: () => {
      Keyboard.dismiss();
      onSearchFocus(false);
      setShown(true);
    },
    hide: () => {
      onSearchFocus(false);
      setShown(false);
    },
  };
}
