import { Keyboard } from 'react-native';

import { useAuth } from '@/core/session/useAuth';
import type { IconName } from '@/ui/icons/Icon';

import { type DialogButton, type DialogRequest, useDialogStore } from './dialogStore';

const SETTLE_MS = 150;

/** Asks and tells from anywhere: one alert at a time, on the newest screen or sheet. */
export const dialog = {
  alert(title: string, message?: string, buttons?: readonly DialogButton[], options?: { icon?: IconName }): void {
    // Whoever asked for it has signed out.
    if (useAuth.getState().status === 'signedOut') return;
    Keyboard.dismiss();
    useDialogStore
      .getState()
      .open({ title, message, buttons: buttons?.length ? buttons : [{ text: 'OK' }], icon: options?.icon });
  },
  /** Drops every alert without pressing anything. */
  clear: (): void => useDialogStore.getState().clear(),
};

/** Presses a button of the alert on screen, once: the alert fades while the action already runs. */
export function pressDialogButton({ key }: DialogRequest, button: DialogButton): void {
  const { answered, settle } = useDialogStore.getState();
  if (answered === key) return;
  useDialogStore.setState({ answered: key });
  setTimeout(() => settle(key), SETTLE_MS);
  button.onPress?.();
}

/** The way out of an alert: its cancel button, or the only one it has. */
export function pressDialogWayOut(request: DialogRequest): void {
  const { buttons } = request;
  const wayOut = buttons.find(({ style }) => style === 'cancel') ?? (buttons.length === 1 ? buttons[0] : undefined);
  if (wayOut) pressDialogButton(request, wayOut);
}

/** For the back button of a full-screen modal: true when an alert took the press, so the modal stays. */
export function dismissDialog(): boolean {
  const { current, layers } = useDialogStore.getState();
  if (!current) return false;
  if (layers.length > 0) pressDialogWayOut(current);
  return true;
}
