import type { ErrorBoundaryProps } from 'expo-router';
import { hide as hideSplash } from 'expo-splash-screen';
import { useEffect } from 'react';
import { View } from 'react-native';

import { ErrorState } from '@/ui/states/ErrorState';

import { reportCrash } from './monitoring/monitoring';

/** Stands in for a screen that threw while drawing. It needs nothing of the root, for which it stands in too. */
export function CrashScreen({ error, retry }: ErrorBoundaryProps) {
  // Before the first screen it stands behind the splash, which nobody else would take away.
  useEffect(hideSplash, []);
  useEffect(() => {
    void reportCrash(error);
  }, [error]);
  return (
    <View className="flex-1 justify-center bg-canvas">
      <ErrorState message="Something went wrong. Try again." onRetry={retry} />
    </View>
  );
}
