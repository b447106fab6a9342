import { isAxiosError } from 'axios';
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { Skeleton } from '@/ui/list/Skeleton';

import { CardNotice } from './CardNotice';

export type Read<Data> = {
  data: Data | undefined;
  error: unknown;
  refetch: () => unknown;
  /** The figures are those of another question, until this one is answered. */
  isPlaceholderData?: boolean;
};

/** Figures that are about to be replaced. */
export const OLD_FIGURES = 'opacity-50';

interface CardReadProps<Data> {
  read: Read<Data>;
  skeleton: ReactNode;
  /** About as high as the filled body, so that nothing below moves when the figures come. */
  minHeight?: number;
  /** Giving nothing keeps the skeleton. */
  children: (data: Data) => ReactNode;
}

/** A card's body: figures once there are any, even when a later read has failed. */
export function CardRead<Data>({ read, skeleton, minHeight, children }: CardReadProps<Data>) {
  const { data, error, refetch, isPlaceholderData } = read;
  const figures = data && children(data);
  if (figures) return <View className={`gap-4 ${isPlaceholderData ? OLD_FIGURES : ''}`}>{figures}</View>;
  if (error && !data) return <CardError error={error} onRetry={() => void refetch()} />;
  return (
    <View className="gap-4" style={{ minHeight }}>
      {skeleton}
    </View>
  );
}

function CardError({ error, onRetry }: { error: unknown; onRetry: () => void }) {
  const text = apiErrorMessage(error, 'Could not load this.');
  // What a role may not see is no fault, and trying again changes nothing.
  if (isAxiosError(error) && error.response?.status === 403) {
    return <CardNotice icon="lock-closed-outline" tone="neutral" text={text} />;
  }
  return (
    <CardNotice icon="cloud-offline-outline" tone="danger" text={text}>
      <Pressable role="button" hitSlop={4} className="min-h-9 justify-center px-2 active:opacity-60" onPress={onRetry}>
        <Text className="type-label-lg font-semibold text-on-error-container">Retry</Text>
      </Pressable>
    </CardNotice>
  );
}

interface CardSkeletonProps {
  rows: number;
  /** Two figures side by side in place of one heading. */
  figures?: boolean;
}

export function CardSkeleton({ rows, figures = false }: CardSkeletonProps) {
  const long = figures ? '92%' : '90%';
  const lines = Array.from({ length: rows }, (_, line) => line);
  return (
    <View className="gap-3">
      {figures ? (
        <View className="flex-row gap-4">
          <Skeleton width="30%" height={34} radius={8} />
          <Skeleton width="30%" height={34} radius={8} />
        </View>
      ) : (
        <Skeleton width={120} height={26} />
      )}
      {lines.map((line) => (
        <Skeleton key={line} width={line % 2 ? '70%' : long} height={figures ? 12 : 14} />
      ))}
    </View>
  );
}
