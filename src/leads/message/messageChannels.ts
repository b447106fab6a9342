export const MESSAGE_PANEL_TABS = [
  { key: 'whatsapp', label: 'WhatsApp' },
  { key: 'email', label: 'Email' },
  { key: 'sms', label: 'SMS' },
  { key: 'record', label: 'Record' },
] as const;

export type MessageTab = (typeof MESSAGE_PANEL_TABS)[number]['key'];

/** The channels for which the phone has an app. */
export type SendingChannel = Exclude<MessageTab, 'record'>;

export type Direction = 'inbound' | 'outbound';

// Icons are named as the web application names them: `ionFor` gives the phone's.
export const MESSAGE_CHANNELS = [
  { value: 'whatsapp', label: 'WhatsApp', icon: 'forum' },
  { value: 'email', label: 'Email', icon: 'mail' },
  { value: 'sms', label: 'SMS', icon: 'sms' },
  { value: 'in_person', label: 'In person', icon: 'handshake' },
  { value: 'other', label: 'Other', icon: 'chat' },
];

/** By the `type` of a contact or message. */
export const CHANNEL_LABELS: Readonly<Record<string, string>> = {
  call: 'Call',
  email: 'Email',
  whatsapp: 'WhatsApp',
  sms: 'SMS',
  in_person: 'In person',
  video_call: 'Video',
  chat: 'Chat',
  other: 'Message',
};

export const CONTACT_ICONS: Readonly<Record<string, string>> = {
  call: 'call',
  whatsapp: 'forum',
  email: 'mail',
  sms: 'sms',
  in_person: 'handshake',
  video_call: 'videocam',
  chat: 'chat',
  other: 'phone_in_talk',
};

/** "other" says nothing, and has no phrase. */
export const CONTACT_OUTCOME_LABELS: Readonly<Record<string, string>> = {
  connected: 'spoke to them',
  no_answer: 'no answer',
  busy: 'line busy',
  wrong_number: 'wrong number',
  left_message: 'message left',
  callback_requested: 'callback requested',
  not_interested: 'not interested',
};

/** Who wrote to the agency is waiting for its answer. */
export const suggestedFollowUpOffsetDays = (direction?: Direction): number => (direction === 'inbound' ? 1 : 3);
