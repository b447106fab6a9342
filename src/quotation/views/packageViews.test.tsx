/*
 * Renders the views of bookings and quotations with seeded records and checks the texts, labels
 * and callbacks that a user meets. The records are built once, when the module loads, and shared
 * by the tests, which spread a changed copy where they need other values. The jump mock is shared
 * too and cleared after each test, so that the calls it has recorded belong to one test.
 */
import { seedBookings } from '@service/bookings/bookingSeeds';
import { seedQuotations } from '@service/quotations/quotationSeeds';
import { SEEDED_BOOKINGS, SEEDED_QUOTATIONS } from '@service/seeded';
import { newWorld, recordsOf } from '@service/World';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen, press } from '@tests/openScreen';
import { Linking, View } from 'react-native';

import type { QuotationRecord } from '@/quotation/data/QuotationRecord';
import type { Booking } from '@/records/bookings/Booking';

import { AdditionalView } from './additional/AdditionalView';
import { FlightsView } from './flights/FlightsView';
import { InclusionsView } from './inclusions/InclusionsView';
import { ItineraryView } from './itinerary/ItineraryView';
import { BookingNotesView } from './notes/BookingNotesView';
import { BookingPolicyView } from './policy/BookingPolicyView';
import { PolicyView } from './policy/PolicyView';
import type { Collected } from './pricing/Collection';
import { PricingView } from './pricing/PricingView';
import { AccommodationView } from './stays/AccommodationView';
import { TransportView } from './transport/TransportView';

const seeds = newWorld();
const { bookings, amendments } = recordsOf(seeds, seedBookings);
/**
 * The fallback is an empty record, so an id that no seed has shows up as undefined fields further
 * on and not as an error here.
 */
const bookingOf = ({ id }: { id: string }): Booking => bookings.find(({ _id }) => _id === id) ?? {};
const booking = bookingOf(SEEDED_BOOKINGS.amended);
const booked = booking.selectedPackage;
const quotation = recordsOf(seeds, seedQuotations).find(
  ({ _id }) => _id === SEEDED_QUOTATIONS.oddlyPriced.id,
) as QuotationRecord;
/**
 * Taken by position: the seeded quotation has to keep its options in this order, or the cases
 * below run on the wrong package.
 */
const [onTradeTerms, atALoss, unpriced] = quotation.packageOptions ?? [];

const onJump = jest.fn();
/**
 * Spread into the views that list or price lines. The `empty` texts are the ones expected where a
 * view gets nothing to show.
 */
const host = { currency: 'INR', empty: { placeholder: 'Nothing here', supporting: 'Add it in the editor.' }, onJump };

/**
 * getAllByText throws by itself when nothing matches. A text may thus stand on the screen more
 * than once, but not be absent.
 */
const expectTexts = (...texts: (string | RegExp)[]) => {
  for (const text of texts) expect(screen.getAllByText(text)).not.toHaveLength(0);
};

afterEach(() => onJump.mockClear());

