/** The catalogue as it is sent: a font is its key, its name and the code of its category, between bars. */
export type SentFonts = {
  fonts?: readonly string[];
  categories?: Readonly<Record<string, string>>;
  recommended?: readonly string[];
  groups?: readonly { label: string; keys?: readonly string[] }[];
};

export type PdfFont = { key: string; name: string; category: string };

export type FontCatalogue = {
  fonts: PdfFont[];
  byKey: Map<string, PdfFont>;
  groups: { label: string; fonts: PdfFont[] }[];
};

const MOST_RECOMMENDED = 8;

export function decodeFonts({
  fonts: sent = [],
  categories = {},
  recommended = [],
  groups = [],
}: SentFonts): FontCatalogue {
  const fonts = sent.map((entry): PdfFont => {
    const [key = '', name = '', category = ''] = entry.split('|');
    // An entry without a code, such as "bare|Bare", and one whose code isn't in `categories` both
    // end up under "Other".
    return { key, name, category: categories[category] ?? 'Other' };
  });
  // Of two entries with one key the later wins here, while `fonts` keeps both.
  const byKey = new Map(fonts.map((font) => [font.key, font]));
  // An unknown key gives an empty array, which flatMap flattens away.
  const known = (keys: readonly string[] = []) => keys.flatMap((key) => byKey.get(key) ?? []);
  // The cut comes after unknown keys are dropped, so an unknown one takes none of the eight
  // places.
  return {
    fonts,
    byKey,
    groups: [
      { label: 'Recommended', fonts: known(recommended).slice(0, MOST_RECOMMENDED) },
      ...groups.map(({ label, keys }) => ({ label, fonts: known(keys) })),
    ].filter((group) => group.fonts.length > 0),
  };
}
