/** Word's "mso-bidi-font-weight" is no weight, and the medium one of many web pages is not bold. */
const WEIGHT = /(?:^|[;\s])(font-weight:\s*(?:normal|bold|[46-9]00))/;

/** The colours and fonts of a foreign page suit neither theme. Bold stays: Google Docs puts all into a <b> that isn't. */
export const pastedHtml = (html: string): string =>
  html.replace(/(<[^>]*?)\sstyle=(["'])(.*?)\2/gs, (_, tag: string, __, style: string) => {
    const weight = WEIGHT.exec(style)?.[1];
    return weight ? `${tag} style="${weight}"` : tag;
  });
