/*
 * Shows everything recorded about one flight as a titled group: its boarding pass, ticket numbers,
 * ticketing date, fare and free texts. Rows for which nothing is recorded are left out, while the
 * pass and the fare are drawn in any case.
 */
import { htmlToText } from '@/core/text/htmlPlainLines';
import { plural } from '@/core/text/plural';
import { leadingAmount } from '@/models/package/packageCost';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { formatLineDate } from '../lines/lineDates';
import { earningsOf, type MoneyText, marginText } from '../lines/lineMoney';
import type { ViewedFlight } from '../lines/ViewedPackage';
import { BoardingPass } from './BoardingPass';
import { FareBill } from './FareBill';
import { departureDateOf, lineCost, lineSelling, quantityOf, ticketNumbersOf, tripDayOf } from './flightViewHelpers';

export interface FlightGroupProps {
  flight: ViewedFlight;
  /** Its place, from 1, among `count` flights. */
  n: number;
  /**
   * Only decides whether the title carries a number: a lone flight is called "Flight", the second
   * of several "Flight 2".
   */
  count: number;
  money: MoneyText;
}

export function FlightGroup({ flight, n, count, money }: FlightGroupProps) {
  // These are sums for the whole line. The notes made by `perTicket` show the single price and the
  // number of tickets beside them.
  const earnings = earningsOf(lineCost(flight), lineSelling(flight));
  const perTicket = (price: unknown) => `${money(leadingAmount(price))} × ${plural(quantityOf(flight), 'ticket')}`;
  const tickets = ticketNumbersOf(flight);
  // Empty when there is no date to show, which hides the row.
  const ticketedOn = formatLineDate(flight.ticketedAt);
  const about = flight.description?.trim();
  // Notes are stored as HTML and shown as plain text; the description is only trimmed.
  const notes = htmlToText(flight.notes);
  return (
    <RowGroup title={dotted(count > 1 ? `Flight ${n}` : 'Flight', departureDateOf(flight) || tripDayOf(flight))}>
      <BoardingPass flight={flight} />
      {tickets.length > 0 && (
        <ValueRow
          icon="confirmation-number"
          label={tickets.length === 1 ? 'Ticket number' : 'Ticket numbers'}
          value={tickets.join(', ')}
          valueLines={6}
        />
      )}
      {!!ticketedOn && <ValueRow icon="event-available" label="Ticketed on" value={ticketedOn} />}
      <FareBill
        title="Fare"
        earnings={earnings}
        notes={{
          selling: perTicket(flight.sellingPrice),
          cost: perTicket(flight.costPrice),
          profit: dotted(marginText(earnings.margin), 'excludes taxes'),
        }}
        money={money}
      />
      {!!about && <ValueRow icon="info-outline" label="About this flight" value={about} valueLines={6} />}
      {!!notes && <ValueRow icon="notes" label="Notes" value={notes} valueLines={8} />}
    </RowGroup>
  );
}
