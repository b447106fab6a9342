import { useIsFocused } from 'expo-router';
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useScreenFoot } from '@/core/snackbar/SnackbarHost';
import { useLargeText } from '@/ui/rows/useLargeText';

import { ErrorLines } from './ErrorLines';
import { SaveButton, type SaveButtonProps } from './SaveButton';

export interface EditorFootProps {
  errorLines: readonly string[] | null;
  save: SaveButtonProps;
  /** Beside the button, or above it in large letters: what is being saved, its total or its state. */
  children: ReactNode;
}

/** However much the service has to say, most of the window stays with the form. */
const ERROR_SHARE = 0.25;

export function EditorFoot({ errorLines, save, children }: EditorFootProps) {
  const { bottom } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const isStacked = useLargeText();
  const isFocused = useIsFocused();
  const [ownHeight, setOwnHeight] = useState(0);
  // What is reported must not lie over a total or an error.
  useEffect(() => {
    if (!isFocused) return;
    const foot = { height: ownHeight };
    useScreenFoot.setState({ foot });
    return () => useScreenFoot.setState((now) => (now.foot === foot ? { foot: null } : now));
  }, [isFocused, ownHeight]);
  return (
    <View
      className="gap-3 border-outline-variant border-t bg-surface px-4 pt-3"
      style={{ paddingBottom: Math.max(bottom, 12) }}
      onLayout={({ nativeEvent }) => setOwnHeight(nativeEvent.layout.height)}
    >
      {!!errorLines?.length && (
        <ScrollView className="grow-0" style={{ maxHeight: height * ERROR_SHARE }}>
          <ErrorLines lines={errorLines} />
        </ScrollView>
      )}
      <View className={isStacked ? 'gap-1' : 'flex-row items-center gap-3'}>
        <View className={isStacked ? undefined : 'min-w-24 flex-1'}>{children}</View>
        <SaveButton {...save} />
      </View>
    </View>
  );
}
