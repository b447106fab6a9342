import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';

import { useOpenRoute } from '@/core/navigation/useOpenRoute';

import { Card } from './Card';

interface DashCardProps extends PropsWithChildren {
  title: string;
  caption?: string;
  /** The place that the header opens. */
  action?: { label: string; href: string };
  /** The cards enter one after the other. */
  index: number;
}

export function DashCard({ action, index, ...card }: DashCardProps) {
  const openRoute = useOpenRoute();
  const link = action && { label: `Open ${action.label}`, onPress: () => openRoute(action.href) };
  return (
    <View className="px-4">
      <Card {...card} link={link} delay={80 + 60 * index} />
    </View>
  );
}

export const CardSubhead = ({ title, count }: { title: string; count?: number }) => (
  <View className="flex-row items-center gap-2">
    <Text role="heading" className="type-title-sm shrink text-on-surface-variant">
      {title}
    </Text>
    {count !== undefined && (
      <View className="min-w-6 items-center rounded-full bg-surface-container-high px-2 py-0.5">
        <Text className="type-label-md text-on-surface-variant">{count}</Text>
      </View>
    )}
  </View>
);
