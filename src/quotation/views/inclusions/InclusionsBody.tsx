/*
 * Shows what a price includes and excludes as one titled group per side, or a single placeholder
 * row when neither side has an item. The items in each side's stored text are counted first, and
 * that count decides both whether the side appears and what its title says.
 */
import { InclusionList } from '@/core/text/InclusionList';
import { plural } from '@/core/text/plural';
import { listItems } from '@/core/text/RichListItem';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { Groups } from '../lines/Groups';
import { type StoredText, textContent } from '../lines/StoredText';

const SIDES = [
  ['inclusions', 'Inclusions'],
  ['exclusions', 'Exclusions'],
] as const;

/**
 * Taken from `SIDES`, so a side added there also becomes a key of `promise` and an argument of
 * `named`.
 */
type Side = (typeof SIDES)[number][0];

export interface InclusionsBodyProps {
  promise: { [side in Side]?: StoredText };
  /** The package that a side is worded for, where packages differ in it. */
  named?: (side: Side) => string;
  editor: string;
}

export function InclusionsBody({ promise, named, editor }: InclusionsBodyProps) {
  const sides = SIDES.flatMap(([side, title]) => {
    const content = textContent(promise[side]);
    // The plain text is counted only where there is no formatted text.
    const count = listItems(content.formatted || content.plainText).length;
    // An empty array makes `flatMap` drop the side, and the others keep their order.
    return count > 0 ? [{ side, content, title: dotted(title, named?.(side), plural(count, 'item')) }] : [];
  });
  if (sides.length === 0) {
    return (
      <RowGroup title="Inclusion & Exclusion">
        <ValueRow
          icon="checklist"
          label="What the price covers"
          placeholder="Nothing listed yet"
          supporting={`Inclusions and exclusions written under ${editor} appear here, as the customer reads them.`}
        />
      </RowGroup>
    );
  }
  return (
    <Groups>
      {sides.map(({ side, content, title }) => (
        <RowGroup key={side} title={title}>
          <RowPanel>
            <InclusionList side={side} content={content} />
          </RowPanel>
        </RowGroup>
      ))}
    </Groups>
  );
}
