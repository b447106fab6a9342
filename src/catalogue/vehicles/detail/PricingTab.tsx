/*
 * Shows what a vehicle costs and sells for, as a page of cards: a summary of counts and limits,
 * the fixed-price services, the running rates and the seasonal rates. The first three come
 * straight from the vehicle's own pricing, so they render at once. The seasonal card depends on
 * two queries run by the caller, joins their results and waits or fails on its own, without
 * holding back the rest. Services, rates and seasonal modes all end up as PriceLine rows, so they
 * share one layout.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { Text, View } from 'react-native';
import { toNumber } from '@/core/money/toNumber';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { CatalogueVehicle, VehicleService } from '@/models/vehicles/CatalogueVehicle';
import {
  seasonModes,
  seasonOf,
  type VehicleSeason,
  type VehicleSeasonalPrice,
  vehicleSeasonPeriod,
} from '@/models/vehicles/seasonalPrices';
import { activeServices, rateRows, serviceLimits } from '@/models/vehicles/vehiclePrices';
import { EmptyLine } from '@/ui/detail/EmptyLine';
import { FigureGrid } from '@/ui/detail/FigureGrid';
import { InternalNote } from '@/ui/detail/InternalNote';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { Failed } from '@/ui/states/Failed';

import { figure } from '../../entry/figure';
import { Pending } from '../../entry/Pending';
import { Ruled } from '../../entry/Ruled';
import { PriceLine } from './PriceLine';

export interface PricingTabProps {
  vehicle: CatalogueVehicle;
  currency: string;
  /**
   * The whole query results are passed rather than their data, because the seasonal card also
   * needs their pending and error states and their refetch.
   */
  seasons: UseQueryResult<VehicleSeason[]>;
  seasonal: UseQueryResult<VehicleSeasonalPrice[]>;
}

/**
 * Without limits the first part stays falsy, so the word "included" is never written without
 * something before it.
 */
function serviceHint(service: VehicleService): string {
  const limits = serviceLimits(service);
  return joined([limits && `${limits} included`, service.description], ' · ');
}

export function PricingTab({ vehicle: { pricing }, currency, seasons, seasonal }: PricingTabProps) {
  // Filtered once, so that the count in the rate card, the subtitle and the rows below agree. The
  // pricing itself may be missing, hence the optional chaining on the lines that follow.
  const services = activeServices(pricing);
  const rates = rateRows(pricing?.operationalRates);
  const minKm = toNumber(pricing?.operationalRates?.minKmPerDay);
  // A tax of 0 still reads "0%", because only null is turned away. The minimum distance is tested
  // for truth instead, so a 0 there is passed on bare and never becomes "0 km".
  const tax = toNumber(pricing?.taxRate);
  return (
    <DetailPage>
      <OverviewCard title="Rate card">
        <FigureGrid
          figures={[
            figure('Base rates', rates.length),
            figure('Service packages', services.length),
            figure('Minimum per day', minKm && `${minKm} km`),
            figure('Tax', tax !== null && `${tax}%`),
          ]}
        />
      </OverviewCard>
      <OverviewCard
        title="Service menu"
        subtitle={services.length > 0 ? plural(services.length, 'fixed-price service') : undefined}
      >
        <Ruled>
          {services.map((service) => (
            <PriceLine
              key={service._id ?? service.name}
              label={service.name ?? ''}
              hint={serviceHint(service)}
              cost={service.costPrice}
              selling={service.sellingPrice}
              currency={currency}
            />
          ))}
          {services.length === 0 && <EmptyLine text="No fixed-price services on the menu." />}
        </Ruled>
      </OverviewCard>
      <OverviewCard title="Running rates" subtitle="Charged by distance, time, driver and night">
        <Ruled>
          {rates.map(({ key, unit, ...rate }) => (
            <PriceLine key={key} {...rate} unit={` ${unit}`} currency={currency} />
          ))}
          {rates.length === 0 && <EmptyLine text="No distance, time, driver or night rates entered." />}
        </Ruled>
      </OverviewCard>
      <OverviewCard title="Seasonal rates" subtitle="What changes in each season the agency has priced">
        <SeasonalRates seasons={seasons} seasonal={seasonal} currency={currency} />
      </OverviewCard>
      <View className="px-1">
        <InternalNote text="Costs and markup are for your team only; the quotation carries the selling figure." />
      </View>
    </DetailPage>
  );
}

/**
 * Both queries must succeed before anything is shown, since a price takes its name and period from
 * its season. Waiting comes before failure: while either query is pending, an error of the other
 * is not shown yet. If both failed, the prices are reported first, and the retry refetches only
 * the query named in the message.
 */
function SeasonalRates({ seasons, seasonal, currency }: Omit<PricingTabProps, 'vehicle'>) {
  if (seasonal.isPending || seasons.isPending) return <Pending inCard />;
  if (seasonal.isError) return <Failed what="the seasonal rates" error={seasonal.error} onRetry={seasonal.refetch} />;
  if (seasons.isError) return <Failed what="the seasons" error={seasons.error} onRetry={seasons.refetch} />;
  // Pairs each price with its season. A price whose season is not found adds an empty array, which
  // flatMap drops: three prices with one unmatched give two blocks. SeasonBlock can therefore
  // count on having a season.
  const priced = seasonal.data.flatMap((price) => {
    const season = seasonOf(price, seasons.data);
    return season ? { price, season } : [];
  });
  // Tested after the pairing, so this covers an empty price list and one where no price found its
  // season.
  if (priced.length === 0) {
    return (
      <EmptyLine text="Priced the same all year. Seasons are set up on the web under Vehicles → Seasons, then priced per vehicle." />
    );
  }
  // A seasonal price may name its own currency; an empty one falls back to the vehicle's, which is
  // why this uses || and not ??.
  return (
    <Ruled>
      {priced.map(({ price, season }) => (
        <SeasonBlock key={price._id ?? price.id} season={season} price={price} currency={price.currency || currency} />
      ))}
    </Ruled>
  );
}

function SeasonBlock({
  season,
  price,
  currency,
}: {
  season: VehicleSeason;
  price: VehicleSeasonalPrice;
  currency: string;
}) {
  // The key is taken out of each mode before the rest is spread, as React wants keys given
  // directly. A season can be priced without any mode, and the block then keeps its heading and
  // says so.
  const modes = seasonModes(price);
  return (
    <View className="gap-2.5">
      <View className="flex-row gap-2">
        <View className="mt-1.5 size-2 rounded-full bg-primary" />
        <View className="flex-1">
          <Text className="type-title-sm font-semibold text-on-surface">{season.name}</Text>
          <Text className="type-body-sm text-caption">
            {joined([vehicleSeasonPeriod(season), season.recurring === 'Annually' && 'every year'], ' · ')}
          </Text>
        </View>
      </View>
      <View className="rounded-xl bg-surface-container p-3">
        <Ruled>
          {modes.map(({ key, ...mode }) => (
            <PriceLine key={key} {...mode} currency={currency} />
          ))}
          {modes.length === 0 && <EmptyLine text="No rate set for this season." />}
        </Ruled>
      </View>
    </View>
  );
}
