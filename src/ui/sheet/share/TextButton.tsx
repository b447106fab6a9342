import { QuietButton, type QuietButtonProps } from '@/ui/buttons/QuietButton';

export type TextButtonProps = Omit<QuietButtonProps, 'material'>;

/** A side action under a block of a share sheet. */
export const TextButton = (props: TextButtonProps) => <QuietButton {...props} />;
