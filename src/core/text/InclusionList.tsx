import { MaterialIcons } from '@react-native-vector-icons/material-icons';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';

import { MoreButton } from './MoreButton';
import { listItems } from './RichListItem';
import type { TermsContent } from './TermsBlock';

const SHOWN = 6;

const itemsOf = (content: TermsContent | null | undefined) => listItems(content?.formatted || content?.plainText);

/** Lets a screen leave out an empty section. @public */
export const hasInclusionItems = (content: TermsContent | null | undefined): boolean => itemsOf(content).length > 0;

interface InclusionListProps {
  side: 'inclusions' | 'exclusions';
  content: TermsContent | null | undefined;
}

/** What a price covers, or what it leaves out. */
export function InclusionList({ side, content }: InclusionListProps) {
  const [expanded, setExpanded] = useState(false);
  const { primaryStrong, error } = useTheme();
  const items = itemsOf(content);
  if (items.length === 0) return null;

  const included = side === 'inclusions';
  return (
    <View className="gap-2">
      {items.slice(0, expanded ? undefined : SHOWN).map(({ key, text }) => (
        <View key={key} accessible className="flex-row gap-2">
          <View role="img" aria-label={included ? 'Included' : 'Not included'} className="h-5 justify-center">
            <MaterialIcons
              name={included ? 'check' : 'close'}
              size={18}
              color={included ? primaryStrong : error}
              aria-hidden
            />
          </View>
          <Text className="type-body-md flex-1 text-on-surface">{text}</Text>
        </View>
      ))}
      {items.length > SHOWN && (
        <MoreButton
          label={expanded ? 'Show less' : `Show all ${items.length}`}
          expanded={expanded}
          onPress={() => setExpanded(!expanded)}
        />
      )}
    </View>
  );
}
