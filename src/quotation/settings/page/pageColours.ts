/** A colour theme of the trip page. */
export type PageColour = {
  key: string;
  label: string;
  primary?: string;
  accent?: string;
  light?: string;
  heroStart?: string;
  heroEnd?: string;
  /** The PDF theme whose colours these are. */
  matches?: string;
};

/** The colours to choose from; the entry "pdf" takes those of the quotation's PDF where the page has them. */
export function quotationColours(
  catalogue: { colors?: readonly PageColour[] | null } | null | undefined,
  pdfTheme: string,
): PageColour[] {
  const colours = [...(catalogue?.colors ?? [])];
  const match = colours.find(({ key }) => key === pdfTheme);
  if (!match) return colours;
  return colours.map((colour) =>
    colour.key === 'pdf' ? { ...match, key: 'pdf', label: colour.label, matches: match.label } : colour,
  );
}
