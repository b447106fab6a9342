/*
 * Draws one contact detail as a `FactRow` that opens a link when pressed. `way` picks an entry of
 * `WAYS`, whose `urlOf` turns the stored value into a link. That link decides both the trailing
 * icon and the press handler, so a value that yields none leaves a plain row.
 */
import { callUrl, emailUrl, whatsappUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import type { IconName } from '@/ui/icons/Icon';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import { FactRow } from './FactRow';
import { RowAct } from './RowAct';

interface Way {
  icon: IconName;
  act: MaterialIconName;
  label: string;
  urlOf: (value: string | null | undefined) => string | null;
}

const WAYS: Readonly<Record<'phone' | 'whatsapp' | 'email', Way>> = {
  phone: { icon: 'call-outline', act: 'call', label: 'Phone', urlOf: callUrl },
  whatsapp: { icon: 'logo-whatsapp', act: 'chat', label: 'WhatsApp', urlOf: whatsappUrl },
  email: { icon: 'mail-outline', act: 'mail', label: 'Email', urlOf: emailUrl },
};

export interface ContactFactProps {
  way: keyof typeof WAYS;
  label?: string;
  /** As stored. Without one there is no row. */
  value: string | null | undefined;
}

/** A number or an address of a person: a press calls it or writes to it. */
export function ContactFact({ way, label, value }: ContactFactProps) {
  const { icon, act, urlOf, ...look } = WAYS[way];
  // Built from the stored value, not from the formatted number that the row shows. An email
  // address is shown as stored.
  const url = urlOf(value);
  return (
    <FactRow
      icon={icon}
      label={label ?? look.label}
      value={way === 'email' ? value : formatPhoneNumber(value)}
      trailing={url && <RowAct icon={act} />}
      onPress={url ? () => openLink(url) : undefined}
    />
  );
}
