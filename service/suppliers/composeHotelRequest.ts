/*
 * Composes the message that asks a hotel to book, change, reconfirm or cancel a stay, as an e-mail
 * and as a WhatsApp text. The status of the order, and whether a request went out before, decide
 * which kinds can be chosen. Both texts are built from one list of facts, so they say the same.
 * Nothing is sent or saved here: the result is a preview with its blockers and warnings.
 */
import type { HotelRequestOptions, HotelRequestPreview } from '@/booking/suppliers/hotel/hotelRequest';
import { can, supplierMoney } from '@/booking/suppliers/orders/supplierVocabulary';
import { costOf, currencyOf, serviceDateOf, serviceEndOf } from '@/booking/suppliers/orders/workOrderFacts';
import { addDaysKey, dayKey, todayKey } from '@/core/dates/dayKey';
import { formatDay } from '@/core/dates/formatDate';
import type { Booking } from '@/records/bookings/Booking';

import type { WorkOrder } from './workOrders';

const LABELS: Readonly<Record<string, string>> = {
  new: 'New reservation',
  amendment: 'Amendment',
  reconfirmation: 'Reconfirmation',
  cancellation: 'Cancellation',
};

/** The first is the one proposed. */
function kindsFor({ status }: WorkOrder, wasSent: boolean): string[] {
  if (status === 'cancelled') return ['cancellation'];
  if (status === 'confirmed') return ['reconfirmation', 'amendment', 'cancellation'];
  return wasSent ? ['amendment', 'new', 'cancellation'] : ['new'];
}

/**
 * The ampersand goes first; otherwise the `&` of a fresh `&lt;` would be escaped again.
 */
const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

export function composeHotelRequest(
  booking: Booking,
  order: WorkOrder,
  asked: Partial<HotelRequestOptions>,
  { wasSent, now }: { wasSent: boolean; now: Date },
) {
  const kinds = kindsFor(order, wasSent);
  // A kind that the order does not allow gives way to the proposed one: asking for `new` on a
  // confirmed order gives `reconfirmation`.
  const kind = kinds.find((id) => id === asked.kind) ?? kinds[0] ?? 'new';
  // Only the first service counts. An order without any gets an empty one, and so no check-in.
  const [service = {}] = order.services ?? [];
  const checkIn = dayKey(serviceDateOf(service));
  const soon = addDaysKey(todayKey(now), 2);
  // A date that was asked for wins. Otherwise it is two days from now, or the check-in if that is
  // sooner: on 10 May, a check-in on 11 May gives 11 May, and one on 20 May gives 12 May.
  const respondBy = asked.respondBy || (checkIn && checkIn < soon ? checkIn : soon);
  const guest = booking.metadata?.leadTraveller;
  // The rooms come from the booking, through the stay that names this order. Without such a stay,
  // the line is left out.
  const stay = booking.selectedPackage?.accommodations?.find(
    ({ supplierManagementId }) => supplierManagementId === order._id,
  );
  // A cancellation leaves out the guest, the rate and the deadline, and does not mark the order as
  // requested.
  const isAsking = kind !== 'cancellation';
  // The order of the keys is the order of the lines in both texts. A fact that is false, missing
  // or empty is dropped by the filter at the end.
  const facts = Object.entries({
    'Our reference': booking.bookingNumber,
    Guest: isAsking && guest?.name,
    'Guest’s mobile': isAsking && asked.includeGuestContact && guest?.phone,
    'Check-in': formatDay(checkIn, now),
    'Check-out': formatDay(serviceEndOf(service), now),
    Rooms: stay?.rooms
      ?.map(({ roomCount, roomType, mealPlan }) => `${roomCount} × ${roomType} (${mealPlan})`)
      .join(', '),
    'Agreed rate': isAsking && asked.includeRates && supplierMoney(costOf(order), currencyOf(order, null)),
    'Please confirm by': isAsking && formatDay(respondBy, now),
    Note: asked.note,
  }).filter((fact): fact is [string, string] => !!fact[1]);
  const title = `${LABELS[kind]} — ${order.supplierName}`;
  // Only the values are escaped, as the names are fixed above. The WhatsApp text takes the values
  // as they are.
  const rows = facts.map(([name, value]) => `<tr><td>${name}:</td><td>${escaped(value)}</td></tr>`).join('');
  const { name, email, whatsapp, phone } = order.primaryContact ?? {};
  // Missing dates block the request, while an earlier refusal by the hotel only warns.
  return {
    kind,
    kinds: kinds.map((id) => ({ id, label: LABELS[id] ?? id })),
    options: { respondBy },
    recipient: { name, emails: email ? [email] : [] },
    supplierName: order.supplierName,
    bookingNumber: booking.bookingNumber,
    blockers: checkIn
      ? []
      : [{ code: 'NO_DATES', message: 'This stay has no dates yet. Give it its nights in Edit booking.' }],
    warnings:
      order.status === 'rejected'
        ? [{ code: 'DECLINED', message: 'This hotel has declined the stay once already.' }]
        : [],
    marksRequested: isAsking && can(order, 'request'),
    email: {
      subject: `${title} (${booking.bookingNumber})`,
      html: `<html><head><style>td{padding:4px}</style></head><body><p>Dear reservations team,</p><table>${rows}</table><p>Thank you.</p></body></html>`,
    },
    whatsapp: {
      text: [`*${title}*`, ...facts.map(([fact, value]) => `- ${fact}: ${value}`)].join('\n'),
      phone: whatsapp || phone || '',
    },
  } satisfies HotelRequestPreview;
}
