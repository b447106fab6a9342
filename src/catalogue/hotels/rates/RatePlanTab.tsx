/*
 * Shows the nightly net rates of each room type, either the base rates or those of one season
 * picked by chip. Rooms and seasonal overrides must both have loaded before anything is priced;
 * the season list is optional, and base rates still show without it. The overrides are indexed
 * once, then each room is resolved against the chosen season into rows that know whether their
 * price was inherited from the base. That flag decides the badge, the colour and the explanatory
 * note.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import type { CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import {
  type HotelSeason,
  overrideIndex,
  type RateOverride,
  type RoomRate,
  roomRates,
  seasonId,
  seasonPeriod,
} from '@/models/hotels/seasonRates';
import { Badge } from '@/ui/badges/Badge';
import { EmptyLine } from '@/ui/detail/EmptyLine';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { InternalNote } from '@/ui/detail/InternalNote';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { useLargeText } from '@/ui/rows/useLargeText';
import { Failed } from '@/ui/states/Failed';

import { Pending } from '../../entry/Pending';
import { Ruled } from '../../entry/Ruled';
import { InfoLine } from '../InfoLine';
import { PageChips } from '../PageChips';
import { MEAL_PLAN_NAMES } from '../rooms/roomRules';

export interface RatePlanTabProps {
  /**
   * The three reads arrive as whole query results, so that each can fail and be retried on its
   * own.
   */
  rooms: UseQueryResult<CatalogueRoomType[]>;
  seasons: UseQueryResult<HotelSeason[]>;
  overrides: UseQueryResult<RateOverride[]>;
  /** For room types without one of their own. */
  currency: string;
}

/**
 * Shares the chip values with the season ids, so no season may have this as its id.
 */
const BASE = 'base';

export const RatePlanTab = (props: RatePlanTabProps) => (
  <DetailPage>
    <RatePlan {...props} />
  </DetailPage>
);

function seasonLine(season: HotelSeason): string {
  // Folds undefined into null so that one test covers both. A priority of 0 is a real value and is
  // still printed as "priority 0".
  const priority = season.priority ?? null;
  return joined(
    [
      seasonPeriod(season),
      season.recurring === 'Annually' && 'every year',
      priority !== null && `priority ${priority}`,
    ],
    ' · ',
  );
}

/**
 * The state hook stands before the early returns, as React needs hooks to run in the same order on
 * every render.
 */
function RatePlan({ rooms, seasons, overrides, currency }: RatePlanTabProps) {
  const [chosen, setChosen] = useState(BASE);
  // Overrides are waited for as well, since without them a seasonal price could pass for a base
  // price.
  if (rooms.isPending || overrides.isPending) return <Pending lines={4} />;
  if (rooms.isError) return <Failed what="the room types" error={rooms.error} onRetry={rooms.refetch} />;
  // An error is shown in place of the rates: carrying on with no overrides would present base
  // prices under a season's name.
  if (overrides.isError)
    return <Failed what="the seasonal rates" error={overrides.error} onRetry={overrides.refetch} />;
  if (!rooms.data?.length) {
    return (
      <EmptyTab
        icon="payments"
        title="No room types yet"
        hint="Rates are priced per room type. Add rooms on the web and their rates appear here."
      />
    );
  }

  // A pending or failed season list becomes an empty one, leaving just the "Base rates" chip. A
  // failure is reported below the chips without hiding the prices.
  const known = seasons.data ?? [];
  // Undefined for the base choice, and also when the chosen season is no longer in the list. The
  // chip, caption and prices all follow this result, so they fall back to base rates together.
  const season = known.find((one) => seasonId(one) === chosen);
  const index = overrideIndex(overrides.data);
  // Passes the id only if its season was found, otherwise undefined, so a stale choice cannot
  // price the rooms.
  const cards = rooms.data.map((room) => ({ room, rates: roomRates(room, season && chosen, index) }));
  // The "Base" note appears once if at least one row in any room is inherited. Each room's own
  // currency wins over the agency-wide one passed in. The "no seasons" line waits for a successful
  // read, because an empty list after a failure proves nothing.
  return (
    <>
      <PageChips
        options={[
          { value: BASE, label: 'Base rates' },
          ...known.map((one) => ({ value: seasonId(one), label: one.name ?? '' })),
        ]}
        value={season ? chosen : BASE}
        onChange={setChosen}
      />
      {seasons.isError && <Failed what="the seasons" error={seasons.error} onRetry={seasons.refetch} />}
      <View className="gap-0.5 px-1">
        <Text className="type-body-md text-on-surface-variant">
          {season ? seasonLine(season) : 'A night, before any seasonal rate'}
        </Text>
        {cards.some(({ rates }) => rates.some(({ inherited }) => inherited)) && (
          <Text className="type-body-sm text-caption">
            Marked “Base” where no seasonal rate was entered: the base rate shows through.
          </Text>
        )}
      </View>
      {cards.map(({ room, rates }) => (
        <OverviewCard key={room._id ?? room.id} title={room.roomType ?? ''}>
          <Ruled>
            {rates.map((rate) => (
              <RateRow key={rate.plan} {...rate} currency={room.currency || currency} />
            ))}
            {rates.length === 0 && <EmptyLine text="No rates entered for this room." />}
          </Ruled>
        </OverviewCard>
      ))}
      <View className="gap-2 px-1">
        <InternalNote text="Net contract rates — your cost. The quotation adds the markup." />
        {seasons.isSuccess && known.length === 0 && (
          <InfoLine text="No seasons are defined for your agency, so base rates apply all year." />
        )}
      </View>
    </>
  );
}

/**
 * An inherited price is greyed, gets a neutral badge and the word "Base", so the difference does
 * not rest on colour alone. A plan without a known name shows its code in both places.
 */
function RateRow({ plan, price, inherited, currency }: RoomRate & { currency: string }) {
  // With large type the price takes the full width and wraps onto a line of its own.
  const isLarge = useLargeText();
  return (
    <View accessible className="flex-row flex-wrap items-center gap-x-2">
      <View className="min-w-13">
        <Badge label={plan} tone={inherited ? 'neutral' : 'accent'} />
      </View>
      <Text className="type-body-md flex-1 text-on-surface">{MEAL_PLAN_NAMES[plan] ?? plan}</Text>
      <View className={`flex-row items-center justify-end gap-2 ${isLarge ? 'w-full' : ''}`}>
        {inherited && <Text className="type-body-sm text-caption">Base</Text>}
        <Text className={`type-title-sm font-semibold tabular-nums ${inherited ? 'text-caption' : 'text-on-surface'}`}>
          {formatMoney(price, currency)}
        </Text>
      </View>
    </View>
  );
}
