/** The point of a pasted "Rs. 1,500" is no decimal point: kept, it would make the amount 0.15. */
export const withoutAbbreviationPoint = (text: string): string => text.replace(/^(\D*[a-z])\./i, '$1');

/** What a field for an amount keeps of the typed text: digits and points. */
export const decimalCharacters = (text: string): string => withoutAbbreviationPoint(text).replace(/[^\d.]/g, '');

/** The same for a percentage. It has no thousands, so a comma is its decimal point: some keypads have no other. */
export const percentCharacters = (text: string): string => decimalCharacters(text.replaceAll(',', '.'));
