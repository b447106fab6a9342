/*
 * Lists the agency's seasons with their period, recurrence, priority and sale rules, and tells how
 * far this hotel has seasonal rates for each. The seasons decide whether the tab loads, fails or
 * is empty; the overrides only add the coverage line. Overrides are indexed once and the index is
 * used for each season's count of priced rooms. If they are missing, the seasons still show and no
 * claim is made about rates.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { CatalogueRoomType } from '@/models/hotels/CatalogueHotel';
import {
  type HotelSeason,
  overrideIndex,
  type RateOverride,
  seasonCoverage,
  seasonId,
  seasonPeriod,
  seasonRules,
} from '@/models/hotels/seasonRates';
import { Badge } from '@/ui/badges/Badge';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { Failed } from '@/ui/states/Failed';

import { Pending } from '../../entry/Pending';
import { Ruled } from '../../entry/Ruled';
import { IconTile } from '../IconTile';

export interface SeasonsTabProps {
  seasons: UseQueryResult<HotelSeason[]>;
  /**
   * A plain array with no loading state of its own. While it is empty, no coverage is worked out,
   * so a hotel without room types gets no coverage line.
   */
  rooms: readonly CatalogueRoomType[];
  overrides: UseQueryResult<RateOverride[]>;
}

/**
 * Taken from the function's return type, so it follows changes there.
 */
type Coverage = ReturnType<typeof seasonCoverage>;

/**
 * A recurrence not listed here gives undefined and adds no wording after the period.
 */
const RECURRENCE: Readonly<Record<string, string>> = { Annually: 'every year', None: 'this year only' };

export const SeasonsTab = (props: SeasonsTabProps) => (
  <DetailPage>
    <Seasons {...props} />
  </DetailPage>
);

function Seasons({ seasons, rooms, overrides }: SeasonsTabProps) {
  // Checked before the data is touched: after the pending and error returns, the query type
  // guarantees that data is present.
  if (seasons.isPending) return <Pending />;
  if (seasons.isError) return <Failed what="the seasons" error={seasons.error} onRetry={seasons.refetch} />;
  if (seasons.data.length === 0) {
    return (
      <EmptyTab
        icon="event-available"
        title="No seasons defined"
        hint="Seasons are shared by every hotel in your agency. Create them on the web under Manage seasons to price this hotel across the year."
      />
    );
  }
  // Rates that were not read are not "no seasonal rates": that would invite quoting too low.
  const index = overrides.isSuccess && rooms.length > 0 ? overrideIndex(overrides.data) : null;
  // A failed read of the overrides is shown above the list rather than instead of it. The index is
  // then null, and so is the coverage of each row.
  return (
    <>
      {overrides.isError && <Failed what="the seasonal rates" error={overrides.error} onRetry={overrides.refetch} />}
      <OverviewCard
        title="Seasonal periods"
        subtitle="Shared by every hotel in your agency"
        trailing={<Badge label={String(seasons.data.length)} tone="accent" align="center" />}
      >
        <Ruled>
          {seasons.data.map((season) => (
            <SeasonRow
              key={seasonId(season)}
              season={season}
              coverage={index && seasonCoverage(rooms, seasonId(season), index)}
            />
          ))}
        </Ruled>
      </OverviewCard>
    </>
  );
}

/**
 * Zero is tested first, so that "every room" is never said of a hotel with nothing priced. With 2
 * of 5 priced, the last line gives "Seasonal rates for 2 of 5 room types".
 */
function coverageText({ priced, total }: Coverage): string {
  if (priced === 0) return 'No seasonal rates for this hotel: base rates apply';
  if (priced === total) return 'Seasonal rates set for every room';
  return `Seasonal rates for ${priced} of ${plural(total, 'room type')}`;
}

/**
 * Null coverage means not known and hides the line, whereas a priced count of 0 is a known answer
 * and is spelled out in a quieter colour.
 */
function SeasonRow({ season, coverage }: { season: HotelSeason; coverage: Coverage | null }) {
  // Each text doubles as the React key, so the rules of one season must differ from each other.
  // The red badge depends on the exact words "Closed to sale"; rewording them in seasonRules alone
  // would turn it into a plain warning.
  const rules = seasonRules(season);
  // Tested against null and not for truth, so a priority of 0 keeps its badge.
  const priority = season.priority ?? null;
  return (
    <View className="flex-row gap-3">
      <IconTile icon={season.recurring === 'Annually' ? 'event-repeat' : 'event'} />
      <View className="flex-1 gap-1.5">
        <View>
          <Text className="type-title-sm font-semibold text-on-surface">{season.name}</Text>
          <Text className="type-body-sm text-caption">
            {joined([seasonPeriod(season), RECURRENCE[season.recurring ?? '']], ' · ')}
          </Text>
        </View>
        {(priority !== null || rules.length > 0) && (
          <View className="flex-row flex-wrap gap-1.5">
            {priority !== null && <Badge label={`Priority ${priority}`} />}
            {rules.map((rule) => (
              <Badge key={rule} label={rule} tone={rule === 'Closed to sale' ? 'danger' : 'warning'} />
            ))}
          </View>
        )}
        {coverage && (
          <Text className={`type-body-sm ${coverage.priced === 0 ? 'text-caption' : 'text-on-surface-variant'}`}>
            {coverageText(coverage)}
          </Text>
        )}
      </View>
    </View>
  );
}
