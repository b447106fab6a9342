/*
 * Shows a share sheet with three tabs, where the page can be changed from the header or from the
 * pager. The open flag, the chosen tab and the position live in the outer component; the tab bar
 * and the pager both get the last two, which keeps them in step. Each page is a component of its
 * own, and the link and email pages have local state for their switches and fields. The handlers
 * passed here change state or do nothing.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';

import { WHATSAPP } from '@/core/theme/palette';
import { Button } from '@/ui/buttons/Button';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { Sheet } from '@/ui/sheet/Sheet';
import { SheetPages } from '@/ui/sheet/SheetPages';
import { AttachmentChip } from '@/ui/sheet/share/AttachmentChip';
import { ComposeRow } from '@/ui/sheet/share/ComposeRow';
import { EmptyState } from '@/ui/sheet/share/EmptyState';
import { IconButton } from '@/ui/sheet/share/IconButton';
import { LinearProgress } from '@/ui/sheet/share/LinearProgress';
import { LinkField } from '@/ui/sheet/share/LinkField';
import { ListRow } from '@/ui/sheet/share/ListRow';
import { Section } from '@/ui/sheet/share/Section';
import { ShareTarget } from '@/ui/sheet/share/ShareTarget';
import { SwitchRow } from '@/ui/sheet/share/SwitchRow';
import { Tag } from '@/ui/sheet/share/Tag';
import { TargetRow } from '@/ui/sheet/share/TargetRow';
import { FixedTabs } from '@/ui/tabs/FixedTabs';

/**
 * The order here is the order of both the tabs and the pages. The const assertion keeps the keys
 * as literals, from which Page is derived.
 */
const TABS = [
  { key: 'link', label: 'Link' },
  { key: 'email', label: 'Email' },
  { key: 'documents', label: 'Documents', badge: 5 },
] as const;
type Page = (typeof TABS)[number]['key'];

/**
 * Used by the email attachment and by the first document, so both show the same long name.
 */
const FILE = 'Booking confirmation, Mr and Mrs Venkataraghavan, Maldives and Sri Lanka.pdf';
const press = () => {};

function LinkPage() {
  // A press flips it, so a second press takes the Copied look back; the handler doesn't touch the
  // clipboard and no timer resets it.
  const [copied, setCopied] = useState(false);
  const [expires, setExpires] = useState(true);
  return (
    <>
      <Section title="Trip page" subtitle="The traveller sees changes as you make them.">
        <LinkField url="https://trips.kesmora.example/t/9f3a6c1e/honeymoon-in-the-maldives-and-sri-lanka" />
        <TargetRow>
          <ShareTarget
            icon="copy-outline"
            label="Copy"
            done={copied}
            doneLabel="Copied"
            onPress={() => setCopied(!copied)}
          />
          <ShareTarget icon="eye-outline" label="Preview" disabled />
          <ShareTarget icon="share-social-outline" label="Share" busy disabled />
          <ShareTarget
            icon="logo-whatsapp"
            label="WhatsApp"
            color={WHATSAPP.light.onBrand}
            background={WHATSAPP.light.brand}
          />
        </TargetRow>
        <SwitchRow
          icon="time-outline"
          title="Link expires"
          detail="30 days after the trip"
          value={expires}
          onChange={setExpires}
        />
        <SwitchRow
          icon="lock-closed-outline"
          title="Ask for a code"
          detail="Not on your plan"
          value={false}
          onChange={press}
          disabled
        />
      </Section>
      <LinearProgress label="Making the PDF…" />
      <QuietButton icon="refresh" label="Make a new link" />
      <QuietButton icon="trash-outline" label="Switch the link off" />
      <QuietButton label="Nothing to undo" disabled />
    </>
  );
}

