/** A text that another sentence follows: the service ends its messages without a full stop. */
export const sentence = (text: string): string => (/[.!?…]$/.test(text.trimEnd()) ? text : `${text.trimEnd()}.`);
