/*
 * Shows the email and phone of a contact as two input rows. Both values belong to the caller: each
 * edit goes out as typed through its own callback, and nothing is checked, trimmed or formatted on
 * the way.
 */
import { InputRow } from '@/ui/rows/InputRow';

export interface ContactRowsProps {
  email: string;
  phone: string;
  onEmail: (email: string) => void;
  onPhone: (phone: string) => void;
}

/** How the lead traveller is reached. */
export const ContactRows = ({ email, phone, onEmail, onPhone }: ContactRowsProps) => (
  <>
    <InputRow
      icon="mail-outline"
      label="Email"
      placeholder="name@example.com"
      keyboardType="email-address"
      autoCapitalize="none"
      autoComplete="email"
      value={email}
      onChangeText={onEmail}
    />
    <InputRow
      icon="phone"
      label="Phone"
      placeholder="+91 98765 43210"
      supporting="With the country code, so it can be called and WhatsApped."
      keyboardType="phone-pad"
      autoComplete="tel"
      value={phone}
      onChangeText={onPhone}
    />
  </>
);
