/*
 * Lists who is travelling now and who leaves within the week, each with a total and the first few
 * bookings. Two queries are merged into one read, so the card loads, fails and retries as a whole.
 * Group draws a list or its empty text, TripRow picks the date that matters for that list, and
 * DateBlock shows it as a small calendar leaf.
 */
import { Text, View } from 'react-native';
import { dayKey } from '@/core/dates/dayKey';
import { MONTHS } from '@/core/dates/englishNames';
import { formatDay } from '@/core/dates/formatDate';
import { relativeDay } from '@/core/dates/timeAgo';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import type { Booking } from '@/records/bookings/Booking';
import { bookingParty, bookingTitle } from '@/records/bookings/bookingTexts';
import { Icon } from '@/ui/icons/Icon';

import { useDepartingTrips, useTravellingTrips } from '../dashboardQueries';
import type { TripList } from '../dashboardRecords';
import { CardRead, CardSkeleton } from '../kit/CardRead';
import { CardSubhead, DashCard } from '../kit/DashCard';
import { DashRow } from '../kit/DashRow';

/**
 * One group is enough for the counts: 0 away and 5 leaving gives "0 away now · 5 leaving this
 * week".
 */
const captionOf = (away: number, leaving: number) =>
  away || leaving ? `${away} away now · ${leaving} leaving this week` : 'Nobody away, nobody leaving this week';

export function TripsCard({ index, now }: { index: number; now: Date }) {
  const travelling = useTravellingTrips();
  const departing = useDepartingTrips();
  // Stays undefined until both lists are there, so half an answer is not drawn. A list without
  // bookings is still an object and passes the test.
  const trips = travelling.data && departing.data && { away: travelling.data, leaving: departing.data };
  // Has the data, error and refetch that CardRead is also given from a plain query on the other
  // cards. If both reads fail, the error of the travelling one is used.
  const read = {
    data: trips,
    error: travelling.error ?? departing.error,
    // Runs both again even if one had succeeded, and settles when both are done, so the two lists
    // are refreshed together.
    refetch: () => Promise.all([travelling.refetch(), departing.refetch()]),
  };
  return (
    <DashCard
      index={index}
      title="Trips"
      caption={trips ? captionOf(trips.away.total, trips.leaving.total) : ''}
      action={{ label: 'Bookings', href: '/bookings' }}
    >
      <CardRead read={read} minHeight={430} skeleton={<CardSkeleton rows={3} />}>
        {({ away, leaving }) => (
          <>
            <Group title="Travelling now" empty="Nobody is travelling today." list={away} isAway now={now} />
            <Group
              title="Departing in 7 days"
              empty="No departures this week."
              list={leaving}
              isAway={false}
              now={now}
            />
          </>
        )}
      </CardRead>
    </DashCard>
  );
}

type When = { isAway: boolean; now: Date };

/**
 * The rest of the props are `isAway` and `now`, which go on to the rows untouched. The count is
 * the total on the server, so it can be higher than the number of rows.
 */
function Group({ title, empty, list, ...when }: When & { title: string; empty: string; list: TripList }) {
  return (
    <View className="gap-1">
      <CardSubhead title={title} count={list.total} />
      {list.bookings.length === 0 ? (
        <Text className="type-body-md text-caption">{empty}</Text>
      ) : (
        <View className="-mb-2">
          {list.bookings.map((booking) => (
            <TripRow key={booking._id} booking={booking} {...when} />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * A traveller who is away is shown by the day of return, and one who is leaving by the day of
 * departure.
 */
function TripRow({ booking, isAway, now }: When & { booking: Booking }) {
  const openRoute = useOpenRoute();
  const day = dayKey(isAway ? booking.tripDetails?.endDate : booking.tripDetails?.startDate);
  // An empty day is passed on as it is, so a booking without the date gets no "Back" with nothing
  // after it.
  const when = day && (isAway ? `Back ${formatDay(day, now)}` : relativeDay(day, now));
  const title = bookingTitle(booking);
  const party = bookingParty(booking);
  return (
    <DashRow
      leading={<DateBlock day={day} strong={isAway && !!day} />}
      title={title}
      supporting={joined([party, when], ' · ')}
      a11yLabel={joined([title, party, when], '. ')}
      onPress={() => openRoute(`/bookings/${booking._id}`)}
    />
  );
}

/**
 * Takes the day apart by position, so it needs the form "2025-03-07": characters 5 and 6 give
 * month 3, which is index 2 in MONTHS, and the rest from 8 gives 7 without its leading zero.
 * Without a day an aeroplane stands in.
 */
function DateBlock({ day, strong }: { day: string; strong: boolean }) {
  const { onSurfaceVariant } = useTheme();
  return (
    <View
      className={`min-h-12 min-w-12 items-center justify-center rounded-xl px-1 ${strong ? 'bg-primary-container' : 'bg-surface-container'}`}
    >
      {day ? (
        <>
          <Text className={`type-label-sm -mb-1 ${strong ? 'text-on-primary-container' : 'text-caption'}`}>
            {MONTHS[Number(day.slice(5, 7)) - 1]?.toUpperCase()}
          </Text>
          <Text className={`type-title-md font-semibold ${strong ? 'text-on-primary-container' : 'text-on-surface'}`}>
            {Number(day.slice(8))}
          </Text>
        </>
      ) : (
        <Icon name="airplane-outline" size={20} color={onSurfaceVariant} />
      )}
    </View>
  );
}
