/*
 * Reduces the stored PDF settings of a quotation to the choices that depart from its agency's. The
 * agency's side is what resolvePdf gives for no choices at all. A field that agrees with it stays
 * out of the result.
 */
import { htmlToText } from '@/core/text/htmlPlainLines';
import { storedCover } from './coverOf';
import { type PdfChoices, type PdfDefaults, resolvePdf, type StoredPdfSettings } from './PdfSettings';
import { PDF_TOGGLE_KEYS } from './pdfToggles';

const DESIGN_KEYS = ['pdfTemplate', 'colorTheme', 'fontFamily'] as const;
const PREPARER_KEYS = ['preparedByName', 'preparedByTitle'] as const;

/** What a stored quotation sets differently from its agency. A letter comes back as plain words. */
export function pdfChoicesFrom(stored?: StoredPdfSettings | null, defaults?: PdfDefaults | null): PdfChoices {
  const choices: PdfChoices = {};
  if (!stored) return choices;
  const agency = resolvePdf({}, defaults);
  const differs = (key: keyof StoredPdfSettings) => (stored[key] ?? '') !== agency[key];

  for (const key of PDF_TOGGLE_KEYS) {
    const value = stored[key];
    if (typeof value === 'boolean' && differs(key)) choices[key] = value;
  }
  for (const key of DESIGN_KEYS) {
    const value = stored[key];
    if (value && differs(key)) choices[key] = value;
  }
  // The web address counts only without ids: with the agency's ids and another address, no choice
  // is made.
  const hasIds = stored.coverImageAssetId || stored.coverImageBlobName;
  if (differs('coverImageAssetId') || differs('coverImageBlobName') || (!hasIds && differs('coverImage'))) {
    // Null is a choice too: coverOf falls back to the agency only when the cover is undefined.
    choices.cover = storedCover(stored);
  }
  if (differs('greetingMessage')) choices.greeting = htmlToText(stored.greetingMessage);
  if (differs('customFooterText')) choices.footer = htmlToText(stored.customFooterText);
  for (const key of PREPARER_KEYS) {
    const value = stored[key];
    // A preparer is taken whenever it isn't blank, without a look at the agency.
    if (value?.trim()) choices[key] = value;
  }
  return choices;
}
