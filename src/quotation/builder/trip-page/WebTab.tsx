/*
 * Edits how the customer's link page looks for one quotation. `WebTab` waits for the agency's link
 * page settings and passes them to `Designer`, which combines them with the quotation's own
 * choices to fill the sections. Edits travel the other way: a section reports what changed, a
 * small helper shapes it into a partial set of choices, and that is merged into the draft's `web`.
 * The agency's settings are only read here.
 */
import { View } from 'react-native';

import { suggestedSubject } from '@/quotation/draft/draftTexts';
import { fontSample } from '@/quotation/editors/design/fontSearch';
import { Note } from '@/quotation/editors/design/Note';
import { ColourSection } from '@/quotation/editors/page/ColourSection';
import { ContactSwitches } from '@/quotation/editors/page/ContactSwitches';
import { FontSection } from '@/quotation/editors/page/FontSection';
import { HeroSection } from '@/quotation/editors/page/HeroSection';
import { SectionsSection } from '@/quotation/editors/page/SectionsSection';
import { SettingsFailed, SettingsLoading } from '@/quotation/editors/page/SettingsCards';
import { WelcomeSection } from '@/quotation/editors/page/WelcomeSection';
import { type EffectiveLink, effectiveLink, isOn } from '@/quotation/settings/page/effectiveLink';
import { type HeroSettings, heroOf, withHero } from '@/quotation/settings/page/HeroSettings';
import { type LinkPageDefaults, useLinkPage } from '@/quotation/settings/page/linkPageQueries';
import { quotationColours } from '@/quotation/settings/page/pageColours';
import { greetingValue, welcomeText } from '@/quotation/settings/page/pageGreeting';
import { PAGE_SECTIONS } from '@/quotation/settings/page/pageSections';
import type { PageAppearance, WebChoices } from '@/quotation/settings/page/WebSettings';
import { coverOf } from '@/quotation/settings/pdf/coverOf';
import { resolvePdf } from '@/quotation/settings/pdf/PdfSettings';
import { hasFormatting } from '@/quotation/settings/pdf/pdfLetters';
import { FormSection } from '@/ui/fields/FormSection';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TopFirst } from '@/ui/screen/TopFirst';

import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { noteUpload } from '../itinerary/useAssistantWork';
import { useTagPreviews } from '../pdf/useTagPreviews';
import { ReviewsSection } from './ReviewsSection';

/** The page that the customer opens from the quotation's link. */
export function WebTab({ draft, writer, agency }: BuilderTabProps) {
  const { data, isPending, refetch } = useLinkPage();
  // Pending means that no data has arrived yet, so a later refetch in the background does not
  // unmount the designer.
  if (isPending) return <SettingsLoading label="Loading your customer link settings…" />;
  // Tests for data and not for an error: settings that loaded once stay usable when a later
  // refetch fails.
  if (!data) {
    return (
      <SettingsFailed
        text="The customer link settings could not be loaded. Nothing on this quotation has been changed."
        onRetry={refetch}
      />
    );
  }
  return <Designer {...{ draft, writer, agency }} page={data} />;
}

type DesignerProps = Pick<BuilderTabProps, 'draft' | 'writer' | 'agency'> & { page: LinkPageDefaults };

/**
 * A component of its own so that its hook runs only with the settings at hand; in `WebTab` a hook
 * could not follow the early returns.
 */
