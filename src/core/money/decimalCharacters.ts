/** What a field for a figure keeps of the typed text: digits and points. */
export const decimalCharacters = (text: string): string => text.replace(/[^\d.]/g, '');
