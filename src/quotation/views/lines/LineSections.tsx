import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';

import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import { TopFirst } from '@/ui/screen/TopFirst';

import { Groups } from './Groups';
import { type RetiredLine, RetiredRow } from './RetiredRow';
import { useSectionOffsets } from './useSectionOffsets';

/** What a view says when the package has nothing for it. */
export interface EmptyTexts {
  placeholder: string;
  supporting: string;
}

/** Asks the page to scroll to the point that far below its top. */
export type Jump = (offset: number) => void;

type BlankRow = EmptyTexts & { icon: MaterialIconName; label: string };

export interface LineSectionsProps<Line> {
  title: string;
  empty: BlankRow;
  /** The rows that sum the lines up, and the note under them. */
  summary: ReactNode;
  footer?: string;
  lines: readonly Line[];
  /** Without an identity of its own a line goes by its place. */
  idOf: (line: Line) => string | null | undefined;
  planTitle: string;
  planRow: (line: Line, index: number, jump: () => void) => ReactNode;
  section: (line: Line, index: number) => ReactNode;
  /** What amendments removed; `nothingLeft` stands in for the summary when that was everything. */
  retired?: { lines: readonly RetiredLine[]; footer: string; nothingLeft: BlankRow };
  onJump: Jump;
}

/** Under a plan of so many rows the first section is still in sight. */
const SHORT_PLAN = 3;

/** One kind of a package's lines: their sum, a plan that leads to each, a section for each, and those removed. */
export function LineSections<Line>(props: LineSectionsProps<Line>) {
  const { title, empty, summary, footer, lines, idOf, planTitle, planRow, section, retired, onJump } = props;
  const offsets = useSectionOffsets(onJump);
  const removed = retired?.lines ?? [];
  const ids = lines.map(idOf);
  const keyOf = (index: number) => {
    const id = ids[index];
    return id && ids.indexOf(id) === index ? id : `#${index}`;
  };

  return (
    <Groups {...offsets.viewProps()}>
      {lines.length > 0 ? (
        <RowGroup title={title} footer={footer}>
          {summary}
        </RowGroup>
      ) : (
        <RowGroup title={title}>
          <ValueRow valueLines={2} {...(retired && removed.length > 0 ? retired.nothingLeft : empty)} />
        </RowGroup>
      )}
      {lines.length > 1 && (
        <RowGroup title={planTitle}>
          {lines.map((line, index) => (
            <Fragment key={keyOf(index)}>{planRow(line, index, () => offsets.jumpTo(keyOf(index)))}</Fragment>
          ))}
        </RowGroup>
      )}
      <TopFirst inSight={lines.length > SHORT_PLAN ? 0 : 1}>
        {lines.map((line, index) => (
          <View key={keyOf(index)} {...offsets.sectionProps(keyOf(index))}>
            {section(line, index)}
          </View>
        ))}
      </TopFirst>
      {removed.length > 0 && (
        <RowGroup title="Removed by amendment" footer={retired?.footer}>
          {removed.map((line, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the rows keep no state.
            <RetiredRow key={index} {...line} />
          ))}
        </RowGroup>
      )}
    </Groups>
  );
}
