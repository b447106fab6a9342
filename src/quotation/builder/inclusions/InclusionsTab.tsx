import { InclusionListCard } from '@/quotation/editors/library/InclusionListCard';

import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { isSplit, labelsById, listOf, writeList } from './packageLists';
import { ScopeRow } from './ScopeRow';

const SIDES = ['inclusions', 'exclusions'] as const;

export const InclusionsTab = ({ draft, writer, agency }: BuilderTabProps) =>
  SIDES.map((side) => {
    const split = isSplit(draft, side);
    return (
      <InclusionListCard
        // Another list gets another card, so that the words still held back by a field go to the list they were typed in.
        key={`${side}-${split ? draft.packageId : 'shared'}`}
        side={side}
        value={listOf(draft, agency, side)}
        onChange={(html) => writer.patch((held) => writeList(held, side, html))}
        packageName={split ? labelsById(draft).get(draft.packageId) : undefined}
        scope={draft.packages.length > 1 && <ScopeRow {...{ draft, writer, agency, side }} />}
      />
    );
  });
