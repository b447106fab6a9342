import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Chip } from '@/ui/chips/Chip';
import { DeskTile } from '@/ui/desk/DeskTile';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { useTextLines } from '@/ui/rows/useTextLines';

import type { VoucherKind } from './data/VoucherDeskEntry';

const KIND_ICON: Readonly<Record<VoucherKind, IconName>> = {
  accommodation: 'bed-outline',
  transportation: 'car-outline',
  additional: 'ticket-outline',
  itinerary: 'map-outline',
};

export function KindTile({ kind, selected, muted }: { kind: VoucherKind; selected?: boolean; muted?: boolean }) {
  const { onPrimary } = useTheme();
  if (!selected) return <DeskTile icon={{ ion: KIND_ICON[kind] }} muted={muted} />;
  return (
    <View className="size-10 items-center justify-center rounded-full bg-primary">
      <Icon name="checkmark" size={22} color={onPrimary} />
    </View>
  );
}

export interface DocRowProps {
  kind: VoucherKind;
  title: string;
  detail: string;
  muted?: boolean;
  /** At the end of the row. */
  children?: ReactNode;
}

/** An entry as the issue and send sheets list it. */
export function DocRow({ kind, title, detail, muted, children }: DocRowProps) {
  const lines = useTextLines(1);
  return (
    <View className="min-h-12 flex-row items-center gap-3">
      <KindTile kind={kind} muted={muted} />
      <View className="min-w-0 flex-1">
        <Text numberOfLines={lines} className={`type-body-lg ${muted ? 'text-on-surface-variant' : 'text-on-surface'}`}>
          {title}
        </Text>
        <Text className="type-body-sm text-caption">{detail}</Text>
      </View>
      {children}
    </View>
  );
}

export const GroupHeading = ({ title, count }: { title: string; count: number }) => (
  <View className="flex-row items-baseline gap-2">
    <Text role="heading" className="type-title-sm shrink text-primary-strong">
      {title}
    </Text>
    <Text className="type-label-md text-caption">{count}</Text>
  </View>
);

export const CountedGroup = ({ children, ...heading }: { title: string; count: number; children: ReactNode }) => (
  <View className="gap-2">
    <GroupHeading {...heading} />
    {children}
  </View>
);

export interface CountChipsProps<Id extends string> {
  filters: readonly { id: Id; label: string }[];
  countOf: (id: Id) => number;
  value: Id;
  onChange: (id: Id) => void;
}

/** The filters that would show something, and the chosen one. */
export const CountChips = <Id extends string>({ filters, countOf, value, onChange }: CountChipsProps<Id>) => (
  <View className="flex-row flex-wrap gap-2">
    {filters
      .filter(({ id }) => id === value || countOf(id) > 0)
      .map(({ id, label }) => (
        <Chip
          key={id}
          label={`${label} · ${countOf(id)}`}
          accessibilityLabel={`${label}, ${countOf(id)}`}
          selected={id === value}
          onPress={() => onChange(id)}
        />
      ))}
  </View>
);
