/*
 * Shows a customer's notes above the history of their record. `ActivityTab` takes both from the
 * customer it is given, and `ActivityRow` draws a single entry.
 */
import { Fragment } from 'react';
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import type { Customer } from '@/records/customers/Customer';
import { activityEntries, type CustomerActivityEntry } from '@/records/customers/customerActivity';
import { EmptyLine } from '@/ui/detail/EmptyLine';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { ExpandableText } from '@/ui/list/ExpandableText';
import { RowBody } from '@/ui/rows/RowBody';

export function ActivityTab({ customer }: { customer: Customer }) {
  // Notes of nothing but spaces become an empty text here, so the card shows its empty line and
  // not a blank space.
  const notes = customer.agentNotes?.trim();
  const entries = activityEntries(customer);
  // The divider is drawn above every entry but the first: three entries get two dividers, a single
  // one gets none. Divider and row share a fragment, so the key has to sit on the fragment.
  return (
    <DetailPage>
      <OverviewCard title="Notes" subtitle="Only your team sees these">
        {notes ? <ExpandableText text={notes} lines={8} /> : <EmptyLine text="No notes about this customer yet." />}
      </OverviewCard>
      <OverviewCard title="Activity" subtitle="When this record was created and changed, and by whom">
        {entries.length === 0 && <EmptyLine text="No activity recorded." />}
        {entries.map((entry, place) => (
          <Fragment key={entry.id}>
            {place > 0 && <View className="h-px bg-outline-variant" />}
            <ActivityRow entry={entry} />
          </Fragment>
        ))}
      </OverviewCard>
    </DetailPage>
  );
}

function ActivityRow({ entry: { icon, label, by, when } }: { entry: CustomerActivityEntry }) {
  const { onSurfaceVariant } = useTheme();
  // `accessible` makes the row a single element for a screen reader, so label, author and time are
  // reached together. `!!by` matters because React Native rejects an empty string rendered outside
  // a `Text`.
  return (
    <View accessible className="flex-row items-center gap-3">
      <View className="size-10 items-center justify-center rounded-full bg-surface-container-high">
        <MaterialIcon name={icon} size={20} color={onSurfaceVariant} />
      </View>
      <RowBody trailing={<Text className="type-body-sm text-caption">{when}</Text>}>
        <Text className="type-body-lg text-on-surface">{label}</Text>
        {!!by && <Text className="type-body-sm text-caption">{`by ${by}`}</Text>}
      </RowBody>
    </View>
  );
}
