/*
 * Tests how a quotation's PDF settings are resolved from its own choices, the agency's settings
 * and the built-in design, and how a stored record is turned back into choices. The two directions
 * must fit together: reading a stored record and resolving it again has to give the same record.
 */
import { coverOf } from './coverOf';
import { type PdfDefaults, resolvePdf } from './PdfSettings';
import { pdfChoicesFrom } from './pdfChoicesFrom';

const library = { assetId: 'a1', blobName: 'covers/a1.jpg', url: '' };
/**
 * Differs from the built-in design in theme, font and watermark, so a test can tell which of the
 * two a value came from.
 */
const agency: PdfDefaults = {
  coverImageAssetId: 'agency',
  greetingMessage: '<p>Namaste from <strong>{{COMPANY_NAME}}</strong></p>',
  colorTheme: 'teal',
  fontFamily: 'lato',
  showWatermark: false,
};

test('without any choice the built-in design holds, with everything on', () => {
  // The greeting is taken out because only its company tag is checked, not its wording.
  const { greetingMessage, ...settings } = resolvePdf();
  expect(greetingMessage).toContain('{{COMPANY_NAME}}');
  expect(settings).toEqual({
    coverImage: '',
    coverImageAssetId: '',
    coverImageBlobName: '',
    customFooterText: '',
    preparedByName: '',
    preparedByTitle: '',
    pdfTemplate: 'classic',
    colorTheme: 'purple',
    fontFamily: 'montserrat',
    includeItinerary: true,
    includeAccommodationDetails: true,
    includeTransportationDetails: true,
    includeFlightDetails: true,
    includeTermsAndConditions: true,
    showWatermark: true,
    showTaxBreakdown: true,
    showPerPersonPrice: true,
    showPreparedBy: true,
  });
});

test('a choice beats the agency, also the choice of nothing', () => {
  expect(
    resolvePdf({ cover: null, greeting: '', showWatermark: true, preparedByName: ' Priya ' }, agency),
  ).toMatchObject({
    coverImageAssetId: '',
    greetingMessage: '',
    showWatermark: true,
    preparedByName: 'Priya',
    colorTheme: 'teal',
  });
  // Each line becomes a paragraph, blank lines vanish, and markup characters are escaped.
  expect(resolvePdf({ greeting: 'Dear Ananya,\r\n\n Tea & <spice> ' }).greetingMessage).toBe(
    '<p>Dear Ananya,</p><p>Tea &amp; &lt;spice&gt;</p>',
  );
  // An unknown theme falls to the built-in purple, not to the agency's teal, because the choice is
  // picked before it is looked up. Fonts are not looked up, so "new" passes through.
  expect(resolvePdf({ pdfTemplate: 'gone', colorTheme: 'gone', fontFamily: 'new' }, agency)).toMatchObject({
    pdfTemplate: 'classic',
    colorTheme: 'purple',
    fontFamily: 'new',
  });
});

// The scheme is matched in either case, an asset id wins over an address, and neither another
// scheme nor a bare file name counts as a cover.
test.each([
  [{ coverImage: 'HTTPS://x.example/a.jpg' }, { assetId: '', blobName: '', url: 'HTTPS://x.example/a.jpg' }],
  [
    { coverImage: 'https://x.example/a.jpg', coverImageAssetId: 'a1' },
    { assetId: 'a1', blobName: '', url: '' },
  ],
  [{ coverImage: 'ftp://x.example/a.jpg' }, null],
  [{ coverImage: 'a.jpg' }, null],
])('the agency cover of %p', (defaults, cover) => {
  expect(coverOf({}, defaults)).toEqual({ cover, inherited: cover !== null });
});

describe('a stored quotation opens with what it sets differently', () => {
  test('nothing, when it was written from the same settings', () => {
    expect(pdfChoicesFrom(resolvePdf({}, agency), agency)).toEqual({});
    expect(pdfChoicesFrom(undefined, agency)).toEqual({});
  });

  test('its choices, which resolve to the same record again', () => {
    // Every value here differs from what the agency's settings give, since one that matched them
    // would not come back as a choice.
    const choices = {
      cover: library,
      greeting: 'Dear Ananya,\nsee you soon',
      footer: 'Thank you',
      pdfTemplate: 'tidemark',
      showWatermark: true,
      includeItinerary: false,
      preparedByTitle: 'Owner',
    };
    const stored = resolvePdf(choices, agency);
    expect(pdfChoicesFrom(stored, agency)).toEqual(choices);
    expect(resolvePdf(pdfChoicesFrom(stored, agency), agency)).toEqual(stored);
  });

  test('a removed cover stays removed; what is unreadable follows the agency', () => {
    // The text 'true' is not a boolean, so the watermark does not come back as a choice although
    // the agency has it off. A blank name counts as none.
    const stored = { ...resolvePdf({ cover: null }, agency), showWatermark: 'true' as never, preparedByName: ' ' };
    expect(pdfChoicesFrom(stored, agency)).toEqual({ cover: null });
  });
});
