import { useQueryClient } from '@tanstack/react-query';
import { useRef, useState } from 'react';

import { snackbar } from '@/core/snackbar/snackbar';
import type { InvoiceParty } from '@/records/invoices/Invoice';
import { useIsMounted } from '@/ui/screen/useIsMounted';

import type { ChangeInvoice, InvoiceForm } from '../form/InvoiceForm';
import { type BillToFallback, billToOf } from '../parties/invoiceBillTo';
import { type BookingPick, readBookingToBill, readCustomerToBill } from './billedRecords';

/** Neither step rejects: each tells how it went in the snackbar. */
export interface Links {
  link: (pick: BookingPick) => Promise<void>;
  /** False when it had to warn that the customer could not be read. */
  takeCustomer: (id: string, fallback?: BillToFallback) => Promise<boolean>;
  linking: boolean;
  fetchingCustomer: boolean;
}

/** Nobody is billed under the company, address or tax number of the customer before them. */
function unreadParty(form: InvoiceForm, id: string, { name, email, phone }: BillToFallback): InvoiceParty {
  const known = form.customerId === id ? form.billTo : { userType: 'b2c' };
  return {
    ...known,
    name: name || known.name || '',
    email: email || known.email || '',
    phone: phone || known.phone || '',
  };
}

/** Fills the form from a booking or a customer. Of two customers the one chosen last is billed, whichever answers first. */
export function useLinks(change: ChangeInvoice): Links {
  const client = useQueryClient();
  const [linking, setLinking] = useState(false);
  const [fetchingCustomer, setFetchingCustomer] = useState(false);
  const lastChoice = useRef(0);
  const isOpen = useIsMounted();

  const tell = (message: string) => {
    if (isOpen()) snackbar(message);
  };

  const takeCustomer: Links['takeCustomer'] = async (id, fallback = {}) => {
    lastChoice.current += 1;
    const choice = lastChoice.current;
    setFetchingCustomer(true);
    const customer = await readCustomerToBill(client, id);
    if (choice !== lastChoice.current) return true;
    change((form) => ({
      ...form,
      customerId: id,
      billTo: customer ? billToOf(customer, fallback) : unreadParty(form, id, fallback),
    }));
    setFetchingCustomer(false);
    if (!customer) tell('Could not load the customer’s address. Fill it in on Invoice Details.');
    return !!customer;
  };

  const link: Links['link'] = async (pick) => {
    const choiceBefore = lastChoice.current;
    setLinking(true);
    const booking = await readBookingToBill(client, pick);
    if (booking) {
      change(booking.link);
      const customerId = choiceBefore === lastChoice.current && booking.customerId;
      const isWhole = customerId ? await takeCustomer(customerId) : true;
      if (isWhole) tell('Booking linked. Check the instalment on Items & Pricing.');
    } else {
      tell('Could not load that booking. Try again.');
    }
    setLinking(false);
  };

  return { link, takeCustomer, linking, fetchingCustomer };
}
