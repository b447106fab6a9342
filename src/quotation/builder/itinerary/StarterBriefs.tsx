import { Text, View } from 'react-native';
import { Chip } from '@/ui/chips/Chip';
import { RowPanel } from '@/ui/rows/RowPanel';
import { promptsForRegion, REGIONS, type RegionId } from './starterPrompts';

export interface StarterBriefsProps {
  region: RegionId;
  onRegion: (region: RegionId) => void;
  onPick: (prompt: string) => void;
}

export const StarterBriefs = ({ region, onRegion, onPick }: StarterBriefsProps) => (
  <RowPanel className="gap-3">
    <Text className="type-body-sm text-on-surface-variant">Or start from a brief and edit it</Text>
    <View role="radiogroup" aria-label="Region" className="flex-row flex-wrap gap-2">
      {REGIONS.map(({ id, label }) => (
        <Chip role="radio" key={id} label={label} selected={id === region} onPress={() => onRegion(id)} />
      ))}
    </View>
    <View className="h-px bg-outline-variant" />
    <View className="flex-row flex-wrap gap-2">
      {promptsForRegion(region).map(({ id, label, prompt }) => (
        <Chip key={id} label={label} onPress={() => onPick(prompt)} />
      ))}
    </View>
  </RowPanel>
);
