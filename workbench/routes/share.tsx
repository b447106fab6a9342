/*
 * Opens the kit's share sheet as a page or as a panel and fills its four tabs. OfferSheet loads
 * the offer after a short delay, and Body, which needs a loaded offer, holds the state of all tabs
 * and builds their contents. Sending by chat, sending by email and making a PDF each go through
 * share.run under a name, and the same names tie the buttons to their runs. The snackbar host sits
 * beside the sheet and not in it, so a report can outlast the sheet.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { whatsappTextUrl } from '@/core/contact/contactLinks';
import { copyText } from '@/core/contact/copyText';
import { isEmailAddress } from '@/core/contact/emailAddresses';
import { recordThenOpen } from '@/core/contact/recordThenOpen';
import { addDaysKey, todayKey } from '@/core/dates/dayKey';
import { SnackbarHost } from '@/core/snackbar/SnackbarHost';
import { snackbar } from '@/core/snackbar/snackbar';
import { Button } from '@/ui/buttons/Button';
import { EmailForm, PdfAttachment, Recipients } from '@/ui/share/EmailForm';
import { FollowUpSection } from '@/ui/share/FollowUpSection';
import { LinkBlock, LinkViewsRow, RevokeLinkRow } from '@/ui/share/LinkBlock';
import { GeneratingPdf, PdfList } from '@/ui/share/PdfList';
import { ShareButton } from '@/ui/share/ShareButton';
import { SharePages } from '@/ui/share/SharePages';
import { ShareSheet } from '@/ui/share/ShareSheet';
import { type Share, useShareSheet } from '@/ui/share/useShareSheet';
import { WhatsAppMessage } from '@/ui/share/WhatsAppMessage';
import { ListRow } from '@/ui/sheet/share/ListRow';
import { Section } from '@/ui/sheet/share/Section';

/**
 * The keys have to match those of the pages object in Body, and the type of share is built from
 * them.
 */
const TABS = [
  { key: 'link', label: 'Link' },
  { key: 'whatsapp', label: 'WhatsApp' },
  { key: 'email', label: 'Email' },
  { key: 'pdf', label: 'PDF' },
] as const;

const OFFER = {
  name: 'Ananya Rao',
  phone: '+91 98765 43210',
  url: 'https://trips.kesmora.example/q/9f3a6c1e/kerala-backwaters',
  fileName: 'Quotation_QT-2026-0042.pdf',
  draft: 'Hello Ananya,\n\nHere is your *Kerala backwaters* trip:\n- 5 nights, 2 adults\n- _₹1,48,500_ in all',
};
const FILES = [
  { cacheKey: 'b', url: '/b.pdf', generatedAt: '2026-03-04T09:30:00Z', displayCurrency: 'AED', size: 1_843_200 },
  { cacheKey: 'a', url: '/a.pdf', generatedAt: '2026-02-27T12:05:00Z', size: 912_000 },
];

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * The state of the fields sits here and not in the tab contents, so a typed address or an edited
 * message stays when another tab is shown, and the Link tab sends the message as edited under
 * WhatsApp.
 */
