import { plural } from '@/core/text/plural';
import { NoticeRow } from '@/ui/rows/NoticeRow';

export interface TripDaysNoticeProps {
  /** 0 while the trip's length is not known. */
  tripDays: number;
  /** In the programme. */
  days: number;
  onAdd: () => void;
}

/** Says that the programme is shorter or longer than the trip. */
export function TripDaysNotice({ tripDays, days, onAdd }: TripDaysNoticeProps) {
  if (tripDays === 0 || tripDays === days) return null;
  const supporting = `The trip is ${plural(tripDays, 'day')}; the programme has ${days}.`;
  return tripDays > days ? (
    <NoticeRow
      icon="playlist-add"
      text={`${plural(tripDays - days, 'trip day')} not laid out`}
      supporting={supporting}
      action={{ label: 'Add them', onPress: onAdd }}
    />
  ) : (
    <NoticeRow
      icon="event-busy"
      tone="warning"
      text={`${plural(days - tripDays, 'day')} after the trip ends`}
      supporting={supporting}
    />
  );
}
