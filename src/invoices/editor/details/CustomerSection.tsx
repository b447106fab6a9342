/*
 * Chooses who the invoice is billed to and edits that party's details. A pick in the customer
 * sheet goes to `links.takeCustomer`, which reads the record and writes the id and the party into
 * the form; both then return here as props. Until someone is billed, a prompt stands in for the
 * card and no fields are shown. Edits in the fields change the invoice's own copy of the party.
 */
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { CustomerSheet } from '@/quotation/editors/customer/CustomerSheet';
import { useCustomerPermissions } from '@/records/customers/useCustomerPermissions';
import type { InvoiceParty } from '@/records/invoices/Invoice';
import { Badge } from '@/ui/badges/Badge';
import { FormSection } from '@/ui/fields/FormSection';
import { Icon } from '@/ui/icons/Icon';
import { Avatar } from '@/ui/media/Avatar';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useTextLines } from '@/ui/rows/useTextLines';

import { asIssueLines } from '../form/invoiceIssues';
import type { InvoiceTabProps } from '../frame/InvoiceTabProps';
import { PartyFields } from './PartyFields';
import { customerFields } from './partyFieldSpecs';
import { SpinnerRow } from './SpinnerRow';

export interface CustomerSectionProps extends Omit<InvoiceTabProps, 'form'> {
  customerId: string | null;
  billTo: InvoiceParty;
  locked: boolean;
}

export function CustomerSection({ customerId, billTo, regime, links, ...editing }: CustomerSectionProps) {
  const [picking, setPicking] = useState(false);
  // Only the missing customer is reported on the section; errors in single fields appear at those
  // fields.
  const missing = asIssueLines(editing.issues, 'customerId');
  // Undefined when locked, which both disables the card and removes its "Change" label.
  const pick = editing.locked ? undefined : () => setPicking(true);
  // An issued document can be billed to somebody of whom there is no record.
  const isBilled = !!customerId || editing.locked;
  // While a record is being read, the spinner replaces the card and the missing-customer error is
  // held back, as the answer may settle it. The fields of a customer already billed stay on screen
  // meanwhile. What the sheet knows of the pick goes along as the fallback, with `mobile` becoming
  // `phone`, so a failed read still leaves a name and contact details.
  return (
    <FormSection
      icon="person-outline"
      title="Customer Details"
      subtitle="Bill to — who this invoice is addressed to"
      errors={links.fetchingCustomer ? [] : missing}
    >
      {links.fetchingCustomer ? (
        <SpinnerRow label="Loading the customer…" />
      ) : isBilled ? (
        <CustomerCard customerId={customerId} billTo={billTo} onPress={pick} />
      ) : (
        <NoCustomer wrong={missing.length > 0} onPress={pick} />
      )}
      {isBilled && (
        <PartyFields
          side="billTo"
          party={billTo}
          fields={customerFields(regime, billTo.userType === 'b2b')}
          {...editing}
        />
      )}
      {picking && (
        <CustomerSheet
          onPick={({ id, name, email, mobile }) => void links.takeCustomer(id, { name, email, phone: mobile })}
          onClose={() => setPicking(false)}
        />
      )}
    </FormSection>
  );
}

/**
 * Sums up the billed party as the form has it, so edits in the fields below show here at once. The
 * avatar is seeded by the customer's id, which keeps the seed steady while the name is being
 * typed; a party without a record is seeded by its name.
 */
function CustomerCard({
  customerId,
  billTo,
  onPress,
}: {
  customerId: string | null;
  billTo: InvoiceParty;
  onPress?: () => void;
}) {
  const name = billTo.companyName || billTo.name;
  const isBusiness = billTo.userType === 'b2b';
  const lines = useTextLines(2);
  // With large text the avatar is left out, which gives its width to the name and contact details.
  const isLarge = useLargeText();
  return (
    <Pressable
      role="button"
      aria-label={`Customer, ${name || 'unnamed'}${onPress ? '. Change' : ''}`}
      disabled={!onPress}
      className="flex-row items-center gap-3 rounded-xl bg-surface-container p-3 active:bg-surface-container-high"
      onPress={onPress}
    >
      {!isLarge && (
        <Avatar name={name || '?'} seed={customerId || name || ''} shape={isBusiness ? 'square' : 'circle'} />
      )}
      <View className="min-w-0 flex-1 gap-0.5">
        <Text numberOfLines={lines} className="type-title-md text-on-surface">
          {name || 'Customer'}
        </Text>
        <Text numberOfLines={lines} className="type-body-sm text-caption">
          {joined([billTo.email, formatPhoneNumber(billTo.phone)], ' · ') || 'No contact details on file'}
        </Text>
      </View>
      <View className="items-end gap-1.5">
        <Badge label={isBusiness ? 'B2B' : 'B2C'} tone={isBusiness ? 'info' : 'neutral'} align="end" />
        {onPress && <Text className="type-label-lg text-primary-strong">Change</Text>}
      </View>
    </Pressable>
  );
}

/**
 * Prompts for a customer. `wrong` turns the dashed border to the error colour, matching the
 * message the section shows above it.
 */
function NoCustomer({ wrong, onPress }: { wrong: boolean; onPress?: () => void }) {
  const { primaryStrong } = useTheme();
  const { create } = useCustomerPermissions();
  // Adding a customer is mentioned only to users allowed to create one. The same hint is read out
  // and displayed, so the two cannot differ.
  const hint = create ? 'Search your customers, or add one' : 'Search your customers';
  return (
    <Pressable
      role="button"
      aria-label={`Who is this invoice for? ${hint}`}
      disabled={!onPress}
      className={`flex-row items-center gap-3 rounded-xl border border-dashed p-4 active:bg-surface-container ${wrong ? 'border-error' : 'border-outline'} ${onPress ? '' : 'opacity-40'}`}
      onPress={onPress}
    >
      <Icon name="person-add-outline" size={24} color={primaryStrong} />
      <View className="flex-1">
        <Text className="type-title-md text-on-surface">Who is this invoice for?</Text>
        <Text className="type-body-md text-caption">{hint}</Text>
      </View>
    </Pressable>
  );
}
