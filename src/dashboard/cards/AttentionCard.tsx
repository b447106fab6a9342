/*
 * Turns the reminder summary into a dashboard card: a notice for overdue money, three count tiles,
 * then the reminders as rows. One query feeds the caption, the tiles and the rows, and CardRead
 * receives both that query and the function that draws its data. The base currency is read once in
 * the card and handed down to the rows. The same `now` goes to each row, so their due labels are
 * worked out from one moment.
 */
import { View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { useBaseCurrency } from '@/core/settings/useMySettings';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { Icon, type IconName } from '@/ui/icons/Icon';

import { useReminderSummary } from '../dashboardQueries';
import type { ReminderItem } from '../dashboardRecords';
import { dueLabel, reminderHref } from '../dashboardTexts';
import { CardNotice } from '../kit/CardNotice';
import { CardRead, CardSkeleton } from '../kit/CardRead';
import { CountTile, CountTiles } from '../kit/CountTile';
import { CARD_TONES } from '../kit/cardTones';
import { DashCard } from '../kit/DashCard';
import { DashRow } from '../kit/DashRow';

/**
 * Keyed by the category a reminder carries. The type lets any string be looked up, so a category
 * that is not listed has to be caught by the fallback icon in ReminderRow.
 */
const REMINDER_ICONS: Readonly<Record<string, IconName>> = {
  money: 'wallet-outline',
  sales: 'pricetag-outline',
  operations: 'briefcase-outline',
  admin: 'clipboard-outline',
  personal: 'bookmark-outline',
};

/**
 * The total covers all open items, while the query asks for five at most, so the caption can name
 * more than the rows below it.
 */
const captionOf = (total: number) => (total > 0 ? `${plural(total, 'open item')}, most urgent first` : 'Nothing open');

/**
 * Without `counts` the caption stays blank and the body draws nothing, even if items came along.
 * "This week" adds two separate counts: 2 for tomorrow and 3 for `this_week` show as 5, with
 * today's left to its own tile.
 */
export function AttentionCard({ index, now }: { index: number; now: Date }) {
  const read = useReminderSummary();
  const currency = useBaseCurrency();
  return (
    <DashCard
      index={index}
      title="Needs your attention"
      caption={read.data?.counts ? captionOf(read.data.counts.total) : ''}
    >
      <CardRead read={read} minHeight={470} skeleton={<CardSkeleton rows={4} />}>
        {({ counts, items }) =>
          counts && (
            <View className="gap-2">
              {(counts.overdueValue ?? 0) > 0 && (
                <CardNotice
                  icon="alert-circle"
                  tone="danger"
                  figure={formatMoney(counts.overdueValue, counts.currency || currency)}
                  text="overdue from customers right now"
                />
              )}
              <CountTiles>
                <CountTile value={counts.overdue} label="Overdue" tone="danger" />
                <CountTile value={counts.today} label="Due today" tone="warning" />
                <CountTile value={(counts.tomorrow ?? 0) + (counts.this_week ?? 0)} label="This week" tone="info" />
              </CountTiles>
              {items?.length ? (
                <View className="-mb-2">
                  {items.map((item) => (
                    <ReminderRow key={item.id} item={item} currency={currency} now={now} />
                  ))}
                </View>
              ) : (
                <CardNotice
                  icon="checkmark-circle"
                  tone="success"
                  text="You are all caught up. Payments due, quiet quotes and departures will show here."
                />
              )}
            </View>
          )
        }
      </CardRead>
    </DashCard>
  );
}

/**
 * The supporting text and the amount are built once and used both on screen and in the spoken
 * label, so the two cannot drift apart.
 */
function ReminderRow({ item, currency, now }: { item: ReminderItem; currency: string; now: Date }) {
  const theme = useTheme();
  const openRoute = useOpenRoute();
  // A reminder that leads nowhere gets no press handler at all.
  const href = reminderHref(item.relatedTo);
  const isLate = item.bucket === 'overdue';
  // The tone entry holds a class for the circle and the name of a theme colour for the icon, which
  // is why `icon` is looked up in the theme below.
  const { pill, icon } = CARD_TONES[isLate ? 'danger' : 'neutral'];
  const supporting = joined([dueLabel(item.dueAt, now), item.relatedTo?.label], ' · ');
  // A missing, zero or negative amount becomes an empty string, so the row shows no money.
  const amount = (item.amount ?? 0) > 0 ? formatMoney(item.amount, item.currency || currency) : '';
  return (
    <DashRow
      leading={
        <View className={`size-10 items-center justify-center rounded-full ${pill}`}>
          <Icon name={REMINDER_ICONS[item.category ?? ''] ?? 'notifications-outline'} size={20} color={theme[icon]} />
        </View>
      }
      title={item.title}
      supporting={supporting}
      isLate={isLate}
      trailing={amount}
      a11yLabel={joined([item.title, supporting, amount], '. ')}
      onPress={href ? () => openRoute(href) : undefined}
    />
  );
}
