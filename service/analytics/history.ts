import { addDaysKey, type CalendarDayKey, todayKey } from '@/core/dates/dayKey';

import { idOf } from '../ids';
import type { World } from '../World';

/** Something that happened on a day; `owner` is a user's id. */
export type Fact = { day: CalendarDayKey; owner: string };

type Enquiry = Fact & { source: string; converted: boolean; replyMinutes: number | null };
export type Offer = Fact & { value: number; converted: boolean; delivered: boolean; opened: boolean; talked: boolean };
export type Sale = Fact & { destination: string; revenue: number; profit: number };
/** A refund is below zero. */
export type Receipt = Fact & { method: string; amount: number };

export type Ledger = { enquiries: Enquiry[]; offers: Offer[]; sales: Sale[]; receipts: Receipt[] };

/** Two years, and the few days more that "the 12 months before the last 12" can reach. */
const HISTORY_DAYS = 740;

/** Days ago: the office was shut, and nothing happened. */
export const SHUT = { from: 420, to: 400 };

/** Days ago: a charter was sold below its cost, which makes a loss of its whole week. */
export const LOSS_DAY = 130;

/** The earlier in each list, the more often. */
const DESTINATIONS = [
  ...['Candolim', 'Munnar', 'Jaipur', 'Ubud', 'Manali', 'Dubai', 'Srinagar', 'Udaipur', 'Phuket', 'Singapore'],
  ...['Andamans', 'Leh', 'Gangtok', 'Colombo', 'Hanoi', 'Coorg', 'Varanasi', 'Paro', 'Kathmandu', 'Mauritius'],
  ...['Rishikesh', 'Ooty', 'Shillong', 'Istanbul', 'Tokyo', 'Zurich', 'Hampi', 'Kutch', 'Baku', 'Nairobi'],
];
const SOURCES = ['Website', 'WhatsApp', 'Referral', 'Instagram', 'Google Ads', 'Walk-in', 'Phone Call', 'Partner'];
const METHODS = ['upi', 'bank_transfer', 'card', 'cash', 'cheque'];

/** By month: how busy the agency is. */
const SEASONS = [1, 0.85, 1, 1.25, 1.2, 0.8, 0.6, 0.7, 0.95, 1.3, 1.35, 1.45];

/**
 * The business that is over and done with. Only the figures read it: it has no records of its own, so it is quickly
 * made and stands in no list.
 */
export function seedHistory(world: World): Ledger {
  let seed = 20_240_601;
  const chance = () => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed / 2_147_483_647;
  };
  const oneOf = (names: readonly string[]) => names[Math.floor(chance() ** 2.2 * names.length)] ?? '';
  const ledger: Ledger = { enquiries: [], offers: [], sales: [], receipts: [] };
  const today = todayKey(world.now());

  for (let age = 0; age <= HISTORY_DAYS; age += 1) {
    if (age <= SHUT.from && age >= SHUT.to) continue;
    const day = addDaysKey(today, -age);
    const busy = (SEASONS[Number(day.slice(5, 7)) - 1] ?? 1) * (1 - age / 2400);
    for (let left = Math.round((3 + chance() * 3) * busy); left > 0; left -= 1) {
      const fact = { day, owner: idOf('user', 3 - Math.floor(chance() ** 1.4 * 3)) };
      const luck = chance();
      const converted = luck < 0.27;
      const value = Math.round(400 + chance() ** 2 * 1800) * 100;
      ledger.enquiries.push({
        ...fact,
        source: oneOf(SOURCES),
        converted,
        replyMinutes: 6 + chance() ** 4 * 330 + age / 50,
      });
      if (luck > 0.72) continue;
      ledger.offers.push({
        ...fact,
        value,
        converted,
        delivered: luck < 0.68,
        opened: luck < 0.53,
        talked: luck < 0.19,
      });
      if (!converted) continue;
      const profit = Math.round(value * (0.1 + chance() * 0.11));
      ledger.sales.push({ ...fact, destination: oneOf(DESTINATIONS), revenue: value, profit });
      ledger.receipts.push({ ...fact, method: oneOf(METHODS), amount: Math.round(value * 1.05) });
      if (luck < 0.015) ledger.receipts.push({ ...fact, method: 'bank_transfer', amount: -value / 4 });
    }
  }
  const day = addDaysKey(today, -LOSS_DAY);
  ledger.sales.push({ day, owner: idOf('user', 1), destination: 'Lakshadweep', revenue: 480_000, profit: -310_000 });
  return ledger;
}
