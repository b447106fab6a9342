/** The point of a pasted "Rs. 1,500" is no decimal point: kept, it would make the amount 0.15. */
export const withoutAbbreviationPoint = (text: string): string => text.replace(/^(\D*[a-z])\./i, '$1');

/** What a field for a figure keeps of the typed text: digits and points. */
export const decimalCharacters = (text: string): string => withoutAbbreviationPoint(text).replace(/[^\d.]/g, '');
