import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';

import { dialog } from '@/ui/dialog/dialog';

import type { FormatState, Order } from './formats';
import { NO_FORMATS } from './formats';
import { PlainFallback } from './PlainFallback';
import { RichTextEditor } from './RichTextEditor';
import type { RichTextPageProps } from './RichTextPage';

let page: RichTextPageProps;
const orders: Order[] = [];
jest.mock('./LazyRichTextPage', () => ({
  LazyRichTextPage: (props: RichTextPageProps) => {
    page = props;
    if (props.ref && typeof props.ref === 'object') {
      props.ref.current = { obey: (order: unknown) => void orders.push(order as Order) };
    }
    return null;
  },
}));

const Owner = ({ Field }: { Field: typeof RichTextEditor }) => {
  const [html, setHtml] = useState('<p>Old</p>');
  return (
    <>
      <Field label="Note" html={html} onChangeHtml={setHtml} />
      <Text aria-label="Stored">{html}</Text>
    </>
  );
};
const stored = () => screen.getByLabelText('Stored').props.children;
const focus = (focused: boolean): FormatState => ({ ...NO_FORMATS, focused });

it('hands over the last words when the cursor leaves, and restores them in a page that was closed meanwhile', async () => {
  render(<Owner Field={RichTextEditor} />);
  expect(screen.getAllByLabelText('Loading')).not.toEqual([]);
  await act(() => page.onReady());
  expect(screen.queryAllByLabelText('Loading')).toEqual([]);
  expect(orders).toEqual([]);

  await act(async () => {
    await page.onFormat(focus(true));
    await page.onHtml('<p>New</p>', 0);
  });
  expect(stored()).toBe('<p>Old</p>');
  await act(() => page.onFormat(focus(false)));
  expect(stored()).toBe('<p>New</p>');
  expect(orders).toEqual([]);

  await act(() => page.onReady());
  expect(orders).toEqual([{ kind: 'replace', html: '<p>New</p>', revision: 0, undoable: false }]);
});

it('hands over the last words when the field goes away', async () => {
  const change = jest.fn();
  render(<RichTextEditor label="Note" onChangeHtml={change} />);
  await act(() => page.onHtml('<p>New</p>', 0));
  screen.unmount();
  expect(change.mock.calls).toEqual([['<p>New</p>']]);
});

it('takes plain lines where the editor cannot run, and keeps them as typed', () => {
  render(<Owner Field={PlainFallback} />);
  const field = screen.getByLabelText('Note');
  expect(field.props.value).toBe('Old');
  fireEvent.changeText(field, 'Tea & <cake> \r\n   \n');
  expect(stored()).toBe('<p>Tea &amp; &lt;cake&gt;</p>');
  expect(screen.getByLabelText('Note').props.value).toBe('Tea & <cake> \r\n   \n');
  fireEvent.changeText(field, ' ');
  expect(stored()).toBe('');
});

it('lets a tap on the toolbar pass while the page has yet to load', () => {
  render(<Owner Field={RichTextEditor} />);
  Object.assign(page.ref ?? {}, { current: {} });
  expect(() => fireEvent.press(screen.getByLabelText('Heading'))).not.toThrow();
});

it('lets go of the keyboard when an alert comes up', async () => {
  render(<Owner Field={RichTextEditor} />);
  await act(() => page.onFormat(focus(true)));
  act(() => dialog.alert('Discard your changes?'));
  expect(orders.at(-1)).toEqual({ kind: 'blur' });
  act(dialog.clear);
});
