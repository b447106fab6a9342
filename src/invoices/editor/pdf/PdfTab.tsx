/*
 * Edits how the invoice's PDF looks: the sections it shows, its colour theme, its typeface and its
 * footer. It keeps no state of its own: every value is read from the form, and every control
 * writes through one helper that merges its field into the PDF settings. The typeface sample is
 * drawn with the theme and total of the same form, so a colour picked above shows there on the
 * next render.
 */
import { View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { TypefaceBlock } from '@/quotation/editors/design/TypefaceBlock';
import { FormSection } from '@/ui/fields/FormSection';
import { Swatches } from '@/ui/fields/Swatches';
import { SwitchRow } from '@/ui/fields/SwitchRow';

import type { InvoicePdfSettings } from '../form/InvoiceForm';
import { PDF_CONTENT_TOGGLES } from '../form/invoiceEditorTables';
import type { InvoiceTabProps } from '../frame/InvoiceTabProps';
import { TextBlock } from '../terms/TextBlock';
import { invoiceTotals } from '../totals/invoiceTotals';
import { DEFAULT_FONT_FAMILY, PDF_COLOR_THEMES, resolveColorTheme } from './invoiceColorThemes';

/** How the service draws the invoice. */
export function PdfTab({ form, change }: Pick<InvoiceTabProps, 'form' | 'change'>) {
  const { pdfSettings: settings, invoiceTitle, currency, items, totals } = form;
  // The resolved theme, not the stored key, marks the swatch: a missing or unknown key shows
  // purple as chosen, without writing it to the form.
  const theme = resolveColorTheme(settings.colorTheme);
  // Builds on the form that change hands in, not on the one rendered, so that an earlier change
  // isn't overwritten by an old copy. set({ colorTheme: 'teal' }) leaves the font, footer and
  // toggles as they were.
  const set = (fields: Partial<InvoicePdfSettings>) =>
    change((current) => ({ ...current, pdfSettings: { ...current.pdfSettings, ...fields } }));

  // Defaults are applied only for display. A section counts as on unless its setting is exactly
  // false, so an invoice without that key shows the switch on, and an empty font shows the default
  // one.
  return (
    <>
      <FormSection icon="eye-outline" title="Content Sections" subtitle="Which sections appear in the invoice PDF">
        <View className="gap-1">
          {PDF_CONTENT_TOGGLES.map(({ key, ...row }) => (
            <SwitchRow key={key} {...row} value={settings[key] !== false} onChange={(on) => set({ [key]: on })} />
          ))}
        </View>
      </FormSection>
      <FormSection
        icon="color-palette-outline"
        title="Colour Theme"
        subtitle="Headings, rules, table headers and note blocks"
      >
        <Swatches
          label="Colour Theme"
          colours={PDF_COLOR_THEMES}
          value={theme.key}
          onPick={(colorTheme) => set({ colorTheme })}
        />
      </FormSection>
      <FormSection
        icon="text-outline"
        title="Typeface"
        subtitle="Any Google font. The chosen face is embedded in the PDF, so it prints in it."
      >
        <TypefaceBlock
          asSubtitle
          value={settings.fontFamily || DEFAULT_FONT_FAMILY}
          onPick={(fontFamily) => set({ fontFamily })}
          theme={theme}
          title="Tax Invoice"
          body={invoiceTitle || 'Thank you for travelling with us.'}
          figures={formatMoney(invoiceTotals({ items, totals }).total, currency)}
        />
      </FormSection>
      <TextBlock
        icon="reader-outline"
        title="Custom Footer"
        subtitle="A message printed at the bottom of every page"
        emptyLabel="No footer message"
        example="Thank you for your business! For payment queries, contact accounts@example.com."
        html={String(settings.customFooterText ?? '')}
        onChange={(customFooterText) => set({ customFooterText })}
      />
    </>
  );
}
