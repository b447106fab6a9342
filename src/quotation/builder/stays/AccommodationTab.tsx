/*
 * Shows the hotels of the open package as rows, with coverage, notices and totals worked out
 * afresh from the draft at each render. A row, an add button or the planner row sets which sheet
 * is open, and that is the tab's only own state. The sheets hand their results to the actions
 * built from the writer, which change the draft, and the list then follows from the draft.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { CalendarDayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { joined, joinLabels } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { partyParts } from '@/models/line/describeParty';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { analyseStayCoverage } from '@/models/stays/analyseStayCoverage';
import type { HotelStay } from '@/models/stays/HotelStay';
import { hotelIssues } from '@/models/stays/hotelIssues';
import { newHotel } from '@/models/stays/newHotel';
import { costFxOf } from '@/models/stays/rates/costFxOf';
import type { CostFx } from '@/models/stays/rates/resolveRateFx';
import { staleRoomOf } from '@/models/stays/rooms/staleRates';
import { nightsLabel, stayDays, stayNightsOf } from '@/models/stays/stayNights';
import { stayProblem } from '@/models/stays/stayProblem';
import { hotelTotals, stayStats } from '@/models/stays/stayStats';
import { AddHotelRows } from '@/quotation/editors/stays/AddHotelRows';
import { HotelRow, type HotelRowProps } from '@/quotation/editors/stays/HotelRow';
import { stayPhoto } from '@/quotation/editors/stays/hotelRowTexts';
import { StaysCard } from '@/quotation/editors/stays/StaysCard';
import { PAGE_GAP } from '@/ui/composer/EditorScreen';
import { LinkRow } from '@/ui/rows/LinkRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { StayPlanSheet } from '../planner/StayPlanSheet';
import { planBlocker } from '../planner/stayPlanBody';
import { HotelSheet } from './HotelSheet';
import { stayActions } from './stayActions';

/**
 * A stay being added lives only here until it is saved, so closing its sheet leaves nothing behind
 * in the draft.
 */
type OpenSheet = 'planner' | { line: HotelStay; isNew: boolean };

function roomingLine(pax: PartyCounts, isEmpty: boolean): string {
  // Adults are worded here, so partyParts is given zero of them and adds the other guests without
  // naming the adults twice.
  const party = joinLabels([plural(pax.adults, 'adult'), ...partyParts({ ...pax, adults: 0 })]);
  return isEmpty
    ? `Rooming for ${party}. Pick hotels from your catalogue with their contracted rates, enter one by hand, or let the planner propose a stay for every night.`
    : `Rooming for ${party}. The party is set on Overview.`;
}

