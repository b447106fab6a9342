import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useLargeText } from './useLargeText';

export interface RowBodyProps {
  children: ReactNode;
  /** What ends the line: a badge, an amount, a button. */
  trailing?: ReactNode;
}

/** A row's text and the end of its line, which goes under the text where it would leave that too little room. */
export function RowBody({ children, trailing }: RowBodyProps) {
  const isLarge = useLargeText();
  // On a narrow phone the buttons of a count just fit beside its label.
  return (
    <View className="flex-1 flex-row flex-wrap items-center gap-x-4 gap-y-2">
      <View className={`flex-1 ${isLarge ? 'min-w-[60%]' : 'min-w-[30%]'}`}>{children}</View>
      {!!trailing && <View className="max-w-full">{trailing}</View>}
    </View>
  );
}
