/*
 * Shows what a hotel earned over a chosen period: earnings, payments, quotations, rooms sold and
 * recent stays. The tab holds the range, and the query is read again for each range picked. Once
 * the read succeeds, its data is spread into one component that stops early when there are no
 * stays, builds a money formatter in the hotel's currency and hands it to the sections showing
 * amounts. Wording, thresholds and percentages come from the performance rules, so the sections
 * here mostly decide what to show and in which colour.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { formatDay } from '@/core/dates/formatDate';
import { formatMoney } from '@/core/money/formatMoney';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import type { HotelPerformance } from '@/models/hotels/HotelPerformance';
import { useHotelPerformance } from '@/models/hotels/hotelQueries';
import { toNum } from '@/models/line/toNum';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { FactRow } from '@/ui/detail/FactRow';
import { FigureGrid } from '@/ui/detail/FigureGrid';
import { InternalNote } from '@/ui/detail/InternalNote';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { StatStrip } from '@/ui/detail/StatStrip';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { Meter } from '@/ui/meter/Meter';
import { Failed } from '@/ui/states/Failed';

import { Pending } from '../../entry/Pending';
import { Ruled } from '../../entry/Ruled';
import { PageChips } from '../PageChips';
import {
  DASH,
  DEFAULT_PERFORMANCE_RANGE,
  formatPercent,
  marginTone,
  marginVerdict,
  meterWidth,
  PERFORMANCE_RANGE_OPTIONS,
  paymentsState,
  SETTLED,
  staysLabel,
} from './performanceRules';
import { RecentStays } from './RecentStays';

/**
 * The parts of the record with optional and null removed. Sections take these types because the
 * caller checks that a part is there before it renders them.
 */
type Figures = { [Part in keyof HotelPerformance]-?: NonNullable<HotelPerformance[Part]> };
/**
 * Takes unknown because a missing amount is a valid input and comes out as a dash.
 */
type Money = (amount: unknown) => string;

/**
 * Keyed by the tones of marginTone. The muted entry completes the lookup; a muted margin has an
 * empty verdict, so no text is drawn in it.
 */
const VERDICT_COLOURS = {
  negative: 'text-error',
  caution: 'text-warning',
  default: 'text-caption',
  muted: 'text-caption',
};

/** What a hotel has earned the agency. */
export function PerformanceTab({ hotelId }: { hotelId: string }) {
  // Kept in the tab, above the pending and failed states, so the chips stay usable while a range
  // loads or after it fails.
  const [range, setRange] = useState(DEFAULT_PERFORMANCE_RANGE);
  const read = useHotelPerformance(hotelId, range);
  return (
    <DetailPage>
      <PageChips options={PERFORMANCE_RANGE_OPTIONS} value={range} onChange={setRange} />
      {read.isPending && <Pending lines={4} />}
      {read.isError && <Failed what="what this hotel has earned" error={read.error} onRetry={read.refetch} />}
      {read.isSuccess && <Performance {...read.data} />}
    </DetailPage>
  );
}

function Performance({
  currency,
  totals,
  payments,
  quotations,
  roomTypes,
  bookings,
  bookingCount,
  notes,
}: HotelPerformance) {
  // Covers missing totals as well as a count of zero. The sections below rely on totals being
  // present after this point.
  if (!totals?.stays) {
    return (
      <EmptyTab
        icon="insights"
        title="No stays in this period"
        hint="Revenue, cost and profit appear here once bookings stay at this hotel."
      />
    );
  }
  // The null check must come before toNum, so that a figure nobody recorded reads "—" and is not
  // turned into an amount. A real 0 is still formatted as money.
  const money: Money = (amount) =>
    amount === null || amount === undefined ? DASH : formatMoney(toNum(amount), currency || undefined);
  const excluded = notes?.excludedOtherCurrency ?? 0;
  // The double negation matters for counts: a bare 0 before && would itself be rendered, and React
  // Native does not accept loose text or numbers outside a Text.
  return (
    <>
      <Earnings totals={totals} money={money} />
      {payments && <Payments payments={payments} money={money} />}
      {!!quotations?.quoted && <Quotations {...quotations} />}
      {!!roomTypes?.length && <RoomsSold roomTypes={roomTypes} />}
      {!!bookings?.length && <RecentStays stays={bookings} total={bookingCount ?? 0} money={money} />}
      {excluded > 0 && (
        <Text className="type-body-sm text-center text-caption">
          {plural(excluded, 'stay')} in another currency left out of these figures.
        </Text>
      )}
    </>
  );
}

