/*
 * Lays out the form that sets one quotation's PDF choices over the agency's defaults. The draft
 * holds just the keys that were chosen, and the values on screen come from resolving these over
 * the defaults on every render. Each section reports a partial change, and all of them pass
 * through one function that merges the change into the draft, so a section needs no knowledge of
 * the other keys. A reset travels the same way, as a key whose value is undefined.
 */
import { View } from 'react-native';

import { fontSample } from '@/quotation/editors/design/fontSearch';
import { TypefaceBlock } from '@/quotation/editors/design/TypefaceBlock';
import { type PdfChoices, type PdfSettings, resolvePdf } from '@/quotation/settings/pdf/PdfSettings';
import { PDF_COLOR_THEMES, resolveColorTheme } from '@/quotation/settings/pdf/pdfColorThemes';
import { footerHtml, footerText, greetingHtml, greetingText, hasFormatting } from '@/quotation/settings/pdf/pdfLetters';
import { CONTENT_TOGGLES, type PdfToggle, PRICING_TOGGLES } from '@/quotation/settings/pdf/pdfToggles';
import { FormSection } from '@/ui/fields/FormSection';
import { Swatches } from '@/ui/fields/Swatches';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TopFirst } from '@/ui/screen/TopFirst';

import type { BuilderTabProps } from '../frame/BuilderTabProps';
import { noteUpload } from '../itinerary/useAssistantWork';
import { CoverSection } from './CoverSection';
import { DefaultBadge } from './DefaultBadge';
import { MessageField } from './MessageField';
import { SignatureSection } from './SignatureSection';
import { TemplateSection } from './TemplateSection';
import { useTagPreviews } from './useTagPreviews';

/** A key that is given without a value goes, and the agency's setting holds again. */
const withChoices = (choices: PdfChoices, changes: PdfChoices): PdfChoices =>
  Object.fromEntries(Object.entries({ ...choices, ...changes }).filter(([, value]) => value !== undefined));

/** How this quotation's PDF differs from the agency's. */
export function PdfTab({ draft, writer, agency: { pdfDefaults: defaults } }: BuilderTabProps) {
  // The raw choices are kept beside the resolved settings because only they tell where a value
  // comes from. A default badge needs the key to be missing here and set in the defaults, so
  // picking the agency's own colour by hand still takes the badge away.
  const choices = draft.pdf;
  const settings = resolvePdf(choices, defaults);
  // Resolved once and shared by the template miniatures, the swatches and the typeface sample, so
  // they agree. The swatches mark theme.key and not the stored string, so the marked one is the
  // theme really in use.
  const theme = resolveColorTheme(settings.colorTheme);
  const previews = useTagPreviews(draft);
  // The change is merged into the choices the writer holds at that moment, not into those of this
  // render, so an upload that ends late doesn't undo a switch pressed meanwhile. Undefined and
  // null differ: on { colorTheme: 'teal', cover: null }, the change { cover: undefined } leaves {
  // colorTheme: 'teal' }, while { cover: null } stays stored and means no cover.
  const apply = (changes: PdfChoices) => writer.patch(({ pdf }) => ({ pdf: withChoices(pdf, changes) }));
  // Both letters count as edited when their key is not undefined, so a letter emptied to '' is
  // still a choice and can be reset. Whether a letter has formatting is asked with empty choices,
  // which looks at the agency's letter and not at the text typed here.
  return (
    <TopFirst inSight={2}>
      <TemplateSection
        value={settings.pdfTemplate}
        theme={theme}
        inherited={!choices.pdfTemplate && !!defaults?.pdfTemplate}
        onPick={(pdfTemplate) => apply({ pdfTemplate })}
      />
      <CoverSection
        choice={choices.cover}
        defaults={defaults}
        onChange={(cover) => apply({ cover })}
        noteUpload={() => noteUpload(draft.startedAt)}
      />
      <FormSection
        icon="mail-open-outline"
        title="Greeting message"
        subtitle="The welcome letter under the cover. Merge tags make it read right on every quotation."
      >
        <MessageField
          label="Greeting message"
          text={greetingText(choices, defaults)}
          edited={choices.greeting !== undefined}
          formatted={hasFormatting(greetingHtml({}, defaults))}
          placeholder="Dear {{CUSTOMER_FIRST_NAME}}, thank you for asking us to put this together…"
          previews={previews}
          minHeight={200}
          onChange={(greeting) => apply({ greeting })}
          onReset={() => apply({ greeting: undefined })}
        />
      </FormSection>
      <FormSection
        icon="color-palette-outline"
        title="Colour theme"
        subtitle="Headings, rules, table headers and notes throughout the PDF"
      >
        <Swatches
          label="Colour theme"
          colours={PDF_COLOR_THEMES}
          value={theme.key}
          onPick={(colorTheme) => apply({ colorTheme })}
        />
        {!choices.colorTheme && !!defaults?.colorTheme && <DefaultBadge />}
      </FormSection>
      <FormSection
        icon="text-outline"
        title="Font family"
        subtitle="Any Google font. The chosen face is embedded in the PDF, so it prints in it."
      >
        <TypefaceBlock
          value={settings.fontFamily}
          theme={theme}
          title={fontSample(draft.destinations[0])}
          body="Arrive, settle in and enjoy an evening at leisure before the adventure begins."
          figures="0123456789"
          onPick={(fontFamily) => apply({ fontFamily })}
        />
        {!choices.fontFamily && !!defaults?.fontFamily && <DefaultBadge />}
      </FormSection>
      <FormSection icon="list-outline" title="Content sections" subtitle="Which sections the PDF prints">
        <Toggles rows={CONTENT_TOGGLES} settings={settings} onChange={apply} />
      </FormSection>
      <FormSection icon="pricetags-outline" title="Pricing display" subtitle="How the price is shown">
        <Toggles rows={PRICING_TOGGLES} settings={settings} onChange={apply} />
      </FormSection>
      <SignatureSection
        shown={settings.showPreparedBy}
        preparedByName={choices.preparedByName}
        preparedByTitle={choices.preparedByTitle}
        onChange={apply}
      />
      <FormSection icon="reader-outline" title="Custom footer" subtitle="The closing note at the foot of the document">
        <MessageField
          label="Custom footer"
          text={footerText(choices, defaults)}
          edited={choices.footer !== undefined}
          formatted={hasFormatting(footerHtml({}, defaults))}
          placeholder="Thank you for considering us. Any questions, call {{COMPANY_PHONE}} or write to {{COMPANY_EMAIL}}."
          previews={previews}
          minHeight={120}
          onChange={(footer) => apply({ footer })}
          onReset={() => apply({ footer: undefined })}
        />
      </FormSection>
    </TopFirst>
  );
}

type TogglesProps = { rows: readonly PdfToggle[]; settings: PdfSettings; onChange: (changes: PdfChoices) => void };

/**
 * Each switch shows the resolved setting, so an untouched one follows the agency. Pressing it
 * reports a single key, such as { showWatermark: true }, and pressing again stores false instead
 * of removing the key. The key is taken out of the row because React needs it by itself and it
 * also indexes the settings.
 */
const Toggles = ({ rows, settings, onChange }: TogglesProps) => (
  <View className="gap-1">
    {rows.map(({ key, ...row }) => (
      <SwitchRow key={key} {...row} value={settings[key]} onChange={(on) => onChange({ [key]: on })} />
    ))}
  </View>
);
