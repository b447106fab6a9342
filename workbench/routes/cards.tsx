/*
 * Builds a thousand sample trips in memory and shows them as a searchable list of cards. The
 * search term is state and part of the query key, so a new term runs the filter again and the
 * result flows through the list into the cards. A card's look follows from its index alone, which
 * mixes covers, strips, meters and missing names in a repeatable way. The share action hands the
 * trip back to the list, which renders the sheet for it.
 */
import { QueryClientProvider, useInfiniteQuery } from '@tanstack/react-query';
import { router } from 'expo-router';
import { useState } from 'react';

import { queryClient } from '@/core/api/queryClient';
import { CardFacts } from '@/ui/card/CardFacts';
import { CardFoot } from '@/ui/card/CardFoot';
import { CardHead } from '@/ui/card/CardHead';
import { RecordCard } from '@/ui/card/RecordCard';
import { type OpenSheet, RecordList } from '@/ui/card/RecordList';
import { TripStrip } from '@/ui/list/TripStrip';
import { ActionSheet } from '@/ui/menu/ActionSheet';
import { Meter } from '@/ui/meter/Meter';

import { picture } from '../picture';

/**
 * The last name is empty on purpose: every fourth trip has no customer, and its card is titled "No
 * customer".
 */
const NAMES = ['Meera Nair', 'Blue Lagoon Holidays', 'Arjun and Kavya Venkataraghavan', ''];
/**
 * Ids count from 1 while n counts from 0, so n = 5 is TR-6 and takes NAMES[1].
 */
const TRIPS = Array.from({ length: 1000 }, (_, n) => ({ _id: `TR-${n + 1}`, n, name: NAMES[n % NAMES.length] ?? '' }));
type Trip = (typeof TRIPS)[number];

const STATS = [
  { label: 'Dates', value: '12 – 19 Mar' },
  { label: 'Duration', value: '7N / 8D' },
  { label: 'Travellers', value: '4' },
];

function TripCard({ trip, onSheet }: { trip: Trip; onSheet: OpenSheet<Trip, 'share'> }) {
  const { _id, n, name } = trip;
  // True for n = 2, 5, 8 and so on. A covered card gets neither avatar nor placeholder. For n = 5
  // the card has a cover, no strip because n is odd, and both the overdue signal and the meter.
  const hasCover = n % 3 === 2;
  return (
    <RecordCard
      name={_id}
      spoken={[_id, name]}
      hint="Opens the trip"
      onPress={() => router.push('./record')}
      menu={[{ icon: 'share-social-outline', label: 'Share', onPress: () => onSheet(trip, 'share') }]}
      cover={
        hasCover
          ? { uri: picture(n * 70), icon: 'map-outline', dimmed: false, kind: 'Family', states: [], photoCount: 6 }
          : undefined
      }
    >
      <CardHead
        avatar={hasCover ? undefined : { name, shape: n % 4 === 1 ? 'square' : 'circle' }}
        placeholder={hasCover ? undefined : 'luggage'}
        title={name || 'No customer'}
        subtitle={`${_id} · starts in 12 days`}
      />
      {n % 2 === 0 && <TripStrip stats={STATS} />}
      <CardFacts
        facts={[
          { icon: 'location-outline', text: 'Munnar, Thekkady, Alappuzha' },
          { icon: 'people-outline', text: n % 2 === 1 && '2 adults, 2 children' },
        ]}
        signal={n % 2 === 1 ? { tone: 'danger', text: '₹40,000 overdue' } : null}
      />
      <CardFoot amount="₹1,24,500" unit=" in all" badge={{ label: 'Confirmed', tone: 'success' }}>
        {n % 2 === 1 && <Meter ratio={0.6} label="Amount received" />}
      </CardFoot>
    </RecordCard>
  );
}

/** A thousand cards, and a sheet that belongs to their list. */
function TripsScreen() {
  const [term, setTerm] = useState('');
  // The term must stay in the key, since the filter reads it: without it a new search would be
  // answered from the rows cached for the old one.
  const read = useInfiniteQuery({
    queryKey: ['workbench', 'cards', term],
    // An empty term matches all 1000 trips, as every string includes the empty string. "nair"
    // matches 250, and any typed letter drops the trips without a name.
    queryFn: () => TRIPS.filter(({ name }) => name.toLowerCase().includes(term.toLowerCase())),
    initialPageParam: 1,
    // Returning undefined tells the query that there is no further page; the single page holds all
    // matches.
    getNextPageParam: () => undefined,
  });
  // Until a term's first result arrives there is no data, so the list gets an empty array and the
  // count reads "0 trips".
  const trips = read.data?.pages.flat() ?? [];
  return (
    <RecordList
      read={read}
      records={trips}
      keyRoot={['workbench']}
      search={{ placeholder: 'Search trips', accessibilityLabel: 'Search trips by customer', onSearch: setTerm }}
      count={`${trips.length} trips`}
      empty={{ title: 'Nothing here' }}
      notFound={{ title: 'No trips found', description: 'Try another name.' }}
      renderCard={(trip, openSheet: OpenSheet<Trip, 'share'>) => <TripCard trip={trip} onSheet={openSheet} />}
      renderSheet={({ record, close }) => (
        <ActionSheet
          visible
          title={`Share ${record._id}`}
          actions={[{ icon: 'link-outline', label: 'Copy link', onPress: () => {} }]}
          onClose={close}
        />
      )}
    />
  );
}

/**
 * The provider has to sit above TripsScreen, because the query hook there looks up its client from
 * context.
 */
export default function Cards() {
  return (
    <QueryClientProvider client={queryClient}>
      <TripsScreen />
    </QueryClientProvider>
  );
}
