/*
 * Lets the user search the customers and pick one, or swap the list for a form that adds a new
 * one. A found customer and a newly created one leave by the same path: the picker hands over the
 * full record, and the sheet turns it into a draft customer, reports it and closes. Both views sit
 * in one sheet, and the picker's state decides which of them shows.
 */
import { useState } from 'react';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { formatNumber } from '@/core/money/formatNumber';
import { joined } from '@/core/text/joined';
import type { DraftCustomer } from '@/quotation/draft/QuotationDraft';
import type { Customer } from '@/records/customers/Customer';
import { useCustomerList } from '@/records/customers/customerQueries';
import { customerName, customerPhone, isBusiness } from '@/records/customers/customerTexts';
import { useCustomerPermissions } from '@/records/customers/useCustomerPermissions';
import { Badge } from '@/ui/badges/Badge';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { Avatar } from '@/ui/media/Avatar';
import { PickerBody } from '@/ui/picker/PickerBody';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';

import { Note } from '../design/Note';
import { draftCustomer } from './builderCustomer';
import { NewCustomer } from './NewCustomer';
import { type Enquirer, formFromSearch } from './QuickCustomerForm';

export interface CustomerSheetProps {
  /** Somebody who is no customer yet, and the likeliest to be added. */
  enquirer?: Enquirer;
  onPick: (customer: DraftCustomer) => void;
  onClose: () => void;
}

/**
 * A cap on the rows drawn, however many pages are loaded; a note then asks for a narrower search.
 */
const MOST_ROWS = 30;

/** Finds one of the agency's customers, or adds one on the spot. */
export function CustomerSheet({ enquirer, onPick, onClose }: CustomerSheetProps) {
  // The caller gets the draft form of the customer and not the record itself, and gets it before
  // the sheet closes.
  const pick = (customer: Customer) => {
    onPick(draftCustomer(customer));
    onClose();
  };
  return (
    <Sheet visible title="Choose customer" onClose={onClose}>
      <CustomerPicker enquirer={enquirer} onPick={pick} />
    </Sheet>
  );
}

function CustomerPicker({ enquirer, onPick }: { enquirer?: Enquirer; onPick: (customer: Customer) => void }) {
  // The field drives the search box, and the term is what the list is asked for. The field's text
  // also goes into the new customer form, so what was searched for need not be typed again.
  const { field, term } = useSearchTerm();
  const [isCreating, setIsCreating] = useState(false);
  // Kept here and not in the form, so it outlasts a trip back to the list: once tried, the form
  // counts as tried when it is opened again.
  const [tried, setTried] = useState(false);
  // An accountant bills customers, but may not add one.
  const { create } = useCustomerPermissions();
  const noMatch = create ? 'No customer matches. Add them as a new customer.' : 'No customer matches.';
  const read = useCustomerList(term, 'all');
  // Pages are joined before the cut, so 20 rows on each of two pages give 30. Until data arrives
  // the list is empty.
  const customers = read.data?.pages.flatMap(({ items }) => items).slice(0, MOST_ROWS) ?? [];
  // Taken from the first page; without a count it is 0, which keeps the "Showing" note away.
  const total = read.data?.pages[0]?.pagination?.totalCount ?? 0;

  // This return has to stay below the hooks, which React needs to run in the same order in both
  // views.
  if (isCreating) {
    return (
      <NewCustomer
        initial={formFromSearch(field.value, enquirer)}
        tried={tried}
        onTry={() => setTried(true)}
        onCreated={onPick}
        onBack={() => setIsCreating(false)}
      />
    );
  }
  return (
    <PickerBody
      search={{ ...field, placeholder: 'Search name, phone or email' }}
      above={create && <PickerRow icon="person-add-outline" title="New customer" onPress={() => setIsCreating(true)} />}
      read={read}
      failure={{ retry: 'button' }}
      empty={customers.length === 0 && (term ? noMatch : 'No customers yet.')}
    >
      {customers.map((customer) => (
        <CustomerRow key={customer._id} customer={customer} onPress={() => onPick(customer)} />
      ))}
      {total > customers.length && (
        <Note
          text={`Showing ${formatNumber(customers.length)} of ${formatNumber(total)}. Search by full name, phone or email.`}
        />
      )}
    </PickerBody>
  );
}

/**
 * A business differs in three ways: a square avatar, a badge and the word "business" in the spoken
 * label, as that label replaces what the badge shows.
 */
function CustomerRow({ customer, onPress }: { customer: Customer; onPress: () => void }) {
  const name = customerName(customer);
  const business = isBusiness(customer);
  return (
    <PickerRow
      leading={<Avatar name={name} seed={customer._id ?? name} size={40} shape={business ? 'square' : 'circle'} />}
      title={name}
      detail={joined([formatPhoneNumber(customerPhone(customer)), customer.customerDetails?.email], ' · ')}
      trailing={business && <Badge label="Business" tone="info" />}
      a11yLabel={business ? `${name}, business` : name}
      onPress={onPress}
    />
  );
}
