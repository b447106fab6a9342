import { useEffect, useRef } from 'react';

import { openLink } from '@/core/contact/openLink';
import { useAppLock } from '@/core/lock/useAppLock';
import { onReturn } from '@/platform/onReturn';
import type { Lead } from '@/records/leads/Lead';
import { leadStatusMeta } from '@/records/leads/options/leadStatusMeta';
import { useLeadPermissions } from '@/records/leads/useLeadPermissions';

import type { LeadSheetRequest } from '../LeadSheetRequest';

export type Reach = (method: 'phone' | 'whatsapp' | 'email', link: string | null) => Promise<void>;

/** Calls back once: when the user is back and past the lock, which a sheet's window would lie above. */
function whenBack(callback: () => void): () => void {
  let stop = onReturn(() => {
    stop();
    if (!useAppLock.getState().locked) return callback();
    stop = useAppLock.subscribe(({ locked }) => {
      if (locked) return;
      stop();
      callback();
    });
  });
  return () => stop();
}

/** Opens the dialler, WhatsApp or the mail app, and asks for the log sheet when the user comes back from it. */
export function useReachAndLog(lead: Lead, onSheet: (request: LeadSheetRequest) => void): Reach {
  const canLog = useLeadPermissions().update && leadStatusMeta(lead.status).open;
  /** Null once the host has gone. */
  const waiting = useRef<{ stop?: () => void } | null>(null);
  useEffect(() => {
    waiting.current = {};
    return () => {
      waiting.current?.stop?.();
      waiting.current = null;
    };
  }, []);

  return async (method, link) => {
    const isOpened = await openLink(link);
    if (!isOpened || !canLog || !waiting.current) return;
    waiting.current.stop?.();
    waiting.current.stop = whenBack(() => onSheet({ kind: 'contact', method }));
  };
}
