import { Button, type ButtonProps } from '@/ui/buttons/Button';

import type { Share } from './useShareSheet';

export interface ShareButtonProps extends ButtonProps {
  share: Pick<Share, 'running'>;
  /** The key under which its action runs; without one it only waits for the others. */
  action?: string;
}

/** Starts an action of a share sheet: it spins while its own runs and waits while another does. */
export const ShareButton = ({ share, action, disabled, className = 'flex-auto', ...button }: ShareButtonProps) => (
  <Button
    {...button}
    className={className}
    loading={share.running === action}
    disabled={disabled || share.running !== null}
  />
);
