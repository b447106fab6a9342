const MONTH = '(?:Jan|Feb|Mar|Apr|May|Jun|Jul|Aug|Sep|Oct|Nov|Dec)[a-z]*';

/** The blanks at which a line must not break. */
const TIES = new RegExp(
  [
    // Before a separator or an ellipsis, which end a line and never begin one, and around a multiplication.
    ' (?=[·–—]\\s|…)',
    ' (?=×)|(?<=×) ',
    // "15 Apr 2027", "Apr 15, 2027", "3:05 PM".
    `(?<=\\d) (?=${MONTH}\\b|[AP]M\\b)`,
    `(?<=\\b${MONTH}) (?=\\d)`,
    '(?<=\\b\\d{1,2},) (?=\\d{4}\\b)',
    // "Day 1", "2 add-ons", "₹1,000 pp".
    '(?<=\\b[Dd]ays?) (?=\\d)',
    '(?<=(?:^|[\\s(])\\d{1,3}) (?=[a-z]{3})',
    '(?<=\\d) (?=(?:pp|km|kg)\\b)',
  ].join('|'),
  'g',
);

/** "8 – 14 Feb": a dash lets a line end after it, whatever blank follows, unless a joiner holds them together. */
const DAY_RANGE = /(?<=\b\d{1,2} –) (?=\d{1,2}\b)/g;

/** The hyphen with which formatters write a negative amount or percentage. */
const MINUS = /(?<=^|[\s(])-(?=(?:[A-Z]{0,3}\p{Sc}|[A-Z]{3}\s)?\d)/gu;

/**
 * A text as it is drawn: with a true minus, and without line breaks inside a date, an amount or a count. What is
 * spoken, searched, copied or sent keeps its plain characters.
 */
export const typeset = (text: string): string =>
  text.replace(MINUS, '−').replace(DAY_RANGE, '\ufeff\u00a0').replace(TIES, '\u00a0');
