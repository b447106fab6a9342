import { View } from 'react-native';
import { joined } from '@/core/text/joined';
import type { BookingDay } from '@/models/itinerary/BookingDay';
import { type BookingDayFacts, contextLine } from '@/models/itinerary/bookingItineraryDays';
import { weekdayDay } from '@/models/line/weekdayDay';
import { DayRow } from '@/quotation/editors/itinerary/DayRow';
import { DayThumbnail } from '@/quotation/editors/itinerary/DayThumbnail';
import { spokenDay } from '@/quotation/editors/itinerary/dayMessages';
import { RowIconButton } from '@/ui/rows/RowIconButton';

export interface BookingDayRowProps {
  day: BookingDay;
  number: number;
  total: number;
  facts: BookingDayFacts;
  uri?: string;
  reordering: boolean;
  onOpen: () => void;
  onMove: (step: -1 | 1) => void;
}

export function BookingDayRow({ day, number, total, facts, uri, reordering, onOpen, onMove }: BookingDayRowProps) {
  const { date, written, pictured } = facts;
  const place = contextLine({ ...facts, date: '' });
  const parts = [{ text: place }, { text: written ? '' : 'Not written yet', attention: true }];
  const row = {
    number,
    title: day.title,
    heading: joined([`Day ${number}`, weekdayDay(date)], ' · '),
    parts: parts.filter(({ text }) => text),
  };

  if (!reordering) {
    const lacks = [!written && 'Not written yet', !pictured && 'No picture'];
    const spoken = joined([spokenDay(`Day ${number}`, day.title), contextLine(facts), ...lacks], '. ');
    return <DayRow {...row} trailing={<DayThumbnail uri={uri} />} opens={{ spoken, onPress: onOpen }} />;
  }
  return (
    <DayRow
      {...row}
      trailing={
        <View className="flex-row gap-1">
          <RowIconButton
            icon="arrow-upward"
            label={`Move day ${number} up`}
            disabled={number === 1}
            onPress={() => onMove(-1)}
          />
          <RowIconButton
            icon="arrow-downward"
            label={`Move day ${number} down`}
            disabled={number === total}
            onPress={() => onMove(1)}
          />
        </View>
      }
    />
  );
}
