import { applyDisplayPrefs } from './displayPrefs';
import { useMySettings } from './useMySettings';

/** Applied while drawing, so that the screens inside the caller already write their dates the user's way. */
export function useApplyDisplayPrefs(): void {
  applyDisplayPrefs(useMySettings().data);
}
