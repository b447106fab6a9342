import { useIsFocused } from 'expo-router';

import type { ChatTarget } from './Conversation';
import { unseenCount } from './chatLines';
import { useConversation } from './conversationQueries';
import { useChatSeen } from './useChatSeen';

/** How many of the customer's lines have not been seen; none while the panel shows them. */
export function useChatBadge(target: ChatTarget | string, open: boolean, enabled = true): number {
  // Back in front, the record asks at once.
  const { data } = useConversation(target, open, { enabled, subscribed: useIsFocused() });
  const [seen] = useChatSeen(target);
  return open ? 0 : unseenCount(data?.entries ?? [], seen);
}

export const useBookingChatBadge = (id: string, open: boolean, enabled = true): number =>
  useChatBadge({ kind: 'bookings', id }, open, enabled);
