const listeners: (() => boolean)[] = [];

// On the window, so that an open modal window, which listens on the document, comes first.
if (typeof window !== 'undefined') {
  window.addEventListener('keyup', ({ key }) => {
    if (key === 'Escape') listeners.toReversed().some((listener) => listener());
  });
}

/** A browser has no back button of its own kind: the Escape key stands in for it. */
export function onBackButton(listener: () => boolean): () => void {
  listeners.push(listener);
  return () => {
    listeners.splice(listeners.indexOf(listener), 1);
  };
}
