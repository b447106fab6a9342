/*
 * Gives four of the tabs their stack component, each passing a fixed list of screens to
 * `TabStack`.
 */
import { type TabScreen, TabStack } from './TabStack';

/**
 * `[id]` names no title here, so `TabStack` falls back to an empty one.
 */
const LEADS: readonly TabScreen[] = [{ name: 'index', title: 'Leads' }, { name: '[id]' }];
const QUOTATIONS: readonly TabScreen[] = [{ name: 'index', title: 'Quotations' }, { name: '[id]' }];
const BOOKINGS: readonly TabScreen[] = [{ name: 'index', title: 'Bookings' }, { name: '[id]' }];
/**
 * Customers, invoices, hotels and vehicles share this one stack, so their lists and records all
 * open above the same 'index'.
 */
const MORE: readonly TabScreen[] = [
  { name: 'index', title: 'More' },
  { name: 'customers/index', title: 'Customers' },
  { name: 'customers/[id]' },
  { name: 'invoices/index', title: 'Invoices' },
  { name: 'invoices/[id]' },
  { name: 'hotels/index', title: 'Hotels' },
  { name: 'hotels/[id]' },
  { name: 'vehicles/index', title: 'Vehicles' },
  { name: 'vehicles/[id]' },
];

export const LeadsStack = () => <TabStack screens={LEADS} />;
export const QuotationsStack = () => <TabStack screens={QUOTATIONS} />;
export const BookingsStack = () => <TabStack screens={BOOKINGS} />;
export const MoreStack = () => <TabStack screens={MORE} />;

/** A record opened from a link still has its list to go back to. */
export const unstable_settings = { anchor: 'index' };
