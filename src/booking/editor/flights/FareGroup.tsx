import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { type FlightMoney, flightMoney } from '@/models/flights/flightMoney';
import type { PartyCounts } from '@/models/line/PartyCounts';
import { MOST_TICKETS, partyMatch, shownPrice } from '@/quotation/editors/flights/flightEdits';
import { PricePair } from '@/quotation/editors/price/PricePair';
import { ActionRow } from '@/ui/rows/ActionRow';
import { CountRow } from '@/ui/rows/CountRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowPanel } from '@/ui/rows/RowPanel';
import { ToggleRow } from '@/ui/rows/ToggleRow';
import { ValueRow } from '@/ui/rows/ValueRow';
import type { BookingFlightRow } from './bookingFlightRows';

export interface FareGroupProps {
  flight: BookingFlightRow;
  pax: PartyCounts;
  currency: string;
  defaultMarkup: number | null;
  onChange: (fields: Partial<BookingFlightRow>) => void;
}

function workOrderLine({ provider, airlineName, airlineCode }: BookingFlightRow): string {
  if (provider.trim()) return `The supplier work order goes to ${provider.trim()}.`;
  const airline = airlineName.trim() || airlineCode.trim();
  return airline
    ? `The supplier work order goes to ${airline} — name a consolidator here if you booked through one.`
    : 'A consolidator such as Skyline Air Services, or the airline itself. The supplier work order goes to them.';
}

function costLine({ cost, sell, margin, marginPct }: FlightMoney, currency: string): string {
  const earned = `${margin < 0 ? 'loss' : 'margin'} ${formatMoney(Math.abs(margin), currency)} · ${marginPct}% of the price`;
  return joined([`Cost ${formatMoney(cost, currency)}`, sell > 0 && earned], ' · ');
}

/** Whom the tickets are bought from, and what they cost. */
export function FareGroup({ flight, pax, currency, defaultMarkup, onChange }: FareGroupProps) {
  const money = flightMoney(flight);
  const { tickets, unitSell, cost, sell, margin } = money;
  const match = partyMatch(pax, tickets);

  return (
    <RowGroup title={unitSell > 0 ? `Fare · ${tickets} × ${formatMoney(unitSell, currency)}` : 'Fare'}>
      <InputRow
        icon="storefront"
        label="Booked through"
        placeholder="A consolidator, or the airline"
        supporting={workOrderLine(flight)}
        autoCapitalize="words"
        value={flight.provider}
        onChangeText={(provider) => onChange({ provider })}
      />
      <RowPanel className="pt-5">
        <PricePair
          {...{ currency, defaultMarkup }}
          sellRequired
          unit="per ticket"
          cost={shownPrice(flight.costPrice)}
          sell={shownPrice(flight.sellingPrice)}
          costHelper="What the airline or consolidator charged."
          onCost={(text) => onChange({ costPrice: text || '0' })}
          onSell={(text) => onChange({ sellingPrice: text || '0' })}
        />
      </RowPanel>
      <CountRow
        icon="airplane-ticket"
        label="Tickets"
        supporting="Passengers at this fare"
        value={tickets}
        min={1}
        max={MOST_TICKETS}
        onChange={(quantity) => onChange({ quantity })}
      />
      {match && <ActionRow icon="group" label={match.label} onPress={() => onChange({ quantity: match.quantity })} />}
      {(cost > 0 || sell > 0) && (
        <ValueRow
          icon="payments"
          label={`Flight total · ${plural(tickets, 'ticket')}`}
          value={formatMoney(sell, currency)}
          supporting={costLine(money, currency)}
          tone={sell > 0 && margin < 0 ? 'error' : 'muted'}
        />
      )}
      <ToggleRow
        icon="toggle-on"
        label="Optional add-on"
        supporting="The customer can opt out of this flight"
        value={flight.isOptional}
        onChange={(isOptional) => onChange({ isOptional })}
      />
    </RowGroup>
  );
}
