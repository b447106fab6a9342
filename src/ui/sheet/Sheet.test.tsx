import { act, render, screen } from '@testing-library/react-native';
import { Modal, Text } from 'react-native';

import { dialog } from '@/ui/dialog/dialog';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { RowGroup } from '@/ui/rows/RowGroup';
import { useRowSurface } from '@/ui/rows/useRowSurface';

import { Sheet, type SheetProps } from './Sheet';
import { SheetField } from './SheetField';

const Surface = () => <Text>{useRowSurface()}</Text>;
const onClose = jest.fn();
const primary = { label: 'Send', onPress: () => {} };
const open = (props: Partial<SheetProps>) => render(<Sheet visible title="Share" onClose={onClose} {...props} />);

it('gives the back button to an alert first, then closes the page', () => {
  jest.useFakeTimers();
  const stay = jest.fn();
  const back = () => act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  open({});
  act(() =>
    dialog.alert('Discard?', undefined, [{ text: 'Stay', style: 'cancel', onPress: stay }, { text: 'Discard' }]),
  );
  back();
  back();
  expect([stay.mock.calls.length, onClose.mock.calls.length]).toEqual([1, 0]);
  act(() => jest.advanceTimersByTime(150));
  back();
  expect(onClose).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

it('draws a footer only for an error, an action or content of its own', () => {
  open({ hint: 'A copy goes to you' });
  expect(screen.queryByText('A copy goes to you')).toBeNull();

  open({ hint: 'A copy goes to you', primary });
  expect(screen.getByText('A copy goes to you')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Send' })).toBeTruthy();

  open({ primary, footer: <Text>Two buttons</Text> });
  expect(screen.getByText('Two buttons')).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Send' })).toBeNull();
});

it('tells its rows the colour they stand out from, and its chips their name', () => {
  open({
    children: (
      <>
        <SheetField label="Method">
          <ChoiceChips options={[]} value={null} onChange={() => {}} />
        </SheetField>
        <RowGroup>
          <Surface />
        </RowGroup>
      </>
    ),
  });
  expect(screen.getByLabelText('Method')).toHaveProp('role', 'radiogroup');
  expect(screen.getByText('bg-surface-container')).toBeTruthy();
});
