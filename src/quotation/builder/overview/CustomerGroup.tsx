import type { QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { ContactRows } from '@/quotation/editors/customer/ContactRows';
import { CustomerRow } from '@/quotation/editors/customer/CustomerRow';
import { InputRow } from '@/ui/rows/InputRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import type { GroupProps } from './OverviewSheet';
import { fieldIssue, groupIssues } from './overviewIssues';

type Fields = Pick<QuotationDraft, 'customer' | 'partnerReference' | 'leadTraveller'>;

export function CustomerGroup(props: GroupProps & Fields) {
  const { customer, partnerReference, leadTraveller, writer, errors, warnings, open } = props;
  const isPartner = customer?.type === 'b2b';
  const setContact = (change: Partial<Fields['leadTraveller']>) =>
    writer.patch((draft) => ({ leadTraveller: { ...draft.leadTraveller, ...change } }));

  return (
    <RowGroup
      title="Customer"
      section="customer"
      onSectionLayout={props.onSectionLayout}
      {...groupIssues('customer', errors, warnings)}
    >
      <CustomerRow
        record="quotation"
        name={customer?.name}
        isPartner={isPartner}
        hint="Choosing a trade partner makes it B2B."
        error={fieldIssue(errors, 'customer')}
        onPress={() => open({ kind: 'customer' })}
      />
      {isPartner && (
        <>
          <InputRow
            icon="confirmation-number"
            label="Partner reference"
            placeholder="Their file or booking number"
            maxLength={60}
            autoCapitalize="characters"
            value={partnerReference}
            onChangeText={(typed) => writer.patch({ partnerReference: typed })}
          />
          <InputRow
            icon="person-outline"
            label="Lead traveller (the partner’s client)"
            placeholder="Full name"
            supporting="The quotation goes to the email and phone below, with the partner’s price."
            autoCapitalize="words"
            value={leadTraveller.name}
            onChangeText={(name) => setContact({ name })}
          />
        </>
      )}
      <ContactRows
        email={leadTraveller.email}
        phone={leadTraveller.phone}
        onEmail={(email) => setContact({ email: email.trim() })}
        onPhone={(phone) => setContact({ phone: phone.replace(/[^\d+]/g, '') })}
      />
    </RowGroup>
  );
}
