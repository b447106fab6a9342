import { callUrl, emailUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import type { Customer } from '@/records/customers/Customer';
import { BUSINESS_TYPES, LEAD_SOURCES, labelOf } from '@/records/customers/customerOptions';
import { ageOn, formatAddress, websiteHref, websiteLabel } from '@/records/customers/customerTexts';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { PersonBlock } from '@/ui/detail/PersonBlock';

type Text = string | null | undefined;

const opener = (link: string | null) => (link ? () => void openLink(link) : undefined);

const PhoneFact = ({ label = 'Mobile', number }: { label?: string; number: Text }) => (
  <FactRow icon="call-outline" label={label} value={number} onPress={opener(callUrl(number))} />
);

const EmailFact = ({ address }: { address: Text }) => (
  <FactRow icon="mail-outline" label="Email" value={address} onPress={opener(emailUrl(address))} />
);

const SourceFact = ({ source }: { source: Text }) => (
  <FactRow icon="megaphone-outline" label="Lead source" value={labelOf(LEAD_SOURCES, source)} />
);

export function PersonalSection({ customer }: { customer: Customer }) {
  const { mobile, email, dateOfBirth, nationality, anniversary, address, emergencyContact } =
    customer.customerDetails ?? {};
  const age = ageOn(dateOfBirth);
  const contact = emergencyContact?.name?.trim();
  return (
    <OverviewCard
      title="Contact & personal details"
      subtitle="How to reach this traveller, and what to know about them"
    >
      <PhoneFact number={mobile} />
      <EmailFact address={email} />
      <FactRow
        icon="gift-outline"
        label="Date of birth"
        value={formatDay(dateOfBirth)}
        hint={age !== null && `${age} years old`}
      />
      <FactRow icon="flag-outline" label="Nationality" value={nationality} />
      <FactRow icon="heart-outline" label="Anniversary" value={formatDay(anniversary)} />
      <SourceFact source={customer.leadSource} />
      <FactRow icon="home-outline" label="Home address" value={formatAddress(address)} />
      {!!contact && (
        <PersonBlock name={contact} kind={joined(['Emergency contact', emergencyContact?.relationship], ' · ')}>
          <PhoneFact number={emergencyContact?.mobile} />
        </PersonBlock>
      )}
    </OverviewCard>
  );
}

export function CompanySection({ customer }: { customer: Customer }) {
  const { businessType, mobile, email, website, businessAddress, primaryContact } = customer.customerDetails ?? {};
  const contact = primaryContact?.name?.trim();
  return (
    <OverviewCard title="Company" subtitle="Business details and the person you work with there">
      <FactRow icon="business-outline" label="Business type" value={labelOf(BUSINESS_TYPES, businessType)} />
      <PhoneFact label="Phone" number={mobile} />
      <EmailFact address={email} />
      <FactRow
        icon="globe-outline"
        label="Website"
        value={websiteLabel(website)}
        onPress={opener(websiteHref(website))}
      />
      <SourceFact source={customer.leadSource} />
      <FactRow icon="location-outline" label="Business address" value={formatAddress(businessAddress)} />
      {!!contact && (
        <PersonBlock name={contact} kind={joined(['Primary contact', primaryContact?.designation], ' · ')}>
          <PhoneFact number={primaryContact?.mobile} />
          <EmailFact address={primaryContact?.email} />
        </PersonBlock>
      )}
    </OverviewCard>
  );
}
