/*
 * Draws a stored text, HTML or plain, as native text and folds a long one behind a button.
 * `RichText` parses the string on each render, picks the blocks to show and hands each to `Block`,
 * which nests one styled `Text` per run. The only state is whether the reader has expanded it; a
 * new `html` in the same mounted component keeps that choice.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { MoreButton } from './MoreButton';
import { parseRichText, type RichTextBlock, type RichTextRun } from './parseRichText';

const MOST_BLOCKS = 3;
const MOST_CHARS = 320;
const PREVIEW_BLOCKS = 2;
const PREVIEW_LINES = 4;

/**
 * Weight and slant come as one class, so a bold italic run gets a single face. The empty string
 * adds no class and leaves the run the look of the `Text` around it.
 */
function faceOf({ bold, italic }: RichTextRun, inHeading: boolean): string {
  if (!italic) return bold ? 'font-semibold' : '';
  if (bold) return 'font-semibold-italic';
  return inHeading ? 'font-medium-italic' : 'font-italic';
}

const runClass = (run: RichTextRun, inHeading: boolean) =>
  [faceOf(run, inHeading), run.bold && 'text-on-surface', run.underline && 'underline'].filter(Boolean).join(' ');

function Block({ block, lines }: { block: RichTextBlock; lines?: number }) {
  const runs = block.runs.map((run, i) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: runs never move
    <Text key={i} className={runClass(run, block.kind === 'h')}>
      {run.text}
    </Text>
  ));
  if (block.kind === 'h') {
    return (
      <Text role="heading" numberOfLines={lines} className="type-title-sm text-on-surface">
        {runs}
      </Text>
    );
  }
  if (block.kind === 'p') {
    return (
      <Text numberOfLines={lines} className="type-body-lg text-on-surface-variant">
        {runs}
      </Text>
    );
  }
  // Each level of nesting adds 16: depth 0 starts at the edge, depth 2 at 32.
  return (
    <View className="flex-row gap-2" style={{ paddingLeft: block.depth * 16 }}>
      <Text className="type-body-lg min-w-5 text-right text-caption">{block.ordered ? `${block.index}.` : '•'}</Text>
      <Text numberOfLines={lines} className="type-body-lg flex-1 text-on-surface-variant">
        {runs}
      </Text>
    </View>
  );
}

interface RichTextProps {
  html: string | null | undefined;
}

/** A stored description, read-only; of a long one the beginning first. */
export function RichText({ html }: RichTextProps) {
  const [expanded, setExpanded] = useState(false);
  const blocks = parseRichText(html);
  if (blocks.length === 0) return null;

  const chars = blocks.flatMap(({ runs }) => runs).reduce((sum, { text }) => sum + text.length, 0);
  // Either limit is enough: four short blocks are long, and so is one paragraph of 321 characters.
  const isLong = blocks.length > MOST_BLOCKS || chars > MOST_CHARS;
  const clipped = isLong && !expanded;
  // Only the last block shown gets the line limit, so the first of two appears whole. A single
  // long paragraph is both first and last, and is limited.
  const shown = clipped ? blocks.slice(0, PREVIEW_BLOCKS) : blocks;
  return (
    <View className="gap-2">
      {shown.map((block, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: blocks never move
        <Block key={i} block={block} lines={clipped && i === shown.length - 1 ? PREVIEW_LINES : undefined} />
      ))}
      {isLong && (
        <MoreButton
          label={expanded ? 'Show less' : 'Read more'}
          expanded={expanded}
          onPress={() => setExpanded(!expanded)}
        />
      )}
    </View>
  );
}
