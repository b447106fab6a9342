/*
 * Offers to add the days that the programme lacks: with 5 trip days and 3 laid out, it reports 2.
 */
import { plural } from '@/core/text/plural';
import { NoticeRow } from '@/ui/rows/NoticeRow';

export interface MissingDaysNoticeProps {
  tripDays: number;
  /** In the programme. */
  days: number;
  onAdd: () => void;
}

/**
 * Otherwise the result is false, which React renders as nothing.
 */
export const MissingDaysNotice = ({ tripDays, days, onAdd }: MissingDaysNoticeProps) =>
  tripDays > days && (
    <NoticeRow
      icon="playlist-add"
      text={`${plural(tripDays - days, 'trip day')} not laid out`}
      supporting={`The trip is ${plural(tripDays, 'day')}; the programme has ${days}.`}
      action={{ label: 'Add them', onPress: onAdd }}
    />
  );
