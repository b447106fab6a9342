import { useState } from 'react';
import { Text, View } from 'react-native';

import { isEmailAddress, splitAtCommas } from '@/core/contact/emailAddresses';
import { formatDateTime } from '@/core/dates/formatDate';
import { snackbar } from '@/core/snackbar/snackbar';
import type { Invoice } from '@/records/invoices/Invoice';
import { invoicePdfName } from '@/records/invoices/invoicePdf';
import { useInvoicePdfs } from '@/records/invoices/invoiceQueries';
import { useSendInvoice } from '@/records/invoices/invoiceWrites';
import { Callout } from '@/ui/act/Callout';
import { EmailForm, PdfAttachment, Recipients } from '@/ui/share/EmailForm';
import { mailFailure } from '@/ui/share/mailFailure';
import { ShareButton } from '@/ui/share/ShareButton';
import type { SharePage } from '@/ui/share/SharePages';
import { useDraftText } from '@/ui/share/useDraftText';
import type { Share } from '@/ui/share/useShareSheet';
import { Section } from '@/ui/sheet/share/Section';
import { SwitchRow } from '@/ui/sheet/share/SwitchRow';
import { staleDraftText } from '../balance/invoiceFigures';
import { emailSubject, hasBankAccount, reminderMessage, reminderSubject } from './invoiceMessages';

/** Throws the first thing that is wrong with them. */
function headersOf(to: string, copies: string, subject: string) {
  const recipientEmail = to.trim();
  const cc = splitAtCommas(copies);
  const wrongCc = cc.find((address) => !isEmailAddress(address));
  if (!recipientEmail) throw new Error('Enter the customer’s email address.');
  if (!isEmailAddress(recipientEmail)) throw new Error(`“${recipientEmail}” is not an email address.`);
  if (wrongCc) throw new Error(`Invalid Cc address: ${wrongCc}`);
  if (!subject.trim()) throw new Error('Add a subject.');
  return { recipientEmail, ccEmails: cc.join(', '), subject: subject.trim() };
}

function bankDetail(hasAccount: boolean, isIncluded: boolean): string {
  if (!hasAccount) return 'No bank account on this invoice — add one in Terms & Notes.';
  return isIncluded ? 'Printed in the email so the customer can pay straight away.' : 'Left out of this email.';
}

export function useEmailPage(share: Share, invoice: Invoice, reminder: boolean): SharePage {
  const write = useSendInvoice(invoice);
  const latest = useInvoicePdfs(invoice._id ?? '').data?.[0];
  const hasAccount = hasBankAccount(invoice);
  const [to, setTo] = useDraftText(invoice.billTo?.email?.trim() ?? '');
  const [cc, setCc] = useState('');
  const [attachPdf, setAttachPdf] = useState(true);
  const [subject, setSubject] = useDraftText(reminder ? reminderSubject(invoice) : emailSubject(invoice));
  const [message, setMessage] = useDraftText(reminder ? reminderMessage(invoice, attachPdf) : '');
  const [wantsBank, setWantsBank] = useState(true);
  // Nobody pays on a credit note.
  const takesMoney = invoice.documentType !== 'credit_note';
  const includeBankDetails = wantsBank && hasAccount && takesMoney;

  const staleDraft = staleDraftText(invoice);

  const send = () =>
    share.run(
      'email',
      async () => {
        const headers = headersOf(to, cc, subject);
        const mail = { ...headers, message: message.trim(), attachPdf, includeBankDetails, markAsSent: true } as const;
        const answer = await write.mutateAsync(mail);
        snackbar(answer.message || 'Invoice sent');
        share.close();
      },
      mailFailure,
    );

  const body = (
    <>
      <EmailForm
        subject={{ value: subject, onChangeText: setSubject }}
        message={{
          value: message,
          onChangeText: setMessage,
          placeholder: 'Add a note to go above the invoice (optional)',
          minHeight: 120,
        }}
      >
        <Recipients
          to={{ value: to, onChangeText: setTo, placeholder: 'Customer’s email address' }}
          cc={{ value: cc, onChangeText: setCc, placeholder: 'Separate addresses with commas' }}
        />
      </EmailForm>
      <View className="gap-2">
        <PdfAttachment
          name={invoicePdfName(invoice)}
          detail={
            latest
              ? `Rendered fresh as it is sent · last PDF ${formatDateTime(latest.generatedAt)}`
              : 'Rendered as the email is sent'
          }
          attached={attachPdf}
          onChange={setAttachPdf}
        />
        <Text className="type-body-sm text-caption">
          The email itself carries the invoice — the items, the tax and the amount due — in your branding.
        </Text>
      </View>
      {takesMoney && (
        <Section title="Options">
          <SwitchRow
            icon="business-outline"
            title="Bank details"
            detail={bankDetail(hasAccount, includeBankDetails)}
            value={includeBankDetails}
            onChange={setWantsBank}
          />
        </Section>
      )}
      {!!staleDraft && <Callout tone="warning">{staleDraft}</Callout>}
      {invoice.status === 'draft' && (
        <Callout tone="info">
          Sending issues this draft under its number. From then on it can be cancelled, but not deleted.
        </Callout>
      )}
      {invoice.status === 'cancelled' && (
        <Callout tone="warning">This invoice is cancelled. The email will say so; nothing is owed on it.</Callout>
      )}
    </>
  );
  const label = reminder ? 'Send reminder' : invoice.sentAt ? 'Send again' : 'Send to customer';
  const actions = <ShareButton share={share} action="email" label={label} loadingLabel="Sending…" onPress={send} />;
  return { body, actions };
}
