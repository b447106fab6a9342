/*
 * Shows how to reach the person behind a lead: phones, emails, the linked customer record and
 * contact preferences. The section turns lead fields into links and hands value and link to Way,
 * which draws the row and its button. Presses go to openLink or, for the customer record, to the
 * router; nothing here writes to the lead.
 */
import { callUrl, emailUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import type { Lead } from '@/records/leads/Lead';
import { customerIdOf } from '@/records/leads/leadTexts';
import { CONTACT_METHODS, CONTACT_TIMES } from '@/records/leads/options/leadContactOptions';
import { optionLabel } from '@/records/leads/options/optionLabel';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { Icon } from '@/ui/icons/Icon';

import { phoneOf } from '../../leadLines';
import { FactAction } from './FactAction';

/**
 * Way is a const declared further down. That works because it is read when the section renders,
 * after the module has loaded; reading it at module level above its declaration would throw.
 */
export function ContactSection({ lead }: { lead: Lead }) {
  const { caption } = useTheme();
  const openRoute = useOpenRoute();
  const { phone, alternatePhone, email, alternateEmail, address } = lead;
  // Decides between two forms of the customer row. With an id the row is pressable and opens that
  // customer's page; without one it has no onPress and shows a placeholder and a hint instead.
  const id = customerIdOf(lead);
  return (
    <OverviewCard title="Contact" subtitle="Who enquired, and how they prefer to hear from you">
      <Way way="call" label="Phone" value={phone} link={callUrl(phoneOf(lead))} placeholder="Not recorded" />
      <Way way="call" label="Alternate phone" value={alternatePhone} link={callUrl(alternatePhone)} />
      <Way way="mail" label="Email" value={email} link={emailUrl(email)} placeholder="Not recorded" />
      <Way way="mail" label="Alternate email" value={alternateEmail} link={emailUrl(alternateEmail)} />
      {id ? (
        <FactRow
          icon="person-circle-outline"
          label="Customer record"
          value={lead.customerName || 'On file'}
          trailing={<Icon name="chevron-forward" size={20} color={caption} />}
          onPress={() => openRoute(`/more/customers/${id}`)}
        />
      ) : (
        <FactRow
          icon="person-circle-outline"
          label="Customer record"
          placeholder="Not in the address book"
          hint="Add them as a customer on the web."
        />
      )}
      <FactRow
        icon="chatbubble-ellipses-outline"
        label="Prefers"
        value={optionLabel(CONTACT_METHODS, lead.preferredContactMethod)}
      />
      <FactRow icon="time-outline" label="Best time" value={optionLabel(CONTACT_TIMES, lead.preferredContactTime)} />
      <FactRow icon="language-outline" label="Language" value={lead.preferredLanguage} />
      <FactRow icon="home-outline" label="Location" value={joined([address?.city, address?.state, address?.country])} />
    </OverviewCard>
  );
}

interface WayProps {
  /**
   * Drives both icons, the spoken verb and the formatting. 'call' gives call-outline on the row,
   * call on the button, the word Call and a formatted number; 'mail' gives mail-outline, mail, the
   * word Email and the value as stored.
   */
  way: 'call' | 'mail';
  label: string;
  value: string | null | undefined;
  /**
   * Can be null while value is set. The button depends on value alone, so openLink has to accept
   * null.
   */
  link: string | null;
  placeholder?: string;
}

/** A number or an address. Its button only opens the link: logging belongs to the buttons at the top of the page. */
const Way = ({ way, link, ...fact }: WayProps) => (
  <FactRow
    {...fact}
    value={way === 'call' ? formatPhoneNumber(fact.value) : fact.value}
    icon={`${way}-outline`}
    trailing={
      !!fact.value && (
        <FactAction
          icon={way}
          label={`${way === 'call' ? 'Call' : 'Email'} ${fact.value}`}
          onPress={() => openLink(link)}
        />
      )
    }
  />
);
