import { View } from 'react-native';

import { Skeleton } from '@/ui/list/Skeleton';

export interface PendingProps {
  lines?: number;
  /** Inside a card. Otherwise it is a card itself. */
  inCard?: boolean;
}

/** Stands in for a part of a page that is being read. */
export function Pending({ lines = 3, inCard = false }: PendingProps) {
  const [first, further] = inCard ? [16, 13] : [18, 14];
  return (
    <View className={`gap-3 ${inCard ? '' : 'rounded-[20px] bg-surface p-4'}`}>
      {Array.from({ length: lines }, (_, line) => line).map((line) => (
        <Skeleton key={line} width={line === 0 ? '60%' : '85%'} height={line === 0 ? first : further} />
      ))}
    </View>
  );
}
