import { type Href, useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { Pressable, RefreshControl, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { PRIVACY_URL, TERMS_URL } from '@/core/config/config';
import { openPage } from '@/core/contact/openPage';
import { useMyPhotoUrl } from '@/core/photos/useMyPhotoUrl';
import { useAuth } from '@/core/session/useAuth';
import { personName } from '@/core/text/personName';
import { useScheme } from '@/core/theme/useTheme';
import { appInfo } from '@/platform/appInfo';
import { hasWork, newDraftOf, useBuilder } from '@/quotation/draft/useBuilder';
import { dialog } from '@/ui/dialog/dialog';
import type { IconName } from '@/ui/icons/Icon';
import { ListGroup } from '@/ui/list/ListGroup';
import { StatusBarScrim } from '@/ui/list/StatusBarScrim';
import { useTabScrollToTop } from '@/ui/list/useTabScrollToTop';
import { Avatar } from '@/ui/media/Avatar';
import { useTextLines } from '@/ui/rows/useTextLines';
import { useRefreshStyle } from '@/ui/states/useRefreshStyle';

type Destination = [icon: IconName, label: string, hint: string, href: Href];

const DESTINATIONS: readonly Destination[][] = [
  [['stats-chart-outline', 'Analytics', 'How the business is doing, and where it comes from', '/analytics']],
  [
    ['people-outline', 'Customers', 'Everyone you book for', '/more/customers'],
    ['receipt-outline', 'Invoices', 'What you have billed, and what is still due', '/more/invoices'],
  ],
  [
    ['business-outline', 'Hotels', 'Properties, room types and contract rates', '/more/hotels'],
    ['car-sport-outline', 'Vehicles', 'Your fleet and supplier cars, with their rates', '/more/vehicles'],
  ],
  [
    [
      'notifications-outline',
      'Notifications',
      'What reaches this phone, and what you hear about',
      '/notifications/settings',
    ],
    ['settings-outline', 'Settings', 'Appearance, date and time', '/settings'],
  ],
];

/** Signing out wipes the phone, an unfinished quotation too. */
function askToSignOut(signOut: () => void) {
  if (!hasWork(newDraftOf(useBuilder.getState()))) return signOut();
  dialog.alert('Sign out?', 'Your unfinished quotation will be deleted.', [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Sign out', style: 'destructive', onPress: signOut },
  ]);
}

export function MoreScreen() {
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  const refreshStyle = useRefreshStyle();
  const signOut = useAuth((state) => state.signOut);
  const refreshUser = useAuth((state) => state.refreshUser);
  const [refreshing, setRefreshing] = useState(false);
  const scroll = useRef<ScrollView>(null);
  useTabScrollToTop(scroll);

  const refresh = async () => {
    setRefreshing(true);
    await refreshUser();
    setRefreshing(false);
  };

  return (
    <View className="flex-1 bg-canvas">
      <ScrollView
        ref={scroll}
        contentContainerClassName="gap-4 px-4 pb-8"
        contentContainerStyle={{ paddingTop: top + 8 }}
        refreshControl={
          <RefreshControl {...refreshStyle} refreshing={refreshing} onRefresh={refresh} progressViewOffset={top} />
        }
      >
        <Profile />
        {DESTINATIONS.map((group) => (
          <ListGroup
            key={group[0]?.[1]}
            rows={group.map(([icon, label, hint, href]) => ({ icon, label, hint, onPress: () => router.push(href) }))}
          />
        ))}
        <ListGroup
          rows={[{ icon: 'log-out-outline', label: 'Sign out', danger: true, onPress: () => askToSignOut(signOut) }]}
        />
        <Footer />
      </ScrollView>
      <StatusBarScrim />
    </View>
  );
}

function Profile() {
  const user = useAuth((state) => state.user);
  const photo = useMyPhotoUrl();
  const name = personName(user) || user?.email || '';
  const lines = useTextLines(1);
  return (
    <View className="flex-row items-center gap-4 py-4">
      <Avatar size={64} name={name} seed={user?.email} uri={photo} />
      <View className="flex-1">
        <Text role="heading" numberOfLines={lines} className="type-title-lg text-on-surface">
          {name}
        </Text>
        {!!user?.email && user.email !== name && (
          <Text numberOfLines={lines} className="type-body-md text-caption">
            {user.email}
          </Text>
        )}
        {!!user?.organization?.name && (
          <Text numberOfLines={lines} className="type-body-md text-caption">
            {user.organization.name}
          </Text>
        )}
      </View>
    </View>
  );
}

function Footer() {
  const scheme = useScheme();
  const link = (label: string, url: string) => (
    <Pressable role="link" hitSlop={8} className="active:opacity-60" onPress={() => openPage(url, scheme)}>
      <Text className="type-label-lg text-primary-strong">{label}</Text>
    </Pressable>
  );
  return (
    <View className="items-center gap-2 pt-2">
      <View className="flex-row flex-wrap items-center justify-center gap-x-3">
        {link('Privacy Policy', PRIVACY_URL)}
        <Text className="type-label-lg text-caption">·</Text>
        {link('Terms of Service', TERMS_URL)}
      </View>
      <Text className="type-body-sm text-caption">{`Kesmora ${appInfo.version ?? ''}`}</Text>
    </View>
  );
}
