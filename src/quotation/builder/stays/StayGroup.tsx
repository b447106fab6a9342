/*
 * Lets the user choose the first night and the number of nights of a stay within the trip. Both
 * rows report through one `onChange` with the pair, and the component holds no state, so the
 * caller must pass the new values back.
 */
import { Text } from 'react-native';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import type { HotelStay } from '@/models/stays/HotelStay';
import { stayDays } from '@/models/stays/stayNights';
import { CountRow } from '@/ui/rows/CountRow';
import { RowGroup } from '@/ui/rows/RowGroup';

export interface StayGroupProps {
  stay: Pick<HotelStay, 'fromNight' | 'nights'>;
  tripNights: number;
  startDate: CalendarDayKey;
  onChange: (fromNight: number, nights: number) => void;
}

/** Which nights of the trip a stay covers. */
export function StayGroup({ stay, tripNights, startDate, onChange }: StayGroupProps) {
  const { fromNight, nights } = stay;
  // The first night counts, hence the minus 1: 3 nights from night 2 end on night 4.
  const lastNight = fromNight + nights - 1;
  // Nights left from a given night, itself included: from night 4 of 5 it is 5 - 4 + 1 = 2. The
  // floor of 1 keeps the rows usable when the trip has no nights yet.
  const nightsFrom = (night: number) => Math.max(1, tripNights - night + 1);
  const { checkIn, checkOut } = stayDays(stay, startDate);
  const dates = startDate
    ? `Check in ${formatDay(checkIn)} · check out ${formatDay(checkOut)}`
    : 'Set the departure date on Overview to see the dates.';
  const hint = tripNights === 0 ? `${dates}\nSet the trip’s nights on Overview to book more than one.` : dates;

  // A later check-in shortens the stay to fit: 4 nights moved to night 4 of 5 become 2. An earlier
  // one does not lengthen it again.
  return (
    <RowGroup
      title="Stay"
      footer={
        tripNights > 0 && lastNight > tripNights ? (
          <Text className="type-body-sm text-warning">
            {`This stay runs to night ${lastNight} of a ${tripNights}-night trip. Shorten it.`}
          </Text>
        ) : (
          hint
        )
      }
    >
      <CountRow
        icon="login"
        label="Checks in on"
        min={1}
        max={nightsFrom(1)}
        value={fromNight}
        format={(night) => `Night ${night}`}
        onChange={(night) => onChange(night, Math.min(nights, nightsFrom(night)))}
      />
      <CountRow
        icon="nights-stay"
        label="Nights"
        min={1}
        max={nightsFrom(fromNight)}
        value={nights}
        onChange={(count) => onChange(fromNight, count)}
      />
    </RowGroup>
  );
}
