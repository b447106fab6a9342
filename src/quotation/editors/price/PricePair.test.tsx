/*
 * Checks the price pair through what a user meets: labels, buttons and hints. The callbacks are
 * mocks that do not feed values back, so the props stay as they were rendered.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { PricePair, type PricePairProps } from './PricePair';

const onCost = jest.fn();
const onSell = jest.fn();

const open = (more: Partial<PricePairProps>) =>
  render(<PricePair unit="per ticket" currency="INR" cost="4250" sell="" onCost={onCost} onSell={onSell} {...more} />);

const steps = () => screen.queryAllByRole('button').map((button) => button.props.accessibilityLabel);

// The third decimal is cut, not rounded: 4300.509 arrives as 4300.50. The default markup of 12
// leads the usual steps. A price of 4888 matches +15%, as 4250 × 1.15 is 4887.5, and +20% gives
// 5100 from the rendered cost, not from the typed one.
test('what is typed arrives as a plain amount, a step sets the price from the cost', () => {
  open({ sell: '4888', defaultMarkup: 12 });
  fireEvent.changeText(screen.getByLabelText('Cost per ticket (INR)'), '₹4,300.509');
  expect(onCost).toHaveBeenCalledWith('4300.50');
  expect(steps()).toEqual([12, 10, 15, 20].map((step) => expect.stringContaining(`cost plus ${step} percent`)));
  expect(screen.getByRole('button', { selected: true })).toHaveTextContent('Cost +15%');
  fireEvent.press(screen.getByText('Cost +20%'));
  expect(onSell).toHaveBeenCalledWith('5100');
});

// Rounding to whole pounds would turn 4.40 back into the cost of 4.
test('a step on a cheap ticket earns something where prices have pence', () => {
  open({ currency: 'GBP', cost: '4', sell: '4.4' });
  expect(screen.getByRole('button', { selected: true })).toHaveTextContent('Cost +10%');
  fireEvent.press(screen.getByText('Cost +15%'));
  expect(onSell).toHaveBeenLastCalledWith('4.6');
});

// In the first row 600 is 13% of 4600 but 15% of 4000. The last row compares 9000 with the
// converted cost of 8650, not with 100.
test.each<[Partial<PricePairProps>, string | null, number]>([
  [{ sell: '4600', cost: '4000' }, 'Margin ₹600 per ticket · 13% of the price · 15% markup', 3],
  [{ sell: '4000' }, 'Below cost: you lose ₹250 per ticket.', 3],
  [{}, 'No selling price yet, so this sells at cost.', 3],
  [{ sellRequired: true }, 'What the customer pays.', 3],
  [{ cost: '' }, 'What the customer pays.', 0],
  [{ sell: '0' }, null, 3],
  // The supplier charges in another currency, and nobody knows its rate.
  [{ sell: '90', costCurrency: 'USD' }, null, 0],
  [{ sell: '9000', cost: '100', costCurrency: 'USD', costInBase: 8650 }, 'Margin ₹350 per ticket', 3],
])('%p', (props, help, count) => {
  // A default of 15 is already among the usual steps, so three buttons are expected and not four.
  open({ defaultMarkup: 15, ...props });
  const hint = screen.getByLabelText('Selling price per ticket (INR)').props.accessibilityHint;
  expect(hint ?? null).toEqual(help && expect.stringContaining(help));
  expect(steps()).toHaveLength(count);
});
