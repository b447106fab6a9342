import { Pressable, Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { flightMoney } from '@/models/flights/flightMoney';
import { cabinLabel, tripTypeLabel } from '@/models/flights/flightOptions';
import { flightLabel } from '@/models/flights/flightTexts';
import { signedMargin, type TonedText } from '@/quotation/editors/price/marginTexts';
import { AirlineTile } from '@/ui/pass/AirlineTile';
import { Perforation } from '@/ui/pass/Perforation';
import { RowBody } from '@/ui/rows/RowBody';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';
import { badgeTone, supplierBadge } from '../frame/supplierBadge';
import type { BookingFlightRow } from './bookingFlightRows';
import { RouteStrip } from './RouteStrip';
import { isTicketed, ticketCount } from './ticketing';

export interface FlightPassProps {
  flight: BookingFlightRow;
  index: number;
  currency: string;
  /** The first thing to check, for a screen reader. */
  issue?: string;
  dayText: string;
  onPress: () => void;
}

function underAmount(flight: BookingFlightRow, currency: string): TonedText | null {
  const { priced, unitCost, unitSell, margin } = flightMoney(flight);
  if (!priced) return { text: 'No fare', tone: 'muted' };
  return unitCost > 0 && unitSell > 0 ? signedMargin(margin, currency) : null;
}

/** A flight as its boarding pass. */
export function FlightPass({ flight, index, currency, issue, dayText, onPress }: FlightPassProps) {
  const { segments, isOptional, vouchers } = flight;
  const lines = useTextLines(2);
  const { tickets, sell } = flightMoney(flight);
  const title = flightLabel(flight, index);
  const kind = [tripTypeLabel(flight.tripType), cabinLabel(flight.cabinClass)];
  const amount = sell ? formatMoney(sell, currency) : '';
  const under = underAmount(flight, currency);
  const pnr = flight.pnr.trim();
  const ticketed = isTicketed(flight);
  const badge = supplierBadge(flight);
  const [cabin, checkIn] = [flight.baggage.cabin.trim(), flight.baggage.checkIn.trim()];
  const spoken = [
    ...[title, isOptional && 'optional', ...kind, plural(tickets, 'ticket'), amount || 'no fare entered'],
    ...[
      pnr ? `PNR ${pnr}` : 'no PNR',
      ticketed ? 'ticketed' : 'not ticketed',
      badge && `supplier ${badge.label}`,
      issue,
    ],
  ];

  return (
    <Pressable
      role="button"
      aria-label={joined(spoken)}
      accessibilityHint="Opens the flight"
      className={`rounded-sm active:opacity-80 ${useRowSurface()}`}
      onPress={onPress}
    >
      <View className="gap-4 p-4 pb-2">
        <View className="flex-row items-center gap-3">
          <AirlineTile code={flight.airlineCode} />
          <RowBody
            trailing={
              <View className="items-end">
                <Text className="type-title-sm text-on-surface">{amount || '—'}</Text>
                {under && <Text className={`type-body-sm ${TONE_TEXT[under.tone]}`}>{under.text}</Text>}
              </View>
            }
          >
            <Text numberOfLines={lines} className="type-title-md text-on-surface">
              {title}
            </Text>
            <Text className="type-body-sm text-on-surface-variant">
              {joined([...kind, isOptional && 'Optional'], ' · ')}
            </Text>
          </RowBody>
        </View>
        {segments.map((sector, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: sectors are known by their place, and strips keep no state.
          <RouteStrip key={place} sector={sector} previous={segments[place - 1]} />
        ))}
      </View>
      <Perforation />
      <View className="flex-row flex-wrap gap-y-3 pt-2 pr-2 pb-4 pl-4">
        <PassFact
          label="PNR"
          value={pnr || 'Not booked yet'}
          look={pnr ? 'font-bold text-on-surface tracking-[1.5px]' : 'text-placeholder'}
        />
        <PassFact
          label="Ticketing"
          value={ticketed ? joined(['Ticketed', ticketCount(flight)], ' · ') : 'Not ticketed'}
          look={TONE_TEXT[ticketed ? 'success' : 'warning']}
        />
        <PassFact label="Tickets" value={plural(tickets, 'ticket')} />
        <PassFact label="Booked via" value={flight.provider.trim()} />
        {badge && <PassFact label="Supplier" value={badge.label} look={TONE_TEXT[badgeTone(badge)]} />}
        {vouchers.length > 0 && <PassFact label="Vouchers" value={plural(vouchers.length, 'voucher')} />}
        <PassFact
          label="Baggage"
          value={joined([cabin && `Cabin ${cabin}`, checkIn && `Check-in ${checkIn}`], ' · ')}
        />
        <PassFact label="Day" value={dayText} />
      </View>
    </Pressable>
  );
}

function PassFact({ label, value, look = 'text-on-surface' }: { label: string; value: string; look?: string }) {
  const lines = useTextLines(3);
  const width = useLargeText() ? 'w-[50%]' : 'w-[33.3%]';
  if (!value) return null;
  return (
    <View className={`${width} pr-2`}>
      <Text className="type-label-sm text-caption uppercase">{label}</Text>
      <Text numberOfLines={lines} className={`type-body-md ${look}`}>
        {value}
      </Text>
    </View>
  );
}
