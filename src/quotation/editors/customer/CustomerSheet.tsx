import { useState } from 'react';

import { joined } from '@/core/text/joined';
import type { DraftCustomer } from '@/quotation/draft/QuotationDraft';
import type { Customer } from '@/records/customers/Customer';
import { useCustomerList } from '@/records/customers/customerQueries';
import { customerName, customerPhone, isBusiness } from '@/records/customers/customerTexts';
import { Badge } from '@/ui/badges/Badge';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { Avatar } from '@/ui/media/Avatar';
import { PickerBody } from '@/ui/picker/PickerBody';
import { PickerRow } from '@/ui/picker/PickerRow';
import { Sheet } from '@/ui/sheet/Sheet';

import { draftCustomer } from './builderCustomer';
import { NewCustomer } from './NewCustomer';
import { formFromSearch } from './QuickCustomerForm';

export interface CustomerSheetProps {
  onPick: (customer: DraftCustomer) => void;
  onClose: () => void;
}

const MOST_ROWS = 30;

/** Finds one of the agency's customers, or adds one on the spot. */
export function CustomerSheet({ onPick, onClose }: CustomerSheetProps) {
  const pick = (customer: Customer) => {
    onPick(draftCustomer(customer));
    onClose();
  };
  return (
    <Sheet visible title="Choose customer" onClose={onClose}>
      <CustomerPicker onPick={pick} />
    </Sheet>
  );
}

function CustomerPicker({ onPick }: { onPick: (customer: Customer) => void }) {
  const { field, term } = useSearchTerm();
  const [isCreating, setIsCreating] = useState(false);
  const [tried, setTried] = useState(false);
  const read = useCustomerList(term, 'all');
  const customers = read.data?.pages.flatMap(({ items }) => items).slice(0, MOST_ROWS) ?? [];

  if (isCreating) {
    return (
      <NewCustomer
        initial={formFromSearch(field.value)}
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
      above={<PickerRow icon="person-add-outline" title="New customer" onPress={() => setIsCreating(true)} />}
      read={read}
      empty={
        customers.length === 0 && (term ? 'No customer matches. Add them as a new customer.' : 'No customers yet.')
      }
    >
      {customers.map((customer) => (
        <CustomerRow key={customer._id} customer={customer} onPress={() => onPick(customer)} />
      ))}
    </PickerBody>
  );
}

function CustomerRow({ customer, onPress }: { customer: Customer; onPress: () => void }) {
  const name = customerName(customer);
  const business = isBusiness(customer);
  return (
    <PickerRow
      leading={<Avatar name={name} seed={customer._id ?? name} size={40} shape={business ? 'square' : 'circle'} />}
      title={name}
      detail={joined([customerPhone(customer), customer.customerDetails?.email], ' · ')}
      trailing={business && <Badge label="Business" tone="info" />}
      a11yLabel={business ? `${name}, business` : name}
      onPress={onPress}
    />
  );
}
