/*
 * Takes the avatar text from the session, makes a reference of it and looks up that one address.
 */
import { useAuth } from '@/core/session/useAuth';

import { avatarRef } from './PhotoRef';
import { usePhotoUrls } from './usePhotoUrls';

/** The signed-in user's own picture. */
export function useMyPhotoUrl(): string | null {
  const ref = avatarRef(useAuth((state) => state.user?.avatar));
  const { urlOf } = usePhotoUrls([ref]);
  return urlOf(ref) ?? null;
}
