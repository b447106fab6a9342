/*
 * Lays out an itinerary as a summary, a plan whose rows lead to the days, and a section for each
 * day. The days are sorted first, and that order then settles the substitute numbers, the derived
 * dates and which day is the final one. Picture addresses are requested for the whole plan
 * together and read back day by day. `LineSections` arranges the parts and handles the jumps,
 * while this view supplies the rows and texts.
 */
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { entriesOf } from '@/models/line/entriesOf';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { JumpRow } from '../lines/JumpRow';
import { type Jump, LineSections } from '../lines/LineSections';
import { formatLineDayShort } from '../lines/lineDates';
import { ownPicture } from '../lines/shownPhotos';
import type { StoredList } from '../lines/ViewedPackage';
import { DayGroup, type PlannedDay } from './DayGroup';
import {
  coverageNote,
  dayDate,
  describeDayLine,
  describeItinerary,
  mealsOf,
  numberOf,
  provenanceNote,
  sortedDays,
  tripNights,
  type ViewedDay,
  type ViewedTrip,
} from './itineraryTexts';

export interface ItineraryViewProps {
  days: StoredList<ViewedDay>;
  tripDetails?: ViewedTrip | null;
  /** What the assistant was asked, where it drafted the days. */
  aiDraft?: string | null;
  lastUpdated?: string | null;
  /** Where days are added, such as "Edit booking". */
  editorName: string;
  onJump: Jump;
}

/**
 * The featured image goes before the first of `images`, and with neither the result is an empty
 * string rather than the word "undefined".
 */
const pictureOf = (day: ViewedDay) => ownPicture(day, day.featureImage || String(day.images?.[0] ?? ''));

export function ItineraryView({ days, tripDetails, aiDraft, lastUpdated, editorName, onJump }: ItineraryViewProps) {
  const plan = sortedDays(days);
  // The request here and the `urlOf` lookup below must both use `pictureOf`, or a day could look
  // up a picture that was not asked for.
  const { urlOf } = usePhotoUrls(plan.map(pictureOf));
  // A day without a number goes by its place, and the same place dates it: second in a plan that
  // starts on 1 March, it is day 2 on 2 March.
  const planned = plan.map(
    (day, position): PlannedDay => ({
      day,
      n: numberOf(day) ?? position + 1,
      uri: urlOf(pictureOf(day)),
      ...dayDate(day, tripDetails?.startDate, position),
    }),
  );
  const nights = tripNights(tripDetails);
  // Days are one more than nights, so 4 nights read "5 days". An unknown length and a trip of no
  // nights both leave the sentence out.
  const length = nights ? `This trip runs ${plural(nights + 1, 'day')}. ` : '';
  // A plan of one day marks no final day, because `isFinal` also asks for a position above zero.
  return (
    <LineSections
      title="Itinerary"
      empty={{
        icon: 'explore-off',
        label: 'Day by day',
        placeholder: 'No days have been written yet',
        supporting: `${length}Days added in ${editorName} appear here.`,
      }}
      summary={<PlanSummary plan={plan} destinations={tripDetails?.destinations} />}
      footer={joined([provenanceNote(!!aiDraft, lastUpdated), coverageNote(plan, tripDetails)], ' ')}
      lines={planned}
      idOf={({ day }) => day._id}
      planTitle={`Day plan · ${plural(plan.length, 'day')}`}
      planRow={(day, _, jump) => <DayPlanRow {...day} onPress={jump} />}
      section={(day, position) => <DayGroup {...day} isFinal={position > 0 && position === plan.length - 1} />}
      onJump={onJump}
    />
  );
}

function PlanSummary({ plan, destinations }: { plan: readonly ViewedDay[]; destinations: StoredList<string> }) {
  const places = entriesOf(destinations).filter((place) => place.trim());
  // Counts meals and not days: two days with breakfast and dinner each give 4.
  const meals = plan.flatMap(mealsOf).length;
  return (
    <>
      <ValueRow icon="route" label="The plan" value={plural(plan.length, 'day')} supporting={describeItinerary(plan)} />
      {places.length > 0 && (
        <ValueRow
          icon="place"
          label={places.length === 1 ? 'Destination' : 'Destinations'}
          value={places.join(', ')}
          valueLines={2}
        />
      )}
      {meals > 0 && (
        <ValueRow
          icon="restaurant"
          label="Meals included"
          value={plural(meals, 'meal')}
          supporting="Across every day of the plan"
        />
      )}
    </>
  );
}

function DayPlanRow({ day, n, date, uri, onPress }: PlannedDay & { onPress: () => void }) {
  const overline = dotted(`Day ${n}`, formatLineDayShort(date));
  // An empty line is shown as "Description only", but `spoken` uses the line itself, so a screen
  // reader does not hear that substitute.
  const line = describeDayLine(day);
  return (
    <JumpRow
      mark={n}
      overline={overline}
      title={day.title || 'Untitled day'}
      untitled={!day.title}
      detail={line || 'Description only'}
      thumbnail={uri}
      spoken={joined([`${overline}: ${day.title || 'untitled'}`, line], '. ')}
      hint="Scrolls to the day"
      onPress={onPress}
    />
  );
}
