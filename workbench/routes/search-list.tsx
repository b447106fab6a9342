/*
 * Shows a searchable, filterable list of generated trips, loaded page by page with an infinite
 * query. The search term and the chosen place are part of the query key, so changing either starts
 * another list at page one. readTrips filters the whole set and cuts out one page, and the pages
 * read so far are flattened into one array for the list. Opening a card marks it, goes to another
 * route and has the queries read again.
 */
import { QueryClientProvider, useInfiniteQuery } from '@tanstack/react-query';
import { router } from 'expo-router';
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { queryClient } from '@/core/api/queryClient';
import { DashedDivider } from '@/ui/list/DashedDivider';
import { PagedListState } from '@/ui/list/PagedListState';
import { SearchListScreen } from '@/ui/list/SearchListScreen';
import { TripStrip } from '@/ui/list/TripStrip';
import { usePaging } from '@/ui/list/usePaging';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { Avatar } from '@/ui/media/Avatar';

const PAGE = 1000;
const LAST_PAGE = 3;
const NAMES = ['Meera Nair', 'Arjun and Kavya Venkataraghavan', 'Blue Lagoon Holidays', 'Lee', 'Zoya Khan'];
const PLACES = ['Kerala', 'Maldives', 'Sri Lanka', 'Singapore and Bali'];
const FILTERS = [{ value: '', label: 'All' }, ...PLACES.map((place) => ({ value: place, label: place }))];
const WISH = 'A room with a view of the sea, and somebody who meets them at the airport. ';

interface Trip {
  id: string;
  name: string;
  place: string;
  wishes: string;
  nights: number;
  readAt: number;
}

/**
 * Everything but readAt follows from the index, so each call gives the same ids and texts. Index 2
 * gets 4 copies of the wish (28 % 6) and 1 night (10 % 9); index 0 gets none of either, so its
 * card has no wish text and no strip. The modulo keeps the lookups in range. readAt moves on with
 * each read, so trips read again are not equal to the earlier ones.
 */
const trips = (count: number): Trip[] =>
  Array.from({ length: count }, (_, i) => ({
    id: `TR-${i + 1}`,
    name: NAMES[i % NAMES.length] ?? '',
    place: PLACES[i % PLACES.length] ?? '',
    // Cards of many heights, and no rhythm that an estimate could learn.
    wishes: WISH.repeat((i * i * 7) % 6),
    nights: (i * 5) % 9,
    readAt: Date.now(),
  }));

function TripCard({ trip, wasOpened, onOpen }: { trip: Trip; wasOpened: boolean; onOpen: () => void }) {
  return (
    <Pressable
      role="link"
      className="mx-4 gap-3 rounded-2xl bg-surface p-4 active:bg-surface-container"
      onPress={onOpen}
    >
      <View className="flex-row items-center gap-3">
        <Avatar name={trip.name} seed={trip.id} />
        <View className="flex-1">
          <Text className="type-title-md text-on-surface">{trip.name}</Text>
          <Text className="type-body-sm text-caption">
            {trip.id} · {wasOpened ? 'Opened' : trip.place}
          </Text>
        </View>
      </View>
      {trip.wishes !== '' && <Text className="type-body-md text-on-surface-variant">{trip.wishes.trim()}</Text>}
      {trip.nights > 0 && (
        <>
          <DashedDivider />
          <TripStrip
            stats={[
              { label: 'Nights', value: String(trip.nights) },
              { label: 'Travellers', value: '2' },
              { label: 'Last trip', value: '—' },
            ]}
          />
        </>
      )}
    </Pressable>
  );
}

/** The pages of a service that is a little slow, and out of reach for who looks for "offline". */
async function readTrips(term: string, place: string, page: number) {
  await new Promise((answer) => setTimeout(answer, 400));
  // Only this exact lower-case word fails, though names are matched without regard to case.
  if (term === 'offline') throw new Error(term);
  const fits = (trip: Trip) => trip.place.includes(place) && trip.name.toLowerCase().includes(term.toLowerCase());
  const found = trips(PAGE * LAST_PAGE).filter(fits);
  // total counts every match and not just this page; the paging relies on that to know where to
  // stop.
  return { page, total: found.length, trips: found.slice((page - 1) * PAGE, page * PAGE) };
}

/** Three thousand uneven cards, read a thousand at a time. */
function TripsScreen() {
  const { field, term } = useSearchTerm();
  const [place, setPlace] = useState('');
  const [opened, setOpened] = useState('');
  const read = useInfiniteQuery({
    queryKey: ['workbench', 'trips', term, place],
    queryFn: ({ pageParam }) => readTrips(term, place, pageParam),
    initialPageParam: 1,
    // With 3000 matches, page 1 gives 2 and page 3 gives undefined, as 3000 < 3000 is false, which
    // ends the paging. One place has 750 trips, so there page 1 is already the last.
    getNextPageParam: ({ page, total }) => (page * PAGE < total ? page + 1 : undefined),
    retry: false,
  });
  const total = read.data?.pages[0]?.total;
  // Invalidating without a filter reaches every query of this client. An infinite query in use
  // reads its loaded pages again one after another, so three pages take about 1.2 seconds.
  const open = ({ id }: Trip) => {
    setOpened(id);
    router.push('./list');
    // As after an edit: the list is read again while another screen covers it.
    void queryClient.invalidateQueries();
  };

  return (
    <SearchListScreen
      search={{ ...field, placeholder: 'Search trips' }}
      chips={{ options: FILTERS, value: place, onChange: setPlace }}
      count={total === undefined ? undefined : `${total} trips`}
      data={read.data?.pages.flatMap((page) => page.trips) ?? []}
      keyExtractor={(trip) => trip.id}
      renderItem={({ item }) => <TripCard trip={item} wasOpened={item.id === opened} onOpen={() => open(item)} />}
      gap={12}
      empty={<PagedListState read={read} title={`Nothing found for “${term}”`} description="Try another name." />}
      {...usePaging(read)}
      fab={{ label: 'New trip', onPress: () => {} }}
    />
  );
}

/**
 * The provider has to sit above TripsScreen, which calls useInfiniteQuery, and must hold the same
 * client that opening a card invalidates.
 */
export default function SearchList() {
  return (
    <QueryClientProvider client={queryClient}>
      <TripsScreen />
    </QueryClientProvider>
  );
}
