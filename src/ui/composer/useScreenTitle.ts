import { useNavigation } from 'expo-router';
import { useEffect } from 'react';

/** Tells the navigator what a screen with a title bar of its own is called. */
export function useScreenTitle(title: string): void {
  const navigation = useNavigation();
  useEffect(() => navigation.setOptions({ title }), [navigation, title]);
}
