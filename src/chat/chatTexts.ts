import type { ChatMode, ChatStatus } from './Conversation';

/** What the panel calls the record and the page that the customer writes from. */
export type ChatCopy = { noun: string; place: string; idle: string };

export function modeLabel(mode: ChatMode, noun: string): string {
  if (mode === 'inherit') return 'Follow the agency setting';
  return `${mode === 'on' ? 'On' : 'Off'} for this ${noun}`;
}

export function modeHint(mode: ChatMode, { agencyEnabled }: ChatStatus, { noun, place }: ChatCopy) {
  if (mode === 'inherit') return `Your agency has it ${agencyEnabled ? 'on' : 'off'} for every ${noun}`;
  return mode === 'off' ? `Your customer can no longer write from their ${place}` : undefined;
}

export const modeQuestion = ({ noun, place }: ChatCopy): string =>
  `Whether your customer can write to you from this ${noun}’s ${place.split(' ').at(-1)}.`;

export function emptyThreadText(isOff: boolean, canWrite: boolean, { place }: ChatCopy): string {
  if (isOff) {
    const turnOn = canWrite ? ' Turn it on from the ⋮ menu.' : '';
    return `The chat is off, so your customer cannot write from their link.${turnOn}`;
  }
  const answer = canWrite ? ' and you can answer below' : '';
  return `When your customer writes from the chat on their ${place}, it lands here${answer}.`;
}
