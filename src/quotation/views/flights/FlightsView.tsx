/*
 * Builds the flights section of a quotation for internal use, with its totals, an itinerary to
 * jump from, and one detailed group per flight. Stored flights are first split into active and
 * retired ones. Active flights feed the summary, the itinerary and the groups, while retired ones
 * appear only as short records at the end. The arrangement and the jumping are left to
 * `LineSections`, which receives the pieces as props and render functions.
 */
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { cabinLabel } from '@/models/flights/flightOptions';
import { entriesOf } from '@/models/line/entriesOf';
import { splitLines } from '@/records/bookings/lineStateChips';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { PlaneIcon } from '@/ui/pass/PlaneIcon';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { JumpRow } from '../lines/JumpRow';
import { type EmptyTexts, type Jump, LineSections } from '../lines/LineSections';
import { supplierStateOf } from '../lines/lineChips';
import { marginText, moneyIn } from '../lines/lineMoney';
import type { StoredList, ViewedFlight } from '../lines/ViewedPackage';
import { FareBill } from './FareBill';
import { FlightGroup } from './FlightGroup';
import {
  departureDateOf,
  describeFlights,
  describeJourney,
  summariseFlights,
  ticketNumbersOf,
  titleOf,
} from './flightViewHelpers';

export interface FlightsViewProps {
  flights: StoredList<ViewedFlight>;
  currency: string;
  /**
   * Spread after the `AIR_TRAVEL` defaults, so the caller's texts win where both set the same
   * field.
   */
  empty: EmptyTexts;
  onJump: Jump;
}

/**
 * Shared by the summary row, the empty state and the state with no live flights, so that all three
 * look alike. `as const` keeps the icon a literal type instead of a plain string.
 */
const AIR_TRAVEL = { icon: 'flight', label: 'Air travel' } as const;

export function FlightsView({ flights, currency, empty, onJump }: FlightsViewProps) {
  const money = moneyIn(currency);
  // Totals, numbering and the count in the plan's title must all use `active`. Counting a retired
  // flight in one of them would contradict the footer that says such flights are left out.
  const { active, retired } = splitLines(entriesOf(flights));
  // Serves twice: as the source of the descriptive line and as the earnings of the bill, which is
  // why it also carries cost, selling, profit and margin.
  const summary = summariseFlights(active);
  return (
    <LineSections
      title="Flights"
      empty={{ ...AIR_TRAVEL, ...empty }}
      summary={
        <>
          <ValueRow {...AIR_TRAVEL} value={describeFlights(summary)} valueLines={2} />
          <FareBill
            earnings={summary}
            notes={{ selling: 'excl. taxes', cost: 'what the tickets cost you', profit: marginText(summary.margin) }}
            money={money}
          />
        </>
      }
      footer="Internal — not shown to the customer, who is told the selling price only."
      lines={active}
      idOf={({ _id }) => _id}
      planTitle={`Air itinerary · ${plural(active.length, 'flight')}`}
      planRow={(flight, _, jump) => <FlightPlanRow flight={flight} onPress={jump} />}
      section={(flight, index) => <FlightGroup flight={flight} n={index + 1} count={active.length} money={money} />}
      retired={{
        lines: retired.map((flight) => ({
          name: titleOf(flight),
          meta: dotted(describeJourney(flight), ticketNumbersOf(flight).join(', ')) || cabinLabel(flight.cabinClass),
          cancelledAt: flight.cancelledAt,
        })),
        footer: 'Kept for the record. Not counted in the totals.',
        nothingLeft: {
          ...AIR_TRAVEL,
          placeholder: 'No live flights on this booking',
          supporting: 'Every flight on it was removed by an amendment.',
        },
      }}
      onJump={onJump}
    />
  );
}

/**
 * One line of the itinerary; pressing it calls the jump that `LineSections` supplied for this
 * flight.
 */
function FlightPlanRow({ flight, onPress }: { flight: ViewedFlight; onPress: () => void }) {
  const { onPrimaryContainer } = useTheme();
  const overline = dotted(departureDateOf(flight), cabinLabel(flight.cabinClass));
  const airline = titleOf(flight);
  // A flight without a route to describe is titled by its airline, so the row still has a heading.
  const route = describeJourney(flight) || airline;
  return (
    <JumpRow
      mark={<PlaneIcon size={20} color={onPrimaryContainer} />}
      overline={overline}
      title={route}
      detail={airline}
      state={supplierStateOf(flight, { draft: false })}
      trailing={!!flight.isOptional && <ToneBadge label="Optional" tone="warning" size="sm" />}
      spoken={`${overline}: ${route}, ${airline}${flight.isOptional ? ', optional' : ''}`}
      hint="Scrolls to the flight"
      onPress={onPress}
    />
  );
}
