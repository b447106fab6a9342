import { Link } from 'expo-router';
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { DashedDivider } from '@/ui/list/DashedDivider';
import { SearchListScreen } from '@/ui/list/SearchListScreen';
import { TripStrip } from '@/ui/list/TripStrip';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { Avatar } from '@/ui/media/Avatar';
import { EmptyState } from '@/ui/states/EmptyState';

const PAGE = 1000;
const NAMES = ['Meera Nair', 'Arjun and Kavya Venkataraghavan', 'Blue Lagoon Holidays', 'Lee', 'Zoya Khan'];
const PLACES = ['Kerala', 'Maldives', 'Sri Lanka', 'Singapore and Bali'];
const WISH = 'A room with a view of the sea, and somebody who meets them at the airport. ';

interface Trip {
  id: string;
  name: string;
  place: string;
  wishes: string;
  nights: number;
}

const trips = (count: number): Trip[] =>
  Array.from({ length: count }, (_, i) => ({
    id: `TR-${i + 1}`,
    name: NAMES[i % NAMES.length] ?? '',
    place: PLACES[i % PLACES.length] ?? '',
    // Cards of many heights, and no rhythm that an estimate could learn.
    wishes: WISH.repeat((i * i * 7) % 6),
    nights: (i * 5) % 9,
  }));

function TripCard({ trip }: { trip: Trip }) {
  return (
    <Link href="./list" asChild>
      <Pressable className="mx-4 gap-3 rounded-2xl bg-surface p-4 active:bg-surface-container">
        <View className="flex-row items-center gap-3">
          <Avatar name={trip.name} seed={trip.id} />
          <View className="flex-1">
            <Text className="type-title-md text-on-surface">{trip.name}</Text>
            <Text className="type-body-sm text-caption">
              {trip.id} · {trip.place}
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
    </Link>
  );
}

/** A thousand uneven cards, and a thousand more each time the end comes near. */
export default function SearchList() {
  const { field, term } = useSearchTerm();
  const [place, setPlace] = useState('');
  const [total, setTotal] = useState(PAGE);
  const [loadingMore, setLoadingMore] = useState(false);
  const found = trips(total).filter(
    (trip) => trip.place.includes(place) && trip.name.toLowerCase().includes(term.toLowerCase()),
  );

  const loadMore = () => {
    if (loadingMore) return;
    setLoadingMore(true);
    setTimeout(() => {
      setTotal(total + PAGE);
      setLoadingMore(false);
    }, 600);
  };

  return (
    <SearchListScreen
      search={{ ...field, placeholder: 'Search trips' }}
      chips={{
        options: [{ value: '', label: 'All' }, ...PLACES.map((value) => ({ value, label: value }))],
        value: place,
        onChange: setPlace,
      }}
      count={`${found.length} trips`}
      data={found}
      keyExtractor={(trip) => trip.id}
      renderItem={({ item }) => <TripCard trip={item} />}
      gap={12}
      ListEmptyComponent={<EmptyState title={`Nothing found for “${term}”`} description="Try another name." />}
      loadingMore={loadingMore}
      onEndReached={loadMore}
      refreshing={false}
      onRefresh={() => setTotal(PAGE)}
      fab={{ label: 'New trip', onPress: () => {} }}
    />
  );
}
