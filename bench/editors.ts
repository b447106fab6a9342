import type { World } from '@service/World';

import { type Size, sizedBooking, sizedInvoice, sizedQuotation } from './sizedRecords';

/** Each gives the address at which a record of that size is edited. */
export const EDITORS = {
  builder: (world, size) => `/quotation/edit/${sizedQuotation(world, size)}`,
  'booking editor': (world, size) => `/booking/edit/${sizedBooking(world, size)}`,
  'invoice editor': (world, size) => `/invoice/edit/${sizedInvoice(world, size)}`,
} satisfies Record<string, (world: World, size: Size) => string>;
