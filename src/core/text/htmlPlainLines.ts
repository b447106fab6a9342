/** HTML as plain text with its line breaks, for text fields and messages. `htmlPreview` has the one-line twin. */
export function htmlToText(html: string | null | undefined): string {
  if (!html) return '';
  return (
    html
      .replace(/(<(?:li|td|th)\b[^>]*>)\s*<p\b[^>]*>/gi, '$1')
      .replace(/<\/p>\s*(<\/(?:li|td|th)>)/gi, '$1')
      .replace(/<\/t[dh]>\s*(?=<t[dh]\b)/gi, ' · ')
      .replace(/<br\s*\/?>/gi, '\n')
      // These begin and end a line even where they hold or follow bare text.
      .replace(/([^>\s])\s*<(?:\/?blockquote|table)\b[^>]*>/gi, '$1\n')
      .replace(/<\/(?:p|div|li|tr|h[1-6])>/gi, '\n')
      .replace(/<li\b[^>]*>/gi, '• ')
      .replace(/<[^>]*>/g, '')
      .replace(/&nbsp;/g, ' ')
      .replace(/&lt;/g, '<')
      .replace(/&gt;/g, '>')
      .replace(/&quot;/g, '"')
      .replace(/&#39;/g, "'")
      .replace(/&amp;/g, '&')
      .replace(/[ \t]+\n/g, '\n')
      .replace(/\n{3,}/g, '\n\n')
      .trim()
  );
}
