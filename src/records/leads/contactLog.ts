/*
 * Holds the choices for logging a contact and the icons for showing one. It is plain data: two
 * ordered lists of value and label, and a lookup by key. The keys differ between them: a call is
 * `phone` among the methods but `call` among the icons, so a method's value can't serve as an icon
 * key throughout.
 */
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import type { IconName } from '@/ui/icons/Icon';

/** How somebody was reached; `leadContactOptions` lists how people like to be. */
export const CONTACT_METHODS: readonly (ChoiceOption & { icon: IconName })[] = [
  { value: 'phone', label: 'Call', icon: 'call-outline' },
  { value: 'whatsapp', label: 'WhatsApp', icon: 'logo-whatsapp' },
  { value: 'email', label: 'Email', icon: 'mail-outline' },
  { value: 'sms', label: 'SMS', icon: 'chatbox-outline' },
  { value: 'in_person', label: 'Meeting', icon: 'people-outline' },
  { value: 'video_call', label: 'Video call', icon: 'videocam-outline' },
];

/**
 * The label may differ from its value, as "Call back later" does for `callback_requested`. `other`
 * stands last, after the seven specific outcomes.
 */
export const CONTACT_OUTCOMES: readonly ChoiceOption[] = [
  { value: 'connected', label: 'Connected' },
  { value: 'no_answer', label: 'No answer' },
  { value: 'busy', label: 'Busy' },
  { value: 'left_message', label: 'Left a message' },
  { value: 'callback_requested', label: 'Call back later' },
  { value: 'not_interested', label: 'Not interested' },
  { value: 'wrong_number', label: 'Wrong number' },
  { value: 'other', label: 'Other' },
];

/** By the `type` of an activity entry. */
export const COMMUNICATION_ICON: Readonly<Record<string, IconName>> = {
  call: 'call-outline',
  whatsapp: 'logo-whatsapp',
  email: 'mail-outline',
  sms: 'chatbox-outline',
  in_person: 'people-outline',
  video_call: 'videocam-outline',
  chat: 'chatbubbles-outline',
  other: 'chatbubble-ellipses-outline',
};
