import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useLargeText } from '@/ui/rows/useLargeText';

export interface AmountRowProps {
  /** In a small circle at the start. */
  mark: ReactNode;
  isReceipt?: boolean;
  title: string;
  detail: string;
  amount: string;
  /** The others have a line above them. */
  isFirst: boolean;
  children?: ReactNode;
}

/** A line of an invoice, or a payment on it. */
export function AmountRow({ mark, isReceipt, title, detail, amount, isFirst, children }: AmountRowProps) {
  const isLarge = useLargeText();
  return (
    <View accessible className={`flex-row gap-3 ${isFirst ? '' : 'border-outline-variant border-t pt-3'}`}>
      <View
        className={`items-center justify-center self-start rounded-full ${isReceipt ? 'size-9 bg-success-container' : 'min-h-6 min-w-6 bg-surface-container-high'}`}
      >
        {mark}
      </View>
      <View className="flex-1 gap-0.5">
        <View className={isLarge ? undefined : 'flex-row items-baseline gap-3'}>
          <Text className={`type-body-lg text-on-surface ${isLarge ? '' : 'flex-1'}`}>{title}</Text>
          <Text className="type-title-sm text-on-surface tabular-nums">{amount}</Text>
        </View>
        {!!detail && <Text className="type-body-sm text-caption">{detail}</Text>}
        {children}
      </View>
    </View>
  );
}
