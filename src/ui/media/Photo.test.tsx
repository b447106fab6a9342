import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';

import { Avatar } from './Avatar';
import { Photo } from './Photo';

const fail = () => act(() => screen.UNSAFE_getByType(Image).props.onError({ error: 'gone' }));
const shown = () => screen.UNSAFE_queryByType(Image)?.props.source;

test.each([
  ['photo', (uri: string) => <Photo uri={uri} icon="bed-outline" />],
  ['avatar', (uri: string) => <Avatar name="Meera Nair" uri={uri} />],
])('a %s tries another address after a failure, and the failed one no more', (_, element) => {
  render(element('https://files.example/a.jpg'));
  fail();
  expect(shown()).toBeUndefined();
  screen.rerender(element('https://files.example/b.jpg'));
  expect(shown()).toBe('https://files.example/b.jpg');
  screen.rerender(element('https://files.example/a.jpg'));
  expect(shown()).toBeUndefined();
});

it('loads a picture once, however often its address is signed anew, until that address fails', () => {
  const signed = (signature: number) => <Photo uri={`https://files.example/a.jpg?${signature}`} cacheKey="a" />;
  render(signed(1));
  screen.rerender(signed(2));
  expect(shown()).toEqual({ uri: 'https://files.example/a.jpg?1', cacheKey: 'a' });
  fail();
  expect(shown()).toMatchObject({ uri: 'https://files.example/a.jpg?2' });
  fail();
  expect(shown()).toBeUndefined();
});
