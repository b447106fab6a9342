import { Mark, Node } from '@tiptap/core';
import { TaskItem, TaskList } from '@tiptap/extension-list';

const attributes =
  (...names: string[]) =>
  () =>
    Object.fromEntries(names.map((name) => [name, { default: null }]));

const Picture = Node.create({
  name: 'image',
  group: 'inline',
  inline: true,
  addAttributes: attributes('src', 'alt', 'title', 'width', 'height'),
  parseHTML: () => [{ tag: 'img[src]' }],
  renderHTML: ({ HTMLAttributes }) => ['img', HTMLAttributes],
});

const Table = Node.create({
  name: 'table',
  group: 'block',
  content: 'tableRow+',
  isolating: true,
  parseHTML: () => [{ tag: 'table' }],
  renderHTML: () => ['table', ['tbody', 0]],
});

const TableRow = Node.create({
  name: 'tableRow',
  content: 'tableCell*',
  parseHTML: () => [{ tag: 'tr' }],
  renderHTML: () => ['tr', 0],
});

const TableCell = Node.create({
  name: 'tableCell',
  content: 'block+',
  isolating: true,
  addAttributes: () => ({
    ...attributes('colspan', 'rowspan')(),
    heads: { default: false, rendered: false, parseHTML: (cell) => cell.tagName === 'TH' },
  }),
  parseHTML: () => [{ tag: 'td' }, { tag: 'th' }],
  renderHTML: ({ node, HTMLAttributes }) => [node.attrs.heads ? 'th' : 'td', HTMLAttributes, 0],
});

/** Text colour and highlight. */
const Colour = Mark.create({
  name: 'colour',
  // Coloured words may lie in a highlight.
  excludes: '',
  addAttributes: () => ({
    tag: { default: 'span', rendered: false, parseHTML: (element) => element.tagName.toLowerCase() },
    color: {
      default: null,
      parseHTML: (element) => element.style.color || null,
      renderHTML: ({ color }) => (color ? { style: `color: ${color}` } : {}),
    },
    background: {
      default: null,
      parseHTML: (element) => element.style.backgroundColor || null,
      renderHTML: ({ background }) => (background ? { style: `background-color: ${background}` } : {}),
    },
  }),
  parseHTML: () => [
    { tag: 'mark' },
    { tag: 'span', getAttrs: ({ style }) => (style.color || style.backgroundColor ? null : false) },
  ],
  renderHTML: ({ mark, HTMLAttributes }) => [mark.attrs.tag, HTMLAttributes, 0],
});

/** What the web editor can write and the toolbar here can't. Without them an edit on the phone would drop it. */
export const STORED_FORMATS = [
  Picture,
  Table,
  TableRow,
  TableCell,
  Colour,
  TaskList,
  TaskItem.configure({ nested: true }),
];
