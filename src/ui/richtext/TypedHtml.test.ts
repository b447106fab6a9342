import { TypedHtml } from './TypedHtml';

const reports: string[] = [];
const written = (start: string) => {
  const text = new TypedHtml(start);
  text.reportTo((html) => reports.push(html));
  return text;
};

beforeEach(() => {
  jest.useFakeTimers();
  reports.splice(0);
});
afterEach(() => jest.useRealTimers());

it('reports in each pause of typing, and at once when asked for the last words', () => {
  const text = written('');
  text.type('a');
  jest.advanceTimersByTime(199);
  text.type('ab');
  jest.advanceTimersByTime(199);
  expect(reports).toEqual([]);
  jest.advanceTimersByTime(1);
  text.type('abc');
  text.flush();
  jest.advanceTimersByTime(1000);
  expect(reports).toEqual(['ab', 'abc']);
});

it('keeps what is being typed through the echoes of its owner, late ones too', () => {
  const text = written('');
  for (const html of ['a', 'ab']) {
    text.type(html);
    text.flush();
  }
  text.type('abc');
  expect([text.receive('a'), text.receive('ab')]).toEqual([false, false]);
  expect(text.latest).toBe('abc');
});

it('gives way to a text that the owner puts in its place, an earlier one of its own too', () => {
  const text = written('');
  for (const html of ['a', 'ab']) {
    text.type(html);
    text.flush();
    text.receive(html);
  }
  text.type('abc');
  expect(text.receive('a')).toBe(true);
  text.type('abcd', 0);
  jest.advanceTimersByTime(1000);
  expect(text.latest).toBe('a');
  expect(reports).toEqual(['a', 'ab']);
});