function Earnings({ totals, money }: Pick<Figures, 'totals'> & { money: Money }) {
  // Tone and verdict use the same margin and must agree. A margin of 5 gives "caution" with "Thin
  // margin"; a null margin gives a muted dash and no hint.
  const tone = marginTone(totals.margin);
  const verdict = marginVerdict(totals.margin);
  // Averages can be missing while the totals exist, so a dash is also greyed out here.
  const average = (label: string, amount: unknown) => ({ label, value: money(amount), muted: money(amount) === DASH });
  return (
    <OverviewCard
      title="What it earned"
      subtitle={`${staysLabel(totals.stays)} · ${plural(totals.roomNights ?? 0, 'room night')}`}
    >
      <FigureGrid
        figures={[
          { label: 'Revenue', value: money(totals.revenue) },
          { label: 'Cost', value: money(totals.cost) },
          {
            label: 'Profit',
            value: money(totals.profit),
            hint: toNum(totals.profit) < 0 && <Text className="type-body-sm text-error">A loss</Text>,
          },
          {
            label: 'Margin',
            value: formatPercent(totals.margin),
            muted: tone === 'muted',
            hint: verdict !== '' && <Text className={`type-body-sm ${VERDICT_COLOURS[tone]}`}>{verdict}</Text>,
          },
          average('Sell a room night', totals.avgSellPerRoomNight),
          average('Cost a room night', totals.avgCostPerRoomNight),
        ]}
      />
      {toNum(totals.upcomingRevenue) > 0 && (
        <FactRow icon="calendar-outline" label="Booked, not yet stayed" value={money(totals.upcomingRevenue)} />
      )}
      <InternalNote text="Profit and cost are for your team only." />
    </OverviewCard>
  );
}

function Payments({ payments, money }: Pick<Figures, 'payments'> & { money: Money }) {
  const { paid, due, outstanding, overdue, nextDue } = payments;
  // Drives both the danger colour of the meter and the "Past due" row, so the two cannot disagree.
  const isOverdue = toNum(overdue) > 0;
  // The meter takes a ratio while meterWidth gives per cent, hence the division: 50 paid of 200
  // due is 25, passed as 0.25. An outstanding sum of 0.01 or less is a rounding remnant and gets
  // no row, by the same limit that lets paymentsState say "Paid in full".
  return (
    <OverviewCard title="Payments to the hotel" subtitle={paymentsState(payments)}>
      <View className="gap-2">
        <Meter ratio={meterWidth(paid, due) / 100} label="Paid to the hotel" tone={isOverdue ? 'danger' : 'primary'} />
        <Text className="type-body-md text-on-surface-variant">
          {money(paid)} paid of {money(due)}
        </Text>
      </View>
      {toNum(outstanding) > SETTLED && (
        <FactRow icon="hourglass-outline" label="Still to pay" value={money(outstanding)} />
      )}
      {isOverdue && (
        <FactRow
          icon="alert-circle-outline"
          label="Past due"
          value={<Text className="type-body-lg text-error">{money(overdue)}</Text>}
        />
      )}
      {nextDue && (
        <FactRow icon="time-outline" label={`Next due ${formatDay(nextDue.date)}`} value={money(nextDue.amount)} />
      )}
    </OverviewCard>
  );
}

/**
 * A missing booked count reads 0, but a missing conversion rate stays a muted dash. The rate is
 * expected in per cent already: 12.5 reads "12.5%".
 */
function Quotations({ quoted, converted, conversionRate }: Figures['quotations']) {
  const conversion = formatPercent(conversionRate);
  return (
    <OverviewCard title="Quotations" subtitle="Quoted with this hotel in the period">
      <StatStrip
        stats={[
          { label: 'Quoted', value: String(quoted) },
          { label: 'Booked', value: String(converted ?? 0) },
          { label: 'Conversion', value: conversion, muted: conversion === DASH },
        ]}
      />
    </OverviewCard>
  );
}

/**
 * The row key joins the name with the other flag, so a room type that shares its name with a
 * flagged row still has a key of its own. Flagged rows are drawn in the quieter caption colour.
 */
function RoomsSold({ roomTypes }: Pick<Figures, 'roomTypes'>) {
  const { onSurfaceVariant } = useTheme();
  return (
    <OverviewCard title="Rooms sold" subtitle="Room nights by room type">
      <Ruled>
        {roomTypes.map(({ name, roomNights, other }) => (
          <View key={`${name} ${other}`} accessible className="flex-row items-center gap-3">
            <MaterialIcon name="bed" size={20} color={onSurfaceVariant} />
            <Text className={`type-body-md flex-1 ${other ? 'text-caption' : 'text-on-surface'}`}>{name}</Text>
            <Text className="type-title-sm text-on-surface">{plural(roomNights ?? 0, 'night')}</Text>
          </View>
        ))}
      </Ruled>
    </OverviewCard>
  );
}
