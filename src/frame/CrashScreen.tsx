import type { ErrorBoundaryProps } from 'expo-router';
import { useEffect } from 'react';
import { View } from 'react-native';

import { ErrorState } from '@/ui/states/ErrorState';

import { reportCrash } from './monitoring/monitoring';

/** Stands in for a screen that threw while drawing. It needs nothing of the root, for which it stands in too. */
export function CrashScreen({ error, retry }: ErrorBoundaryProps) {
  useEffect(() => {
    void reportCrash(error);
  }, [error]);
  return (
    <View className="flex-1 justify-center bg-canvas">
      <ErrorState message="Something went wrong. Try again." onRetry={retry} />
    </View>
  );
}
