import type { ReactNode } from 'react';

/** One tab of a tab bar. */
export interface TabItem {
  /** Unique within its bar. */
  key: string;
  label: string;
  /** A count after the label. 0 shows none. */
  badge?: number;
  /** Drawn after the count. Scrolling tabs only. */
  trailing?: ReactNode;
  /** Spoken in place of the label and the count. Scrolling tabs only. */
  a11yLabel?: string;
}
