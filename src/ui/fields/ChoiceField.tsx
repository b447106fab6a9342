import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { FieldLabel } from './FieldLabel';

/** Chips under a name of their own, inside a block that has a title. */
export const ChoiceField = ({ label, hint, children }: { label: string; hint?: string; children: ReactNode }) => (
  <View className="gap-2">
    <Text className="type-label-lg text-on-surface-variant">{label}</Text>
    <FieldLabel value={label}>{children}</FieldLabel>
    {!!hint && <Text className="type-body-sm text-caption">{hint}</Text>}
  </View>
);
