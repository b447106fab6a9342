/*
 * Picks the sentences that explain the header’s picture from four facts about the page. The
 * wording depends on the subject, and the choice between sentences on which covers exist. It is a
 * pure function, so the same facts give the same texts.
 */
import type { Subject } from './subjectWords';

/**
 * Shared by both subjects, as it names neither of them.
 */
const FROM_THE_TRIP = 'Uses the first day’s photo, else the first hotel’s, else the theme colour.';

const TEXTS = {
  quotation: {
    subtitle: 'The band at the top of the page, behind the trip title. The first thing your customer sees.',
    cover: 'This quotation’s PDF cover, shown whole. The title and quotation number sit beneath it.',
    noCover:
      'No PDF cover on this quotation yet, so the page uses your default cover or a trip photo. Add one in PDF Settings.',
    autoPdf:
      'Uses this quotation’s PDF cover photo. The page swaps a designed cover for its photo with no words on it.',
    autoDefault: 'Uses your agency’s default cover until this quotation has one of its own.',
  },
  booking: {
    subtitle: 'The band at the top of the trip page, behind the trip title. The first thing your traveller sees.',
    cover:
      'The PDF cover of the quotation this booking came from, shown whole. The title and booking number sit beneath it.',
    noCover:
      'There is no quotation PDF cover to show, so the page uses your agency’s default cover, or a photo from the trip.',
    autoPdf: 'Uses the PDF cover photo of the quotation this booking came from, with no words on it.',
    autoDefault: 'Uses your agency’s default cover.',
  },
};

/**
 * Replaces the usual subtitle only for a booking that came from a quotation.
 */
const INHERITED =
  'The band at the top of the trip page, behind the trip title. It starts as the one on the quotation this booking came from, so your traveller recognises it.';

type Facts = { subject: Subject; fromQuotation: boolean; hasPdfCover: boolean; hasDefaultCover: boolean };

/** What the hero section says of where its picture comes from. */
export function heroTexts({ subject, fromQuotation, hasPdfCover, hasDefaultCover }: Facts) {
  const texts = TEXTS[subject];
  // The order is PDF cover, then default cover, then a photo from the trip. A booking with a
  // default cover but no PDF cover gets its “noCover” text as the cover note and “autoDefault” as
  // the automatic one.
  const withoutPdf = hasDefaultCover ? texts.autoDefault : FROM_THE_TRIP;
  return {
    subtitle: subject === 'booking' && fromQuotation ? INHERITED : texts.subtitle,
    coverNote: hasPdfCover ? texts.cover : texts.noCover,
    autoNote: hasPdfCover ? texts.autoPdf : withoutPdf,
  };
}