describe('stays', () => {
  test('the plan leads to a hotel, whose photos open and whose work order can be shared', async () => {
    const share = jest.fn();
    await openScreen(<AccommodationView stays={booked?.accommodations} {...host} onShareWithHotel={share} />);
    expectTexts('3 hotels · 5 nights', 'Added by amendment', 'Voucher out of date', '25% of the stay');
    expect(screen.getByLabelText(/^Amber Gate Palace, removed by amendment\. Jaipur · .* Removed /)).toBeTruthy();

    await press(/^Stay 2 · .*: Yamuna Gate Hotel, Agra\. Confirmed$/);
    // The section has no place yet: the jump waits for it.
    expect(onJump).not.toHaveBeenCalled();
    // The boxes that listen for a layout come in tree order: the view itself first, then the
    // sections of the stays. Skipping one section leads to the second stay, the one that was
    // pressed in the plan.
    const [view, , second] = screen.UNSAFE_getAllByType(View).filter(({ props }) => props.onLayout);
    // The layouts are reported by hand, as nothing is measured in a test. The section's report
    // releases the waiting jump, which adds the top of the view to that of the section: 16 + 900 =
    // 916.
    for (const [box, y] of [
      [view, 16],
      [second, 900],
    ] as const) {
      if (box) fireEvent(box, 'layout', { nativeEvent: { layout: { y } } });
    }
    // useSectionOffsets repeats the jump within an animation frame, so the call comes a little
    // after the event.
    await waitFor(() => expect(onJump).toHaveBeenLastCalledWith(916));

    // The first and the third of the buttons; the second is skipped.
    const [ordered, , switchedOff] = screen.getAllByRole('button', { name: 'Share with hotel' });
    for (const row of [ordered, switchedOff]) if (row) fireEvent.press(row);
    // Two rows were pressed and exactly one call is expected, so the press on the third button
    // must not reach the callback.
    expect(share.mock.calls).toEqual([[booked?.accommodations?.[0]?.supplierManagementId, 'Janpath Corner Hotel']]);

    // The stay's own picture is the first of the catalogue's four.
    await press('Photo 1 of 4, Yamuna Gate Hotel. Opens full screen');
    expect(await screen.findByRole('button', { name: 'Close photos' })).toBeTruthy();
  });

  test('a hotel that the catalogue doesn’t know shows what the stay holds, on the days it was stored for', async () => {
    // 18:30 UTC is midnight at UTC+5:30, so the label has to give the 5th although the stored text
    // says the 4th. There is no check-out date, and the blank check-out time must not pass for
    // one.
    const stay = { hotelId: 'gone', checkInDate: '2026-01-04T18:30:00.000Z', checkInTime: '14:00', checkOutTime: ' ' };
    // The null stands for a hole in a stored list, which StoredList allows. The view has to pass
    // over it and still show the other stay.
    await openScreen(<AccommodationView stays={[null, stay]} {...host} />);
    expect(
      await screen.findByLabelText('Check-in Mon, 5 Jan from 14:00, nights not set, check-out not set'),
    ).toBeTruthy();
    expectTexts('Hotel name not recorded', 'Not priced yet', 'No cost recorded');
    // A lone stay, passed without a share callback, is expected to have neither a plan nor a share
    // row.
    expect(screen.queryByText(/Stay plan|Share with hotel/)).toBeNull();
  });
});

test('transport shows the fleet’s vehicle, and calls its driver', async () => {
  // Stubbed, so that pressing the phone row opens nothing and the link can be read from the
  // recorded call.
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await openScreen(
    <TransportView services={booked?.transportation} itineraryDays={booking.itinerary?.days} {...host} />,
  );
  // Waited for, because the texts after it are looked up at once and without a retry.
  await screen.findByText(/^From your fleet · /);
  expectTexts('2 services · 6 days on the road', 'Dispatched', 'Not requested', 'Old Delhi', /incl\. extras · profit/);
  await press(/^Phone, /);
  expect(open).toHaveBeenCalledWith('tel:+919447030455');
});

test('flights and add-ons never say that nobody was asked, and a loss is signed', async () => {
  // Both views stand on one screen, so the absence checked at the end holds for flights and
  // add-ons alike.
  await openScreen(
    <>
      <FlightsView flights={booked?.flights} {...host} />
      <AdditionalView items={booked?.additionalItems} includedIn="Deluxe" {...host} />
    </>,
  );
  // The duration runs over midnight: 3h 50m up to 24:00 and 1h 50m after it make 5h 40m, hence the
  // arrival one day later.
  expect(screen.getByLabelText('COK 20:10 to DEL 01:50, arrives 1 day later, 5h 40m, 1 connection')).toBeTruthy();
  // The sign is the typographic minus that marginText and minusMoney write, not a hyphen. A label
  // typed with a hyphen would not match.
  expect(screen.getByLabelText('Loss, −4.7% margin · excludes taxes, −₹1,600')).toBeTruthy();
  expect(screen.getByLabelText('Included in Deluxe, 3 items across 3 categories')).toBeTruthy();
  expect(screen.queryByText(/Not requested/)).toBeNull();
});

test('a section without lines says whether there were none or all were removed', async () => {
  // Three ways of having no lines: flights that were all removed, add-ons as an empty object, and
  // a list of days that holds nothing but a hole.
  await openScreen(
    <>
      <FlightsView flights={bookingOf(SEEDED_BOOKINGS.flightsRemoved).selectedPackage?.flights} {...host} />
      <AdditionalView items={{}} {...host} />
      <ItineraryView days={[null]} tripDetails={{ numberOfNights: 5 }} editorName="Edit booking" onJump={onJump} />
    </>,
  );
  expectTexts('No live flights on this booking', 'Removed by amendment', 'Nothing here');
  // Five nights make a trip of six days.
  expectTexts('This trip runs 6 days. Days added in Edit booking appear here.');
  expect(screen.queryByText(/^Internal/)).toBeNull();
});

