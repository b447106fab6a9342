import { act, render, screen } from '@testing-library/react-native';
import { Modal, Text } from 'react-native';

import { dialog } from '@/ui/dialog/dialog';

import { Sheet, type SheetProps } from './Sheet';

const onClose = jest.fn();
const primary = { label: 'Send', onPress: () => {} };
const open = (props: Partial<SheetProps>) =>
  render(
    <Sheet visible title="Share" onClose={onClose} {...props}>
      <Text>Body</Text>
    </Sheet>,
  );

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
