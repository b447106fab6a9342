/*
 * Shows the colour themes as swatches and, under them, explains the one that follows the PDF. The
 * choice lives with the caller: `value` is the key of a colour, and a pick is reported through
 * `onPick`.
 */
import type { PageColour } from '@/quotation/settings/page/pageColours';
import { FormSection } from '@/ui/fields/FormSection';
import { Swatches } from '@/ui/fields/Swatches';
import { Note } from '../design/Note';
import type { Subject } from './subjectWords';

export interface ColourSectionProps {
  colours: readonly PageColour[];
  value: string | undefined;
  onPick: (key: string) => void;
  subject?: Subject;
  /**
   * Changes the subtitle only when the subject is a booking; for a quotation it has no effect.
   */
  fromQuotation?: boolean;
}

/**
 * `matches` is added after a comma when there is one: with "Ocean" the booking text ends "came
 * from, Ocean."
 */
function pdfNote({ matches }: PageColour, subject: Subject): string {
  const theme = matches ? `, ${matches}` : '';
  return subject === 'booking'
    ? `Match my PDF uses the PDF colour theme of the quotation this booking came from${theme}.`
    : `Match my PDF uses this quotation’s PDF colour theme${theme}. Change it in PDF Settings and the page follows.`;
}

export function ColourSection({ colours, value, onPick, subject = 'quotation', fromQuotation }: ColourSectionProps) {
  // Undefined when `value` is unset or not among the colours, and then no note is shown.
  const chosen = colours.find(({ key }) => key === value);
  return (
    <FormSection
      icon="color-palette-outline"
      title="Colours"
      subtitle={
        subject === 'booking' && fromQuotation
          ? 'One theme colours the whole page. It starts as the quotation’s, so the trip page matches the proposal.'
          : 'One theme colours the whole page: buttons, tabs, labels, the header and the background.'
      }
    >
      <Swatches label="Colours" {...{ colours, value, onPick }} />
      {chosen?.key === 'pdf' && <Note icon="document-text-outline" text={pdfNote(chosen, subject)} />}
    </FormSection>
  );
}
