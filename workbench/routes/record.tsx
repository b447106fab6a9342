/*
 * Builds a record's detail screen with one of four tops, chosen by the `head` parameter of the
 * address. RecordPage supplies the query client, RecordScreen runs a query that merely confirms
 * the parameter, DetailGate hands the result on, and Trip joins the matching top with the tabs and
 * pages. The content is constant; local state holds only the current tab and one measured
 * position.
 */
import { QueryClientProvider, useQuery } from '@tanstack/react-query';
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { queryClient } from '@/core/api/queryClient';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { Button } from '@/ui/buttons/Button';
import { CardFacts } from '@/ui/card/CardFacts';
import { ActionButton } from '@/ui/chips/ActionButton';
import { ContactBar, ContactButton } from '@/ui/detail/ContactBar';
import { FactRow } from '@/ui/detail/FactRow';
import { NextStepCard } from '@/ui/detail/NextStepCard';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailGate } from '@/ui/detail/screen/DetailGate';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { DetailScreen, type DetailScreenProps } from '@/ui/detail/screen/DetailScreen';
import { HeroBadge } from '@/ui/detail/screen/HeroBadge';
import { HeroFact, HeroHeading } from '@/ui/detail/screen/HeroHeading';

import { picture } from '../picture';

/**
 * The label is also the key, and Trip compares it with 'Overview', so renaming that tab means
 * changing the comparison as well.
 */
const TABS = ['Overview', 'Itinerary', 'Pricing', 'Terms & notes'].map((label) => ({ key: label, label }));
/**
 * Place names are React keys, so they must differ, and 'Kumarakom' has to stay in the list because
 * Days looks for it by name.
 */
const DAYS = ['Kochi', 'Munnar', 'Thekkady', 'Kumarakom', 'Alappuzha', 'Varkala', 'Kovalam', 'Poovar'];
const SLIDES = [200, 130, 20].map((hue) => ({ key: String(hue), ref: { url: picture(hue) } }));

/**
 * Just the props that vary from one top to another; Trip fills in the rest.
 */
type Top = Pick<DetailScreenProps<string>, 'head' | 'heading' | 'badges' | 'edit'>;

/**
 * `satisfies` checks each entry against Top yet keeps the four literal keys, from which the
 * parameter's type is taken. Annotating the constant as a Record would widen them to string.
 */
const TOPS = {
  trip: {
    head: { slides: SLIDES, backdrop: 'trip' },
    badges: <HeroBadge of="Stage" label="Opened" tone="accent" icon="eye" />,
    heading: (
      <HeroHeading title="Kerala’s hills and backwaters, slowly, for four" line="Meera Nair" reference="QT-0142">
        <HeroFact icon="calendar-outline" text="12 – 19 Mar" />
        <HeroFact icon="people-outline" text="4 travellers" />
      </HeroHeading>
    ),
  },
  person: {
    head: { emblem: 'person' },
    edit: { label: 'Edit customer', onPress: () => {} },
    heading: (
      <HeroHeading avatar={{ name: 'Meera Nair' }} title="Meera Nair" line="CU-0031 · Individual">
        <HeroFact icon="location-outline" text="Pune" />
        <ToneBadge size="sm" label="VIP" tone="accent" />
      </HeroHeading>
    ),
  },
  amount: {
    head: { emblem: 'receipt-long' },
    badges: <HeroBadge of="Status" label="Overdue" tone="danger" icon="alert-circle" />,
    heading: (
      <HeroHeading overline="INV-0087 · Meera Nair · Instalment 2" title="₹1,24,500" isAmount>
        <HeroFact icon="time-outline" text="₹62,250 due · 3 days late" />
      </HeroHeading>
    ),
  },
  bar: {
    head: { barTitle: 'Meera Nair' },
    heading: (
      <View className="gap-3 px-4 pb-4">
        <Text className="type-headline-sm text-on-surface">Meera Nair</Text>
        <ToneBadge label="Qualified" tone="success" />
        <CardFacts
          facts={[{ icon: 'location-outline', text: 'Kerala · Family' }]}
          signal={{ tone: 'danger', text: 'Follow-up overdue by 2 days' }}
        />
      </View>
    ),
  },
} satisfies Record<string, Top>;