/** The hotels of the open package, and every way to change them. */
export function AccommodationTab(props: BuilderTabProps) {
  const { draft, writer, baseCurrency, markupPercentage, defaultMarkup, errors, warnings, onSectionLayout } = props;
  const [sheet, setSheet] = useState<OpenSheet | null>(null);
  const { hotels, nights, startDate } = draft;
  // Asked for all stays at once, and each row then looks up its own photo.
  const { urlOf } = usePhotoUrls(hotels.map(stayPhoto));
  const actions = stayActions(writer);
  const isEmpty = hotels.length === 0;
  const costFx = costFxOf(draft, baseCurrency);
  const problem = stayProblem({ hotels, nights });
  // Coverage is counted by single nights, not by adding up lengths, so overlapping stays do not
  // hide a gap. On a trip of 3 nights, a stay on nights 2 to 4 leaves 1 open night.
  const spans = hotels.map((stay) => ({ nights: stayNightsOf(stay) }));
  const openNights = analyseStayCoverage(spans, nights).gapNights.length;
  // What both sheets need alike. The purchase rate goes straight to the draft, so closing a sheet
  // does not take it back.
  const hosted = {
    ...{ draft, baseCurrency, markupPercentage },
    onSetPurchaseRate: actions.setPurchaseRate,
    onClose: () => setSheet(null),
  };

  // A text here disables the planner row and takes the place of its hint, also in what is spoken.
  const blocker = planBlocker(draft);
  // Without hotels the row says “Plan the hotels”. With some it counts, as in “Plan the 1 open
  // night”, unless the trip has no nights yet and there is nothing to count.
  const toPlan = isEmpty ? 'hotels' : nights > 0 ? plural(openNights, 'open night') : 'open nights';
  // Gone once each night of the trip has a hotel. A trip without nights has no open ones either,
  // so it is let through separately.
  const planRow = (nights === 0 || openNights > 0) && (
    <LinkRow
      icon="auto-awesome"
      gold={!blocker}
      title={`Plan the ${toPlan}`}
      hint={blocker ?? 'From the itinerary, the enquiry and your catalogue. Nothing is added until you accept.'}
      spokenHint={blocker ?? 'Proposes hotels for the open nights. Nothing is added until you accept.'}
      disabled={!!blocker}
      onPress={() => setSheet('planner')}
    />
  );

  // Errors and warnings point at a hotel by its place in the list, while the sheet finds its hotel
  // by key, which still fits after a move. For a hotel not yet saved that search gives -1, which
  // the sheet does not use, as it offers no arranging for new ones. The planner row stands above
  // the add rows while the list is empty and below them afterwards.
  return (
    <View className={PAGE_GAP} onLayout={({ nativeEvent }) => onSectionLayout('hotels', nativeEvent.layout.y)}>
      {!isEmpty && (
        <StaysCard stats={stayStats({ hotels })} tripNights={nights} openNights={openNights} currency={baseCurrency} />
      )}
      <RowGroup
        {...{ errors, warnings }}
        title={isEmpty ? 'Hotels' : `Hotels · ${plural(hotels.length, 'hotel')}`}
        footer={roomingLine(draft.pax, isEmpty)}
        action={
          isEmpty
            ? undefined
            : { label: 'Clear all', hint: 'Removes every hotel, in every package', onPress: actions.clearAll }
        }
      >
        {problem && (
          <NoticeRow
            icon={problem.tone === 'info' ? 'layers' : 'nights-stay'}
            tone={problem.tone === 'info' ? 'muted' : 'warning'}
            text={problem.title}
            supporting={problem.detail}
          />
        )}
        {hotels.map((stay, index) => (
          <StayRow
            key={stay.key}
            {...{ stay, startDate, costFx }}
            uri={urlOf(stayPhoto(stay))}
            currency={baseCurrency}
            isFlagged={[...errors, ...warnings].some(({ line }) => line === index)}
            onOpen={setSheet}
          />
        ))}
        {isEmpty && planRow}
        <AddHotelRows
          isFirst={isEmpty}
          onAdd={(strategy) => setSheet({ line: newHotel(draft, strategy), isNew: true })}
        />
        {!isEmpty && planRow}
      </RowGroup>

      {sheet === 'planner' && <StayPlanSheet {...hosted} onAccept={actions.accept} onRespell={actions.respell} />}
      {sheet && sheet !== 'planner' && (
        <HotelSheet
          {...hosted}
          {...sheet}
          defaultMarkup={defaultMarkup}
          index={hotels.findIndex(({ key }) => key === sheet.line.key)}
          total={hotels.length}
          onSave={actions.save}
          onMove={actions.move}
          onDuplicate={actions.duplicate}
          onRemove={actions.remove}
        />
      )}
    </View>
  );
}

interface StayRowProps extends Pick<HotelRowProps, 'uri' | 'currency' | 'isFlagged'> {
  /**
   * Needed to tell whether a room's rates are out of date, since they can depend on the purchase
   * rate as well as on the day.
   */
  costFx: CostFx;
  stay: HotelStay;
  /**
   * May be unset; the row then shows the number of nights without dates.
   */
  startDate: CalendarDayKey;
  onOpen: (sheet: OpenSheet) => void;
}

/**
 * The rest props go in first, so the values worked out from the stay win over them.
 */
function StayRow({ stay, startDate, costFx, onOpen, ...row }: StayRowProps) {
  // Worked out from the trip's start, so moving the trip moves the dates of each stay without
  // touching the stay itself.
  const { checkIn, checkOut } = stayDays(stay, startDate);
  return (
    <HotelRow
      {...row}
      {...hotelTotals(stay)}
      when={joined([nightsLabel(stay), startDate && `${formatDay(checkIn)} – ${formatDay(checkOut)}`], ' · ')}
      name={stay.hotelName}
      stars={stay.starRating}
      city={stay.city}
      rooms={stay.rooms}
      isByHand={stay.strategy === 'custom'}
      issues={hotelIssues(stay, startDate).length}
      stale={staleRoomOf(stay, startDate, costFx)}
      onPress={() => onOpen({ line: stay, isNew: false })}
    />
  );
}
