/**
 * Lists the PDF templates on offer and finds one by its id, with the classic one as the answer
 * when there is no match.
 */
export type PdfTemplate = { id: string; label: string; description: string; highlights: readonly string[] };

export const DEFAULT_PDF_TEMPLATE = 'classic';

/**
 * Held in a constant of its own so that the lookup can fall back on it without searching the list.
 */
const CLASSIC: PdfTemplate = {
  id: DEFAULT_PDF_TEMPLATE,
  label: 'Classic',
  description: 'The familiar quotation: a cover banner, boxed trip facts and photo cards for every stay.',
  highlights: ['Cover banner', 'Boxed fact grid', 'Photo cards'],
};

export const PDF_TEMPLATES: readonly PdfTemplate[] = [
  CLASSIC,
  {
    id: 'editorial',
    label: 'Editorial',
    description: 'A travel-magazine treatment: a full cover page, numbered sections and a day-by-day timeline.',
    highlights: ['Full cover page', 'Timeline itinerary', 'Serif headlines'],
  },
  {
    id: 'tidemark',
    label: 'Tidemark',
    description:
      'A considered travel proposal: a photographic opening, a clear journey plan and precise quotation details.',
    highlights: ['Journey overview', 'Photo-led itinerary', 'Clear quotation'],
  },
];

/**
 * Ids are compared exactly: null, an unlisted id and "Editorial" with a capital all give Classic.
 */
export const resolvePdfTemplate = (id: string | null | undefined): PdfTemplate =>
  PDF_TEMPLATES.find((template) => template.id === id) ?? CLASSIC;
