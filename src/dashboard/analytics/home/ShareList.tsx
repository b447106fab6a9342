import { Pressable, Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import { Avatar } from '@/ui/media/Avatar';

import { ratio } from '../../figures';
import { CardSubhead } from '../../kit/DashCard';
import type { Hue } from '../AnalyticsReport';
import { RankedLine } from '../RankedLine';
import type { ShareRow } from './shareRows';

interface ShareListProps {
  rows: readonly ShareRow[];
  hue: Hue;
  title?: string;
  /** Left out: without rows there is nothing, not even the title. */
  empty?: string;
  /** The rows are people, and show a face in place of their rank. */
  people?: boolean;
  onPress: () => void;
}

/** A short ranking. The bars are measured against the largest row. */
export function ShareList({ rows, hue, title, empty, people, onPress }: ShareListProps) {
  if (rows.length === 0) return empty ? <Text className="type-body-md py-4 text-caption">{empty}</Text> : null;
  const largest = Math.max(...rows.map(({ share }) => share));
  return (
    <View className="-mb-2">
      {!!title && <CardSubhead title={title} />}
      {rows.map(({ id, label, value, share, meta }, i) => (
        <Pressable
          key={id}
          role="button"
          aria-label={joined([`${i + 1}. ${label}: ${value}`, meta])}
          className="-mx-2 flex-row rounded-2xl p-2 active:bg-surface-container"
          onPress={onPress}
        >
          <RankedLine
            rank={i + 1}
            leading={people ? <Avatar name={label} seed={id} size={32} /> : undefined}
            label={label}
            value={value}
            ratio={ratio(share, largest)}
            hue={hue}
            meta={meta}
          />
        </Pressable>
      ))}
    </View>
  );
}
