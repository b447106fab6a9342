import { type DateValue, dayKey } from '@/core/dates/dayKey';
import { BRITISH_MONTHS } from '@/core/dates/englishNames';
import { formatDay } from '@/core/dates/formatDate';
import { formatMoneyAmount } from '@/core/money/formatMoneyAmount';
import { roundTo } from '@/core/money/moneyRounding';
import { paymentMethodLabel } from '@/core/payments/paymentMethods';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';
import { routeText } from '@/models/transport/TransportRoute';
import type { QuotationRecord } from '../data/QuotationRecord';
import { customerCurrencyOf, primaryPackage } from '../data/quotationPackages';
import { customerOf } from '../data/quotationPeople';
import { lastDayOf } from '../data/quotationStage';
import { travellerTotal } from '../data/quotationTexts';
import type { FlightForm, PackageOptionForm, StayForm, TransportForm } from '../document/PackageOption';
import { inclusionsExclusionsFor, paymentTermsFor } from '../document/policySections';

type Line = string | false | null | undefined;
type StoredGst = { applicable?: boolean | null; rate?: unknown; amount?: unknown };

const SEPARATOR = '━'.repeat(20);

/** A customer may read it next year: the year always stands, whatever the agent's own date format. */
function formatDate(value: DateValue): string {
  const [year, month, day] = dayKey(value).split('-').map(Number);
  return year && month ? `${day} ${BRITISH_MONTHS[month - 1]} ${year}` : '-';
}

/** A heading over its lines, or nothing without any. */
const section = (heading: string, lines: readonly Line[]): Line[] => (lines.length > 0 ? [heading, ...lines, ''] : []);

const firstOf = (lines: readonly string[], count: number, more: (rest: number) => string): string[] =>
  lines.length > count ? [...lines.slice(0, count), more(lines.length - count)] : [...lines];

/** Prices are given in the customer's currency where it has a rate. */
function pricesOf(quotation: QuotationRecord) {
  const base = quotation.currency?.baseCurrency ?? '';
  const foreign = customerCurrencyOf(quotation);
  return {
    code: foreign?.code ?? base,
    convert: (amount: unknown) => (foreign ? roundTo(toNum(amount) / foreign.rate, 2) : toNum(amount)),
    note:
      foreign &&
      `_Prices shown in ${foreign.code}, converted from ${base} at 1 ${foreign.code} = ${foreign.rate} ${base}._`,
  };
}

function tripLines({ tripDetails: trip }: QuotationRecord): Line[] {
  const nights = toNum(trip?.numberOfNights);
  const { adults, children, infants } = { ...trip?.travellerCount };
  const party = joined([
    !!adults && plural(adults, 'Adult'),
    !!children && plural(children, 'Child', 'Children'),
    !!infants && plural(infants, 'Infant'),
  ]);
  return section('*TRIP DETAILS*', [
    `📍 Destination: ${joined(trip?.destinations ?? []) || '-'}`,
    `📅 ${formatDate(trip?.startDate)} → ${formatDate(trip?.endDate)}`,
    `🗓 Duration: ${nights}N / ${nights + 1}D`,
    `👥 Travellers: ${party || 0}`,
  ]);
}

function priceLines(quotation: QuotationRecord, { optionName, pricing }: PackageOptionForm): Line[] {
  const { code, convert } = pricesOf(quotation);
  const money = (amount: number) => `${code} ${formatMoneyAmount(amount, 'en-IN')}/-`;
  const total = convert(pricing?.totalAmount);
  const travellers = travellerTotal(quotation);
  const adult = convert(pricing?.perPersonPricing?.pricePerAdult);
  const child = convert(pricing?.perPersonPricing?.pricePerChild);
  const gst: StoredGst | null | undefined = pricing?.taxes?.gst;
  const gstRate = gst?.applicable ? toNum(gst.rate) : 0;
  return [
    `*${optionName || 'Your Package'}*`,
    '',
    ...section('💰 *PRICING*', [
      `Total: *${money(total)}*`,
      travellers > 1 && `Per Person: ${money(roundTo(total / travellers, 2))}`,
      adult > 0 && `  Adult: ${money(adult)} per person`,
      child > 0 && `  Child: ${money(child)} per person`,
      gstRate > 0 ? `_(GST ${gstRate}% included)_` : '_(Inclusive of all taxes)_',
    ]),
  ];
}

function stayLines({ hotelName, starRating, city, rooms, totalNights, nights }: StayForm): Line[] {
  const room = rooms?.[0];
  return [
    `• ${hotelName || 'Hotel'}${starRating ? ` (${starRating}★)` : ''} — ${city ?? ''}`,
    `  ${joined([room?.roomType || 'Room', room?.mealPlan, `${totalNights || nights?.length || 0}N`], ' | ')}`,
  ];
}

