import { router } from 'expo-router';

import { storedText } from '@/core/text/storedText';
import { useTheme } from '@/core/theme/useTheme';
import { billedTo, type InvoiceParty, partyAddress } from '@/records/invoices/Invoice';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { ContactFact } from '@/ui/detail/ContactFact';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { Icon } from '@/ui/icons/Icon';

export interface PartyCardProps {
  title: string;
  party: InvoiceParty | null | undefined;
  customerId?: string | null;
}

export function PartyCard({ title, party, customerId }: PartyCardProps) {
  const { caption } = useTheme();
  if (!party) return null;
  const { userType, email, phone, taxLabel, taxNumber } = party;
  const isBusiness = userType === 'b2b';
  const name = billedTo({ billTo: party });
  const person = party.name?.trim();
  const kind = !!userType && <ToneBadge size="sm" tone="neutral" label={isBusiness ? 'Business' : 'Individual'} />;
  return (
    <OverviewCard title={title} trailing={kind}>
      <FactRow icon={isBusiness ? 'business-outline' : 'person-outline'} label="Name" value={name} placeholder="—" />
      {person !== name && <FactRow icon="person-circle-outline" label="Contact" value={person} />}
      <ContactFact way="email" value={email} />
      <ContactFact way="phone" value={phone} />
      <FactRow icon="location-outline" label="Address" value={partyAddress(party)} />
      {/* With a number of its own, the label names that one. */}
      <FactRow
        icon="shield-checkmark-outline"
        label={(!taxNumber && taxLabel) || 'GSTIN'}
        value={storedText(party.gstin)}
      />
      <FactRow
        icon="shield-checkmark-outline"
        label={taxLabel || 'Tax registration number'}
        value={storedText(taxNumber)}
      />
      {!!customerId && (
        <FactRow
          icon="open-outline"
          label="Customer record"
          value="Open customer"
          trailing={<Icon name="chevron-forward" size={20} color={caption} />}
          onPress={() => router.push(`/more/customers/${customerId}`)}
        />
      )}
    </OverviewCard>
  );
}
