/*
 * Offers shortcuts to the main tasks, leaving out those that the user's role does not allow.
 * Bookings and customers are open to everyone here, so the row holds two to four buttons.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { useCanCreateQuotation } from '@/core/roles/useCanCreateQuotation';
import { useMaySeeLeads } from '@/core/roles/useMaySeeLeads';
import { ActionButton, type ActionButtonProps } from '@/ui/chips/ActionButton';
import { useLargeText } from '@/ui/rows/useLargeText';

export function QuickActions() {
  const router = useRouter();
  const openRoute = useOpenRoute();
  const canQuote = useCanCreateQuotation();
  const seesLeads = useMaySeeLeads();
  // The wrapping and the vertical gap matter only in large text, where half-width buttons run on
  // to a second row.
  return (
    <View className="mx-4 flex-row flex-wrap gap-y-4 rounded-3xl bg-surface px-2 pt-4 pb-3">
      {canQuote && <QuickAction icon="add" label="New quote" onPress={() => router.navigate('/quotation/new')} />}
      {seesLeads && <QuickAction icon="people-outline" label="Leads" onPress={() => openRoute('/leads')} />}
      <QuickAction icon="airplane-outline" label="Bookings" onPress={() => openRoute('/bookings')} />
      <QuickAction icon="person-outline" label="Customers" onPress={() => openRoute('/more/customers')} />
    </View>
  );
}

/** In large letters two stand in a line. */
function QuickAction(action: ActionButtonProps) {
  // Otherwise the buttons share one line in equal parts, however many the role leaves.
  const isLarge = useLargeText();
  return (
    <View className={`flex-row ${isLarge ? 'w-1/2' : 'flex-1'}`}>
      <ActionButton {...action} />
    </View>
  );
}
