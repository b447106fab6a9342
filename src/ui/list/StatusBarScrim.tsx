import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Keeps the clock readable while a screen scrolls under the status bar. Stands last in the screen. */
export function StatusBarScrim() {
  const { top } = useSafeAreaInsets();
  return <View pointerEvents="none" className="absolute inset-x-0 top-0 bg-canvas" style={{ height: top }} />;
}
