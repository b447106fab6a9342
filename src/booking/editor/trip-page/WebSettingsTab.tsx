/*
 * Lets an agent design the trip page of one booking from within the booking's form.
 * `WebSettingsTab` first loads the booking's own settings and the agency's defaults, and mounts
 * `Designer` once both are there. `Designer` draws from `page`, which combines the loaded settings
 * with those in the form, and sends edits back as small patches to the form's `webSettings`. Data
 * thus runs in a circle: patch, form, new `page`, sections. The patches stay in the form until the
 * booking is updated.
 */
import { View } from 'react-native';

import { useAuth } from '@/core/session/useAuth';
import { textToHtml } from '@/core/text/textToHtml';
import { fontSample } from '@/quotation/editors/design/fontSearch';
import { Note } from '@/quotation/editors/design/Note';
import { ColourSection } from '@/quotation/editors/page/ColourSection';
import { ContactSwitches } from '@/quotation/editors/page/ContactSwitches';
import { FontSection } from '@/quotation/editors/page/FontSection';
import { HeroSection } from '@/quotation/editors/page/HeroSection';
import { SectionsSection } from '@/quotation/editors/page/SectionsSection';
import { SettingsFailed, SettingsLoading } from '@/quotation/editors/page/SettingsCards';
import { WelcomeSection } from '@/quotation/editors/page/WelcomeSection';
import { isOn } from '@/quotation/settings/page/effectiveLink';
import { type HeroSettings, heroOf, withHero } from '@/quotation/settings/page/HeroSettings';
import { type LinkPageDefaults, useLinkPage } from '@/quotation/settings/page/linkPageQueries';
import { quotationColours } from '@/quotation/settings/page/pageColours';
import { GREETING_DEFAULT } from '@/quotation/settings/page/pageGreeting';
import { BOOKING_PAGE_SECTIONS } from '@/quotation/settings/page/pageSections';
import { type BookingWebSettings, useBookingWebSettings } from '@/records/bookings/form/bookingEditQueries';
import { Callout } from '@/ui/act/Callout';
import { FormSection } from '@/ui/fields/FormSection';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TopFirst } from '@/ui/screen/TopFirst';

import type { BookingTabProps } from '../frame/BookingTabProps';
import {
  bookingTagPreviews,
  effectiveTripPage,
  patchTripPage,
  pdfCoverRef,
  type TripPage,
  welcomeHasFormatting,
  welcomeTextOf,
} from './bookingTripPage';
import { WebLinkRow } from './WebLinkRow';

/** The page that the traveller opens from the booking's link. */
export function WebSettingsTab({ form, set, latest, bookingId, noteUpload }: BookingTabProps) {
  const own = useBookingWebSettings(bookingId);
  const agency = useLinkPage();
  // Both reads are needed, so one that is still pending holds back the tab even if the other has
  // arrived.
  if (own.isPending || agency.isPending) return <SettingsLoading label="Loading the trip page settings…" />;
  // Tested by missing data rather than by an error flag, which also lets TypeScript treat both as
  // present below.
  if (!own.data || !agency.data) {
    const retry = () => {
      // Asks again just for what is missing; a reply that has arrived is kept.
      for (const read of [own, agency]) if (!read.data) read.refetch();
    };
    return (
      <SettingsFailed
        text="The trip page settings could not be loaded. Nothing on this booking has been changed."
        onRetry={retry}
      />
    );
  }
  // `Designer` is a component of its own, so its hooks and handlers can take both replies as
  // present without null checks.
  return <Designer {...{ form, set, latest, bookingId, noteUpload }} reply={own.data} defaults={agency.data} />;
}

/**
 * Picked from the tab's props, so the types of the two can't drift apart.
 */
interface DesignerProps extends Pick<BookingTabProps, 'form' | 'set' | 'latest' | 'bookingId' | 'noteUpload'> {
  reply: BookingWebSettings;
  defaults: LinkPageDefaults;
}

