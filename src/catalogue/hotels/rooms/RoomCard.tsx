import { useState } from 'react';
import { Pressable, Text, useWindowDimensions, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import type { CatalogueMealPlan, CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import { RATE_BASIS } from '@/models/hotels/hotelVocabulary';
import { pricedPlans } from '@/models/hotels/seasonRates';
import { toNum } from '@/models/line/toNum';
import { CardFact } from '@/ui/card/CardFacts';
import { EmptyLine } from '@/ui/detail/EmptyLine';
import { FactList } from '@/ui/detail/FactList';
import { InternalNote } from '@/ui/detail/InternalNote';
import { Icon } from '@/ui/icons/Icon';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { Photo } from '@/ui/media/Photo';
import { PhotoHero } from '@/ui/media/PhotoHero';
import type { PhotoSlide } from '@/ui/media/PhotoSlide';
import { useLargeText } from '@/ui/rows/useLargeText';

import { Ruled } from '../../entry/Ruled';
import { Amenities } from '../Amenities';
import { IconTile } from '../IconTile';
import {
  buildChargingRules,
  type ChargingRuleRow,
  extraBedText,
  MEAL_PLAN_ICONS,
  MEAL_PLAN_NAMES,
  OCCUPANCY_LABELS,
  occupancyEntries,
  partyText,
  RATE_TYPE_LABELS,
  roomCapacity,
} from './roomRules';

export interface RoomCardProps {
  room: CatalogueRoomType;
  photos: readonly PhotoSlide[];
  /** For a room type without one of its own. */
  currency: string;
  /** With the place in `photos`. */
  onOpenPhoto: (index: number) => void;
}

/** A room type as a rate card. */
export function RoomCard({ room, photos, currency, onOpenPhoto }: RoomCardProps) {
  const width = useWindowDimensions().width - 32;
  const money = (amount: unknown) => formatMoney(toNum(amount), room.currency || currency);
  const shown = photos.filter(({ uri }) => uri);
  const plans = pricedPlans(room);
  const kind = joined([room.category, RATE_TYPE_LABELS[room.rateType ?? '']].flat(), ' · ');
  const basis = RATE_BASIS[plans[0]?.rateType || room.rateType || ''] ?? RATE_BASIS.per_room_night;

  return (
    <View className="overflow-hidden rounded-[20px] bg-surface">
      {shown.length > 0 ? (
        <PhotoHero
          photos={shown}
          name={room.roomType ?? ''}
          onOpen={(index) => onOpenPhoto(photos.findIndex(({ key }) => key === shown[index]?.key))}
        />
      ) : (
        <Photo icon="bed-outline" style={{ width, height: Math.round(0.45 * width) }} />
      )}
      <View className="gap-3 p-4">
        <View>
          <Text role="heading" className="type-title-md font-semibold text-on-surface">
            {room.roomType}
          </Text>
          {kind !== '' && <Text className="type-body-sm text-caption">{kind}</Text>}
        </View>
        <Beds room={room} />
        <Amenities amenities={room.amenities} most={4} />
        <View className="rounded-xl bg-surface-container p-3">
          <Ruled>
            {plans.map((plan) => (
              <PlanLine key={plan.plan} plan={plan} money={money} />
            ))}
            {plans.length === 0 && <EmptyLine text="No rates entered for this room yet." />}
          </Ruled>
        </View>
        {plans.length > 0 && <InternalNote text={`Net rates, ${basis} — your cost, before markup`} />}
      </View>
      <ChargingRules rules={buildChargingRules(room, money)} />
    </View>
  );
}

function Beds({ room }: { room: CatalogueRoomType }) {
  const { caption } = useTheme();
  const capacity = roomCapacity(room);
  const party = partyText(capacity);
  const extraBeds = extraBedText(room);
  if (capacity.sleeps <= 0 && !extraBeds) return null;
  return (
    <View className="flex-row flex-wrap gap-x-4 gap-y-1">
      {capacity.sleeps > 0 && (
        <View className="max-w-full flex-row items-center gap-2">
          <Icon name="people-outline" size={16} color={caption} />
          <Text className="type-body-md shrink text-on-surface-variant">
            Sleeps {capacity.sleeps}
            {party !== '' && <Text className="type-body-sm text-caption"> · {party}</Text>}
          </Text>
        </View>
      )}
      <CardFact icon={{ material: 'single-bed' }} text={extraBeds} />
    </View>
  );
}

function PlanLine({ plan, money }: { plan: CatalogueMealPlan; money: (amount: unknown) => string }) {
  const isLarge = useLargeText();
  const occupancies = occupancyEntries(plan).map(([key, rate]) => `${OCCUPANCY_LABELS[key] ?? key} ${money(rate)}`);
  const rate = (
    <Text className="type-title-sm font-semibold text-on-surface tabular-nums">{money(plan.basePrice)}</Text>
  );
  return (
    <View accessible className="flex-row items-center gap-3">
      <IconTile icon={MEAL_PLAN_ICONS[plan.plan] ?? 'bed'} />
      <View className="flex-1">
        <Text className="type-body-md text-on-surface">{MEAL_PLAN_NAMES[plan.plan] ?? plan.plan}</Text>
        <Text className="type-body-sm text-caption">{[plan.plan, ...occupancies].join(' · ')}</Text>
        {isLarge && rate}
      </View>
      {!isLarge && rate}
    </View>
  );
}

function ChargingRules({ rules }: { rules: readonly ChargingRuleRow[] }) {
  const { onSurfaceVariant } = useTheme();
  const [isShown, setShown] = useState(false);
  return (
    <>
      <Pressable
        role="button"
        aria-label={`Extra beds, children and supplements, ${plural(rules.length, 'rule')}`}
        aria-expanded={isShown}
        className="min-h-13 flex-row items-center gap-3 border-outline-variant border-t px-4 py-2 active:bg-surface-container"
        onPress={() => setShown(!isShown)}
      >
        <MaterialIcon name="rule" size={20} color={onSurfaceVariant} />
        <Text className="type-label-lg flex-1 text-on-surface">Extra beds, children & supplements</Text>
        <Icon name={isShown ? 'chevron-up' : 'chevron-down'} size={18} color={onSurfaceVariant} />
      </Pressable>
      {isShown && (
        <View className="px-4 pb-4">
          <FactList rows={rules.map(({ label, value, note }) => ({ label, value, hint: note }))} />
        </View>
      )}
    </>
  );
}
