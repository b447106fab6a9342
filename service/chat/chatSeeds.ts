/*
 * Builds the chat state a world starts with: talks by booking, chat modes, an empty store of
 * uploads and a reply count. The talks are written as short tuples, and seedChats turns each into
 * a full entry when it is called. Times are minutes before the world's own now, so the talks keep
 * their age whatever the clock shows. An entry's defaults come first, then the sender's fields,
 * then the line's extras, and later ones win.
 */
import type { ChatMode } from '@/chat/Conversation';
import { CHAT_SOURCE } from '@/chat/chatLines';
import type { ChatAttachment, ConversationEntry } from '@/quotation/data/ConversationEntry';

import { idOf } from '../ids';
import type { World } from '../World';

/** The bookings whose chats show something, by what they show. */
export const CHATS = {
  /** Every kind of entry and of file; two lines are not answered. */
  varied: idOf('booking', 1),
  off: idOf('booking', 2),
  long: idOf('booking', 3),
  /** Cancelled, so that no reply goes out. */
  blocked: idOf('booking', 13),
};

const PRIYA = { direction: 'outbound', loggedBy: idOf('user', 3), loggedByName: 'Priya Sharma' };
const ARJUN = { direction: 'outbound', loggedBy: idOf('user', 2), loggedByName: 'Arjun Kapoor' };
const CUSTOMER = { direction: 'inbound' };
const RECORDED = { source: 'manual' };
/**
 * Spread after a person, it replaces the 'message' kind that seedChats gives by default.
 */
const EVENT = { source: 'manual', entryKind: 'event' };

/** Addresses are relative here; an answer completes them. */
const photo = (name: string): ChatAttachment => {
  const url = `/pictures/${encodeURIComponent(name)}`;
  return { id: name, name, kind: 'image', mime: 'image/jpeg', size: 412_000, width: 480, height: 320, viewUrl: url };
};

/**
 * The name doubles as the id, so names must differ within an entry. Kinds other than 'pdf' can be
 * downloaded but have no address for viewing.
 */
const file = (name: string, kind: string, size: number): ChatAttachment => {
  const url = `/pictures/chat/${encodeURIComponent(name)}`;
  return { id: name, name, kind, size, downloadUrl: url, viewUrl: kind === 'pdf' ? url : null };
};

type Line = [minutesAgo: number, who: object, text: string, more?: Partial<ConversationEntry>];

/**
 * In minutes, the unit of a Line: 4 * DAY - 90 is 5670 minutes ago, ninety minutes after an entry
 * at 4 * DAY.
 */
const DAY = 1440;

/**
 * Must run from oldest to newest, as seedChats reverses the lines without sorting them. A
 * direction written after PRIYA overrides the outbound there, which makes an incoming email that
 * staff logged.
 */
const VARIED: Line[] = [
  [4 * DAY, { ...ARJUN, ...EVENT }, '', { subject: 'Booking confirmed', isSystemGenerated: true }],
  [
    4 * DAY - 90,
    { ...PRIYA, ...RECORDED, direction: 'inbound' },
    'We would like the rooms next to each other, on a low floor.',
    { type: 'email', subject: 'Rooms', edited: true, attachments: [file('Travellers.xlsx', 'sheet', 18_400)] },
  ],
  [4 * DAY - 120, { ...PRIYA, ...EVENT }, '', { type: 'call', subject: 'Called the hotel' }],
  [4 * DAY - 130, { ...ARJUN, ...RECORDED }, 'The hotel holds rooms 12 and 14.', { type: 'whatsapp' }],
  [DAY + 60, CUSTOMER, 'Hello! Do the rooms look out on the sea?'],
  [DAY + 59, CUSTOMER, '', { deleted: true }],
  [DAY + 58, CUSTOMER, 'And is there a cot for the little one?'],
  [DAY + 40, PRIYA, 'Both do, and the cot is arranged 😊', { edited: true }],
  [DAY + 39, PRIYA, '', { attachments: [photo('Sea view.jpg'), photo('Pool.jpg'), photo('Beach.jpg')] }],
  [
    DAY + 37,
    ARJUN,
    'Here is the plan, day by day.',
    { attachments: [file('Goa itinerary.pdf', 'pdf', 1_480_000), file('Consent form.docx', 'doc', 46_000)] },
  ],
  [
    22,
    CUSTOMER,
    'Is this the beach by the hotel?',
    { attachments: [photo('Candolim.jpg'), { ...photo('Wrong one.jpg'), removed: true }] },
  ],
  [20, CUSTOMER, 'We land at 9:40. Could we check in early?', { attachments: [file('Flights.ics', 'other', 900)] }],
];

const TALK = [
  'How far is the fort from the hotel?',
  'About twenty minutes. Your driver waits in the lobby at nine.',
  'Could we have dinner by the lake on the last evening?',
  'Of course. I have asked for a table on the terrace, and will tell you as soon as they answer.',
  'Wonderful, thank you!',
  'My pleasure. Write whenever you need us.',
];

/**
 * The ages run from 40800 minutes, a little over 28 days, down to 170. TALK has an even number of
 * lines, so its repeats keep the customer's words on the even indexes.
 */
const LONG = Array.from(
  { length: 240 },
  (_, i): Line => [(240 - i) * 170, i % 2 ? PRIYA : CUSTOMER, TALK[i % TALK.length] ?? ''],
);

const BLOCKED: Line[] = [
  [5 * DAY, CUSTOMER, 'I am sorry, we have to call the trip off.'],
  [5 * DAY - 30, PRIYA, 'Get well soon. The refund is on its way.'],
];

export function seedChats(world: World) {
  // `first` keeps the ids apart: 0 to 11, 100 to 101 and 200 to 439. They are given before the
  // reversal, so the oldest entry has the lowest.
  const entriesOf = (lines: Line[], first: number): ConversationEntry[] =>
    lines
      .map(([minutesAgo, who, description, more], i) => ({
        _id: idOf('chat', first + i),
        source: CHAT_SOURCE,
        entryKind: 'message',
        communicationDate: new Date(world.now().getTime() - minutesAgo * 60_000).toISOString(),
        description,
        ...who,
        ...more,
      }))
      .reverse();
  return {
    /** By the booking's id, the newest first; the quotations keep their own. */
    talks: new Map([
      [CHATS.varied, entriesOf(VARIED, 0)],
      [CHATS.blocked, entriesOf(BLOCKED, 100)],
      [CHATS.long, entriesOf(LONG, 200)],
    ]),
    /** Of quotations and bookings alike; the others follow the agency. */
    modes: new Map<string, ChatMode>([[CHATS.off, 'off']]),
    uploads: new Map<string, { mime: string; bytes: ArrayBuffer }>(),
    replies: 0,
  };
}
