/** Brings its first error into sight; false while there is none to see. */
type Look = () => Promise<boolean>;

const forms: Look[] = [];

/** Registers a form that scrolls; gives the way out. The newest one lies on top. */
export function onShowFirstError(look: Look): () => void {
  forms.push(look);
  return () => {
    forms.splice(forms.indexOf(look), 1);
  };
}

const BETWEEN_LOOKS = 60;
/** On a slow phone a page that is opened for the occasion is laid out later than at once. */
const PATIENCE = 1000;

/** For a save that was refused, once the page with the error is the one in front. */
export function showFirstError(): void {
  const until = Date.now() + PATIENCE;
  const look = async () => {
    const isShown = await forms.at(-1)?.();
    if (!isShown && Date.now() < until) setTimeout(look, BETWEEN_LOOKS);
  };
  setTimeout(look, BETWEEN_LOOKS);
}
