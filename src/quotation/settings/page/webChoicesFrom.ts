import { htmlToText } from '@/core/text/htmlPlainLines';
import { hasReviews } from './reviewClusters';
import { flagsOf, type StoredWebSettings, type WebChoices } from './WebSettings';

/** A stored quotation's trip page as choices to edit. A welcome message comes back as plain words. */
export function webChoicesFrom(stored?: StoredWebSettings | null): WebChoices {
  const { greeting, welcomeMessage, appearance, hero, reviews } = stored ?? {};
  const clusterId = String(reviews?.clusterId ?? '');
  const choosesNoReviews = reviews?.clusterId === '' && !hasReviews(reviews);
  return {
    ...flagsOf(stored ?? {}),
    ...(typeof greeting === 'string' && { greeting }),
    ...(typeof welcomeMessage === 'string' && { welcome: htmlToText(welcomeMessage) }),
    ...(appearance && { appearance: { ...appearance } }),
    ...(hero && { hero }),
    ...((clusterId || choosesNoReviews) && { reviews: { clusterId } }),
  };
}