function Body({ share, offer }: { share: Share<(typeof TABS)[number]['key']>; offer: typeof OFFER }) {
  const [text, setText] = useState(offer.draft);
  const [to, setTo] = useState('');
  const [attached, setAttached] = useState(true);
  const [chase, setChase] = useState(true);
  // The function form works the date out once, at mounting; a plain value would be computed on
  // each render and thrown away.
  const [day, setDay] = useState(() => addDaysKey(todayKey(), 3));

  // Called from both the Link tab and the WhatsApp tab, and always under the name 'wa', so either
  // place can show the same run. The link is built before the recording starts, so it carries the
  // text as it was at the press.
  const sendChat = () =>
    share.run('wa', () =>
      recordThenOpen({
        // Rejects after 600 ms on each call, so this page always takes the path of a send that
        // wasn't recorded. The error has no message; the words for the user come from notRecorded.
        record: () => pause(600).then(() => Promise.reject(new Error())),
        notRecorded: () => 'The send could not be recorded, so WhatsApp was not opened.',
        link: whatsappTextUrl(offer.phone, text),
      }),
    );
  const sendEmail = () =>
    share.run('email', async () => {
      // Thrown before the wait, so a wrong address ends the work with no report and without
      // closing the sheet. Nothing here catches it: the error goes to share.run.
      if (!isEmailAddress(to)) throw new Error('Enter the customer’s email address.');
      await pause(600);
      snackbar('Quotation sent by email');
      share.close();
    });
  // share.run hands over succeed, which is called after two seconds. FILES doesn't change, so the
  // list has the same two PDFs afterwards.
  const generate = () => share.run('generate', (succeed) => pause(2000).then(() => succeed('The PDF is ready.')));

  const link = (
    <>
      <Section title="Customer link" subtitle={`A secure page where ${offer.name} reviews the trip.`}>
        <LinkBlock
          url={offer.url}
          copiedText="Customer link copied"
          whatsApp={{ onPress: sendChat, busy: share.running === 'wa', disabled: share.busy }}
        />
      </Section>
      <Section title="Activity">
        <LinkViewsRow count={4} detail="Last opened 4 Mar, 3:00 pm." />
      </Section>
      <RevokeLinkRow detail="The address stops working immediately." disabled={share.busy} onPress={() => {}} />
    </>
  );
  const chat = (
    <>
      <ListRow icon="logo-whatsapp" title={offer.name} detail={`WhatsApp opens a chat with ${offer.phone}.`} />
      <WhatsAppMessage
        subtitle="Edit it, then see it as the customer will."
        name={offer.name}
        phone={offer.phone}
        value={text}
        onChangeText={setText}
        note="*bold* and _italic_ are kept, as WhatsApp shows them."
        reset={{ text: offer.draft, hint: 'Put the generated draft back' }}
      />
      <FollowUpSection
        subtitle="When to chase if the customer has not come back."
        icon="megaphone-outline"
        title="Schedule the next chase"
        detail="The quotation appears in your reminders on this date."
        value={chase}
        onChange={setChase}
        day={{ label: 'Chase on', helper: 'Move it if you know better.', value: day, onChange: setDay }}
      />
    </>
  );
  const email = (
    <>
      <EmailForm
        subject={{ defaultValue: 'Your Kerala trip' }}
        message={{ placeholder: 'Add a message', minHeight: 140 }}
      >
        <Recipients to={{ value: to, onChangeText: setTo, placeholder: 'Their email address' }} cc={{}} />
      </EmailForm>
      <PdfAttachment name={offer.fileName} detail="Latest PDF · 1.8 MB" attached={attached} onChange={setAttached} />
    </>
  );
  // The progress entry is there only while 'generate' runs. The list is fixed: it has no error,
  // and its refetch does nothing.
  const files = (
    <>
      {share.running === 'generate' && <GeneratingPdf />}
      <PdfList
        share={share}
        list={{ data: FILES, error: null, refetch() {} }}
        fileName={offer.fileName}
        emptyDetail=""
      />
    </>
  );

  // The action of each button is the name its handler passes to share.run, so change the two
  // together. The link tab has no actions, as its button sits in the body.
  return (
    <SharePages
      share={share}
      pages={{
        link: { body: link },
        whatsapp: {
          body: chat,
          actions: (
            <>
              <Button
                variant="outlined"
                className="flex-auto"
                label="Copy message"
                onPress={() => copyText(text, 'WhatsApp message copied')}
              />
              <ShareButton
                share={share}
                action="wa"
                label="Send on WhatsApp"
                loadingLabel="Recording…"
                onPress={sendChat}
              />
            </>
          ),
        },
        email: {
          body: email,
          hint: 'Sent from your connected address.',
          actions: (
            <ShareButton
              share={share}
              action="email"
              label="Send to customer"
              loadingLabel="Sending…"
              onPress={sendEmail}
            />
          ),
        },
        pdf: {
          body: files,
          actions: (
            <ShareButton
              share={share}
              action="generate"
              label="Generate PDF"
              loadingLabel="Generating…"
              onPress={generate}
            />
          ),
        },
      }}
    />
  );
}

function OfferSheet({ panelTop, onClose }: { panelTop?: number; onClose: () => void }) {
  const share = useShareSheet({ tabs: TABS, onClose });
  const [offer, setOffer] = useState<typeof OFFER>();
  // The void makes the effect return undefined, as React would take a returned value for a
  // clean-up function. Until the 700 ms are over offer is undefined and the subtitle says Loading…
  useEffect(() => void pause(700).then(() => setOffer(OFFER)), []);
  return (
    <ShareSheet
      share={share}
      title="Share with customer"
      subtitle={offer ? `QT-2026-0042 · ${offer.name}` : 'Loading…'}
      panelTop={panelTop}
      record={offer}
      loadingLabel="Loading quotation…"
    >
      {(shown) => <Body share={share} offer={shown} />}
    </ShareSheet>
  );
}

export default function ShareFrame() {
  // Null is closed, an empty object opens the page and one with panelTop opens the panel. The
  // sheet is mounted only while this is set, so each opening loads the offer anew and starts from
  // its draft.
  const [open, setOpen] = useState<{ panelTop?: number } | null>(null);
  return (
    <View className="flex-1 items-start gap-4 p-4 pt-8">
      <Button variant="outlined" label="As a page" onPress={() => setOpen({})} />
      <Button variant="outlined" label="As a panel" onPress={() => setOpen({ panelTop: 80 })} />
      {open && <OfferSheet {...open} onClose={() => setOpen(null)} />}
      <SnackbarHost />
    </View>
  );
}
