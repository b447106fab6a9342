import { AppState } from 'react-native';

/** Listens for the app coming back to the front; gives the way to stop. */
export function onReturn(listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') listener();
  });
  return () => subscription.remove();
}
