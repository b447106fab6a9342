const { format } = require('node:util');

// An answer of the service may arrive between two steps of a test: that is the network, not a fault.
const EXPECTED = /not wrapped in act\(|not configured to support act|in mocked MMKV/;

let errors = [];
console.error = (...words) => {
  const text = format(...words);
  if (!EXPECTED.test(text)) errors.push(text);
};
const { warn } = console;
console.warn = (...words) => EXPECTED.test(String(words[0])) || warn(...words);

// A test that means to cause one replaces `console.error` with a spy.
afterEach(() => {
  const seen = errors;
  errors = [];
  if (seen.length > 0) throw new Error(`The console showed an error:\n${seen.join('\n\n')}`);
});
