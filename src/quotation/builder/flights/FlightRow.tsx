import { Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { FlightLine } from '@/models/flights/FlightLine';
import type { FlightSector } from '@/models/flights/FlightSector';
import { flightMoney } from '@/models/flights/flightMoney';
import { cabinLabel } from '@/models/flights/flightOptions';
import { firstDeparture, flightLabel, sectorRoute, sectorSchedule } from '@/models/flights/flightTexts';
import type { OpenFlight } from '@/quotation/editors/flights/flightList';
import { PricedRow } from '@/quotation/editors/lines/PricedRow';
import { signedMargin, type TonedText } from '@/quotation/editors/price/marginTexts';
import { TONE_TEXT } from '@/ui/rows/rowTone';

export interface FlightRowProps {
  flight: FlightLine;
  index: number;
  currency: string;
  flagged: boolean | 'error';
  onOpen: (open: OpenFlight<FlightLine>) => void;
}

function moneyLine(flight: FlightLine, currency: string): TonedText | null {
  const { priced, unitCost, unitSell, margin, marginPct } = flightMoney(flight);
  if (!priced) return { text: 'No fare entered', tone: 'muted' };
  return unitCost > 0 && unitSell > 0 ? signedMargin(margin, currency, ` (${marginPct}%)`) : null;
}

export function FlightRow({ flight, index, currency, flagged, onOpen }: FlightRowProps) {
  const { segments, isOptional, dayNumber } = flight;
  const { tickets, sell } = flightMoney(flight);
  const title = flightLabel(flight, index);
  const pnr = flight.pnr.trim();
  const amount = sell ? formatMoney(sell, currency) : '';
  const money = moneyLine(flight, currency);
  const facts = [
    firstDeparture(flight),
    cabinLabel(flight.cabinClass),
    plural(tickets, 'ticket'),
    pnr && `PNR ${pnr}`,
    !!dayNumber && `Day ${dayNumber}`,
  ];

  return (
    <PricedRow
      {...{ title, flagged }}
      inCard
      mark="flight"
      overline={isOptional ? 'Optional' : undefined}
      unnamed={!flight.airlineName.trim() && !sectorRoute(segments[0] ?? {})}
      facts={joined(facts, ' · ')}
      amount={amount || '—'}
      spoken={`${joined([title, isOptional && 'optional', ...facts, amount || 'no fare entered'])}. Edit`}
      onPress={() => onOpen({ flight, isNew: false })}
    >
      <View className="gap-1 py-1">
        {segments.map((sector, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: sectors are known by their place, and lines keep no state.
          <SectorLine key={place} sector={sector} number={place + 1} />
        ))}
      </View>
      {money && <Text className={`type-body-sm ${TONE_TEXT[money.tone]}`}>{money.text}</Text>}
    </PricedRow>
  );
}

function SectorLine({ sector, number }: { sector: FlightSector; number: number }) {
  const flightNumber = sector.flightNumber.trim();
  // The two times stay on one line.
  const schedule = sectorSchedule(sector).replace(' → ', '\u00a0→\u00a0');
  return (
    <View className="flex-row gap-2">
      <Text className="type-body-sm text-caption tabular-nums">{number}</Text>
      <Text className="type-body-sm flex-1 text-on-surface-variant">
        <Text className="font-semibold text-on-surface">{sectorRoute(sector) || `Sector ${number}`}</Text>
        {`${flightNumber && `  ${flightNumber}`}  ·  ${schedule || 'Times not set'}`}
      </Text>
    </View>
  );
}
