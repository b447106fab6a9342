import { useState } from 'react';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { describeParty } from '@/models/line/describeParty';
import { withLineAfter, withLineAt, withLineMoved, withoutLineAt } from '@/models/line/keyedLines';
import { toNum } from '@/models/line/toNum';
import { undoneLines } from '@/models/line/undoneLines';
import { analyseStayCoverage } from '@/models/stays/analyseStayCoverage';
import { AddHotelRows } from '@/quotation/editors/stays/AddHotelRows';
import { HotelRow, type HotelRowProps } from '@/quotation/editors/stays/HotelRow';
import { stayPhoto } from '@/quotation/editors/stays/hotelRowTexts';
import { StaysCard } from '@/quotation/editors/stays/StaysCard';
import type { BookingForm } from '@/records/bookings/form/BookingForm';
import { resolvePartyCounts } from '@/records/bookings/resolvePartyCounts';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { warningOfBilled } from '../frame/BilledByChange';
import type { BookingTabProps } from '../frame/BookingTabProps';
import { formList } from '../frame/FormList';
import { RemovedByAmendment } from '../frame/RemovedByAmendment';
import { isWithSupplier, stillToTell } from '../frame/supplierBadge';
import { useFormList } from '../frame/useFormList';
import {
  accommodationIssues,
  blankAccommodation,
  coveredNights,
  duplicateAccommodation,
  isOutsideTrip,
  nightsToCover,
} from './bookingStays';
import { hotelMoney, stayLine, stayProblem, stayStats, tripNightsLabel, vouchersToVoid } from './bookingStayText';
import type { EditedStay } from './EditedStay';
import { HotelSheet } from './HotelSheet';

const STAYS = formList(
  'selectedPackage.accommodations',
  (form): readonly EditedStay[] => form.selectedPackage.accommodations,
  (stays) => stays,
  undoneLines,
);

type OpenStay = { line: EditedStay; index: number; isNew: boolean };

function roomingLine(party: string, isEmpty: boolean): string {
  const rooming = party
    ? `Rooming for ${party}. The party is set on Overview.`
    : 'Name the travellers on Overview to place them in rooms.';
  return isEmpty
    ? `${rooming} Pick a property from your catalogue to bring its contracted rates, room types and seasons with it, or enter one by hand when it is not on your books.`
    : rooming;
}

/** The booking's hotels. Every change goes straight into the form. */
export function AccommodationTab({ form, set, latest, currency }: BookingTabProps) {
  const [stays, list] = useFormList(STAYS, { form, set, latest });
  const [open, setOpen] = useState<OpenStay | null>(null);
  const { urlOf } = usePhotoUrls(stays.map(stayPhoto));
  const trip = form.tripDetails;
  const tripNights = nightsToCover(trip);
  const isEmpty = stays.length === 0;
  const hotels = plural(stays.length, 'hotel');
  const coverage = analyseStayCoverage(
    stays.map((stay) => ({ nights: coveredNights(stay, trip.startDate) })),
    tripNights,
  );
  const problem = !isEmpty && stayProblem(coverage);

  const clearAll = () =>
    list.clear(
      warningOfBilled(
        {
          title: 'Clear all accommodation?',
          message: joined(
            [
              `${hotels} and every room configuration come off this booking when you update it.`,
              stillToTell(stays.filter(isWithSupplier).length, 'hotel'),
              vouchersToVoid(stays),
              'You can undo it straight afterwards.',
            ],
            ' ',
          ),
          keep: 'Keep them',
          clear: 'Clear all',
          done: 'All hotels cleared',
        },
        stays,
        'hotel',
      ),
      () => [],
    );

  return (
    <>
      {!isEmpty && (
        <StaysCard stats={stayStats(stays)} openNights={coverage.gapNights.length} {...{ tripNights, currency }} />
      )}
      <RowGroup
        title={isEmpty ? 'Hotels' : `Hotels · ${hotels}`}
        footer={roomingLine(describeParty(resolvePartyCounts({ tripDetails: trip })), isEmpty)}
        action={
          isEmpty ? undefined : { label: 'Clear all', hint: 'Removes every hotel on this booking', onPress: clearAll }
        }
      >
        {problem && <NoticeRow {...problem} />}
        {stays.map((stay, index) => (
          <StayRow
            key={stay._id ?? index}
            {...{ stay, trip, currency }}
            uri={urlOf(stayPhoto(stay))}
            onPress={() => setOpen({ line: stay, index, isNew: false })}
          />
        ))}
        <AddHotelRows
          isFirst={isEmpty}
          onAdd={(strategy) =>
            setOpen({
              line: blankAccommodation(strategy, trip, coverage.gapNights),
              index: stays.length,
              isNew: true,
            })
          }
        />
      </RowGroup>
      <RemovedByAmendment
        lines={form.selectedPackage.accommodations}
        describe={(stay) => ({ name: stay.hotelName, meta: joined([stay.city, stayLine(stay)], ' · ') })}
      />

      {open && (
        <HotelSheet
          {...open}
          {...{ trip, currency }}
          total={stays.length}
          onSave={(stay) => list.change((all) => withLineAt(all, open.index, stay))}
          onRemove={() => list.undoable('Hotel removed', (all) => withoutLineAt(all, open.index))}
          onMove={(stay, step) =>
            list.change((all) => withLineMoved(withLineAt(all, open.index, stay), open.index, step))
          }
          onDuplicate={(stay) => {
            list.change((all) =>
              withLineAfter(withLineAt(all, open.index, stay), open.index, duplicateAccommodation(stay)),
            );
            snackbar('Hotel duplicated');
          }}
          onClose={() => setOpen(null)}
        />
      )}
    </>
  );
}

interface StayRowProps extends Pick<HotelRowProps, 'uri' | 'currency' | 'onPress'> {
  stay: EditedStay;
  trip: BookingForm['tripDetails'];
}

function StayRow({ stay, trip, ...row }: StayRowProps) {
  const dates = stayLine(stay);
  const isOutside = isOutsideTrip(stay, trip);
  const nights = !isOutside && tripNightsLabel(coveredNights(stay, trip.startDate), nightsToCover(trip));
  return (
    <HotelRow
      {...row}
      {...hotelMoney(stay)}
      when={joined([nights, dates ?? 'Dates not set'], ' · ')}
      needsDates={!dates || isOutside}
      name={stay.hotelName}
      stars={toNum(stay.starRating)}
      city={stay.city}
      rooms={stay.rooms}
      isByHand={stay.strategy === 'custom'}
      issues={accommodationIssues(stay).length}
    />
  );
}
