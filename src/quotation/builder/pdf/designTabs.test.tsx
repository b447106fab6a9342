/*
 * Drives the PDF and web settings tabs of the builder through the screen and then checks what the
 * held draft contains. The photo picker and the upload are mocked, so a test decides when an
 * upload ends and can change tab, setting or draft in between. Most expectations concern which
 * keys are written, since the draft should hold choices and not copies of the defaults.
 */
import { idOf } from '@service/ids';
import { seedLinkPage } from '@service/quotations/linkPage';
import { newWorld, recordsOf } from '@service/World';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '@tests/hookSession';
import { heldDraft, openBuilder } from '@tests/openBuilder';
import { press } from '@tests/openScreen';

import { pickPhotos } from '@/core/photos/pickPhotos';
import { blankDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { heroOf } from '@/quotation/settings/page/HeroSettings';
import { webKeys } from '@/quotation/settings/page/linkPageQueries';
import type { CoverRef } from '@/quotation/settings/pdf/coverOf';
import { uploadCover } from '@/quotation/settings/uploadCover';

jest.mock('@/core/photos/pickPhotos');
jest.mock('@/quotation/settings/uploadCover', () => ({ newObjectId: () => 'new', uploadCover: jest.fn() }));

/**
 * What a mocked upload resolves to. The PDF keeps it whole as its cover, while the trip page's
 * hero takes its assetId.
 */
const UPLOADED = { assetId: 'uploaded', blobName: 'uploaded.jpg', url: '' };
const field = (label: string) => screen.findByLabelText(label);

/** Presses "Upload", and gives what lets the upload end. */
async function beginUpload() {
  // A promise runs its executor at once, so end is already the real resolve when the mock is set.
  // Waiting for the uploading text makes sure the upload has begun before the test goes on, and
  // the act around end lets the resulting updates settle.
  let end = (_: CoverRef) => {};
  jest.mocked(pickPhotos).mockResolvedValue([{ uri: 'file:///a.jpg', width: 16, height: 9 }]);
  jest.mocked(uploadCover).mockReturnValue(new Promise((resolve) => (end = resolve)));
  await press('Upload');
  await screen.findByText('Uploading…');
  return () => act(async () => end(UPLOADED));
}

/**
 * The chip counts the insert buttons from the top of the screen: 0 belongs to the first message
 * field, 1 to the second.
 */
async function insertTag(chip: number, tag: RegExp) {
  fireEvent.press(screen.getAllByRole('button', { name: 'Insert tag' })[chip] as never);
  await press(tag);
}

describe('the PDF', () => {
  test('choices are sparse: changing back keeps one, no cover is one, a reset takes it away', async () => {
    await openBuilder('PDF Settings');
    // The four badges show that the agency's defaults have arrived, while the draft itself still
    // holds nothing.
    await waitFor(() => expect(screen.getAllByText('Agency default').length).toBe(4));
    expect(heldDraft().pdf).toEqual({});
    await press('Coral', 'radio');
    await press('Teal', 'radio');
    await press('Remove');
    expect(heldDraft().pdf).toStrictEqual({ colorTheme: 'teal', cover: null });
    await press('Use agency default');
    // The strict comparison matters: a leftover cover: undefined would pass toEqual, but fails
    // here, so this proves that the reset removed the key.
    expect(heldDraft().pdf).toStrictEqual({ colorTheme: 'teal' });
  });

  test('a tag goes in at the cursor and is previewed; an emptied name still signs', async () => {
    // The draft names no customer, so the lead traveller fills the name tags, and the title 'Dr'
    // is not taken for the first name.
    const leadTraveller = { name: 'Dr Ananya Rao', email: '', phone: '' };
    const greeting = 'Dear, {{agent_name}} has {{PAX_BREAKDOWN}} at {{PACKAGE_TOTAL}}';
    await openBuilder('PDF Settings', {
      leadTraveller,
      pax: { adults: 1, children: 2, infants: 0 },
      pdf: { greeting },
    });
    // Position 4 lies between 'Dear' and its comma. The tag gets a space before it and none after,
    // which gives 'Dear Ananya,' in the preview below.
    fireEvent(await field('Greeting message'), 'selectionChange', { nativeEvent: { selection: { start: 4, end: 4 } } });
    await insertTag(0, /^First name, reads Ananya$/);
    fireEvent.changeText(await field('Display name'), '');
    fireEvent.press(screen.getAllByRole('button', { name: 'How it reads' })[0] as never);
    // A tag in small letters is read too, the 0 infants are left out of the party, and the total,
    // which has no reading yet, shows as a label in brackets.
    screen.getByText('Dear Ananya, Priya Sharma has 1 Adult, 2 Children at [Package total]');
    expect(heldDraft().pdf.preparedByName).toBe('');
  });

  test('a font is searched for, and a cover taken only from a secure link', async () => {
    await openBuilder('PDF Settings');
    await press(/^Typeface/);
    const search = await screen.findByLabelText(/^Search \d+ Google fonts$/);
    // Capitals don't matter to the search, and 64 matches are cut to 60 shown. The next search
    // begins with a blank, which is ignored.
    fireEvent.changeText(search, 'NOTO');
    screen.getByText('Showing 60 of 64. Keep typing to narrow it down.');
    fireEvent.changeText(search, ' la');
    const found = screen.getAllByRole('radio', { name: /, (Sans serif|Serif|Display)$/ });
    expect(found[0]).toHaveAccessibleName('Lato, Sans serif');
    await press('Playfair Display, Serif', 'radio');

    await press('Link');
    // A plain http link keeps the button disabled. The https link is accepted with blanks around
    // it and is stored trimmed.
    fireEvent.changeText(await field('Image link'), 'http://a.example/b.jpg');
    expect(screen.getByRole('button', { name: 'Use this photo' })).toBeDisabled();
    fireEvent.changeText(await field('Image link'), ' https://a.example/b.jpg ');
    await press('Use this photo');
    expect(heldDraft().pdf).toEqual({
      fontFamily: 'playfair-display',
      cover: { assetId: '', blobName: '', url: 'https://a.example/b.jpg' },
    });
  });

  test('an upload ends in the draft that asked, also from another tab, and in no other', async () => {
    await openBuilder('PDF Settings');
    const end = await beginUpload();
    await press('Watermark', 'switch');
    await press(/^Overview/, 'tab');
    // Hidden elements are included, so this waits until the PDF tab is really gone and not just
    // out of sight. The upload then ends with no tab to receive it, and the cover must still join
    // the watermark choice.
    await waitFor(() =>
      expect(screen.queryByText('Uploading…', { includeHiddenElements: true })).not.toBeOnTheScreen(),
    );
    await end();
    expect(heldDraft().pdf).toEqual({ showWatermark: true, cover: UPLOADED });

    await press('PDF Settings', 'tab');
    const endLate = await beginUpload();
    // Another draft replaces the one that asked while the upload is running, so the late cover
    // must not be written into it.
    act(() => useBuilder.getState().start(blankDraft(new Date(0))));
    await endLate();
    expect(heldDraft().pdf).toEqual({});
  });
});

describe('the trip page', () => {
  test('only what was changed is written, over the draft’s own choices', async () => {
    // The text font is there from the start and must survive the colour being picked, though both
    // live in the same nested appearance object.
    await openBuilder('Web Settings', { web: { appearance: { textFont: 'mukta' } } });
    await screen.findByText('and 2 more');
    screen.getByText(/^Your own combination/);
    screen.getByRole('radio', { name: 'Match my PDF, currently Teal', checked: true });
    await press('Show Day-by-day plan', 'switch');
    screen.getByText('7 of 8 tabs');
    await press('Meals', 'checkbox');
    await press('Coral', 'radio');
    await press(/^No reviews on this quotation/, 'radio');
    expect(screen.queryByText('and 2 more')).toBeNull();
    // Choosing no reviews is stored as an empty clusterId, which differs from having no reviews
    // key at all.
    expect(heldDraft().web).toEqual({
      showItinerary: false,
      showMeals: false,
      appearance: { textFont: 'mukta', colorTheme: 'coral' },
      reviews: { clusterId: '' },
    });
  });

  test('settings without flags and hero count as on and automatic; the hero is written whole', async () => {
    const world = newWorld();
    // The settings are emptied before the builder opens, so the very first load already finds
    // neither flags nor hero.
    recordsOf(world, seedLinkPage).settings = {};
    await openBuilder('Web Settings', {}, { world });
    await screen.findByRole('switch', { name: 'Accept online', checked: true });
    await press(/^Your photo/, 'radio');
    // Choosing the photo mode alone writes nothing. The hero is stored once a photo is picked,
    // with all the default fields filled in around it.
    expect(heldDraft().web).toEqual({});
    await press('Munnar tea hills 1.jpg');
    expect(heldDraft().web.hero).toEqual({ ...heroOf(null), mode: 'image', imageAssetId: idOf('asset', 1) });

    const end = await beginUpload();
    // The focal point is set while the upload is running, and the upload's end must change the
    // image without putting the old focal point back.
    await press('Top left', 'radio');
    await end();
    expect(heldDraft().web.hero).toMatchObject({ imageAssetId: 'uploaded', focalX: 0, focalY: 0 });
  });

  test('a tag that doesn’t fit is refused', async () => {
    // The tag {{CUSTOMER_NAME}} has 17 characters, so the greeting would reach at least 110 + 17 =
    // 127 and is left as it was. The empty welcome text has room and takes the tag.
    const greeting = 'a'.repeat(110);
    await openBuilder('Web Settings', { web: { greeting, welcome: '' } });
    await screen.findByText('Hero section');
    await insertTag(0, /^Full name/);
    await insertTag(1, /^Full name/);
    expect(heldDraft().web).toEqual({ greeting, welcome: '{{CUSTOMER_NAME}}' });
  });

  test('a failed refresh of the reviews is told; one in the background leaves the designer up', async () => {
    const web = { reviews: { clusterId: 'gone' } };
    const world = await openBuilder('Web Settings', { web });
    await screen.findByText('The cluster this quotation showed has been deleted');
    // Both faults are set up in advance: the first meets the refresh of the reviews, the second
    // the background refetch of the page settings. They are used up by then, so trying again
    // succeeds.
    world.faults.push({ path: '/reviews', status: 500 }, { path: '/link-page', status: 500 });
    await press('Refresh');
    await screen.findByText(/^Your review clusters could not be loaded/);
    expect(screen.queryByText('Our best')).toBeNull();
    await act(() => cache.refetchQueries({ queryKey: webKeys.linkPage }));
    expect(screen.getByText('Hero section')).toBeOnTheScreen();
    await press('Try again');
    await screen.findByText('Our best');
    // The draft still names the deleted cluster, as neither a failed nor a successful load may
    // rewrite a choice.
    expect(heldDraft().web).toEqual(web);
  });
});