/**
 * The index starts at 0, hence the added 1: Kochi is Night 1 and Poovar is Night 8. The e-mail
 * button gets a null link, the case of a contact without an address.
 */
const Overview = () => (
  <DetailPage footer="QT-0142 · created 3 Feb">
    <ContactBar>
      <ContactButton way="call" link="tel:+919876543210" />
      <ContactButton way="whatsapp" link="https://wa.me/919876543210" />
      <ContactButton way="email" link={null} />
      <ActionButton material="share" label="Share" onPress={() => {}} />
      <ActionButton material="chat" label="Chat" badge="2" onPress={() => {}} />
    </ContactBar>
    <NextStepCard
      reason="They have opened it — this is the moment to ask for a decision."
      action={{ label: 'Follow up', onPress: () => {} }}
    />
    <OverviewCard title="Trip">
      {DAYS.map((place, day) => (
        <FactRow key={place} icon="location-outline" label={`Night ${day + 1}`} value={place} />
      ))}
    </OverviewCard>
  </DetailPage>
);

/**
 * Serves each tab other than Overview. The card for Kumarakom reports its top edge once laid out,
 * and the button passes that to `jump`, the function DetailScreen gives its pages for scrolling to
 * an offset.
 */
function Days({ tab, jump }: { tab: string; jump: (offset: number) => void }) {
  // Stays 0 until the layout event arrives. The stored y is relative to the wrapper's parent, so
  // nesting the wrapper deeper would change what the number means.
  const [lastTop, setLastTop] = useState(0);
  return (
    <DetailPage>
      <Button variant="outlined" label={`${tab} of Kumarakom`} onPress={() => jump(lastTop)} />
      {DAYS.map((place) => (
        <View key={place} onLayout={({ nativeEvent }) => place === 'Kumarakom' && setLastTop(nativeEvent.layout.y)}>
          <OverviewCard title={`${tab}: ${place}`} subtitle="One night">
            <FactRow icon="bed-outline" label="Stay" value="Garden villa, with breakfast" />
            <FactRow icon="car-outline" label="Transfer" value="Private car" />
          </OverviewCard>
        </View>
      ))}
    </DetailPage>
  );
}

/**
 * Owns the current tab. `renderPage` goes by the key it is given and not by `tab`, so it can build
 * a page that is not the current one.
 */
function Trip({ top }: { top: Top }) {
  const [tab, setTab] = useState('Overview');
  return (
    <DetailScreen
      {...top}
      menu={{ items: [{ icon: 'share-social-outline', label: 'Share with customer', onPress: () => {} }] }}
      tabs={TABS}
      tab={tab}
      onTabChange={setTab}
      version={[]}
      renderPage={(key, jump) => (key === 'Overview' ? <Overview /> : <Days tab={key} jump={jump} />)}
    />
  );
}

/** `?head=` trip, person, amount or bar; any other can't be read. */
function RecordScreen() {
  // The type argument describes the address but checks nothing: any text can arrive here at run
  // time. Without the parameter the trip is shown.
  const { head = 'trip' } = useLocalSearchParams<{ head?: keyof typeof TOPS }>();
  // `head` is part of the key, so each value has its own cached result or error.
  const read = useQuery({
    queryKey: ['workbench', 'record', head],
    // A known head resolves to itself, 'bar' to 'bar'; an unknown one rejects and puts the query
    // into its error state. With retries off, that failure shows at once.
    queryFn: () => (head in TOPS ? head : Promise.reject(new Error(head))),
    retry: false,
  });
  // `TOPS[kind]` relies on the query's test having passed, so the lookup uses the resolved value
  // and not the raw parameter.
  return (
    <DetailGate id={head} read={read} parent="/" title="Trip">
      {(kind) => <Trip top={TOPS[kind]} />}
    </DetailGate>
  );
}

/**
 * The provider has to sit above RecordScreen, since `useQuery` looks for its client in an
 * ancestor.
 */
export default function RecordPage() {
  return (
    <QueryClientProvider client={queryClient}>
      <RecordScreen />
    </QueryClientProvider>
  );
}
