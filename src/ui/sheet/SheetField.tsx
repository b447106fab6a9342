import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

export interface SheetFieldProps {
  label: string;
  hint?: string;
  children: ReactNode;
}

/** One labelled block of a sheet's body. */
export function SheetField({ label, hint, children }: SheetFieldProps) {
  return (
    <View className="gap-2">
      <Text role="heading" className="type-title-sm text-primary-strong">
        {label}
      </Text>
      {children}
      {!!hint && <Text className="type-body-sm text-caption">{hint}</Text>}
    </View>
  );
}
