/*
 * Serves the one settings record of a world and lets calls change it in place. Amendments read
 * their tax rate from the same record, so a change here shows in the next one priced.
 */
import type { MySettings } from '@/core/settings/MySettings';
import { DEFAULT_TAX_COMPONENT_RATES } from '@/quotation/pricing/tax/taxComponents';

import { answer } from '../answers';
import { type Area, recordsOf, type World } from '../World';

/**
 * `recordsOf` uses this function itself as the key, so whoever passes it gets the same object.
 */
export const seedSettings = (_: World): MySettings => ({
  timezone: 'Asia/Kolkata',
  dateFormat: 'DD/MM/YYYY',
  timeFormat: '24h',
  currency: 'INR',
  jurisdiction: {
    countryCode: 'IN',
    countryName: 'India',
    tax: { label: 'GST', registrationLabel: 'GSTIN', registrationExample: '29ABCDE1234F1Z5' },
    features: { placeOfSupply: true, indianTaxIdentity: true, gstSplitInvoicing: true },
    marginScheme: { applies: false },
    paymentMethods: [
      { key: 'upi', label: 'UPI', icon: 'qr_code' },
      { key: 'bank_transfer', label: 'Bank transfer', icon: 'account_balance' },
      { key: 'card', label: 'Card', icon: 'credit_card' },
      { key: 'cash', label: 'Cash', icon: 'payments' },
      { key: 'cheque', label: 'Cheque', icon: 'description' },
    ],
  },
  taxSettings: {
    primaryTax: { enabled: true, label: 'GST', components: DEFAULT_TAX_COMPONENT_RATES },
    secondaryTax: { enabled: true, label: 'TCS', mode: 'flat', rate: 5, threshold: 700_000 },
  },
});

/** The signed-in user's settings; the whole agency shares them here. */
export const settings: Area = (app) => {
  app.get('/me/settings', (c) => answer(c, recordsOf(c.get('world'), seedSettings)));

  // The merge is shallow: a body with only `taxSettings.primaryTax` replaces the whole of
  // `taxSettings`, and `secondaryTax` is gone. Send nested parts complete.
  app.patch('/me/settings', async (c) =>
    answer(c, Object.assign(recordsOf(c.get('world'), seedSettings), await c.req.json())),
  );
};
