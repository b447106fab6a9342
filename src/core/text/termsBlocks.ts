import { escapeHtml, pieceHtml } from './editableHtml';
import { htmlToText, isHtml, UNREADABLE } from './htmlPreview';
import { newBlockKey, type TermsBlock, type TermsKind } from './TermsBlock';

const TOKEN = /<(\/?)([a-z][a-z\d]*)([^>]*)>|[^<]+/gi;
const ALIGNMENT = /\sstyle="text-align:\s*(left|center|right|justify);?"/i;

const HEADING = /^h[1-6]$/;
const CONTAINERS = new Set([
  'p',
  'div',
  'blockquote',
  'pre',
  'td',
  'th',
  'section',
  'article',
  'figcaption',
  'caption',
]);
const BREAKERS = new Set(['hr', 'img', 'table', 'thead', 'tbody', 'tfoot', 'tr', 'figure']);

function alignmentOf(attributes: string): { attrs?: string } {
  const side = ALIGNMENT.exec(attributes)?.[1];
  return side ? { attrs: ` style="text-align: ${side.toLowerCase()}"` } : {};
}

/** Collects blocks while the document is read; only one is open at a time. */
class BlockReader {
  readonly blocks: TermsBlock[] = [];
  private current: Pick<TermsBlock, 'kind' | 'html' | 'tag' | 'attrs'> | undefined;
  private readonly lists: string[] = [];
  private itemDepth = 0;

  private get itemKind(): TermsKind {
    return this.lists.at(-1) === 'ol' ? 'numbered' : 'bullet';
  }

  /** The kind of text that stands in no element of its own. */
  private get looseKind(): TermsKind {
    return this.itemDepth > 0 ? this.itemKind : 'paragraph';
  }

  private start(kind: TermsKind, more: { tag?: string; attrs?: string } = {}): void {
    this.finish();
    this.current = { kind, html: '', ...more };
  }

  private append(html: string): void {
    if (!this.current) this.start(this.looseKind);
    if (this.current) this.current.html += html;
  }

  finish(): void {
    if (!this.current) return;
    const { html, ...block } = this.current;
    this.current = undefined;
    const text = htmlToText(html);
    if (text) this.blocks.push({ key: newBlockKey(), ...block, html: pieceHtml(html, text), text });
  }

  text(text: string): void {
    if (this.current || text.trim()) this.append(text);
  }

  tag(written: string, name: string, closing: boolean, attributes: string): void {
    const inItem = this.itemDepth > 0;
    if (name === 'ul' || name === 'ol') {
      this.finish();
      if (closing) this.lists.pop();
      else this.lists.push(name);
    } else if (name === 'li') {
      this.itemDepth = Math.max(0, this.itemDepth + (closing ? -1 : 1));
      if (closing) this.finish();
      else this.start(this.itemKind);
    } else if (HEADING.test(name)) {
      if (closing) this.finish();
      else if (!inItem) this.start('heading', { tag: name, ...alignmentOf(attributes) });
    } else if (name === 'br') {
      const kind = this.current?.kind ?? this.looseKind;
      this.finish();
      if (inItem) this.start(kind);
    } else if (CONTAINERS.has(name)) {
      if (inItem) return;
      if (closing) this.finish();
      else this.start('paragraph', name === 'p' ? alignmentOf(attributes) : {});
    } else if (BREAKERS.has(name)) {
      if (!inItem) this.finish();
    } else if (this.current || !closing) {
      this.append(written);
    }
  }
}

/** Stored terms as the flat list that the phone edits. What it can't keep is told by `termsLosses`. */
export function termsBlocks(stored: unknown): TermsBlock[] {
  if (typeof stored !== 'string' || !stored) return [];
  if (!isHtml(stored)) return blocksFromText(stored);
  const reader = new BlockReader();
  for (const [token, slash, name, attributes = ''] of stored.replace(UNREADABLE, '').matchAll(TOKEN)) {
    if (name) reader.tag(token, name.toLowerCase(), slash === '/', attributes);
    else reader.text(token);
  }
  reader.finish();
  return reader.blocks;
}

const BARE_MARKER = /^(?:[•*-]|\d{1,3}[.)])$/;

function lineBlock(line: string): TermsBlock[] {
  const [, bullet, clause] = /^(?:([•*-])|\d{1,3}[.)])\s+(\S[\s\S]*)$/.exec(line) ?? [];
  const text = clause ?? line;
  if (!text) return [];
  const kind = bullet ? 'bullet' : clause ? 'numbered' : 'paragraph';
  return [{ key: newBlockKey(), kind, html: escapeHtml(text), text }];
}

/** Plain text as blocks; a marker on a line of its own, as copied from a PDF, belongs to the next line. */
export function blocksFromText(text: string): TermsBlock[] {
  const lines = text
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);
  return lines.flatMap((line, i) => {
    if (BARE_MARKER.test(line)) return [];
    const before = lines[i - 1] ?? '';
    return lineBlock(BARE_MARKER.test(before) ? `${before} ${line}` : line);
  });
}
