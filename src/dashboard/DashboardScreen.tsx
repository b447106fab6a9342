/*
 * Lays out the dashboard as one scrolling column and decides when its figures are read again. The
 * screen holds only the chosen period and the current time and passes them down, while the cards
 * do their own reading. A pull reads the shown figures and the user anew, and a return to the
 * screen refreshes only what has gone stale. The closing line looks at the same cached reads to
 * tell how old the figures are.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { Pressable, RefreshControl, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useNow } from '@/core/dates/useNow';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { useMyPhotoUrl } from '@/core/photos/useMyPhotoUrl';
import { useMaySeeLeads } from '@/core/roles/useMaySeeLeads';
import { useAuth } from '@/core/session/useAuth';
import { joined } from '@/core/text/joined';
import { personName } from '@/core/text/personName';
import { ChipRow } from '@/ui/list/ChipRow';
import { StatusBarScrim } from '@/ui/list/StatusBarScrim';
import { useTabScrollToTop } from '@/ui/list/useTabScrollToTop';
import { Avatar } from '@/ui/media/Avatar';
import { useTextLines } from '@/ui/rows/useTextLines';
import { usePull } from '@/ui/states/usePull';
import { useRefreshStyle } from '@/ui/states/useRefreshStyle';
import { BellButton } from './BellButton';
import { AttentionCard } from './cards/AttentionCard';
import { CollectionsCard } from './cards/CollectionsCard';
import { EnquiriesCard } from './cards/EnquiriesCard';
import { HeroCard } from './cards/HeroCard';
import { PipelineCard } from './cards/PipelineCard';
import { TripsCard } from './cards/TripsCard';
import { dashboardKeys, useKpi, useLeadDashboard, useQuotationPipeline, useReminderSummary } from './dashboardQueries';
import { greeting, longToday, updatedLine } from './dashboardTexts';
import { type DashboardPeriod, PERIODS } from './periods';
import { QuickActions } from './QuickActions';
import { readShownAnew } from './readShownAnew';

/**
 * "active" limits a refresh to reads that a mounted component uses, so periods looked at earlier
 * are left alone.
 */
const SHOWN = { queryKey: dashboardKeys.all, type: 'active' } as const;

/** Each card makes its own read, so that an answer redraws that card alone. */
export function DashboardScreen() {
  const { top } = useSafeAreaInsets();
  const client = useQueryClient();
  const refreshStyle = useRefreshStyle();
  const refreshUser = useAuth((state) => state.refreshUser);
  const seesLeads = useMaySeeLeads();
  // Shared by the revenue, enquiry and collection cards and the update line. The cards under
  // "Today" and the pipeline do not depend on it.
  const [period, setPeriod] = useState<DashboardPeriod>('month');
  // One clock for the whole screen, so that the greeting, the cards and the age line agree.
  const now = useNow();
  // The user is read too, because the header shows their name and organization. If either part
  // fails, the whole pull counts as failed.
  const { refreshing, onRefresh } = usePull(() =>
    Promise.all([readShownAnew(client, dashboardKeys.all), refreshUser()]),
  );
  const scroll = useRef<ScrollView>(null);
  useTabScrollToTop(scroll);

  const isFocused = useIsFocused();
  // A tab screen stays mounted in the background, so coming back to it would not by itself read
  // anything. On the first run the cards have already started their reads, since child effects run
  // before this one. `cancelRefetch: false` joins those requests, where the default would cancel
  // them and ask again.
  useEffect(() => {
    if (isFocused) void client.refetchQueries({ ...SHOWN, stale: true }, { cancelRefetch: false });
  }, [isFocused, client]);

  // The scrim stands outside the scroll view, so it stays put while the content moves beneath it.
  // The top inset goes into the padding, so an inset of 47 starts the content at 55, and the
  // refresh spinner is moved down by the same inset.
  return (
    <View className="flex-1 bg-canvas">
      <ScrollView
        ref={scroll}
        contentContainerClassName="gap-3"
        contentContainerStyle={{ paddingTop: top + 8, paddingBottom: 40 }}
        refreshControl={
          <RefreshControl {...refreshStyle} refreshing={refreshing} onRefresh={onRefresh} progressViewOffset={top} />
        }
      >
        <Header now={now} />
        <QuickActions />

        <DashSection title="Today" />
        <AttentionCard index={1} now={now} />
        <TripsCard index={2} now={now} />

        <DashSection
          title="Performance"
          caption={`Revenue${seesLeads ? ', profit and enquiries' : ' and profit'} for the period you pick`}
        />
        <View className="-my-2">
          <ChipRow options={PERIODS} value={period} onChange={setPeriod} />
        </View>
        <HeroCard period={period} />
        <EnquiriesCard index={3} period={period} />

        <DashSection title="Open business" caption="Right now, whatever the period" />
        <CollectionsCard index={4} period={period} />
        <PipelineCard index={5} />

        <UpdateLine period={period} now={now} />
      </ScrollView>
      <StatusBarScrim />
    </View>
  );
}

function Header({ now }: { now: Date }) {
  const user = useAuth((state) => state.user);
  const photo = useMyPhotoUrl();
  const openRoute = useOpenRoute();
  const lines = useTextLines(1);
  // `||` passes over an empty name as well as a missing one. The result names the account button
  // and the avatar, while the greeting uses the first name alone.
  const name = personName(user) || user?.email || '';
  return (
    <View className="pr-4 pb-1 pl-5">
      <View className="flex-row items-center gap-1">
        <Text
          role="heading"
          numberOfLines={lines + 1}
          maxFontSizeMultiplier={1.3}
          className="type-title-lg flex-1 py-1.5 font-semibold text-on-surface"
        >
          {joined([greeting(now), user?.firstName])}
        </Text>
        <BellButton />
        <Pressable
          role="button"
          aria-label={joined(['Account', name])}
          hitSlop={8}
          className="rounded-full active:opacity-70"
          onPress={() => openRoute('/more')}
        >
          <Avatar name={name} seed={user?.email} size={40} uri={photo} />
        </Pressable>
      </View>
      <Text numberOfLines={lines} className="type-body-md -mt-1.5 text-caption">
        {joined([longToday(now), user?.organization?.name], ' · ')}
      </Text>
    </View>
  );
}

/**
 * `!!` matters for an empty caption, as React Native fails on a bare string inside a View.
 */
const DashSection = ({ title, caption }: { title: string; caption?: string }) => (
  <View className="px-5 pt-3">
    <Text role="heading" className="type-title-lg text-on-surface">
      {title}
    </Text>
    {!!caption && <Text className="type-body-md text-caption">{caption}</Text>}
  </View>
);

/** Tells the age of the oldest figures. */
function UpdateLine({ period, now }: { period: DashboardPeriod; now: Date }) {
  // These hooks share their cache entries with any card that makes the same read. A read that has
  // never succeeded has the time 0, which must be dropped or it would win as the oldest. With
  // answers from 10:00 and 10:05 and one still missing, the line tells the age of 10:00.
  const answers = [useKpi(period), useReminderSummary(), useLeadDashboard(period), useQuotationPipeline()]
    .map(({ dataUpdatedAt }) => dataUpdatedAt)
    .filter(Boolean);
  // Math.min of nothing is Infinity, which is no time to show.
  if (answers.length === 0) return null;
  return (
    <Text className="type-body-sm px-4 pt-3 text-center text-caption">{updatedLine(Math.min(...answers), now)}</Text>
  );
}
