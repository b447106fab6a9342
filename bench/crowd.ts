/*
 * Swells one list of a world to 2,000 records by cloning its seeded ones. The clones are pushed
 * into the very array that `recordsOf` gives, and the trials do this before `Phone.use` serves
 * that world, so the app meets the long list from its first request.
 */
import { seedBookings } from '@service/bookings/bookingSeeds';
import { seedCustomers } from '@service/customers/customerSeeds';
import { seedHotels } from '@service/hotels/hotelSeeds';
import { idOf } from '@service/ids';
import { seedInvoices } from '@service/invoices/invoiceSeeds';
import { seedLeads } from '@service/leads/leadSeeds';
import { seedInbox } from '@service/notifications/notifications';
import { seedQuotations } from '@service/quotations/quotationSeeds';
import { seedVehicles } from '@service/vehicles/vehicleSeeds';
import { recordsOf, type World } from '@service/World';

export const CROWD = 1000;

const LISTS = {
  leads: (world) => recordsOf(world, seedLeads),
  quotations: (world) => recordsOf(world, seedQuotations),
  bookings: (world) => recordsOf(world, seedBookings).bookings,
  customers: (world) => recordsOf(world, seedCustomers),
  invoices: (world) => recordsOf(world, seedInvoices),
  hotels: (world) => recordsOf(world, seedHotels).hotels,
  vehicles: (world) => recordsOf(world, seedVehicles).vehicles,
  notifications: (world) => recordsOf(world, seedInbox).items,
} satisfies Record<string, (world: World) => object[]>;

export type ListName = keyof typeof LISTS;

/** Repeats the seeded records of a list to twice the number: a list opens on a filter that hides some. */
export function crowd(world: World, list: ListName): void {
  const records: object[] = LISTS[list](world);
  const seeded = [...records];
  // With 12 seeds, record 12 copies seed 0 and record 25 seed 1; a list already at 2,000 gets
  // nothing.
  for (let n = records.length; n < 2 * CROWD; n++) {
    const record = structuredClone(seeded[n % seeded.length] ?? {});
    // The new id goes last, over the cloned one, under whichever key the record uses.
    records.push({ ...record, ['_id' in record ? '_id' : 'id']: idOf('copy', n) });
  }
}
