/*
 * Draws one message with its icon and hands the text to `useErrorSpot`, which lists it only when
 * it is an error.
 */
import type { ReactNode } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';

import { useErrorSpot } from './errorSpots';

export interface IssueLineProps {
  icon: ReactNode;
  isError?: boolean;
  message: string;
}

const LINE_HEIGHT = 20;

/** One problem of a form, its icon beside the first line of text. */
export function IssueLine({ icon, isError = false, message }: IssueLineProps) {
  // The icon's box grows with the reader's text size: at a scale of 1.5 it is 30 high, not 20.
  const { fontScale } = useWindowDimensions();
  const errorSpot = useErrorSpot(isError);
  return (
    <View className="flex-row gap-2">
      <View className="justify-center" style={{ height: LINE_HEIGHT * fontScale }}>
        {icon}
      </View>
      <Text ref={errorSpot} className={`type-body-md flex-1 ${isError ? 'text-error' : 'text-on-surface-variant'}`}>
        {message}
      </Text>
    </View>
  );
}
