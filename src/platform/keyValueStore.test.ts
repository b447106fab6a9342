import { openKeyValueStore } from './keyValueStore';

test('in the browser a stored value that is not JSON reads as missing', () => {
  localStorage.setItem('notes\\theme', '{broken');
  expect(openKeyValueStore('notes').getString('theme')).toBeUndefined();
});