function Designer({ form, set, latest, bookingId, noteUpload, reply, defaults }: DesignerProps) {
  const { settings, stored, fromQuotation, pdf } = reply;
  const companyName = useAuth((state) => state.user?.organization?.name);
  // This is what the sections show. Edits don't start from it but from `latest()`, as in `patch`.
  const page = effectiveTripPage(settings, form.webSettings);
  const colours = quotationColours(defaults.catalogue, pdf?.colorTheme ?? '');

  // Reads the settings through `latest()` at the time of the call, not from the `form` of this
  // render, so a handler kept from an earlier render does not build on old values.
  const patch = (changes: TripPage) => set('webSettings', patchTripPage(latest().webSettings, settings, changes));
  // A hero change names just some of the hero's fields, so it is first merged into a whole one:
  // the form's if it has one, else the loaded one. The patch then carries a complete hero.
  const setHero = (changes: Partial<HeroSettings>) =>
    patch({ hero: withHero(heroOf(latest().webSettings?.hero ?? settings.hero), changes) });
  // Writes twice: the plain text as typed, and the HTML made from it for the page. Both must
  // change together, or the form would hold two different welcomes.
  const setWelcome = (text: string) => {
    set('_webWelcome', text);
    patch({ welcomeMessage: textToHtml(text) });
  };

  // The sections send just the fields they change: a switch sends one flag, the colour picker an
  // `appearance` with nothing but `colorTheme`. Several inputs have a fallback: a blank title
  // shows as "Your trip", an unknown colour theme takes the first colour in the list, and a
  // missing greeting takes `GREETING_DEFAULT`. Hero uploads are tied to the booking's id, not to
  // the agency.
  return (
    <TopFirst inSight={2}>
      <Callout tone="info">
        {'What your traveller sees on this booking’s trip page. Changes are kept with the booking when you update it.'}
      </Callout>
      <HeroSection
        subject="booking"
        fromQuotation={fromQuotation}
        hero={heroOf(page.hero)}
        onChange={setHero}
        title={form.title.trim() || 'Your trip'}
        colour={colours.find(({ key }) => key === page.appearance?.colorTheme) ?? colours[0]}
        pdfCover={pdfCoverRef(pdf?.cover)}
        defaultCover={defaults.defaultCover}
        uploadTo={{ resourceType: 'booking', objectId: bookingId }}
        noteUpload={noteUpload}
      />
      <WelcomeSection
        subject="booking"
        greeting={page.greeting ?? GREETING_DEFAULT}
        welcome={welcomeTextOf(form, page)}
        inheritedFormatting={welcomeHasFormatting(form, page)}
        previews={bookingTagPreviews(form, companyName)}
        onGreeting={(greeting) => patch({ greeting })}
        onWelcome={setWelcome}
      />
      <SectionsSection
        subject="booking"
        sections={BOOKING_PAGE_SECTIONS}
        value={page}
        onChange={(flag, on) => patch({ [flag]: on })}
      />
      <ContactSection page={page} profile={defaults.businessProfile} onChange={patch} />
      <ColourSection
        subject="booking"
        fromQuotation={fromQuotation}
        colours={colours}
        value={page.appearance?.colorTheme}
        onPick={(colorTheme) => patch({ appearance: { colorTheme } })}
      />
      <FontSection
        value={page.appearance ?? {}}
        pairings={defaults.catalogue?.fontPairings}
        sample={fontSample(form.tripDetails.destinations[0])}
        onChange={(appearance) => patch({ appearance })}
      />
      <AgencyDefaults stored={stored} />
    </TopFirst>
  );
}

interface ContactSectionProps {
  page: TripPage;
  profile: LinkPageDefaults['businessProfile'];
  /**
   * Gets the changed fields alone, not the whole page; `Designer` passes its `patch` here.
   */
  onChange: (changes: TripPage) => void;
}

/**
 * The switches decide what this page shows. The payment methods and profiles themselves belong to
 * the agency and are shared by its links, so they are not edited here but opened on the web.
 */
const ContactSection = ({ page, profile, onChange }: ContactSectionProps) => (
  <FormSection
    icon="wallet-outline"
    title="Contact & payments"
    subtitle="How your traveller pays the balance and reaches you. Here you only choose whether this page shows them."
  >
    <View className="gap-1">
      <ContactSwitches subject="booking" value={page} profile={profile} onChange={onChange} />
      <SwitchRow
        icon="print-outline"
        label="Print button"
        hint="Prints the trip page or saves it as a PDF, the itinerary many travellers carry. They can still print from their browser menu."
        value={isOn(page, 'showPdfButton')}
        onChange={(showPdfButton) => onChange({ showPdfButton })}
      />
      <WebLinkRow
        iconName="create-outline"
        label="Manage payment methods and profiles"
        support="They are your agency’s, so a change in Settings reaches every link."
        path="/app/settings#settings-business"
      />
    </View>
  </FormSection>
);

/**
 * Informs and links, but changes nothing. `stored` tells whether the booking has trip page
 * settings of its own; without them, the text explains that the agency defaults are showing and
 * that updating the booking keeps them.
 */
const AgencyDefaults = ({ stored }: { stored: boolean }) => (
  <FormSection icon="options-outline" title="Agency defaults">
    <Note
      text={
        stored
          ? 'A new booking starts from your Customer Trip Page. Changing it there reaches the next booking, never this one.'
          : 'This booking was made before trip pages had their own settings, so it shows your agency defaults. Updating the booking keeps them as its own.'
      }
    />
    <WebLinkRow
      iconName="globe-outline"
      label="Customer Trip Page"
      support="What every new booking’s page says and shows."
      path="/app/bookings/link-page"
    />
  </FormSection>
);