describe('pricing', () => {
  // Received less contract gives the refund: 260,000 − 250,000 = 10,000. An overdue amount is set
  // as well, yet Collection looks at the refund before it asks balanceState, so the refund is what
  // must show. The payment count of 0 beside money received stands for records that are not read
  // yet.
  const position: Collected = {
    ...{ contract: 250_000, amendments: 15_680, received: 260_000, balance: 0, refundDue: 10_000, pct: 100 },
    ...{ cancelled: null, settled: true, paymentCount: 0, overdueCount: 1, overdueAmount: 500 },
  };

  test('a booking shows its contract, its amendments and what has been collected', async () => {
    // The seeds hold the amendments in one list, so those of this booking are picked out first.
    const changes = amendments.filter(({ bookingId }) => bookingId === booking._id);
    await openScreen(
      <PricingView record={booking} pkg={booked} noun="booking" amendments={changes} position={position} {...host} />,
    );
    expect(screen.getByLabelText('Total charged to the customer, ₹2,50,000')).toBeTruthy();
    expect(screen.getByLabelText('Amendment charges, 2 approved changes, before tax, +₹14,000')).toBeTruthy();
    expectTexts('Refund due', 'Owed to the customer');
    // Money has come, although its records are not read yet.
    expect(screen.queryByText(/Nothing received yet|Tax on amendment charges|credit$/)).toBeNull();
    // These presses unfold lines that were just found absent. The tax on the charges and the
    // credit must be there afterwards.
    await press(/^Taxes and levies/);
    await press('Amendments, 2 items');
    expectTexts('Tax on amendment charges', 'Service removal · completed · credit');
  });

  // Each row holds the name of the case, the package, the texts that must appear and the one that
  // must not.
  test.each([
    [
      'on trade terms',
      onTradeTerms,
      ['25% · not in the total', '10% of the base', '1 child · 70% of adult', '0.0052'],
      'Loss',
    ],
    ['at a loss', atALoss, ['Loss', 'Cost exceeds the price', 'Discount · 25% off'], 'Cost of sale'],
    ['never priced', unpriced, ['Not priced yet', /Save it in the editor to price it\.$/], 'Price summary'],
    ['that is missing', undefined, ['Nothing here'], 'Earnings'],
  ])('a package %s', async (_, pkg, shown, absent) => {
    // No position is passed here, unlike for the booking above, so the group about collection must
    // be missing in each case.
    await openScreen(<PricingView record={quotation} pkg={pkg} noun="quotation" {...host} />);
    expectTexts(...shown);
    // The pattern is anchored at the start, so a text that merely contains the word further on
    // does not fail the case.
    expect(screen.queryByText(new RegExp(`^(${absent}|Collection)`))).toBeNull();
  });
});

describe('the words around a package', () => {
  test('a package is named only where packages differ', async () => {
    await openScreen(
      <>
        <InclusionsView quotation={quotation} pkg={onTradeTerms} />
        <PolicyView quotation={quotation} pkg={onTradeTerms} />
      </>,
    );
    // The inclusions carry no package name and the exclusions do, so naming is settled for each
    // section and not once for the whole quotation.
    expectTexts('Inclusions · 3 items', 'Exclusions · Trade rate · 2 items', 'The terms Trade rate is offered under.');
    expectTexts('2 charge bands before departure', 'Not set on its own: charged at the strictest band');
  });

  test('an only package is shown under its own terms', async () => {
    // With a single option left, ownerName returns the empty text and the footer falls back to
    // "this quotation", while the terms shown are still those of the package.
    await openScreen(<PolicyView quotation={{ ...quotation, packageOptions: atALoss && [atALoss] }} pkg={atALoss} />);
    expectTexts('Non-refundable', /^The whole price is due/, 'The terms this quotation is offered under.');
  });

  test('a booking tells who agreed and who wrote, and says where nothing is written', async () => {
    // Null and a paragraph without text both have to count as nothing written, so each group shows
    // its placeholder.
    await openScreen(
      <>
        <BookingPolicyView booking={{ ...booking, cancellationPolicy: null }} />
        <BookingNotesView booking={{ ...booking, internalNotes: '<p></p>' }} />
      </>,
    );
    expectTexts(/^Customer agreed on /, /^Signed by \w/, 'No cancellation policy recorded');
    expectTexts('Operational notes', /^by \w+ \w+$/, 'No internal notes recorded');
  });
});
