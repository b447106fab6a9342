/*
 * Shows how to reach a customer and what is known about them, with one card for a traveller and
 * another for a company. Both cards read customerDetails, which may be absent, and pass its raw
 * values through formatting helpers into rows. The emergency contact or primary contact gets a
 * block of its own, provided a name is left after trimming.
 */
import { openLink } from '@/core/contact/openLink';
import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import type { Customer } from '@/records/customers/Customer';
import { BUSINESS_TYPES, LEAD_SOURCES, labelOf } from '@/records/customers/customerOptions';
import { ageOn, formatAddress, websiteHref, websiteLabel } from '@/records/customers/customerTexts';
import { ContactFact } from '@/ui/detail/ContactFact';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { PersonBlock } from '@/ui/detail/PersonBlock';
import { RowAct } from '@/ui/detail/RowAct';

/**
 * Stored text that may be missing or null. It has nothing to do with React Native's Text
 * component, which is not imported here.
 */
type Text = string | null | undefined;

/**
 * Shared by both cards, so a lead source has the same icon and label for a person and for a
 * company.
 */
const SourceFact = ({ source }: { source: Text }) => (
  <FactRow icon="megaphone-outline" label="Lead source" value={labelOf(LEAD_SOURCES, source)} />
);

/**
 * The lead source is read from the customer itself, unlike the other facts here, which come from
 * customerDetails.
 */
export function PersonalSection({ customer }: { customer: Customer }) {
  const { mobile, email, dateOfBirth, nationality, anniversary, address, emergencyContact } =
    customer.customerDetails ?? {};
  // The hint compares the age with null rather than testing whether it is truthy, so a baby of age
  // 0 still reads "0 years old".
  const age = ageOn(dateOfBirth);
  // The name decides on the whole block: an emergency contact with a mobile number but a name of
  // spaces is not shown.
  const contact = emergencyContact?.name?.trim();
  return (
    <OverviewCard
      title="Contact & personal details"
      subtitle="How to reach this traveller, and what to know about them"
    >
      <ContactFact way="phone" label="Mobile" value={mobile} />
      <ContactFact way="email" value={email} />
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
          <ContactFact way="phone" label="Mobile" value={emergencyContact?.mobile} />
        </PersonBlock>
      )}
    </OverviewCard>
  );
}

export function CompanySection({ customer }: { customer: Customer }) {
  const { businessType, mobile, email, website, businessAddress, primaryContact } = customer.customerDetails ?? {};
  // The same rule holds here, so a designation, mobile or email without a name stays hidden.
  const contact = primaryContact?.name?.trim();
  // Governs both the trailing icon and the press handler, so the two appear and vanish together. A
  // website that yields no link can still show its label, but pressing it does nothing.
  const link = websiteHref(website);
  return (
    <OverviewCard title="Company" subtitle="Business details and the person you work with there">
      <FactRow icon="business-outline" label="Business type" value={labelOf(BUSINESS_TYPES, businessType)} />
      <ContactFact way="phone" value={mobile} />
      <ContactFact way="email" value={email} />
      <FactRow
        icon="globe-outline"
        label="Website"
        value={websiteLabel(website)}
        trailing={link && <RowAct icon="open-in-new" />}
        onPress={link ? () => openLink(link) : undefined}
      />
      <SourceFact source={customer.leadSource} />
      <FactRow icon="location-outline" label="Business address" value={formatAddress(businessAddress)} />
      {!!contact && (
        <PersonBlock name={contact} kind={joined(['Primary contact', primaryContact?.designation], ' · ')}>
          <ContactFact way="phone" label="Mobile" value={primaryContact?.mobile} />
          <ContactFact way="email" value={primaryContact?.email} />
        </PersonBlock>
      )}
    </OverviewCard>
  );
}
