import { BackHandler } from 'react-native';

/** Listens to the phone's back button. The newest listener is asked first; one that answers true ends the press. */
export function onBackButton(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
