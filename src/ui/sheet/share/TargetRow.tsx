import { Children, type ReactNode } from 'react';
import { View } from 'react-native';

/** From so many on, the targets share the width evenly. */
const FULL_ROW = 4;

/** The targets of a link or document, side by side. */
export const TargetRow = ({ children }: { children: ReactNode }) => (
  <View className={`flex-row ${Children.toArray(children).length < FULL_ROW ? 'gap-4' : 'justify-between'}`}>
    {children}
  </View>
);
