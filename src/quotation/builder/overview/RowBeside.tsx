import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { ValueRow, type ValueRowProps } from '@/ui/rows/ValueRow';

/** A row that is pressed itself, with a button at its end. Inside the row a screen reader could not reach the button. */
export const RowBeside = ({ button, ...row }: ValueRowProps & { button: ReactNode }) => (
  <View className={`flex-row items-center rounded-sm pr-2 ${useRowSurface()}`}>
    <View className="flex-1">
      <ValueRow {...row} />
    </View>
    {button}
  </View>
);
