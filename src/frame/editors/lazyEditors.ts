// For the browser build, where `metro.config.js` leads the editors' routes here. What two chunks share is loaded before
// the first screen, and the editors share most of their blocks: so they are fetched as one chunk.
import { createElement, lazy } from 'react';

function editor(name: keyof typeof import('./allEditors')) {
  const loaded = lazy(async () => ({ default: (await import('./allEditors'))[name] }));
  // The router makes a route lazy itself, and React takes no lazy component inside another.
  return () => createElement(loaded);
}

export const NewQuotationRoute = editor('NewQuotationRoute');
export const EditQuotationRoute = editor('EditQuotationRoute');
export const EditBookingRoute = editor('EditBookingRoute');
export const NewInvoiceRoute = editor('NewInvoiceRoute');
export const EditInvoiceRoute = editor('EditInvoiceRoute');
export const NewLeadRoute = editor('NewLeadRoute');
export const EditLeadRoute = editor('EditLeadRoute');
export const NewCustomerRoute = editor('NewCustomerRoute');
export const EditCustomerRoute = editor('EditCustomerRoute');
