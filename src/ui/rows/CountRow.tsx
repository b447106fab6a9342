import { View } from 'react-native';

import { Stepper, type StepperProps } from '@/ui/editor/Stepper';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import { RowLeadingIcon } from './RowLeadingIcon';
import { ROW_FRAME } from './rowFrame';
import { useRowSurface } from './useRowSurface';

export interface CountRowProps extends Omit<StepperProps, 'hint' | 'hintClassName'> {
  icon?: MaterialIconName;
  supporting?: string | null;
}

/** A whole number stepped between its bounds, as a row of a group. */
export function CountRow({ icon, supporting, ...stepper }: CountRowProps) {
  return (
    <View className={`${ROW_FRAME} min-h-18 py-1.5 ${useRowSurface()}`}>
      <RowLeadingIcon icon={icon} />
      <View className="flex-1">
        <Stepper {...stepper} hint={supporting} hintClassName="type-body-sm text-on-surface-variant" />
      </View>
    </View>
  );
}
