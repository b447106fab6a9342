import { create } from 'zustand';

import { useAuth } from '@/core/session/useAuth';

export interface SnackbarAction {
  label: string;
  onPress: () => void;
}

export interface SnackbarMessage {
  /** Null while no bar is up. */
  message: string | null;
  action: SnackbarAction | null;
  /** Tells a repeated report from the one before it. */
  id: number;
}

export const useSnackbar = create<SnackbarMessage & { hide: () => void }>((set) => ({
  message: null,
  action: null,
  id: 0,
  hide: () => set({ message: null, action: null }),
}));

let reportedAt = 0;

/** A plain report of the last second: a sheet that opens with it would cover it before it was read. */
export const isReportFresh = (): boolean => !useSnackbar.getState().action && Date.now() - reportedAt < 1000;

/** Reports what just happened; a new report replaces the one on screen. */
export function snackbar(message: string, action?: SnackbarAction): void {
  // Whoever asked for it has signed out.
  if (useAuth.getState().status === 'signedOut') return;
  reportedAt = Date.now();
  useSnackbar.setState(({ id }) => ({ message, action: action ?? null, id: id + 1 }));
}
