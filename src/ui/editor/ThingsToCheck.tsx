import { joined } from '@/core/text/joined';

import { Notice } from './Notice';

export interface ThingsToCheckProps {
  issues: readonly string[];
  /** Ends the title: "on this hotel". */
  occasion?: string;
}

/** What is amiss in the line that a sheet edits, but does not keep it from being saved. */
export function ThingsToCheck({ issues, occasion }: ThingsToCheckProps) {
  if (issues.length === 0) return null;
  const things = issues.length === 1 ? 'One thing to check' : `${issues.length} things to check`;
  return <Notice tone="warning" icon="alert-circle-outline" title={joined([things, occasion], ' ')} lines={issues} />;
}
