/*
 * Lists a hotel's latest stays, each row opening its booking. The parent supplies the stays, the
 * size of the whole period and the money formatter, so amounts here follow the same currency and
 * dash rules as the other sections. A row puts guest, status, dates and earnings together, and
 * moves the earnings below the text when the reader uses large type.
 */
import { Pressable, Text, View } from 'react-native';
import { formatRange } from '@/core/dates/formatRange';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { joined } from '@/core/text/joined';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import type { HotelStayRecord } from '@/models/hotels/HotelPerformance';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { Icon } from '@/ui/icons/Icon';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useTextLines } from '@/ui/rows/useTextLines';

import { toneOf } from '../../entry/toneOf';
import { bookingStatusLabel, formatPercent, stayLabel, supplierStatusChip } from './performanceRules';

export interface RecentStaysProps {
  /**
   * May be fewer than the total; the subtitle then says so, as in "Latest 10 of 30".
   */
  stays: readonly HotelStayRecord[];
  /** How many the period holds. */
  total: number;
  money: (amount: unknown) => string;
}

/**
 * The key adds the check-in date to the booking id, so two stays of one booking on different dates
 * stay apart. A total of 0, which the parent passes for a missing count, simply gives no subtitle.
 */
export const RecentStays = ({ stays, total, money }: RecentStaysProps) => (
  <OverviewCard title="Recent stays" subtitle={total > stays.length ? `Latest ${stays.length} of ${total}` : undefined}>
    <View className="-mx-4 -mb-4">
      {stays.map((stay) => (
        <StayRow key={`${stay.bookingId} ${stay.checkIn}`} stay={stay} revenue={money(stay.revenue)} />
      ))}
    </View>
  </OverviewCard>
);

function StayRow({ stay, revenue }: { stay: HotelStayRecord; revenue: string }) {
  const { caption } = useTheme();
  const openRoute = useOpenRoute();
  const isLarge = useLargeText();
  // Line limit for the title; the detail line below is given twice as many.
  const line = useTextLines(1);
  const { bookingId, bookingNumber, guest } = stay;
  // Null for a status without an entry, and the row then has no badge.
  const chip = supplierStatusChip(stay.supplierStatus);
  const dates = formatRange(stay.checkIn, stay.checkOut);
  // Built once and placed in one of two spots: under the text for large type, otherwise at the
  // right edge. A missing profit counts as 0 here, so it is not coloured as a loss.
  const earned = (
    <View className={isLarge ? '' : 'items-end'}>
      <Text className="type-title-sm text-on-surface tabular-nums">{revenue}</Text>
      <Text className={`type-body-sm ${(stay.profit ?? 0) < 0 ? 'text-error' : 'text-caption'}`}>
        {formatPercent(stay.margin)} margin
      </Text>
    </View>
  );
  // The title falls back from guest to booking number to "Booking". The detail line repeats the
  // number only if there is a guest, because otherwise the number is already the title.
  return (
    <Pressable
      role="button"
      aria-label={joined([bookingNumber, guest, dates, revenue])}
      className="flex-row items-center gap-2 border-outline-variant border-t py-3 pr-3 pl-4 active:bg-surface-container"
      onPress={() => openRoute(`/bookings/${bookingId}`)}
    >
      <View className="flex-1 gap-0.5">
        <View className="flex-row flex-wrap items-center gap-x-2">
          <Text numberOfLines={line} className="type-title-sm shrink text-on-surface">
            {guest || bookingNumber || 'Booking'}
          </Text>
          {chip && <ToneBadge size="sm" label={chip.label} tone={chip.tone === 'info' ? 'info' : toneOf(chip.tone)} />}
        </View>
        <Text numberOfLines={2 * line} className="type-body-sm text-caption">
          {typeset(joined([guest && bookingNumber, dates, stayLabel(stay), bookingStatusLabel(stay.status)], ' · '))}
        </Text>
        {isLarge && earned}
      </View>
      {!isLarge && earned}
      <Icon name="chevron-forward" size={16} color={caption} />
    </Pressable>
  );
}
