/*
 * Lists the hotel stays of a package: a summary, a plan whose rows jump to the stays, a section
 * for each stay and the retired ones at the end. The stays are first split into active and
 * retired. Summary, plan, photos and sections take the active list, while retired stays are
 * reduced to a few texts and enter no total. LineSections does the layout and hands each plan row
 * its jump action.
 */
import { round2 } from '@/core/money/moneyRounding';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { entriesOf } from '@/models/line/entriesOf';
import { splitLines } from '@/records/bookings/lineStateChips';
import { stayNightCount } from '@/records/bookings/stayNightCount';
import { summariseStays } from '@/records/bookings/stayTexts';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { JumpRow } from '../lines/JumpRow';
import { type EmptyTexts, type Jump, LineSections } from '../lines/LineSections';
import { supplierStateOf } from '../lines/lineChips';
import { formatDayAndMonth, formatLineDayShort } from '../lines/lineDates';
import { type MoneyText, moneyIn } from '../lines/lineMoney';
import type { RetiredLine } from '../lines/RetiredRow';
import type { StoredList, ViewedStay } from '../lines/ViewedPackage';
import { StayGroup, type StayGroupProps } from './StayGroup';
import { costText, hotelNameOf, nightsText, stayRef } from './stayViewHelpers';

export interface AccommodationViewProps {
  stays: StoredList<ViewedStay>;
  currency: string;
  empty: EmptyTexts;
  onJump: Jump;
  /** Given, each stay offers to send its reservation request. */
  onShareWithHotel?: StayGroupProps['onShareWithHotel'];
}

/**
 * The money formatter is made once for the currency and passed down, so summary and sections write
 * amounts alike.
 */
export function AccommodationView({ stays, currency, empty, onJump, onShareWithHotel }: AccommodationViewProps) {
  const money = moneyIn(currency);
  // Numbering and counts run over the active stays, so a removed hotel leaves no gap in "Stay 1",
  // "Stay 2". Plan rows and sections must share this list and its order, or their numbers would
  // not match.
  const { active, retired } = splitLines(entriesOf(stays));
  // Photos are asked for in one call for the whole list. Each row looks its own up with the same
  // stayRef, so both sides have to use that helper.
  const { urlOf } = usePhotoUrls(active.map(stayRef));
  // The texts of the caller are spread after the default icon and label and can therefore replace
  // them.
  return (
    <LineSections
      title="Accommodation"
      empty={{ icon: 'hotel', label: 'Hotels', ...empty }}
      summary={<StaySummary stays={active} money={money} />}
      lines={active}
      idOf={({ _id }) => _id}
      planTitle={`Stay plan · ${plural(active.length, 'hotel')}`}
      planRow={(stay, index, jump) => (
        <StayPlanRow n={index + 1} stay={stay} uri={urlOf(stayRef(stay))} onPress={jump} />
      )}
      section={(stay, index) => (
        <StayGroup stay={stay} n={index + 1} count={active.length} money={money} onShareWithHotel={onShareWithHotel} />
      )}
      retired={{
        lines: retired.map(retiredStay),
        footer: 'Kept for the record. Not counted in nights or totals.',
        nothingLeft: {
          icon: 'hotel',
          label: 'Stays',
          placeholder: 'No live stays on this booking',
          supporting: 'Every hotel on it was removed by an amendment.',
        },
      }}
      onJump={onJump}
    />
  );
}

/**
 * The dates are joined first, and the fallback appears when neither gives a text. A retired stay
 * keeps its cancellation time but carries no price.
 */
function retiredStay(stay: ViewedStay): RetiredLine {
  const dates = joined([stay.checkInDate, stay.checkOutDate].map(formatLineDayShort), ' → ');
  return {
    name: hotelNameOf(stay),
    meta: dotted(stay.city || 'City not recorded', dates || 'Dates not set'),
    cancelledAt: stay.cancelledAt,
  };
}

function StaySummary({ stays, money }: { stays: readonly ViewedStay[]; money: MoneyText }) {
  const { nights, rooms, cities, cost, selling } = summariseStays(stays);
  // The sums are tested before rounding, so a missing one reaches the formatter as it is and is
  // not put through round2. Rooms are left out of the supporting text when none are counted.
  return (
    <>
      <ValueRow
        icon="hotel"
        label="Stays"
        value={dotted(plural(stays.length, 'hotel'), nightsText(nights))}
        supporting={dotted(rooms > 0 && plural(rooms, 'room'), cities.join(' → '))}
      />
      <ValueRow
        icon="payments"
        label="Selling, excl. taxes"
        value={money(selling && round2(selling))}
        placeholder="Not priced yet"
        supporting={costText(cost && round2(cost), money)}
      />
    </>
  );
}

function StayPlanRow({ n, stay, uri, onPress }: { n: number; stay: ViewedStay; uri?: string; onPress: () => void }) {
  // The overline serves twice, on screen and in the spoken text, which must therefore be built
  // after it.
  const dates = joined([stay.checkInDate, stay.checkOutDate].map(formatDayAndMonth), ' – ');
  const overline = dotted(`Stay ${n}`, dates, nightsText(stayNightCount(stay)));
  // A stay without a hotel name is announced as not recorded, since a listener cannot see the gap.
  return (
    <JumpRow
      mark={n}
      overline={overline}
      title={hotelNameOf(stay)}
      detail={stay.city}
      detailLines={1}
      state={supplierStateOf(stay)}
      thumbnail={uri}
      spoken={`${overline}: ${joined([stay.hotelName || 'hotel name not recorded', stay.city])}`}
      hint="Scrolls to the stay"
      onPress={onPress}
    />
  );
}
