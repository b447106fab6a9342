import type { ReactNode } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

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
  return (
    <View
      className="gap-3 border-outline-variant border-t bg-surface px-4 pt-3"
      style={{ paddingBottom: Math.max(bottom, 12) }}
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
