import { fireEvent, render, screen } from '@testing-library/react-native';

import { InclusionList } from './InclusionList';
import { RichDocument } from './RichDocument';
import { RichText } from './RichText';

jest.mock('uniwind', () => ({}));

const lines = (count: number) => Array.from({ length: count }, (_, i) => `<p>Line ${i + 1}</p>`).join('');
const shown = () => screen.getAllByText(/^Line/).length;

test('a long document shows its beginning, then all of it', () => {
  const { rerender } = render(<RichDocument content={{ formatted: ' ', plainText: 'Line 1' }} />);
  expect(shown()).toBe(1);
  rerender(<RichDocument content={lines(10)} />);
  expect(shown()).toBe(10);
  expect(screen.queryByRole('button')).toBeNull();

  rerender(<RichDocument content={lines(11)} />);
  expect(shown()).toBe(8);
  fireEvent.press(screen.getByRole('button', { name: 'Show all · 3 more' }));
  expect(shown()).toBe(11);
  fireEvent.press(screen.getByRole('button', { name: 'Show less' }));
  expect(shown()).toBe(8);
});

test('a list of inclusions shows six', () => {
  render(<InclusionList side="exclusions" content={{ formatted: lines(7) }} />);
  expect(screen.getAllByLabelText('Not included')).toHaveLength(6);
  fireEvent.press(screen.getByRole('button', { name: 'Show all 7' }));
  expect(shown()).toBe(7);
});

test('a description is clamped by its blocks and by its length', () => {
  const { rerender } = render(<RichText html={lines(3)} />);
  expect(screen.queryByText('Read more')).toBeNull();
  rerender(<RichText html={lines(4)} />);
  expect(shown()).toBe(2);
  fireEvent.press(screen.getByText('Read more'));
  expect(shown()).toBe(4);
});