function Designer({ draft, writer, agency: { pdfDefaults }, page }: DesignerProps) {
  const { web: choices, pdf } = draft;
  const { settings, catalogue } = page;
  // For display only. `choices` is kept beside it because some sections must know whether a value
  // is the quotation's own or comes from the agency.
  const link = effectiveLink(settings, choices);
  const previews = useTagPreviews(draft);
  // Depends on this quotation's PDF colour theme as well as the catalogue, so a change to the PDF
  // settings can alter the colours offered here.
  const colours = quotationColours(catalogue, resolvePdf(pdf, pdfDefaults).colorTheme);

  // Over the draft's own choices, never the effective ones: what was not touched keeps following the agency.
  const change = (changes: (own: WebChoices) => WebChoices) =>
    writer.patch(({ web }) => ({ web: { ...web, ...changes(web) } }));
  // The merge in `change` is one level deep: `{ welcome }` leaves the greeting and the appearance
  // alone, but a nested object passed here replaces the stored one whole. That suits single
  // values; appearance and hero need the helpers below.
  const choose = (changes: WebChoices) => change(() => changes);
  // Merges one level further down, so picking a colour keeps a font that the quotation has already
  // chosen. An appearance not yet set spreads to nothing, and only the touched fields are stored.
  const setAppearance = (changes: PageAppearance) =>
    change((own) => ({ appearance: { ...own.appearance, ...changes } }));
  // Unlike the appearance, the first edit starts from the agency's hero. The result is stored as
  // the quotation's own, and from then on `own.hero` is used in place of the agency's.
  const setHero = (changes: Partial<HeroSettings>) =>
    change((own) => ({ hero: withHero(heroOf(own.hero ?? settings?.hero), changes) }));

  // The hero title skips a subject of mere spaces, then tries the suggested one, then "Your trip";
  // a colour theme missing from the list falls back to the first colour. Only an undefined
  // `welcome` counts as inherited, so a text that was emptied on purpose is the quotation's own.
  // The cluster id becomes a string because `ReviewsSection` compares ids strictly, with an empty
  // one for no reviews.
  return (
    <TopFirst inSight={2}>
      <HeroSection
        hero={heroOf(choices.hero ?? settings?.hero)}
        onChange={setHero}
        title={draft.subject.trim() || suggestedSubject(draft) || 'Your trip'}
        colour={colours.find(({ key }) => key === link.appearance.colorTheme) ?? colours[0]}
        pdfCover={coverOf(pdf, pdfDefaults).cover}
        defaultCover={page.defaultCover}
        noteUpload={() => noteUpload(draft.startedAt)}
      />
      <WelcomeSection
        greeting={greetingValue(choices, settings)}
        welcome={welcomeText(choices, settings)}
        inheritedFormatting={choices.welcome === undefined && hasFormatting(settings?.welcomeMessage ?? '')}
        previews={previews}
        onGreeting={(greeting) => choose({ greeting })}
        onWelcome={(welcome) => choose({ welcome })}
      />
      <SectionsSection sections={PAGE_SECTIONS} value={link} onChange={(flag, on) => choose({ [flag]: on })} />
      <CustomerActions link={link} onChange={choose} />
      <FormSection
        icon="wallet-outline"
        title="Contact & payments"
        subtitle="How your customer pays and reaches you. Here you only choose whether this page shows them."
      >
        <View className="gap-1">
          <ContactSwitches subject="quotation" value={link} profile={page.businessProfile} onChange={choose} />
        </View>
        <Note text="Payment methods and social profiles are your agency’s, kept once in Settings → Social & payments on the web, so a change there reaches every link." />
      </FormSection>
      <ColourSection
        colours={colours}
        value={link.appearance.colorTheme}
        onPick={(colorTheme) => setAppearance({ colorTheme })}
      />
      <FontSection
        value={link.appearance}
        pairings={catalogue?.fontPairings}
        sample={fontSample(draft.destinations[0])}
        onChange={setAppearance}
      />
      <ReviewsSection
        clusterId={String(link.reviews?.clusterId ?? '')}
        onChange={(clusterId) => choose({ reviews: { clusterId } })}
      />
    </TopFirst>
  );
}

/**
 * Each `flag` is both the name read from the effective link and the key written to the draft's
 * choices, so renaming one changes what is stored. `as const` keeps the flags as literal types
 * instead of plain strings. The rows appear in this order.
 */
const ACTIONS = [
  {
    flag: 'allowOnlineAcceptance',
    icon: 'checkmark-circle-outline',
    label: 'Accept online',
    hint: 'Your customer picks a package and confirms it with their name. The acceptance is recorded as evidence on the quotation.',
  },
  {
    flag: 'allowChangeRequests',
    icon: 'chatbox-ellipses-outline',
    label: 'Request changes',
    hint: 'Your customer writes what they would like changed. It arrives on the quotation for you to act on.',
  },
  {
    flag: 'showPdfButton',
    icon: 'print-outline',
    label: 'Print button',
    hint: 'A button that prints the page, or saves it as a PDF. Your customer can still print from their browser menu.',
  },
] as const;

/**
 * Shows the effective value but writes only the switch that was touched: turning the print button
 * off sends `{ showPdfButton: false }`, and the other two go on as they were. `flag` is taken out
 * of the row, so `SwitchRow` gets just the icon, label and hint.
 */
const CustomerActions = ({ link, onChange }: { link: EffectiveLink; onChange: (changes: WebChoices) => void }) => (
  <FormSection
    icon="hand-left-outline"
    title="Customer actions"
    subtitle="Turning an action off hides its button, and the link refuses it."
  >
    <View className="gap-1">
      {ACTIONS.map(({ flag, ...row }) => (
        <SwitchRow key={flag} {...row} value={isOn(link, flag)} onChange={(on) => onChange({ [flag]: on })} />
      ))}
    </View>
  </FormSection>
);
