/*
 * Builds detail rows for a phone number and an email address, each opening its link when pressed.
 */
import { callUrl, emailUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { FactRow } from '@/ui/detail/FactRow';

export function PhoneFact({ label = 'Phone', phone }: { label?: string; phone: string | undefined }) {
  // Without a link the row gets no press handler.
  const link = callUrl(phone);
  return <FactRow icon="call-outline" label={label} value={phone} onPress={link ? () => openLink(link) : undefined} />;
}

export const EmailFact = ({ label = 'Email', email }: { label?: string; email: string | undefined }) => (
  <FactRow icon="mail-outline" label={label} value={email} onPress={() => openLink(emailUrl(email))} />
);
