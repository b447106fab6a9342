/*
 * Names what can be switched in a PDF and describes the rows for it, in one list for content and
 * one for pricing. The key type is derived from the list of keys, so a row can't name a key
 * outside it. pdfChoicesFrom walks the same list, so a key added there is compared with the
 * agency's as well.
 */
import type { IconName } from '@/ui/icons/Icon';

/** What can be switched off in a PDF; everything is on until somebody does. */
export const PDF_TOGGLE_KEYS = [
  'includeItinerary',
  'includeAccommodationDetails',
  'includeTransportationDetails',
  'includeFlightDetails',
  'includeTermsAndConditions',
  'showWatermark',
  'showTaxBreakdown',
  'showPerPersonPrice',
  'showPreparedBy',
] as const;

/**
 * It is a union of the listed names thanks to `as const`; without that it would be any string.
 */
export type PdfToggleKey = (typeof PDF_TOGGLE_KEYS)[number];

/** A row of the PDF tab. */
export type PdfToggle = { key: PdfToggleKey; icon: IconName; label: string; hint: string };

/**
 * The type checks each row's key, not that each key has a row: `showPreparedBy` is in neither
 * list.
 */
export const CONTENT_TOGGLES: readonly PdfToggle[] = [
  {
    key: 'includeItinerary',
    icon: 'map-outline',
    label: 'Day-wise itinerary',
    hint: 'The day-by-day travel plan',
  },
  {
    key: 'includeAccommodationDetails',
    icon: 'bed-outline',
    label: 'Accommodation details',
    hint: 'Hotel names, room types and meal plans',
  },
  {
    key: 'includeTransportationDetails',
    icon: 'car-outline',
    label: 'Transportation details',
    hint: 'Vehicle types and transfers',
  },
  {
    key: 'includeFlightDetails',
    icon: 'airplane-outline',
    label: 'Flight details',
    hint: 'Airline, PNR, sectors, times and baggage',
  },
  {
    key: 'includeTermsAndConditions',
    icon: 'document-text-outline',
    label: 'Terms & conditions',
    hint: 'Booking terms and cancellation policy',
  },
  {
    key: 'showWatermark',
    icon: 'water-outline',
    label: 'Watermark',
    hint: 'Your company name faintly across every page',
  },
];

export const PRICING_TOGGLES: readonly PdfToggle[] = [
  {
    key: 'showTaxBreakdown',
    icon: 'receipt-outline',
    label: 'Tax breakdown',
    hint: 'GST and other taxes as their own lines',
  },
  {
    key: 'showPerPersonPrice',
    icon: 'person-outline',
    label: 'Per person price',
    hint: 'A per-person figure in the package table',
  },
];
