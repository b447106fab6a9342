/*
 * Turns edited choices into the record stored with a quotation, leaving out what follows the
 * agency.
 */
import { textToHtml } from '@/core/text/textToHtml';
import { flagsOf, type PageAppearance, type WebChoices, type WebSettings } from './WebSettings';

/**
 * Drops empty texts, so `{ colorTheme: 'teal', titleFont: '' }` keeps the colour alone.
 */
export const filledEntries = (appearance: PageAppearance): PageAppearance =>
  Object.fromEntries(Object.entries(appearance).filter(([, value]) => value));

/** The choices as they are stored with a quotation: only what it sets for itself. */
export function webSettingsOf(choices: WebChoices = {}): WebSettings {
  const { greeting, welcome, hero, reviews } = choices;
  const appearance = filledEntries(choices.appearance ?? {});
  // An empty greeting is kept as the choice of none; an appearance without entries is left out.
  return {
    ...flagsOf(choices),
    ...(greeting !== undefined && { greeting: greeting.replace(/\s+/g, ' ').trim() }),
    ...(welcome !== undefined && { welcomeMessage: textToHtml(welcome) }),
    ...(Object.keys(appearance).length > 0 && { appearance }),
    ...(hero && { hero }),
    ...(reviews && { reviews: { clusterId: reviews.clusterId } }),
  };
}
