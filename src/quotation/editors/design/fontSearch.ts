import type { FontCatalogue, PdfFont } from '@/quotation/settings/pdf/fontCatalogue';

/** The catalogue's name of a font; without one, "open-sans" reads Open Sans. */
export const fontName = (key: string, catalogue?: Pick<FontCatalogue, 'byKey'>): string =>
  catalogue?.byKey.get(key)?.name ?? key.replaceAll('-', ' ').replace(/(^| )\S/g, (start) => start.toUpperCase());

/** The fonts whose name holds the text, those that begin with it first. */
export function searchFonts(fonts: readonly PdfFont[], typed: string): PdfFont[] {
  const placeIn = ({ name }: PdfFont) => name.toLowerCase().indexOf(typed.trim().toLowerCase());
  return [...fonts.filter((font) => placeIn(font) === 0), ...fonts.filter((font) => placeIn(font) > 0)];
}

/** The line that a title font is shown in. */
export const fontSample = (destination: string | undefined): string =>
  destination ? `Your trip to ${destination}` : 'Your journey, day by day';
