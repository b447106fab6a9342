/*
 * Shows one itinerary day as a group of rows, from its photo and description down to its
 * transport. The number, date and picture address arrive already worked out, and everything else
 * is read from the stored day. A missing title or description gets a substitute text, while the
 * rows for the stay, the meals and the transport are left out when they have nothing to say.
 */
import { Text, useWindowDimensions } from 'react-native';
import { RichText } from '@/core/text/RichText';
import { entriesOf } from '@/models/line/entriesOf';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { Photo } from '@/ui/media/Photo';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { formatLineDay } from '../lines/lineDates';
import { type DatedDay, type DayActivity, describeOvernight, mealsOf, type ViewedDay } from './itineraryTexts';

/**
 * Keyed by the stored `timeOfDay`. A value without an entry here leaves the activity with the
 * general icon and no time in its label.
 */
const TIMES_OF_DAY: Readonly<Record<string, { label: string; icon: MaterialIconName }>> = {
  morning: { label: 'Morning', icon: 'wb-twilight' },
  afternoon: { label: 'Afternoon', icon: 'wb-sunny' },
  evening: { label: 'Evening', icon: 'nights-stay' },
  night: { label: 'Night', icon: 'bedtime' },
  full_day: { label: 'Full day', icon: 'schedule' },
};

/** A day with the number, the date and the picture that it is shown with. */
export type PlannedDay = DatedDay & { day: ViewedDay; n: number; uri?: string };

export function DayGroup({ day, n, date, source, uri, isFinal }: PlannedDay & { isFinal: boolean }) {
  // The photo's height below is 9/16 of this width: a window 352 wide gives 320, and so a height
  // of 180. The hook renders the day again when the window changes size.
  const width = useWindowDimensions().width - 32;
  const activities = entriesOf(day.activities);
  const overnight = describeOvernight(day);
  // Both parts must hold more than spaces before the row says that the stay is worded by the
  // itinerary.
  const namesHotel = !!day.overnightStay?.hotelReference?.trim() && !!day.overnightStay.city?.trim();
  const meals = mealsOf(day).join(', ');
  // A blank note becomes an empty string. The `!!` before such values below matters, because React
  // Native fails on a bare string rendered outside a `Text`.
  const transport = day.transportationNote?.trim();
  return (
    <RowGroup
      title={dotted(`Day ${n}`, formatLineDay(date), isFinal && 'Final day')}
      footer={source === 'derived' && 'The date is counted from the trip’s start; the day stores none of its own.'}
    >
      <Photo
        uri={uri}
        optional
        label={`Photo for day ${n}`}
        className="rounded-sm"
        style={{ height: Math.round(width * 0.5625) }}
      />
      <RowPanel className="gap-2">
        <Text role="heading" className={`type-title-md ${day.title ? 'text-on-surface' : 'text-placeholder'}`}>
          {day.title || 'Untitled day'}
        </Text>
        {day.description ? (
          <RichText html={day.description} />
        ) : (
          <Text className="type-body-md text-caption">No description was written for this day.</Text>
        )}
      </RowPanel>
      {activities.map((activity, index) => (
        <ActivityRow key={activity._id ?? index} activity={activity} n={index + 1} count={activities.length} />
      ))}
      {!!overnight && (
        <ValueRow
          icon="hotel"
          label="Overnight stay"
          value={overnight}
          valueLines={2}
          supporting={namesHotel ? 'As written on the itinerary, not the hotel record' : null}
        />
      )}
      {!!meals && <ValueRow icon="restaurant" label="Meals included" value={meals} />}
      {!!transport && <ValueRow icon="directions-car" label="Transport" value={transport} valueLines={4} />}
    </RowGroup>
  );
}

/**
 * Activities are numbered only when the day has several, so a lone one reads "Activity". A
 * duration of 0 or an empty one adds nothing to the label.
 */
function ActivityRow({ activity, n, count }: { activity: DayActivity; n: number; count: number }) {
  // A missing time looks up the empty key, which has no entry, so `time` can be undefined despite
  // its type.
  const time = TIMES_OF_DAY[activity.timeOfDay ?? ''];
  return (
    <ValueRow
      icon={time?.icon ?? 'local-activity'}
      label={dotted(count > 1 ? `Activity ${n}` : 'Activity', time?.label, String(activity.duration || ''))}
      value={activity.name}
      valueLines={2}
      placeholder="Activity name not recorded"
      supporting={activity.description}
      trailing={!!activity.optional && <ToneBadge label="Optional" tone="info" size="sm" />}
    />
  );
}
