/*
 * Puts together a customer's overview: ways to reach them, their figures, and a section that
 * differs for a business and a person. It keeps no state; the restore props come from the parent
 * and go on to `ArchivedNotice`, which shows only for an archived customer. Quoting opens the
 * quotation screen with the customer's id, and is offered only to those who may create quotations
 * and never for an archived customer.
 */
import { router } from 'expo-router';
import { Text, View } from 'react-native';

import { callUrl, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { formatDate } from '@/core/dates/formatDate';
import { useCanCreateQuotation } from '@/core/roles/useCanCreateQuotation';
import { joined } from '@/core/text/joined';
import type { Customer } from '@/records/customers/Customer';
import { customerEmail, customerPhone, customerWhatsapp, isBusiness } from '@/records/customers/customerTexts';
import { Button } from '@/ui/buttons/Button';
import { ActionButton } from '@/ui/chips/ActionButton';
import { ContactBar, ContactButton } from '@/ui/detail/ContactBar';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { RowBody } from '@/ui/rows/RowBody';
import { RowLeadingIcon } from '@/ui/rows/RowLeadingIcon';

import { CompanySection, PersonalSection } from './contactSections';
import { SummarySection } from './SummarySection';

/**
 * Shared by the tab and the notice, so the tab can hand these props on untouched.
 */
interface Restoring {
  canRestore: boolean;
  /**
   * True while a restore is running: the button changes its label and is disabled, which prevents
   * a second press.
   */
  restoring: boolean;
  onRestore: () => void;
}

export interface OverviewTabProps extends Restoring {
  customer: Customer;
  currency: string;
}

/**
 * `restore` collects every prop not named before it, and all of it is spread into the notice. A
 * new prop of this tab has to be named here to stay out of that.
 */
export function OverviewTab({ customer, currency, ...restore }: OverviewTabProps) {
  const canQuote = useCanCreateQuotation();
  // When this is empty, the footer drops the whole phrase and doesn't end in a bare "customer
  // since".
  const since = formatDate(customer.createdAt);
  return (
    <DetailPage footer={joined([customer.customerId, since && `customer since ${since}`], ' · ')}>
      <ContactBar>
        <ContactButton way="call" link={callUrl(customerPhone(customer))} />
        <ContactButton way="whatsapp" link={whatsappUrl(customerWhatsapp(customer))} />
        <ContactButton way="email" link={emailUrl(customerEmail(customer))} />
        {canQuote && !customer.isDeleted && (
          <ActionButton
            material="request-quote"
            label="Quote"
            onPress={() => router.push({ pathname: '/quotation/new', params: { customerId: customer._id ?? '' } })}
          />
        )}
      </ContactBar>
      {!!customer.isDeleted && <ArchivedNotice day={formatDate(customer.deletedAt)} {...restore} />}
      <SummarySection customer={customer} currency={currency} />
      {isBusiness(customer) ? <CompanySection customer={customer} /> : <PersonalSection customer={customer} />}
    </DetailPage>
  );
}

/**
 * `day` must be a text, empty when the date isn't known: "3 May" gives "Archived on 3 May.", an
 * empty one just "Archived.", whereas undefined would be printed as a word. Without `canRestore`
 * the notice still shows, but has no button.
 */
const ArchivedNotice = ({ day, canRestore, restoring, onRestore }: Restoring & { day: string }) => (
  <View className="flex-row items-center gap-3 rounded-[20px] bg-surface py-3 pr-2 pl-4">
    <RowLeadingIcon icon="archive" />
    <RowBody
      trailing={
        canRestore && (
          <Button
            variant="text"
            label={restoring ? 'Restoring…' : 'Restore'}
            disabled={restoring}
            onPress={onRestore}
          />
        )
      }
    >
      <Text className="type-body-md text-on-surface-variant">
        {`Archived${day && ` on ${day}`}. Hidden from lists and pickers; their bookings and invoices are unchanged.`}
      </Text>
    </RowBody>
  </View>
);
