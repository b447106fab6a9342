/*
 * Lays out the transport section of a quotation: a summary, a plan with one row per service to
 * jump from, the services themselves, and those that were retired. Stored services are sorted by
 * day and then split, and only the active ones feed the summary, the plan and the detail groups.
 * `LineSections` arranges these parts through the callbacks given to it. Each plan row and each
 * group looks up its own vehicle, so the section doesn't wait for the catalogue.
 */
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { entriesOf } from '@/models/line/entriesOf';
import { vehicleCover } from '@/models/vehicles/vehicleGallery';
import { useVehicle } from '@/models/vehicles/vehicleQueries';
import { splitLines } from '@/records/bookings/lineStateChips';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { ViewedDay } from '../itinerary/itineraryTexts';
import { dotted } from '../lines/dotted';
import { JumpRow } from '../lines/JumpRow';
import { type EmptyTexts, type Jump, LineSections } from '../lines/LineSections';
import { supplierStateOf } from '../lines/lineChips';
import { moneyIn } from '../lines/lineMoney';
import { SellingRow } from '../lines/SellingRow';
import type { StoredList, ViewedTransport } from '../lines/ViewedPackage';
import { ServiceGroup } from './ServiceGroup';
import {
  describeDays,
  describeLine,
  describeRoute,
  describeTransport,
  describeWhen,
  modeOf,
  sortByDay,
  summariseServices,
  titleOf,
} from './transportViewHelpers';

export interface TransportViewProps {
  services: StoredList<ViewedTransport>;
  currency: string;
  /** They give the lines' days their dates. */
  itineraryDays: StoredList<ViewedDay>;
  /**
   * Spread over the default icon and label, so whatever it sets takes their place.
   */
  empty: EmptyTexts;
  onJump: Jump;
}

/**
 * Shared by the summary row and the one shown when no service is left, so both look alike. `as
 * const` keeps the icon a literal name instead of any string.
 */
const MOVEMENT = { icon: 'route', label: 'Movement' } as const;

export function TransportView({ services, currency, itineraryDays, empty, onJump }: TransportViewProps) {
  const money = moneyIn(currency);
  // Sorted before the split, because the position in `active` becomes the number in "Service 2".
  const { active, retired } = splitLines(sortByDay(entriesOf(services)));
  // Retired lines are left out here, which is what makes the footer's words about days and totals
  // true.
  const summary = summariseServices(active);
  // The chain of stops is shown from two up; a single place isn't a movement.
  return (
    <LineSections
      title="Transportation"
      empty={{ icon: 'directions-car', label: 'Vehicles and transfers', ...empty }}
      summary={
        <>
          <ValueRow
            {...MOVEMENT}
            value={describeTransport(summary)}
            valueLines={2}
            supporting={summary.stops.length > 1 ? summary.stops.join(' → ') : null}
          />
          <SellingRow earnings={summary} money={money} />
        </>
      }
      lines={active}
      idOf={({ _id }) => _id}
      planTitle={`Movement plan · ${plural(active.length, 'service')}`}
      planRow={(line, _, jump) => (
        <ServicePlanRow line={line} when={describeWhen(line, itineraryDays)} onPress={jump} />
      )}
      section={(line, index) => (
        <ServiceGroup line={line} n={index + 1} count={active.length} money={money} itineraryDays={itineraryDays} />
      )}
      retired={{
        lines: retired.map((line) => ({
          name: titleOf(line),
          meta: dotted(describeLine(line), describeDays(line)),
          cancelledAt: line.cancelledAt,
        })),
        footer: 'Kept for the record. Not counted in the days or the totals.',
        nothingLeft: {
          ...MOVEMENT,
          placeholder: 'No live transport on this booking',
          supporting: 'Every vehicle on it was removed by an amendment.',
        },
      }}
      onJump={onJump}
    />
  );
}

/**
 * A component of its own because it calls hooks for its line, which a callback run once per line
 * may not do.
 */
function ServicePlanRow({ line, when, onPress }: { line: ViewedTransport; when: string; onPress: () => void }) {
  const { data: vehicle } = useVehicle(String(line.vehicleId ?? ''));
  // Undefined until the vehicle is read, and the row is drawn without waiting for it.
  const cover = vehicle && vehicleCover(vehicle);
  const { urlOf } = usePhotoUrls([cover]);
  const overline = dotted(describeDays(line), when);
  // Without a route the detail falls back on the mode's label, while the spoken text simply leaves
  // the route out.
  const route = describeRoute(line);
  const mode = modeOf(line);
  return (
    <JumpRow
      mark={mode.icon}
      overline={overline}
      title={titleOf(line)}
      detail={route || mode.label}
      state={supplierStateOf(line)}
      thumbnail={urlOf(cover)}
      spoken={`${overline}: ${joined([titleOf(line), route])}`}
      hint="Scrolls to the service"
      onPress={onPress}
    />
  );
}
