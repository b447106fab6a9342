type Step = Event & { navigationType: string; destination: { url: string } };

/**
 * Asks `holds` before the browser's arrows lead to another address, and stays if it answers true. The navigator would
 * follow such a step without asking its screens' guards. A browser that doesn't announce its steps can't be held.
 */
export function onHistoryStep(holds: () => boolean): () => void {
  const { navigation } = window as { navigation?: EventTarget };
  const { href } = window.location;
  const listener = (event: Event) => {
    const { navigationType, destination, cancelable } = event as Step;
    if (navigationType === 'traverse' && cancelable && destination.url !== href && holds()) event.preventDefault();
  };
  navigation?.addEventListener('navigate', listener);
  return () => navigation?.removeEventListener('navigate', listener);
}
