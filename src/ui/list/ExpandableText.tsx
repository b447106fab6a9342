import { useState } from 'react';
import { Text, View } from 'react-native';

import { MoreButton } from '@/core/text/MoreButton';
import { typeset } from '@/core/text/typeset';

const LINE_LENGTH = 60;

export interface ExpandableTextProps {
  text: string;
  lines?: number;
  /** The look of the text. */
  className?: string;
}

/** A long free text, cut to a few lines until the reader asks for the rest. */
export function ExpandableText({
  text,
  lines = 6,
  className = 'type-body-md text-on-surface-variant',
}: ExpandableTextProps) {
  const [expanded, setExpanded] = useState(false);
  const isLong = text.split('\n').length > lines || text.length > lines * LINE_LENGTH;
  return (
    <View className="gap-1.5">
      {/* Only a text with a button under it is cut: nothing may be out of reach. */}
      <Text numberOfLines={isLong && !expanded ? lines : undefined} className={className}>
        {typeset(text.trim())}
      </Text>
      {isLong && (
        <MoreButton
          label={expanded ? 'Show less' : 'Show more'}
          expanded={expanded}
          onPress={() => setExpanded(!expanded)}
        />
      )}
    </View>
  );
}
