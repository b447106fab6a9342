/*
 * Translates the Material icon names used by the lead tables and history into names the app's own
 * icon set knows. The lookup goes through one fixed map, and a null, missing or unlisted name
 * gives 'ellipse-outline', so a caller gets an icon in every case.
 */
import type { IconName } from '@/ui/icons/Icon';

/**
 * Names may share an icon: 'call' and 'call_made' both give 'call-outline'.
 */
const IONS: ReadonlyMap<string, IconName> = new Map([
  ['fiber_new', 'sparkles-outline'],
  ['call_made', 'call-outline'],
  ['verified', 'shield-checkmark-outline'],
  ['send', 'paper-plane-outline'],
  ['handshake', 'people-outline'],
  ['schedule', 'time-outline'],
  ['pause_circle', 'pause-circle-outline'],
  ['check_circle', 'checkmark-circle-outline'],
  ['cancel', 'close-circle-outline'],
  ['content_copy', 'copy-outline'],
  ['block', 'ban-outline'],
  ['priority_high', 'alert-circle-outline'],
  ['sticky_note_2', 'document-text-outline'],
  ['call', 'call-outline'],
  ['forum', 'logo-whatsapp'],
  ['mail', 'mail-outline'],
  ['sms', 'chatbox-outline'],
  ['videocam', 'videocam-outline'],
  ['phone_in_talk', 'chatbubble-ellipses-outline'],
  ['event_available', 'checkmark-done-outline'],
  ['event', 'calendar-outline'],
  ['assignment_ind', 'person-add-outline'],
  ['group_off', 'people-outline'],
  ['timer', 'timer-outline'],
  ['flag', 'flag-outline'],
]);

/** The phone's icon for a Material one that a lead's tables and history name. */
export const ionFor = (material: string | null | undefined): IconName => IONS.get(material ?? '') ?? 'ellipse-outline';
