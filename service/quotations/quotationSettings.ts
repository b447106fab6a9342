/*
 * Serves how quotations are printed: the PDF settings, which are read through recordsOf for the
 * world of the call, and the fonts to choose from, which are one constant for every world. The two
 * meet in the font key, since fontFamily names an entry of the font list.
 */
import { answer } from '../answers';
import { idOf } from '../ids';
import { type Area, recordsOf, type World } from '../World';
import { FURTHER_FONTS } from './fontSeeds';

/**
 * Has the form of a seed for recordsOf, though nothing in it depends on the world. The names in
 * double braces are sent as they stand.
 */
const seedPdfSettings = (_: World) => ({
  coverImage: '',
  coverImageAssetId: idOf('asset', 1),
  coverImageBlobName: '',
  greetingMessage:
    '<p>Namaste from <strong>{{COMPANY_NAME}}</strong>!</p><p>Here is your trip to <strong>{{DESTINATION}}</strong>: {{TRIP_DURATION}}, planned around you.</p>',
  customFooterText: '<p>Prices hold until the date above, subject to availability.</p>',
  pdfTemplate: 'editorial',
  colorTheme: 'teal',
  fontFamily: 'lato',
  includeItinerary: true,
  includeAccommodationDetails: true,
  includeTransportationDetails: true,
  includeFlightDetails: true,
  includeTermsAndConditions: true,
  showWatermark: false,
  showTaxBreakdown: true,
  showPerPersonPrice: true,
  showPreparedBy: true,
});

/**
 * Each font is key, label and category letter, so 'lora|Lora|r' is Lora under Serif. The
 * recommended list and the groups refer to the key, and a changed key must be changed there too.
 */
const FONTS = {
  categories: { s: 'Sans serif', r: 'Serif', d: 'Display' },
  fonts: [
    'montserrat|Montserrat|s',
    'lato|Lato|s',
    'open-sans|Open Sans|s',
    'poppins|Poppins|s',
    'nunito|Nunito|s',
    'work-sans|Work Sans|s',
    'mukta|Mukta|s',
    'playfair-display|Playfair Display|r',
    'lora|Lora|r',
    'merriweather|Merriweather|r',
    'eb-garamond|EB Garamond|r',
    'cormorant-garamond|Cormorant Garamond|r',
    'abril-fatface|Abril Fatface|d',
    'righteous|Righteous|d',
    ...FURTHER_FONTS,
  ],
  recommended: ['montserrat', 'lato', 'poppins', 'playfair-display', 'lora'],
  groups: [
    { label: 'Clear and modern', keys: ['montserrat', 'lato', 'open-sans', 'poppins', 'nunito', 'work-sans', 'mukta'] },
    {
      label: 'Classic',
      keys: ['playfair-display', 'lora', 'merriweather', 'eb-garamond', 'cormorant-garamond'],
    },
    { label: 'Headlines', keys: ['abril-fatface', 'righteous'] },
  ],
};

/** How the agency's quotations are printed. */
export const quotationSettings: Area = (app) => {
  app.get('/quotation-pdf-settings', (c) => answer(c, recordsOf(c.get('world'), seedPdfSettings)));
  app.get('/quotation-pdf-settings/fonts', (c) => answer(c, FONTS));
};
