import { useTabsWithTriggers } from 'expo-router/ui';
import { View } from 'react-native';

import { usePushRuntime } from '@/core/push/usePushRuntime';
import { useApplyDisplayPrefs } from '@/core/settings/useApplyDisplayPrefs';

import { APP_TABS } from './appTabTable';
import { NavigationBar } from './NavigationBar';
import { TabPager } from './TabPager';

const TRIGGERS = APP_TABS.map(({ name, href }) => ({ type: 'internal' as const, name, href }));

/** The signed-in home of the app. */
export function AppTabs() {
  usePushRuntime();
  useApplyDisplayPrefs();
  const { state, descriptors, navigation, NavigationContent } = useTabsWithTriggers({ triggers: TRIGGERS });
  return (
    <NavigationContent>
      <View className="flex-1">
        <TabPager state={state} descriptors={descriptors} navigation={navigation} />
        <NavigationBar />
      </View>
    </NavigationContent>
  );
}
