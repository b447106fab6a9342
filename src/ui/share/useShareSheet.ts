import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { type SharedValue, useSharedValue } from 'react-native-reanimated';

import { failureText } from '@/core/api/apiErrors';
import { snackbar, useSnackbar } from '@/core/snackbar/snackbar';

interface ShareTab<Tab extends string> {
  key: Tab;
  label: string;
  badge?: number;
}

export interface ShareOptions<Tab extends string> {
  tabs: readonly ShareTab<Tab>[];
  initialTab?: Tab;
  onClose: () => void;
  /** Where a failure shows: on the page of its action, on every page, or until another page is chosen. */
  errors?: 'own-page' | 'every-page' | 'until-turned';
  /** The user cannot close the sheet while an action runs. */
  holdsOpen?: boolean;
}

/** What it throws is its failure; `succeed` leaves a notice on the page that it began on. */
type ShareStep = (succeed: (text: string) => void) => Promise<unknown>;

export interface Share<Tab extends string = string> {
  tabs: readonly ShareTab<Tab>[];
  tab: Tab;
  turnTo(tab: Tab): void;
  position: SharedValue<number>;
  /** The key of the one action that runs. */
  running: string | null;
  busy: boolean;
  /** Does nothing while another action runs. Never rejects. */
  run: (action: string, step: ShareStep, errorText?: (error: unknown) => string) => Promise<void>;
  error: string | null;
  success: { tab: Tab; text: string } | null;
  /** Once the sheet has gone it closes nothing else. */
  close: () => void;
  /** The user cannot close the sheet now. */
  held: boolean;
}

/** The page that a share sheet shows, and the one action that runs in it. */
export function useShareSheet<Tab extends string>(options: ShareOptions<Tab>): Share<Tab> {
  const { tabs, initialTab, onClose, errors = 'own-page', holdsOpen = false } = options;
  const first = Math.max(
    0,
    tabs.findIndex(({ key }) => key === initialTab),
  );
  const [tab, setTab] = useState((tabs[first] as ShareTab<Tab>).key);
  const position = useSharedValue(first);
  const [running, setRunning] = useState<string | null>(null);
  const [notice, setNotice] = useState<{ tab: Tab; failed: boolean; text: string } | null>(null);

  const locked = useRef(false);
  /** Null once the sheet has gone. */
  const shownTab = useRef<Tab | null>(tab);
  useEffect(() => {
    shownTab.current = tab;
    return () => {
      shownTab.current = null;
    };
  }, [tab]);

  const run: Share['run'] = async (action, step, errorText) => {
    if (locked.current) return;
    locked.current = true;
    setRunning(action);
    setNotice(null);
    const attempt = async () => step((text) => setNotice({ tab, failed: false, text }));
    await attempt().catch((error: unknown) => {
      const text = (errorText ?? failureText)(error);
      setNotice({ tab, failed: true, text });
      const unseen = errors === 'own-page' ? shownTab.current !== tab : shownTab.current === null;
      if (unseen) snackbar(text);
      // An older report would lie over the error line.
      else useSnackbar.getState().hide();
    });
    locked.current = false;
    setRunning(null);
  };

  return {
    tabs,
    tab,
    position,
    running,
    busy: running !== null,
    run,
    error: notice?.failed && (errors !== 'own-page' || notice.tab === tab) ? notice.text : null,
    success: notice && !notice.failed ? notice : null,
    turnTo: (next) => {
      if (next !== tab) Keyboard.dismiss();
      setTab(next);
      if (errors === 'until-turned' && next !== tab) setNotice(null);
    },
    close: () => {
      if (shownTab.current !== null) onClose();
    },
    held: holdsOpen && running !== null,
  };
}
