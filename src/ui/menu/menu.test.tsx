/*
 * Checks what the sheet and the popup menu share, the order of closing and acting, by letting both
 * write to one log. A second test checks the roles that the sheet gives to choices.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import type { ActionItem } from './ActionItem';
import { ActionSheet } from './ActionSheet';
import { PopupMenu } from './PopupMenu';

const steps: string[] = [];
/**
 * `void` drops the new length that `push` returns.
 */
const onClose = () => void steps.push('close');
const items: ActionItem[] = [
  { icon: 'create-outline', label: 'Edit', onPress: () => steps.push('edit') },
  { icon: 'send-outline', label: 'Send', disabled: true, onPress: () => steps.push('send') },
];
// Empties the array in place, since the callbacks above hold on to this very one.
beforeEach(() => steps.splice(0));

it.each([
  ['action sheet', <ActionSheet key="sheet" visible actions={items} onClose={onClose} />],
  ['menu', <PopupMenu key="menu" anchor={{ x: 0, y: 0, width: 40, height: 40 }} items={items} onClose={onClose} />],
])('an entry of the %s closes it first, then acts; a disabled one does neither', (_, list) => {
  render(list);
  fireEvent.press(screen.getByLabelText('Send'));
  // Checked before the second press, so a call from the disabled entry can't hide among the later
  // ones.
  expect(steps).toEqual([]);
  fireEvent.press(screen.getByLabelText('Edit'));
  expect(steps).toEqual(['close', 'edit']);
});

it('announces choices as radios, the ones that are off too', () => {
  // Passes `selected` even when it is false: left out, the entry would be a button and not a
  // radio.
  const choice = (label: string, selected: boolean): ActionItem => ({ icon: 'bed', label, selected, onPress: onClose });
  render(<ActionSheet visible actions={[choice('Classic', true), choice('Luxury', false)]} onClose={onClose} />);
  expect(screen.getByRole('radio', { name: 'Classic', checked: true })).toBeTruthy();
  expect(screen.getByRole('radio', { name: 'Luxury', checked: false })).toBeTruthy();
});
