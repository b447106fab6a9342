import { useTabsWithTriggers } from 'expo-router/ui';
import { useEffect } from 'react';
import { View } from 'react-native';

import { useTabsPlace } from '@/core/navigation/homeTabs';
import { usePushRuntime } from '@/core/push/usePushRuntime';
import { useApplyDisplayPrefs } from '@/core/settings/useApplyDisplayPrefs';
import { endLeadVisit } from '@/records/leads/useLeadFilter';

import { APP_TABS } from './appTabTable';
import { NavigationBar } from './NavigationBar';
import { TabPager } from './TabPager';

const TRIGGERS = APP_TABS.map(({ name, href }) => ({ type: 'internal' as const, name, href }));

/** The signed-in home of the app; and, above it, the tab of a record that was opened from somewhere else. */
export function AppTabs() {
  const { isHome, isOver } = useTabsPlace();
  const { state, descriptors, navigation, NavigationContent } = useTabsWithTriggers({
    triggers: TRIGGERS,
    // "Back" ends at the dashboard, or at what lies below.
    backBehavior: isOver ? 'history' : 'firstRoute',
  });
  const front = state.routes[state.index];
  return (
    <NavigationContent>
      {isHome && <HomeRuntime tab={front?.name} />}
      <View className="flex-1">
        {isHome ? (
          <TabPager state={state} descriptors={descriptors} navigation={navigation} />
        ) : (
          <View className="flex-1 bg-canvas">{front && descriptors[front.key]?.render()}</View>
        )}
        <NavigationBar isHome={isHome} />
      </View>
    </NavigationContent>
  );
}

function HomeRuntime({ tab }: { tab: string | undefined }) {
  usePushRuntime();
  useApplyDisplayPrefs();
  useEffect(() => {
    if (tab !== 'leads') endLeadVisit();
  }, [tab]);
  return null;
}
