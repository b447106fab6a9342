import { useState } from 'react';

import { snackbar } from '@/core/snackbar/snackbar';
import { joinLabels } from '@/core/text/joined';
import type { ListSide, QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { ValueRow } from '@/ui/rows/ValueRow';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';

import type { BuilderTabProps } from '../frame/BuilderTabProps';
import {
  describeGroups,
  isSplit,
  LIST_NOUN,
  labelsById,
  listGroups,
  rejoinList,
  restoreLists,
  snapshotLists,
  splitList,
  versionPreview,
} from './packageLists';

export interface ScopeRowProps extends Pick<BuilderTabProps, 'draft' | 'writer' | 'agency'> {
  side: ListSide;
}

/** Whether all packages carry one list or each its own. */
export function ScopeRow({ draft, writer, agency, side }: ScopeRowProps) {
  const [sheet, setSheet] = useState<'scope' | 'keep' | null>(null);
  const noun = LIST_NOUN[side];
  const labels = labelsById(draft);
  const split = isSplit(draft, side);
  const groups = listGroups(draft, agency, side);
  const differ = split && groups.length > 1;
  const oneForAll = `One ${noun} for all ${labels.size} packages.`;
  const standing = split ? describeGroups(draft, agency, side) : null;

  const apply = (change: (held: QuotationDraft) => QuotationDraft, message: string) => {
    const held = writer.current();
    if (!held) return;
    const snapshot = snapshotLists(held, side);
    writer.patch(change);
    snackbar(
      message,
      writer.undo((later) => restoreLists(later, side, snapshot)),
    );
  };
  const choose = (scope: 'shared' | 'per_package') => {
    if (scope === 'per_package')
      apply((held) => splitList(held, agency, side), `Each package now has its own ${noun}.`);
    else if (differ) setSheet('keep');
    else apply((held) => rejoinList(held, side, held.packageId), `Every package now uses one ${noun}.`);
  };
  const keep = (optionId: number) =>
    apply((held) => rejoinList(held, side, optionId), `Every package now uses ${labels.get(optionId)}’s ${noun}.`);

  const { packageId } = draft;
  const isOpen = ({ optionIds }: { optionIds: number[] }) => Number(optionIds.includes(packageId));
  const versions = () =>
    [...groups]
      .sort((a, b) => isOpen(b) - isOpen(a))
      .map(({ optionIds: [first = packageId], labels: names }) => ({
        value: String(first),
        label: `${joinLabels(names)}’s version`,
        description: versionPreview(draft, agency, side, first),
      }));

  return (
    <>
      <ValueRow
        icon="layers"
        label="Applies to"
        value={split ? 'Each package separately' : 'All packages'}
        supporting={standing ?? oneForAll}
        accessibilityLabel={
          split ? `Different ${noun} for each package. Change` : `Same ${noun} for all packages. Change`
        }
        onPress={() => setSheet('scope')}
      />
      {sheet === 'scope' && (
        <ChoiceSheet
          visible
          title="Applies to"
          supporting={`Whether all ${labels.size} packages carry the same ${side}, or each its own.`}
          options={[
            {
              value: 'shared',
              label: 'Same for all packages',
              description: differ ? 'You’ll choose which version to keep.' : oneForAll,
            },
            {
              value: 'per_package',
              label: 'Different for each package',
              description: standing ?? 'Each package gets its own copy, starting from this one.',
            },
          ]}
          value={split ? 'per_package' : 'shared'}
          onSelect={choose}
          // It closes itself after a choice, which may just have opened the other sheet.
          onClose={() => setSheet((open) => (open === 'scope' ? null : open))}
        />
      )}
      {sheet === 'keep' && (
        <ChoiceSheet
          visible
          title={`Use one ${noun} for every package?`}
          supporting="Your packages have different versions. Choose the one every package will use; the others are discarded, and Undo brings them back."
          options={versions()}
          value={null}
          onSelect={(optionId) => keep(Number(optionId))}
          onClose={() => setSheet(null)}
        />
      )}
    </>
  );
}
