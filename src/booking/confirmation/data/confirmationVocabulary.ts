import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { readAmount } from '@/records/bookings/readAmount';

import type { ConfirmationContent, ConfirmationReadiness, ConfirmationSend } from './ConfirmationRecord';

export type Money = (amount: number) => string;

export type ConfirmationCheck = {
  key: 'services' | 'payment' | 'travellers' | 'policy';
  ok: boolean;
  title: string;
  detail: string;
  /** The booking editor's tab in which it is put right. */
  fixTab?: string;
};

export type StatusSwitch = { initial: boolean; supportOn: string; supportOff: string };

export const FIX_TABS = { travellers: 'overview', policy: 'cancellation' } as const;

export const SECTION_META: Readonly<Record<string, { label: string; hint: string }>> = {
  travellers: { label: 'Who is travelling', hint: 'Names, and a request to check them against passports' },
  services: {
    label: 'Services and their status',
    hint: 'Every hotel, transfer, flight and activity — confirmed or being confirmed',
  },
  payments: { label: 'Payments', hint: 'Schedule, what is paid and the next amount due' },
  documents: { label: 'Travel documents', hint: 'What to send you and what to carry — from the Documents tab' },
  cancellation: { label: 'Cancellation policy', hint: 'The terms on this booking' },
  inclusions: { label: 'Inclusions and exclusions', hint: 'What the price covers, and what it does not' },
  nextSteps: { label: 'What happens next', hint: 'Check the details, next payment, vouchers before departure' },
  tripLink: { label: 'Trip page button', hint: '“View your booking online” — the customer’s own page' },
};

type Finding = Omit<ConfirmationCheck, 'key'>;

function servicesCheck(services: ConfirmationReadiness['services']): Finding {
  const total = services?.total ?? 0;
  const confirmed = services?.confirmed ?? 0;
  if (total === 0) {
    const detail = 'The confirmation will list none. Add the hotels and transport first.';
    return { ok: false, title: 'No services on this booking', detail };
  }
  if (confirmed === total) {
    const title = `All ${plural(total, 'service')} confirmed by suppliers`;
    return { ok: true, title, detail: 'Goes out as a full booking confirmation.' };
  }
  const which = total - confirmed === 1 ? 'that one is' : `those ${total - confirmed} are`;
  const { requested, notRequested, declined } = services ?? {};
  const parts = joined([
    requested && `${requested} requested`,
    notRequested && `${notRequested} not requested yet`,
    declined && `${declined} declined by the supplier`,
  ]);
  return {
    ok: false,
    title: `${confirmed} of ${plural(total, 'service')} confirmed`,
    detail: `Goes out as a provisional confirmation: ${which} marked “being confirmed”.${parts && ` (${parts})`}`,
  };
}

function paymentCheck(payment: ConfirmationReadiness['payment'], money: Money): Finding {
  const paid = readAmount(payment?.totalPaid);
  const shown = 'The email shows what is paid and what is still due.';
  if (payment?.depositPaid) return { ok: true, title: `Deposit received · ${money(paid)} paid`, detail: shown };
  return {
    ok: false,
    title: paid > 0 ? `Deposit not complete · ${money(paid)} paid` : 'No deposit recorded',
    detail: `Agencies usually confirm once the deposit is in. ${paid > 0 ? shown : 'The email will show the full amount as due.'}`,
  };
}

function travellersCheck(named: number, expected: number): Finding {
  const all = plural(expected, 'traveller');
  if (named >= expected) {
    return {
      ok: true,
      title: `All ${all} named`,
      detail: 'The customer is asked to check them against their passports.',
    };
  }
  const detail = 'The email asks the customer for the missing names.';
  return { ok: false, title: `${named} of ${all} named`, detail, fixTab: FIX_TABS.travellers };
}

const HAS_POLICY: Finding = {
  ok: true,
  title: 'Cancellation policy on the booking',
  detail: 'The terms the customer accepted — the same ones a cancellation is charged by.',
};
const NO_POLICY: Finding = {
  ok: false,
  title: 'No cancellation policy on this booking',
  detail: 'The email will go without cancellation terms.',
  fixTab: FIX_TABS.policy,
};

/** What the agent should know before sending. None of it stops a send. */
export function readinessChecks(readiness: ConfirmationReadiness, money: Money = String): ConfirmationCheck[] {
  const { named, expected } = readiness.travellers ?? {};
  return [
    { key: 'services', ...servicesCheck(readiness.services) },
    { key: 'payment', ...paymentCheck(readiness.payment, money) },
    ...(expected ? [{ key: 'travellers' as const, ...travellersCheck(named ?? 0, expected) }] : []),
    { key: 'policy', ...(readiness.hasPolicy ? HAS_POLICY : NO_POLICY) },
  ];
}

/** The switch that confirms a pending booking with the send. */
export function statusSwitch(readiness: ConfirmationReadiness, status: string | null | undefined): StatusSwitch | null {
  if (status !== 'pending') return null;
  const isFull = readiness.kind === 'confirmed';
  const initial = isFull && !!readiness.payment?.depositPaid;
  const why = isFull ? 'Left off: no deposit is recorded. ' : 'Left off: not every supplier has confirmed. ';
  return {
    initial,
    supportOn: 'The booking moves from Provisional to Confirmed when this is sent.',
    supportOff: `${initial ? '' : why}The booking stays Provisional.`,
  };
}

const KIND_NAMES: Readonly<Record<string, string>> = {
  confirmed: 'Booking confirmation',
  provisional: 'Provisional confirmation',
};

export function describeSend(send: ConfirmationSend) {
  const name = KIND_NAMES[send.kind ?? ''] ?? 'Confirmation';
  const failed = send.deliveryStatus === 'failed';
  const sent = send.channel === 'whatsapp' ? `${name} — marked as sent` : `${name} sent`;
  return {
    title: failed ? `${name} — not delivered` : sent,
    to: joined([send.recipientEmail, send.ccEmails && `cc ${send.ccEmails}`], ' · '),
    failed,
    reason: failed ? send.failureReason || 'Delivery failed' : '',
  };
}

/** Two contents with the same fingerprint are the same content. */
export function contentKey({ sections, intro, closing, documents }: ConfirmationContent): string {
  const switches = Object.keys(sections ?? {})
    .sort()
    .map((key) => `${key}:${sections?.[key] ? 1 : 0}`);
  const asked = (documents ?? []).map(({ type, name, action, dueDays, scope }) =>
    [type, name, action, dueDays, scope].join('|'),
  );
  return [switches.join(','), intro?.trim(), closing?.trim(), asked.join(';')].join('§');
}

export function describeSource(source: string, changed: boolean): string {
  if (changed) return 'Changed for this send — not saved yet.';
  if (source === 'booking') return 'Saved for this booking.';
  return source === 'agency' ? 'Your agency default.' : 'The standard confirmation — nothing saved yet.';
}