function flightLines({ airlineName, segments, pnr }: FlightForm): Line[] {
  const from = segments?.[0]?.origin?.code;
  const to = segments?.at(-1)?.destination?.code;
  return [`• ${airlineName || 'Flight'}${from && to ? ` (${from} → ${to})` : ''}`, !!pnr && `  PNR: ${pnr}`];
}

function transportLines({ vehicleName, vehicleType, transferType, route, description }: TransportForm): Line[] {
  const way = routeText(route);
  const shared = transferType === 'sic' ? ' — shared (SIC)' : '';
  return [
    `• ${vehicleName || vehicleType || 'Vehicle'}${shared}${way && ` (${way})`}`,
    !!description && `  ${description}`,
  ];
}

function packageLines({ accommodations, flights, transportation, additionalItems }: PackageOptionForm): Line[] {
  const sights = additionalItems && 'sightseeing' in additionalItems ? entriesOf(additionalItems.sightseeing) : [];
  const sightLines = sights.map(({ name }) => `• ${name || 'Sightseeing'}`);
  return [
    ...section('🏨 *ACCOMMODATION*', entriesOf(accommodations).flatMap(stayLines)),
    ...section('✈️ *FLIGHTS*', entriesOf(flights).flatMap(flightLines)),
    ...section('🚗 *TRANSPORTATION*', entriesOf(transportation).flatMap(transportLines)),
    ...section(
      '🎯 *SIGHTSEEING*',
      firstOf(sightLines, 5, (rest) => `  + ${rest} more`),
    ),
  ];
}

function highlightLines({ itinerary }: QuotationRecord): Line[] {
  const days = entriesOf(itinerary?.days).map(({ dayNumber, title }, i) =>
    joined([`Day ${dayNumber ?? i + 1}`, title], ': '),
  );
  return section(
    '📍 *ITINERARY HIGHLIGHTS*',
    firstOf(days, 4, (rest) => `+ ${rest} more days`),
  );
}

function inclusionLines(quotation: QuotationRecord, option: PackageOptionForm | undefined): Line[] {
  const text = inclusionsExclusionsFor(quotation, option).inclusions?.plainText ?? '';
  const lines = text.split('\n').flatMap((line) => (line.trim() ? `• ${line.trim()}` : []));
  return section(
    '✅ *INCLUSIONS*',
    firstOf(lines, 5, () => '• + more'),
  );
}

function paymentLines(quotation: QuotationRecord, option: PackageOptionForm | undefined): Line[] {
  const terms = paymentTermsFor(quotation, option);
  if (!terms) return [];
  const { structure, installments, acceptedMethods } = terms;
  const advance = toNum(terms.advancePercentage);
  const methods = joined((acceptedMethods ?? []).map((method) => paymentMethodLabel(method)));
  return section('💳 *PAYMENT*', [
    structure === 'full_advance' && 'Full advance payment required',
    structure === 'partial' && advance > 0 && `${advance}% advance, balance before travel`,
    structure === 'installments' && !!installments?.length && `Payable in ${installments.length} installments`,
    !!methods && `Accepted: ${methods}`,
  ]);
}

/** The quotation as one chat message, priced for the package that the customer chose, else the first. */
export function generateWhatsAppMessage(quotation: QuotationRecord): string {
  const { metadata } = quotation;
  const option = primaryPackage(quotation);
  const { note } = pricesOf(quotation);
  const lines: Line[] = [
    `Hello ${metadata?.leadTraveller?.name || customerOf(quotation)?.customerName || 'there'},`,
    '',
    'Thank you for your interest! Here are the details of your customized travel package:',
    '',
    SEPARATOR,
    `*${(metadata?.subject || 'Tour Package').toUpperCase()}*`,
    SEPARATOR,
    '',
    ...tripLines(quotation),
    ...(option ? [...priceLines(quotation, option), ...packageLines(option)] : []),
    ...(note ? [note, ''] : []),
    ...highlightLines(quotation),
    ...inclusionLines(quotation, option),
    ...paymentLines(quotation, option),
    SEPARATOR,
    `📋 Ref: ${metadata?.quotationNumber || quotation._id}`,
    `⏰ Valid till: ${formatDate(lastDayOf(quotation))}`,
    '',
    'Reply to this message for any queries or to confirm your booking.',
    '',
    '_Prices subject to availability. T&C apply._',
  ];
  return lines.filter((line) => typeof line === 'string').join('\n');
}

/** The few lines that go with the customer link. */
export const linkMessage = (quotation: QuotationRecord, url: string): string =>
  [
    `${joined(['Hello', quotation.metadata?.leadTraveller?.name], ' ')},`,
    '',
    'Here is your travel quotation — you can review the full itinerary and accept it online:',
    url,
    '',
    `Valid till ${formatDay(lastDayOf(quotation)) || '-'}.`,
  ].join('\n');
