import { useState } from 'react';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import {
  type BookingDay,
  blankBookingDay,
  bookingDayPhoto,
  duplicateDay,
  inPlacesOf,
  moveDay,
  removeDay,
  resequence,
} from '@/models/itinerary/BookingDay';
import {
  contextLine,
  daysOf,
  factsOf,
  type ItineraryProgress,
  progressOf,
  tripDayCount,
} from '@/models/itinerary/bookingItineraryDays';
import { undoneLines } from '@/models/line/undoneLines';
import { dayDuplicated, dayRemoved, daysAdded, programmeTitle } from '@/quotation/editors/itinerary/dayMessages';
import { TripDaysNotice } from '@/quotation/editors/itinerary/TripDaysNotice';
import { ActionRow } from '@/ui/rows/ActionRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { StartRow } from '@/ui/rows/StartRow';
import type { BookingTabProps } from '../frame/BookingTabProps';
import { formList } from '../frame/FormList';
import { useFormList } from '../frame/useFormList';
import { BookingDayRow } from './BookingDayRow';
import { type BookingDayEdits, BookingDaySheet } from './BookingDaySheet';

type Days = readonly BookingDay[];

const DAYS = formList<'itinerary.dayWiseProgram', Days>(
  'itinerary.dayWiseProgram',
  daysOf,
  resequence,
  (now, before, after) => inPlacesOf(before, undoneLines(now, before, after)),
);

const withBlankDays = (days: Days, count: number): Days => [
  ...days,
  ...Array.from({ length: count }, (_, added) => blankBookingDay(days.length + added + 1)),
];

/** The booking's programme. A day's date and hotel follow its place in the list. */
export function ItineraryTab({ form, set, latest, bookingId }: BookingTabProps) {
  const [days, list] = useFormList(DAYS, { form, set, latest });
  const [openKey, setOpenKey] = useState<string>();
  const [reordering, setReordering] = useState(false);
  const { urlOf } = usePhotoUrls(days.map(bookingDayPhoto));
  const tripDays = tripDayCount(form);
  const total = days.length;
  const openAt = days.findIndex(({ _key }) => _key === openKey);
  const open = days[openAt];

  const edited = (now: Days, edits: BookingDayEdits) =>
    now.map((day) => (day._key === openKey ? { ...day, ...edits } : day));
  const addDay = () => {
    list.change((now) => withBlankDays(now, 1));
    setOpenKey(list.current().at(-1)?._key);
  };
  const layOut = () => {
    const missing = tripDays - list.current().length;
    if (missing <= 0) return;
    list.change((now) => withBlankDays(now, missing));
    snackbar(daysAdded(missing));
  };

  if (total === 0) {
    return (
      <RowGroup
        title="Start the programme"
        footer="Hotels and meal plans come from Accommodations; each day shows its own once it is laid out."
      >
        {tripDays > 0 && (
          <StartRow
            icon="edit-note"
            title={`Lay out all ${tripDays} trip days`}
            hint="One blank day per trip day, to write into"
            onPress={layOut}
          />
        )}
        <StartRow
          icon="add"
          title="Add the first day"
          hint="Add days one at a time and write into each"
          onPress={addDay}
        />
      </RowGroup>
    );
  }

  const reorder = reordering
    ? { label: 'Done', hint: 'Finishes reordering' }
    : { label: 'Reorder', hint: 'Shows move up and move down on every day' };
  return (
    <>
      <RowGroup
        title={programmeTitle(total)}
        action={total > 1 ? { ...reorder, onPress: () => setReordering(!reordering) } : undefined}
        footer={
          reordering
            ? 'Dates and hotels follow each day’s new position.'
            : 'Hotels and meal plans are read from Accommodations, never typed here.'
        }
      >
        {!reordering && <TripDaysNotice tripDays={tripDays} days={total} onAdd={layOut} />}
        {!reordering && (
          <ProgressNotice progress={progressOf(days, tripDays)} onOpen={(index) => setOpenKey(days[index]?._key)} />
        )}
        {days.map((day, index) => (
          <BookingDayRow
            key={day._key}
            {...{ day, total, reordering }}
            number={index + 1}
            facts={factsOf(form, day, index + 1, tripDays)}
            uri={urlOf(bookingDayPhoto(day))}
            onOpen={() => setOpenKey(day._key)}
            onMove={(step) => list.change((now) => moveDay(now, index, step))}
          />
        ))}
        {!reordering && <ActionRow icon="add" label={`Add day ${total + 1}`} onPress={addDay} />}
      </RowGroup>
      {open && (
        <BookingDaySheet
          key={open._key}
          {...{ total, bookingId }}
          day={open}
          dayNumber={openAt + 1}
          context={contextLine(factsOf(form, open, openAt + 1, tripDays))}
          onSave={(edits) => list.change((now) => edited(now, edits))}
          onMove={(step, edits) => list.change((now) => moveDay(edited(now, edits), openAt, step))}
          onDuplicate={(edits) => {
            list.change((now) => duplicateDay(edited(now, edits), openAt));
            snackbar(dayDuplicated(openAt + 1));
          }}
          onRemove={() =>
            list.undoable(dayRemoved(openAt + 1, list.current()[openAt]?.title), (now) => removeDay(now, openAt))
          }
          onClose={() => setOpenKey(undefined)}
        />
      )}
    </>
  );
}

function ProgressNotice({ progress, onOpen }: { progress: ItineraryProgress; onOpen: (index: number) => void }) {
  const { total, written, pictured, complete, nextIndex } = progress;
  if (nextIndex < 0) return <NoticeRow icon="check-circle-outline" text="Every day is written and pictured" />;
  const lacks = [
    written < total && `${total - written} not written`,
    pictured < total && `${plural(total - pictured, 'day')} without a picture`,
  ];
  return (
    <NoticeRow
      icon="edit-note"
      text={`${complete} of ${total} days ready`}
      supporting={joined(lacks, ' · ')}
      action={{ label: `Open day ${nextIndex + 1}`, onPress: () => onOpen(nextIndex) }}
    />
  );
}
