/*
 * Renders one overlay for each entry of a record, with the host after them, and checks which texts
 * the host draws as entries come, change and go.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Overlay } from './Overlay';
import { OverlayHost } from './OverlayHost';

const App = ({ panels }: { panels: Record<string, string> }) => (
  <>
    {Object.entries(panels).map(([key, text]) => (
      <Overlay key={key}>
        <Text>{text}</Text>
      </Overlay>
    ))}
    <OverlayHost />
  </>
);
const shown = () => screen.queryAllByText(/./).map(({ props }) => props.children);

it('keeps overlays in the order of their opening and drops them with their owner', () => {
  render(<App panels={{ quotation: 'Quotation' }} />);
  screen.rerender(<App panels={{ quotation: 'Quotation', chat: 'Chat' }} />);
  // New text under the same key replaces the layer in its place, so the edited quotation still
  // comes before the chat.
  screen.rerender(<App panels={{ quotation: 'Quotation, edited', chat: 'Chat' }} />);
  expect(shown()).toEqual(['Quotation, edited', 'Chat']);
  screen.rerender(<App panels={{ chat: 'Chat' }} />);
  expect(shown()).toEqual(['Chat']);
});
