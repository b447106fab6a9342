import { copyText } from '@/core/contact/copyText';
import { htmlToText } from '@/core/text/htmlPlainLines';
import { joined } from '@/core/text/joined';
import { storedText } from '@/core/text/storedText';
import { useTheme } from '@/core/theme/useTheme';
import type { BankDetails, Invoice } from '@/records/invoices/Invoice';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { ExpandableText } from '@/ui/list/ExpandableText';

type Text = string | null | undefined;

/** A table reads row by row; left alone, its cells would run into one another ("30 days1%"). */
const plainText = (html: Text) =>
  htmlToText(
    html?.replace(/(<\/p>\s*)?<\/t[dh]>(\s*<\/tr>)?/gi, (_cell, _paragraph, rowEnd) => (rowEnd ? '<br>' : ' · ')),
  );

export function TermsTab({ invoice }: { invoice: Invoice }) {
  const { customerNotes, terms, cancellationPolicy, refundPolicy } = invoice;
  const bank = invoice.bankDetails ?? {};
  const { accountName, bankName, branch, accountNumber, ifscCode, swiftCode } = bank;
  const hasBank = [accountName, bankName, branch, accountNumber, ifscCode, swiftCode].some(storedText);
  if (!hasBank && ![customerNotes, terms, cancellationPolicy, refundPolicy].some((html) => plainText(html))) {
    return (
      <EmptyTab
        icon={{ ion: 'document-text-outline' }}
        title="No terms or notes"
        hint="Add them in Edit invoice → Terms & Notes."
      />
    );
  }
  return (
    <DetailPage>
      <TextCard title="Notes to the customer" html={customerNotes} />
      {hasBank && <BankCard bank={bank} />}
      <TextCard title="Terms & conditions" html={terms} />
      <TextCard title="Cancellation policy" html={cancellationPolicy} />
      <TextCard title="Refund policy" html={refundPolicy} />
    </DetailPage>
  );
}

function TextCard({ title, html }: { title: string; html: Text }) {
  const text = plainText(html);
  if (!text) return null;
  return (
    <OverviewCard title={title}>
      <ExpandableText text={text} />
    </OverviewCard>
  );
}

const BankCard = ({ bank }: { bank: BankDetails }) => (
  <OverviewCard title="Bank details" subtitle="Printed on the invoice. Tap a detail to copy it.">
    <CopyFact icon="person-outline" label="Account name" value={bank.accountName} />
    <CopyFact icon="business-outline" label="Bank" value={joined([bank.bankName, bank.branch])} />
    <CopyFact icon="keypad-outline" label="Account number" value={bank.accountNumber} />
    <CopyFact icon="git-network-outline" label="IFSC" value={bank.ifscCode} />
    <CopyFact icon="globe-outline" label="SWIFT" value={bank.swiftCode} />
  </OverviewCard>
);

function CopyFact({ icon, label, value }: { icon: IconName; label: string; value: Text }) {
  const { caption } = useTheme();
  const text = storedText(value);
  return (
    <FactRow
      icon={icon}
      label={label}
      value={text}
      trailing={<Icon name="copy-outline" size={18} color={caption} />}
      onPress={() => copyText(text, `${label} copied`)}
    />
  );
}
