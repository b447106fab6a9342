import type { ReactNode } from 'react';
import { View } from 'react-native';

import { BillLine, type BillLineProps } from '@/ui/bill/BillLine';
import { DashedDivider } from '@/ui/list/DashedDivider';

export interface SumProps {
  lines: readonly BillLineProps[];
  result: BillLineProps;
  /** On a ground of its own, between fields. */
  boxed?: boolean;
  children?: ReactNode;
}

/** Amounts, a rule, and what they come to. */
export const Sum = ({ lines, result, boxed = false, children }: SumProps) => (
  <View className={`gap-2.5 ${boxed ? 'rounded-xl bg-surface-container p-4' : ''}`}>
    {lines.map((line) => (
      <BillLine key={line.label} {...line} />
    ))}
    <DashedDivider />
    <BillLine kind="total" {...result} />
    {children}
  </View>
);
