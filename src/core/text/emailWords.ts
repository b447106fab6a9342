import { htmlToText } from './htmlPlainLines';

/** The words of a whole e-mail, which is laid out in tables. */
export const emailWords = (html: string | null | undefined): string =>
  htmlToText(
    (html ?? '')
      .replace(/<(head|style|script)\b[\s\S]*?<\/\1\s*>/gi, '')
      .replace(/<\/tr\s*>/gi, '\n')
      .replace(/<\/t[dh]\s*>/gi, '  '),
  );
