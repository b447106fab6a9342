import { Children, Fragment, isValidElement, type PropsWithChildren } from 'react';
import { View } from 'react-native';

/** Rows with a thin rule between them. */
export const Ruled = ({ children }: PropsWithChildren) => (
  <View className="gap-3">
    {Children.toArray(children)
      .filter(isValidElement)
      .map((row, index) => (
        <Fragment key={row.key}>
          {index > 0 && <View className="h-px bg-outline-variant" />}
          {row}
        </Fragment>
      ))}
  </View>
);
