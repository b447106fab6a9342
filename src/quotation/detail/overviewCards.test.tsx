import { seedQuotations } from '@service/quotations/quotationSeeds';
import { SEEDED_QUOTATIONS } from '@service/seeded';
import { recordsOf, type World } from '@service/World';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { holdBack } from '@tests/holdBack';
import { cache, signIn } from '@tests/hookSession';
import { Text } from 'react-native';
import { useSnackbar } from '@/core/snackbar/snackbar';
import { FactRow } from '@/ui/detail/FactRow';
import type { QuotationRecord } from '../data/QuotationRecord';
import { getQuotationCapabilities } from '../data/quotationCapabilities';
import { CustomerActivitySection } from './CustomerActivitySection';
import { QuotationDetailsSection } from './QuotationDetailsSection';
import { TripInformationSection } from './TripInformationSection';

test('a fact without a value leaves no trace, a zero is one', () => {
  const { rerender } = render(<FactRow icon="bed-outline" label="Rooms" value="" hint="Nothing" />);
  expect(screen.toJSON()).toBeNull();
  rerender(<FactRow icon="bed-outline" label="Rooms" value={0} onPress={() => {}} />);
  expect(screen.getByText('0')).toBeVisible();
  rerender(<FactRow icon="bed-outline" label="Rooms" value={<Text>Two</Text>} onPress={() => {}} />);
  expect(screen.getByRole('button')).toHaveProp('accessibilityLabel', 'Rooms: ');
});

describe('change requests', () => {
  let world: World;
  const show = (quotation: QuotationRecord, canResolve = true) =>
    render(
      <QueryClientProvider client={cache}>
        <CustomerActivitySection
          quotation={quotation}
          caps={getQuotationCapabilities(quotation)}
          canResolve={canResolve}
        />
      </QueryClientProvider>,
    );
  const buttons = () => screen.queryAllByRole('button', { name: 'Mark handled' });
  const requests = ['One more night', 'A later flight'].map((message, i) => ({
    _id: `request-${i}`,
    message,
  }));

  beforeEach(async () => {
    world = await signIn('priya');
  });

  test('one is marked as handled at a time, and a failure leaves it open', async () => {
    const quotation = recordsOf(world, seedQuotations).find(
      ({ _id }) => _id === SEEDED_QUOTATIONS.withChangeRequests.id,
    );
    if (!quotation) throw new Error('No such quotation');
    quotation.changeRequests = structuredClone(requests);
    show({ ...quotation, changeRequests: requests });
    expect(screen.getByText('2 open requests')).toBeVisible();

    const answer = holdBack(world, { path: '/resolve', status: 500 });
    fireEvent.press(buttons()[0] as never);
    await waitFor(() => expect(screen.getByText('Saving…')).toBeVisible());
    expect(buttons().map((button) => button.props.accessibilityState?.disabled)).toEqual([true, true]);
    answer();
    await waitFor(() => expect(useSnackbar.getState().message).toBe('Something went wrong. Try again.'));
    await waitFor(() => expect(buttons()[0]).toBeEnabled());

    fireEvent.press(buttons()[0] as never);
    await waitFor(() => expect(useSnackbar.getState().message).toBe('Change request marked as handled'));
    expect(quotation.changeRequests?.map((request) => request?.resolved)).toEqual([undefined, true]);
  });

  test('who may not change the quotation only reads them, the latest first', () => {
    show({ _id: 'q', changeRequests: requests }, false);
    expect(screen.getAllByText(/^“/).map(({ props }) => props.children)).toEqual([
      '“A later flight”',
      '“One more night”',
    ]);
    expect(buttons()).toHaveLength(0);
  });

  test('a quotation that never left the agency has no activity', () => {
    show({ _id: 'q' });
    expect(screen.toJSON()).toBeNull();
  });
});

test('an accepted offer no longer runs out; the rate is shown for a customer who pays in another currency', () => {
  const currency = { baseCurrency: 'INR', customerCurrency: 'USD', exchangeRate: { $numberDecimal: '83.5' } };
  render(<QuotationDetailsSection quotation={{ _id: 'q', status: 'accepted', currency }} />);
  expect(screen.getByText('No longer applies — this quotation is accepted.')).toBeVisible();
  expect(screen.getByText('Billed in USD at 1 USD = 83.5 INR')).toBeVisible();
});

test('a trip’s days are the same wherever the phone is', () => {
  // Midnights of India, where the agency is.
  const tripDetails = { startDate: '2031-03-04T18:30:00.000Z', endDate: '2031-03-09T18:30:00.000Z', numberOfNights: 1 };
  render(<TripInformationSection quotation={{ _id: 'q', tripDetails }} />);
  const rows = screen.getAllByLabelText(/, /).map(({ props }) => props['aria-label']);
  expect(rows).toEqual([
    'Destinations, None yet',
    'Departure, 5 Mar 2031',
    'Return, 10 Mar 2031',
    'Duration, 1 night · 2 days',
    'Travelling party, not set',
  ]);
});
