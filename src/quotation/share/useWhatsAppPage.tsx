import { copyText } from '@/core/contact/copyText';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { Callout } from '@/ui/act/Callout';
import { Button } from '@/ui/buttons/Button';
import { ShareButton } from '@/ui/share/ShareButton';
import type { SharePage } from '@/ui/share/SharePages';
import { useDraftText } from '@/ui/share/useDraftText';
import { WhatsAppMessage } from '@/ui/share/WhatsAppMessage';
import { ListRow } from '@/ui/sheet/share/ListRow';
import type { QuotationRecord } from '../data/QuotationRecord';
import { isPackageAgreed, packageName, primaryPackage } from '../data/quotationPackages';
import { whatsappRecipient } from '../data/quotationPeople';
import { generateWhatsAppMessage } from './generateWhatsAppMessage';
import type { Sending } from './useSending';

/** The message names one package only, as if the others weren't on offer. */
function otherPackagesNote(quotation: QuotationRecord): string | null {
  const options = quotation.packageOptions ?? [];
  const drafted = primaryPackage(quotation);
  if (!drafted || options.length < 2 || isPackageAgreed(quotation)) return null;
  const name = packageName(drafted, options.indexOf(drafted));
  return `Drafted for “${name}” alone. The customer link shows all ${options.length} packages.`;
}

export function useWhatsAppPage(sending: Sending): SharePage {
  const { share, quotation, sendable, blockedReason, sendOnWhatsApp, followUp } = sending;
  const draft = generateWhatsAppMessage(quotation);
  const [text, setText] = useDraftText(draft);
  const isEmpty = !text.trim();
  const { name: known, phone } = whatsappRecipient(quotation);
  const name = known || 'the customer';
  // The message of a won quotation may go out, whatever the reason says.
  const warning = !sendable && quotation.status !== 'accepted' && blockedReason;
  const others = otherPackagesNote(quotation);

  const body = (
    <>
      <ListRow
        icon="logo-whatsapp"
        title={name}
        detail={
          phone
            ? `WhatsApp opens a chat with ${formatPhoneNumber(phone)}.`
            : 'No phone number on this quotation — WhatsApp will open without a recipient.'
        }
      />
      {warning && (
        <Callout tone="warning" icon="information-circle">
          {warning}
        </Callout>
      )}
      {others && <Callout tone="info">{others}</Callout>}
      <WhatsAppMessage
        subtitle="A draft built from this quotation. Edit it, then see it as the customer will."
        name={name}
        phone={phone}
        minHeight={256}
        value={text}
        onChangeText={setText}
        note="WhatsApp formatting is kept: *bold*, _italic_, and the line breaks exactly as they appear here."
        reset={{ text: draft, hint: 'Put the generated draft back' }}
      />
      {followUp}
    </>
  );
  const actions = (
    <>
      <Button
        variant="outlined"
        className="flex-auto"
        label="Copy message"
        disabled={isEmpty}
        onPress={() => copyText(text, 'WhatsApp message copied')}
      />
      <ShareButton
        share={share}
        action="wa"
        label={sendable ? 'Send on WhatsApp' : 'Open WhatsApp'}
        loadingLabel="Recording…"
        disabled={isEmpty}
        onPress={() => sendOnWhatsApp('wa', text)}
      />
    </>
  );
  return { body, actions, hint: isEmpty ? 'The message is empty.' : null };
}
