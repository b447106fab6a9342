import { Pressable, Text, View } from 'react-native';
import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { typeset } from '@/core/text/typeset';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { DeskTile } from '@/ui/desk/DeskTile';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';

import type { SupplierWorkOrder } from './orders/SupplierWorkOrder';
import type { SupplierStage } from './orders/supplierStages';
import { supplierStatusWords, typeWords } from './orders/supplierVocabulary';
import { firstDateOf, isLive, servicesLine } from './orders/workOrderFacts';
import { StageTrack } from './StageTrack';

export interface SupplierRowProps {
  wo: SupplierWorkOrder;
  stages: readonly SupplierStage[];
  /** What a supplier who was dropped has been paid, in words. */
  paid?: string;
  onPress: () => void;
}

const TYPE_ICON: Readonly<Record<string, MaterialIconName>> = {
  hotel: 'hotel',
  dmc: 'travel-explore',
  transport: 'directions-car',
  airline: 'flight',
  activity: 'local-activity',
  guide: 'tour',
  restaurant: 'restaurant',
};

export function SupplierRow({ wo, stages, paid, onPress }: SupplierRowProps) {
  const lines = useTextLines(1);
  const isLarge = useLargeText();
  const status = supplierStatusWords(wo);
  // The date first: the list is in its order.
  const facts = [formatDay(firstDateOf(wo)), typeWords(wo), servicesLine(wo), paid];
  return (
    <Pressable
      role="button"
      aria-label={joined([wo.supplierName, typeWords(wo), status.label, paid])}
      className={`flex-row gap-3 rounded-sm px-4 py-3 active:bg-surface-container-high ${useRowSurface()}`}
      onPress={onPress}
    >
      <DeskTile icon={TYPE_ICON[wo.supplierType ?? ''] ?? 'storefront'} muted={!isLive(wo)} />
      <View className="flex-1 gap-3">
        <View>
          <View className={isLarge ? 'items-start gap-1' : 'flex-row items-start gap-2'}>
            <Text
              numberOfLines={2 * lines}
              className={`type-body-lg ${isLarge ? '' : 'flex-1'} ${isLive(wo) ? 'text-on-surface' : 'text-on-surface-variant'}`}
            >
              {wo.supplierName}
            </Text>
            <ToneBadge size="sm" {...status} />
          </View>
          <Text numberOfLines={2 * lines} className="type-body-sm text-on-surface-variant">
            {typeset(joined(facts, ' · '))}
          </Text>
        </View>
        {isLive(wo) && <StageTrack stages={stages} />}
      </View>
    </Pressable>
  );
}
