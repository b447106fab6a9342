/*
 * Checks the spoken names of the editor tabs and that a press reports the tab's key.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { BuilderTabs } from './BuilderTabs';

test('a tab says that it is read only and how much there is to fix', () => {
  const onChange = jest.fn();
  render(
    <BuilderTabs
      tabs={['Flights', 'Pricing'].map((key) => ({ key, label: key }))}
      value="Pricing"
      onChange={onChange}
      counts={{ Pricing: 2, Flights: 0 }}
      locked={new Set(['Pricing'])}
    />,
  );
  // The lock comes before the count. Flights has a count of 0, which adds nothing, so its name
  // below is the bare label.
  expect(screen.getByRole('tab', { name: 'Pricing, read only, 2 to fix' })).toBeTruthy();
  fireEvent.press(screen.getByRole('tab', { name: 'Flights' }));
  expect(onChange).toHaveBeenCalledWith('Flights');
});
