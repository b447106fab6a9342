/** The quiet time after which a text in the making goes to its owner. */
const QUIET = 200;

/**
 * Stands between an editor, which knows every letter at once, and the owner of the text, which gets it in each pause.
 * What was typed since the last report is never dropped but for a text that the owner puts in its place.
 */
export class TypedHtml {
  /** Counts the texts that the owner put in place of the typed one. */
  revision = 0;

  private report?: (html: string) => void;
  private typed: string;
  private reported: string;
  /** Reports that the owner hasn't shown back yet. */
  private echoes: string[] = [];
  private timer?: ReturnType<typeof setTimeout>;

  constructor(start: string) {
    this.typed = start;
    this.reported = start;
  }

  /** To be called with each draw of the owner. */
  reportTo(report: (html: string) => void) {
    this.report = report;
  }

  get latest(): string {
    return this.typed;
  }

  /** A change to an earlier revision comes from a page that hadn't heard of the new text yet. */
  type(html: string, revision = this.revision) {
    if (revision !== this.revision) return;
    this.typed = html;
    clearTimeout(this.timer);
    this.timer = setTimeout(this.flush, QUIET);
  }

  flush = () => {
    clearTimeout(this.timer);
    if (this.typed === this.reported) return;
    this.reported = this.typed;
    this.echoes.push(this.typed);
    this.report?.(this.typed);
  };

  /** Takes the text that the owner now holds; true when the editor must show it in place of its own. */
  receive(html: string): boolean {
    const echo = this.echoes.indexOf(html);
    this.echoes = echo < 0 ? [] : this.echoes.slice(echo + 1);
    if (echo >= 0 || html === this.reported) return false;
    clearTimeout(this.timer);
    this.revision += 1;
    this.typed = html;
    this.reported = html;
    return true;
  }
}
