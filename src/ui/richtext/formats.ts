/** The formats and steps of the toolbar. */
export const COMMANDS = [
  'undo',
  'redo',
  'heading',
  'bulletList',
  'orderedList',
  'blockquote',
  'bold',
  'italic',
  'underline',
  'strike',
] as const;

export type Command = (typeof COMMANDS)[number];

/** What the page tells of the place where the cursor is. */
export type FormatState = {
  focused: boolean;
  active: Command[];
  blocked: Command[];
  /** The address of the link there. */
  link: string | null;
};

/** What the app asks of the page. */
export type Order =
  | { kind: 'format'; command: Command }
  | { kind: 'link'; href: string }
  | { kind: 'unlink' }
  | { kind: 'blur' }
  | { kind: 'replace'; html: string; revision: number; undoable: boolean };

export const NO_FORMATS: FormatState = { focused: false, active: [], blocked: ['undo', 'redo'], link: null };
