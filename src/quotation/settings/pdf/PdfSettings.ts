import { type CoverRef, coverOf } from './coverOf';
import { resolveColorTheme } from './pdfColorThemes';
import { footerHtml, greetingHtml } from './pdfLetters';
import { resolvePdfTemplate } from './pdfTemplates';
import { PDF_TOGGLE_KEYS, type PdfToggleKey } from './pdfToggles';

/** How a quotation's PDF looks and what it holds, as stored with the quotation. */
export type PdfSettings = Record<PdfToggleKey, boolean> & {
  /** The cover's storage name, else its address. */
  coverImage: string;
  coverImageAssetId: string;
  coverImageBlobName: string;
  /** HTML, like the footer; empty prints none. */
  greetingMessage: string;
  customFooterText: string;
  /** Empty signs with the consultant's account. */
  preparedByName: string;
  preparedByTitle: string;
  pdfTemplate: string;
  colorTheme: string;
  fontFamily: string;
};

/** Settings as they come from the service, where any may be missing. */
export type StoredPdfSettings = { [Key in keyof PdfSettings]?: PdfSettings[Key] | null };

/** The agency's own settings. Nobody signs for a whole agency. */
export type PdfDefaults = Omit<StoredPdfSettings, 'preparedByName' | 'preparedByTitle'>;

/** What was chosen for one quotation; the agency's settings hold wherever a key is missing. */
export type PdfChoices = Partial<Record<PdfToggleKey, boolean>> & {
  pdfTemplate?: string;
  colorTheme?: string;
  fontFamily?: string;
  /** Null is the choice of no cover. */
  cover?: CoverRef | null;
  /** Plain text, a paragraph on each line; empty is the choice of none. */
  greeting?: string;
  footer?: string;
  preparedByName?: string;
  preparedByTitle?: string;
};

export const DEFAULT_FONT_FAMILY = 'montserrat';

/** The settings to store with a quotation: its own choices over the agency's. */
export function resolvePdf(choices: PdfChoices = {}, defaults?: PdfDefaults | null): PdfSettings {
  const agency = defaults ?? {};
  const isOn = (key: PdfToggleKey): boolean => choices[key] ?? agency[key] !== false;
  const { cover } = coverOf(choices, agency);
  return {
    coverImage: cover?.blobName || cover?.url || '',
    coverImageAssetId: cover?.assetId ?? '',
    coverImageBlobName: cover?.blobName ?? '',
    greetingMessage: greetingHtml(choices, agency),
    customFooterText: footerHtml(choices, agency),
    preparedByName: choices.preparedByName?.trim() ?? '',
    preparedByTitle: choices.preparedByTitle?.trim() ?? '',
    pdfTemplate: resolvePdfTemplate(choices.pdfTemplate ?? agency.pdfTemplate).id,
    colorTheme: resolveColorTheme(choices.colorTheme ?? agency.colorTheme).key,
    // Not looked up: the service adds fonts.
    fontFamily: choices.fontFamily || agency.fontFamily || DEFAULT_FONT_FAMILY,
    ...(Object.fromEntries(PDF_TOGGLE_KEYS.map((key) => [key, isOn(key)])) as Record<PdfToggleKey, boolean>),
  };
}

/** How many settings a quotation has of its own. @public */
export const changedCount = (choices: PdfChoices): number =>
  Object.values(choices).filter((choice) => choice !== undefined).length;
