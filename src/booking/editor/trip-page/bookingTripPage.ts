import type { PhotoRef } from '@/core/photos/PhotoRef';
import { htmlToText } from '@/core/text/htmlPlainLines';
import { durationText, longDate } from '@/quotation/editors/design/tripTagFacts';
import type { WebSettings } from '@/quotation/settings/page/WebSettings';
import { hasFormatting } from '@/quotation/settings/pdf/pdfLetters';
import { resolveTagPreviews, type TagValues } from '@/quotation/settings/tags/tagValues';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { activePassengers } from '@/records/bookings/resolvePartyCounts';

/** Unlike a quotation, a booking keeps its page's settings whole. Online payment is set on the web, and only carried. */
export type TripPage = WebSettings & { showTravellers?: boolean; allowOnlinePayment?: boolean };

export function effectiveTripPage(settings: TripPage, own: TripPage | null): TripPage {
  if (!own) return settings;
  const appearance = { ...settings.appearance, ...own.appearance };
  return { ...settings, ...own, appearance, hero: own.hero ?? settings.hero };
}

/** The first change makes all that the service answered the booking's own. */
export function patchTripPage(own: TripPage | null, settings: TripPage, patch: TripPage): TripPage {
  const base = own ?? settings;
  return { ...base, ...patch, ...(patch.appearance && { appearance: { ...base.appearance, ...patch.appearance } }) };
}

type Typed = Pick<BookingForm, '_webWelcome'>;

export const welcomeTextOf = ({ _webWelcome }: Typed, page: TripPage): string =>
  _webWelcome ?? htmlToText(page.welcomeMessage);

export const welcomeHasFormatting = ({ _webWelcome }: Typed, page: TripPage): boolean =>
  _webWelcome === undefined && hasFormatting(page.welcomeMessage ?? '');

export function pdfCoverRef(cover: unknown): PhotoRef | null {
  if (!cover || typeof cover !== 'string') return null;
  return /^https?:\/\//i.test(cover) ? { url: cover } : { assetId: cover };
}

export function bookingTagPreviews(
  { metadata, tripDetails, quotation }: Pick<BookingForm, 'metadata' | 'tripDetails' | 'quotation'>,
  companyName = '',
): TagValues {
  return resolveTagPreviews({
    customerName: metadata.leadTraveller.name,
    destinations: tripDetails.destinations,
    durationStr: durationText(Number(tripDetails.numberOfNights)),
    travelDate: longDate(tripDetails.startDate),
    returnDate: longDate(tripDetails.endDate),
    paxCount: activePassengers(tripDetails.passengers).length,
    companyName,
    quotationNumber: quotation.quotationNumber,
  });
}
