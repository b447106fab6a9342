import type { ChoiceOption } from '@/ui/fields/ChoiceOption';

/** How the enquirer likes to be reached; `contactLog` lists the ways in which a contact was made. */
export const CONTACT_METHODS: readonly (ChoiceOption & { icon: string })[] = [
  { value: 'phone', label: 'Phone', icon: 'call' },
  { value: 'email', label: 'Email', icon: 'mail' },
  { value: 'whatsapp', label: 'WhatsApp', icon: 'forum' },
  { value: 'sms', label: 'SMS', icon: 'sms' },
  { value: 'video_call', label: 'Video call', icon: 'videocam' },
  { value: 'any', label: 'Any', icon: 'contact_support' },
];

export const CONTACT_TIMES: readonly ChoiceOption[] = [
  { value: 'morning', label: 'Morning' },
  { value: 'afternoon', label: 'Afternoon' },
  { value: 'evening', label: 'Evening' },
  { value: 'anytime', label: 'Any time' },
];

/** Every method that a logged contact can have. @public */
export const CONTACT_LOG_METHODS: readonly (ChoiceOption & { icon: string })[] = [
  { value: 'phone', label: 'Phone', icon: 'call' },
  { value: 'email', label: 'Email', icon: 'mail' },
  { value: 'whatsapp', label: 'WhatsApp', icon: 'forum' },
  { value: 'sms', label: 'SMS', icon: 'sms' },
  { value: 'in_person', label: 'In person', icon: 'handshake' },
  { value: 'video_call', label: 'Video call', icon: 'videocam' },
  { value: 'other', label: 'Other', icon: 'more_horiz' },
];
