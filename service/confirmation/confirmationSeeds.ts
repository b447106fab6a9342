/*
 * Holds the shape and the starting state of the confirmations in a world, together with the
 * content used when neither booking nor agency has set its own. The seed reads the world's
 * bookings for the customer's contact details, then dates the sends and views back from the
 * world's now. It fills in a single booking; the others get an entry when confirmationOf is first
 * asked for them.
 */
import type { ConfirmationContent, ConfirmationSend } from '@/booking/confirmation/data/ConfirmationRecord';
import { SECTION_META } from '@/booking/confirmation/data/confirmationVocabulary';
import { DOCUMENT_PRESETS } from '@/booking/confirmation/documents/askedDocuments';
import { DAY_MS } from '@/core/dates/dayKey';

import { seedBookings } from '../bookings/bookingSeeds';
import { idOf } from '../ids';
import { SEEDED_BOOKINGS } from '../seeded';
import { recordsOf, type World } from '../World';

/** Mail to this address, or any other at its domain, comes back. */
export const UNDELIVERABLE = 'nobody@bounce.example';
/**
 * Trimming lets the caller split a list at its commas and pass the parts with their spaces.
 */
export const isUndeliverable = (address: string): boolean => address.trim().toLowerCase().endsWith('@bounce.example');

/**
 * One object shared by all bookings that fall back to it, so it must be copied, not changed.
 */
export const STANDARD_CONTENT: ConfirmationContent = {
  sections: Object.fromEntries(Object.keys(SECTION_META).map((key) => [key, true])),
  intro: '',
  closing: '',
  documents: [...DOCUMENT_PRESETS.domestic, ...DOCUMENT_PRESETS.international],
};

type TripLink = { token: string; viewCount: number; firstViewedAt?: string; lastViewedAt?: string };

/** What the service keeps of one booking's confirmation. */
export type Confirmation = { content?: ConfirmationContent; sends: ConfirmationSend[]; link?: TripLink };

/**
 * `links` counts the tokens made since seeding; linkOf numbers new ones from it.
 */
export type Confirmations = { agency?: ConfirmationContent; links: number; ofBooking: Map<string, Confirmation> };

/** The booking abroad was confirmed at the third attempt, and its customer has opened the trip page. */
export function seedConfirmations(world: World): Confirmations {
  const { id } = SEEDED_BOOKINGS.abroad;
  const { email, phone } =
    recordsOf(world, seedBookings).bookings.find(({ _id }) => _id === id)?.metadata?.leadTraveller ?? {};
  const ago = (days: number) => new Date(world.now().getTime() - days * DAY_MS).toISOString();
  // Oldest first, as logSend adds at the end: 9 - 3 * i puts them 9, 6 and 3 days ago.
  const sends: ConfirmationSend[] = [
    {
      channel: 'email',
      kind: 'provisional',
      recipientEmail: UNDELIVERABLE,
      deliveryStatus: 'failed',
      failureReason: 'No such mailbox',
    },
    { channel: 'whatsapp', kind: 'provisional', recipientEmail: phone },
    { channel: 'email', kind: 'confirmed', recipientEmail: email, ccEmails: 'accounts@bluelagoon.example' },
  ].map((send, i) => ({ ...send, _id: idOf('send', i + 1), sentAt: ago(9 - 3 * i) }));
  const abroad: Confirmation = {
    content: { ...STANDARD_CONTENT, closing: 'Selamat jalan, and see you soon!' },
    sends,
    link: { token: 'trip-0', viewCount: 4, firstViewedAt: ago(3), lastViewedAt: ago(1) },
  };
  // The seeded link already has number 0; linkOf raises the counter before using it, so the next
  // token is trip-1.
  return { links: 0, ofBooking: new Map([[id, abroad]]) };
}
