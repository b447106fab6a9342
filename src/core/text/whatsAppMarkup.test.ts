import { type InlineToken, parseInline, parseWhatsApp } from './whatsAppMarkup';

/** Runs in short: bold(x), code(x), plain text as it is, joined by "|". */
const short = (tokens: readonly InlineToken[]): string =>
  tokens
    .map((token) => {
      if (token.t === 'text') return token.v;
      return `${token.t}(${'v' in token ? token.v : short(token.c)})`;
    })
    .join('|');

test.each([
  ['*Day 1:* Arrival', 'bold(Day 1:)| Arrival'],
  ['_my_file_', 'italic(my_file)'],
  ['snake_case_name 2*3*4 it*s*', 'snake_case_name 2*3*4 it*s*'],
  ['(*a*)', '(|bold(a)|)'],
  ['**bold**', 'bold(*bold)|*'],
  ['*a *b* c*', 'bold(a *b)| c*'],
  ['*bold*s and *bold*.', 'bold(bold*s and *bold)|.'],
  ['*_x_*', 'bold(italic(x))'],
  ['`*x*`', 'code(*x*)'],
  ['*`x`*', 'bold(code(x))'],
  ['```a b```', 'mono(a b)'],
  ['``` code ```', '``` code ```'],
  ['``x``', 'code(`x)|`'],
  ['~~x~~', 'strike(~x)|~'],
  ['a * b * c', 'a * b * c'],
  ['**', '**'],
  ['*a**', 'bold(a)|*'],
  ['see https://ab/cd).', 'see |link(https://ab/cd)|).'],
  ['x:https://ab', 'x:https://ab'],
  ['http://a', 'http://a'],
  ['(https://ab/_x_)', '(https://ab/|italic(x)|)'],
  ['*https://ab*', 'bold(link(https://ab))'],
])('%s', (line, runs) => {
  expect(short(parseInline(line))).toBe(runs);
});

/** Blocks in short: their type, an "ol" with its first number, and their lines or items. */
const blocks = (message: unknown) =>
  parseWhatsApp(message).map((block) => {
    if (block.type === 'gap') return 'gap';
    const lines = 'lines' in block ? block.lines : block.items;
    return `${block.type}${block.type === 'ol' ? block.start : ''}: ${lines.map(short).join(' / ')}`;
  });

test.each([
  [
    '\n\nHi *you*,\r\n\r\n \r\nTrip:\n- one\n- two\n> Note\n3. a\n3) b\n',
    ['p: Hi |bold(you)|,', 'gap', 'p: Trip:', 'ul: one / two', 'quote: Note', 'ol3: a / b'],
  ],
  ['* bold*\n*bold*', ['ul: bold*', 'p: bold(bold)']],
  ['-\n1.\n1.5 kg\n1234. x\n•item', ['p: - / 1. / 1.5 kg / 1234. x / •item']],
  ['007) x\n9. y\n\n2. z', ['ol7: x / y', 'gap', 'ol2: z']],
  ['  > x\n>  x\n>', ['p:   > x', 'quote:  x / ']],
  ['- > x\n   - in\nafter', ['ul: > x / in', 'p: after']],
  ['```\ncode\n```', ['p: ``` / code / ```']],
  [undefined, []],
  [' \n', []],
])('%j', (message, expected) => {
  expect(blocks(message)).toEqual(expected);
});
