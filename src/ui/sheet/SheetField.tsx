import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { FieldLabel } from '@/ui/fields/FieldLabel';

export interface SheetFieldProps {
  label: string;
  hint?: string;
  children: ReactNode;
}

/** One labelled block of a sheet's body. Choice chips and notes in it take its label. */
export function SheetField({ label, hint, children }: SheetFieldProps) {
  return (
    <View className="gap-2">
      <Text role="heading" className="type-title-sm text-primary-strong">
        {label}
      </Text>
      <FieldLabel value={label}>{children}</FieldLabel>
      {!!hint && <Text className="type-body-sm text-caption">{hint}</Text>}
    </View>
  );
}
