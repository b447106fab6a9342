import { useState } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';

import { MoreButton } from './MoreButton';
import { richSource, type TermsValue } from './richSource';
import { blockMarkers, type TermsBlock } from './TermsBlock';
import { termsBlocks } from './termsBlocks';

const BULLET_WIDTH = 14;
const NUMBER_WIDTH = 20;
const WIDE_NUMBER_WIDTH = 28;
/** How many blocks a long document shows at first. */
const CLIP = 8;

function markerWidth(marker: string, markers: readonly (string | undefined)[]): number {
  if (marker === '•') return BULLET_WIDTH;
  return markers.some((one = '') => one.length > 2) ? WIDE_NUMBER_WIDTH : NUMBER_WIDTH;
}

function Block({ block, marker, width }: { block: TermsBlock; marker?: string; width: number }) {
  const text = <Text className="type-body-md text-on-surface">{block.text}</Text>;
  if (!marker) return text;
  return (
    <View className="flex-row">
      <Text aria-hidden className="type-body-md text-on-surface-variant" style={{ width }}>
        {marker}
      </Text>
      <View className="flex-1">{text}</View>
    </View>
  );
}

interface RichDocumentProps {
  content: TermsValue;
}

/** Stored terms, policies and notes, read-only. */
export function RichDocument({ content }: RichDocumentProps) {
  const [expanded, setExpanded] = useState(false);
  const { fontScale } = useWindowDimensions();
  const blocks = termsBlocks(richSource(content));
  const markers = blockMarkers(blocks);
  if (blocks.length === 0) return null;

  const clipped = blocks.length > CLIP + 2 && !expanded;
  return (
    <View className="gap-2">
      {blocks.slice(0, clipped ? CLIP : undefined).map((block, i) => {
        if (block.kind === 'heading') {
          return (
            <Text key={block.key} role="heading" className={`type-title-sm text-on-surface ${i > 0 ? 'mt-2' : ''}`}>
              {block.text}
            </Text>
          );
        }
        const marker = markers[i];
        const width = marker ? markerWidth(marker, markers) * fontScale : 0;
        return <Block key={block.key} block={block} marker={marker} width={width} />;
      })}
      {(clipped || expanded) && (
        <MoreButton
          label={expanded ? 'Show less' : `Show all · ${blocks.length - CLIP} more`}
          expanded={expanded}
          icon
          onPress={() => setExpanded(!expanded)}
        />
      )}
    </View>
  );
}
