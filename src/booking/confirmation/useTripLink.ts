import { useEffect, useState } from 'react';

import { lostAnswerText } from '@/core/api/rereadIfLost';
import { snackbar } from '@/core/snackbar/snackbar';
import { dialog } from '@/ui/dialog/dialog';
import type { Share } from '@/ui/share/useShareSheet';

import type { TripPageLink } from './data/ConfirmationRecord';
import { confirmationApi, confirmationError } from './data/confirmationApi';

export interface TripLinkState {
  link: TripPageLink | null;
  /** The booking has a link, whose address is being read. */
  loading: boolean;
  create: () => void;
  revoke: () => void;
}

export const REVOKE_WARNING =
  'The address stops working at once, including for anyone who already has it. A new link is a different address.';

export function useTripLink(
  bookingId: string,
  linkLive: boolean,
  run: Share['run'],
  onLinkChange: () => void,
): TripLinkState {
  /** Undefined until the service has been asked. */
  const [link, setLink] = useState<TripPageLink | null>();

  useEffect(() => {
    if (!linkLive) return;
    let isCurrent = true;
    confirmationApi
      .shareLink(bookingId)
      .catch(() => null)
      .then((live) => isCurrent && setLink((held) => (live?.url ? live : (held ?? null))));
    return () => {
      isCurrent = false;
    };
  }, [bookingId, linkLive]);

  const change = (action: string, write: () => Promise<TripPageLink | null>, fallback: string) =>
    run(action, () =>
      write().then(
        (next) => {
          setLink(next);
          onLinkChange();
        },
        (error) => snackbar(lostAnswerText(error) ?? confirmationError(error, fallback)),
      ),
    );

  const withdraw = async () => {
    await confirmationApi.revokeLink(bookingId);
    snackbar('Trip page link revoked. The old address no longer opens.');
    return null;
  };

  return {
    link: link ?? null,
    loading: linkLive && link === undefined,
    create: () =>
      change('create', () => confirmationApi.shareLink(bookingId), 'The trip page link could not be created.'),
    revoke: () =>
      dialog.alert('Revoke the link?', REVOKE_WARNING, [
        { text: 'Keep it', style: 'cancel' },
        {
          text: 'Revoke now',
          style: 'destructive',
          onPress: () => change('revoke', withdraw, 'The link could not be revoked.'),
        },
      ]),
  };
}