function EmailPage() {
  // Drives the icon and label of the button as well as the Cc row. Hiding the row unmounts it,
  // which loses nothing, as its one tag is fixed.
  const [cc, setCc] = useState(false);
  // Decides between the chip and the button that brings it back, so exactly one of the two is on
  // the page.
  const [attached, setAttached] = useState(true);
  const [subject, setSubject] = useState('Your booking is confirmed');
  return (
    <>
      <View className="-mx-4 -mt-4">
        <ComposeRow
          label="To"
          placeholder="Their email address"
          keyboardType="email-address"
          trailing={
            <IconButton
              icon={cc ? 'chevron-up' : 'chevron-down'}
              label={cc ? 'Hide Cc' : 'Add Cc'}
              onPress={() => setCc(!cc)}
            />
          }
        />
        {cc && (
          <ComposeRow label="Cc">
            <Tag label="accounts@kesmora.example" />
          </ComposeRow>
        )}
        <ComposeRow placeholder="Subject" aria-label="Subject" value={subject} onChangeText={setSubject} />
      </View>
      {attached ? (
        <AttachmentChip name={FILE} detail="Made 2 hours ago" onRemove={() => setAttached(false)} />
      ) : (
        <QuietButton icon="attach" label="Attach the PDF" onPress={() => setAttached(true)} />
      )}
    </>
  );
}

/**
 * The older documents count down: index 0 gives Version 12 and index 11 gives Version 1. The
 * titles all differ, so they can serve as keys.
 */
const DocumentsPage = () => (
  <>
    <Section title="Documents">
      <ListRow icon="document-text-outline" title={FILE} detail="Made 2 hours ago" tone="brand" onPress={press}>
        <View className="flex-row gap-2 pt-1">
          <Tag label="Latest" strong />
          <Tag label="A4" />
        </View>
      </ListRow>
      <ListRow icon="bed-outline" title="Hotel voucher" tone="success" busy disabled onPress={press} />
      <ListRow icon="car-outline" title="Transfer voucher" tone="warning" detail="The pick-up time is missing" />
      <ListRow
        icon="trash-outline"
        title="Delete all"
        tone="error"
        onPress={press}
        trailing={<IconButton icon="close" label="Dismiss" busy />}
      />
    </Section>
    <EmptyState icon="receipt-outline" title="No invoices yet" detail="An invoice shows here once it is sent." />
    <Section subtitle="Older documents">
      {Array.from({ length: 12 }, (_, index) => `Version ${12 - index}`).map((title) => (
        <ListRow key={title} icon="document-outline" title={title} onPress={press} />
      ))}
    </Section>
  </>
);

/**
 * The Record type makes the compiler ask for a component as soon as a tab is added to TABS.
 */
const PAGES: Record<Page, () => React.ReactNode> = { link: LinkPage, email: EmailPage, documents: DocumentsPage };

export default function ShareSheet() {
  const [open, setOpen] = useState(true);
  // Kept outside the sheet, as is position, so opening it again comes back to the tab that was
  // left.
  const [page, setPage] = useState<Page>('link');
  // A shared value can change without rendering this component again, while a change of page goes
  // through state and does render it.
  const position = useSharedValue(0);
  return (
    <View className="items-start p-4 pt-8">
      <Button variant="outlined" label="Share" onPress={() => setOpen(true)} />
      <Sheet
        visible={open}
        bare
        dialog
        title="Share the booking"
        onClose={() => setOpen(false)}
        header={<FixedTabs tabs={TABS} value={page} onChange={setPage} position={position} />}
      >
        <SheetPages
          pages={TABS.map(({ key }) => key)}
          value={page}
          onChange={setPage}
          position={position}
          renderPage={(key) => {
            // Rendered as a component and not called as a function: LinkPage and EmailPage use
            // hooks, which then belong to their own page and not to whatever calls renderPage. The
            // capital letter makes JSX read the name as a variable and not as a built-in tag.
            const Content = PAGES[key];
            return <Content />;
          }}
        />
      </Sheet>
    </View>
  );
}
