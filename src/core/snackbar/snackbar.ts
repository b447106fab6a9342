import { create } from 'zustand';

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

/** Reports what just happened; a new report replaces the one on screen. An open sheet covers the bar. */
export function snackbar(message: string, action?: SnackbarAction): void {
  useSnackbar.setState(({ id }) => ({ message, action: action ?? null, id: id + 1 }));
}
