import { use, useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';

import { Button } from '@/ui/buttons/Button';

import { UnfinishedEntry } from './unfinishedEntry';

export interface SaveButtonProps {
  label: string;
  loadingLabel: string;
  pending: boolean;
  disabled?: boolean;
  /** Spoken while the button is disabled: why it is. */
  hint?: string;
  /** Spoken in place of the label. */
  a11yLabel?: string;
  onPress: () => void;
}

/** In an editor's foot, or at the end of its title bar. */
export function SaveButton({ label, loadingLabel, pending, disabled, hint, a11yLabel, onPress }: SaveButtonProps) {
  const entry = use(UnfinishedEntry);
  const isUnfinished = useStore(entry, ({ finish }) => finish !== null);
  const isOff = disabled && !isUnfinished;

  // The editor saves the form as it was last drawn, so it is asked once that holds the entry.
  const [finished, setFinished] = useState(0);
  const saveFinished = useEffectEvent(() => !disabled && onPress());
  useEffect(() => {
    if (finished > 0) saveFinished();
  }, [finished]);

  const press = () => {
    const { finish } = entry.getState();
    if (!finish) return onPress();
    finish();
    setFinished((count) => count + 1);
  };

  return (
    <Button
      label={label}
      loadingLabel={loadingLabel}
      loading={pending}
      disabled={isOff}
      accessibilityLabel={a11yLabel ?? label}
      accessibilityHint={isOff && !pending ? hint : undefined}
      className="shrink"
      onPress={press}
    />
  );
}
