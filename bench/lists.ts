import type { Page } from '@playwright/test';

import type { ListName } from './crowd';

export const LIST_ADDRESSES: Readonly<Record<ListName, string>> = {
  leads: '/leads',
  quotations: '/quotations',
  bookings: '/bookings',
  customers: '/more/customers',
  invoices: '/more/invoices',
  hotels: '/more/hotels',
  vehicles: '/more/vehicles',
  notifications: '/notifications',
};

/** Out of sight are the screens under the top one, and the tabs beside it. */
export const IN_FRONT = ':not([aria-hidden="true"] *)';

/** The list gives each row a box of its own. */
export const ROW = `.legend-list-content-container > * > [style*="contain:"]${IN_FRONT}`;

export const firstCard = (page: Page) => page.locator(`${ROW}[style*=" top: 0px"] [role="button"]`).first();
