import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { Notice } from '@/ui/editor/Notice';

import type { Clearing } from './useFormList';

/** Whether a change brought the line. Its change bills it then, whatever the line's own price says. */
export const isBilledByChange = (line: object | undefined): boolean =>
  !!line && 'sourceAmendmentId' in line && !!line.sourceAmendmentId;

export const STAYS_BILLED = 'The customer goes on paying for it until its change is reversed under Changes.';

export const BilledByChange = () => (
  <Notice
    tone="info"
    icon="swap-horizontal-outline"
    title="This came with a change, which bills it."
    detail="To change its price or take it off the bill, use Changes."
  />
);

/** The question before `lines` go, with what stays on the bill all the same. */
export function warningOfBilled(clearing: Clearing, lines: readonly (object | undefined)[], noun: string): Clearing {
  const count = lines.filter(isBilledByChange).length;
  if (count === 0) return clearing;
  const stays =
    count === 1
      ? `1 ${noun} came with a change. ${STAYS_BILLED}`
      : `${plural(count, noun)} came with changes. The customer goes on paying for them until these are reversed under Changes.`;
  return { ...clearing, message: joined([stays, clearing.message], ' ') };
}
