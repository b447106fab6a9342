/*
 * Checks that `LongList` draws one row for each key: the second 'Trip 1' adds none, and the order
 * of first appearance stays.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { LongList } from './LongList';

test('a record that two pages hold has one row', () => {
  render(
    <LongList
      data={['Trip 1', 'Trip 2', 'Trip 1']}
      keyExtractor={(trip) => trip}
      renderItem={({ item }) => <Text>{item}</Text>}
    />,
  );
  expect(screen.getAllByText(/Trip/).map(({ props }) => props.children)).toEqual(['Trip 1', 'Trip 2']);
});
