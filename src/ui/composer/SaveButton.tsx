import { Button } from '@/ui/buttons/Button';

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
  return (
    <Button
      label={label}
      loadingLabel={loadingLabel}
      loading={pending}
      disabled={disabled}
      accessibilityLabel={a11yLabel ?? label}
      accessibilityHint={disabled && !pending ? hint : undefined}
      className="shrink"
      onPress={() => onPress()}
    />
  );
}
