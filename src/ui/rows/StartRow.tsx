import { LinkRow, type LinkRowProps } from './LinkRow';

export type StartRowProps = Omit<LinkRowProps, 'disabled' | 'hint'> & { hint: string };

/** One of the ways to begin an empty section. */
export const StartRow = (props: StartRowProps) => <LinkRow {...props} />;
