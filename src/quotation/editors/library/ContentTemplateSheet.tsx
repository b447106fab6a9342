/*
 * Lets the user pick a saved template of one category, by wrapping the general template sheet with
 * the words and preview for it. The read is passed on whole, and a pick goes straight to the
 * owner, who does the replacing.
 */
import { previewOf } from '@/core/text/htmlPreview';
import { type ContentTemplate, useContentTemplates } from '@/quotation/data/builder/agencyQueries';
import { summarisePolicy } from '@/quotation/document/cancellation/cancellationTexts';

import { categoryOf } from './contentLibraries';
import { TemplateSheet } from './TemplateSheet';

export interface ContentTemplateSheetProps {
  /** A category of the quotation library. */
  category: string;
  /**
   * Named in the intro as the thing whose text is replaced; "quotation" if left out.
   */
  documentName?: string;
  onPick: (template: ContentTemplate) => void;
  onClose: () => void;
}

export function ContentTemplateSheet({
  category,
  documentName = 'quotation',
  onPick,
  onClose,
}: ContentTemplateSheetProps) {
  const read = useContentTemplates(category);
  // An unknown category still works: the label becomes "Saved" and the preview gets an empty
  // entry.
  const entry = categoryOf(category);
  const label = entry?.label ?? 'Saved';
  const name = label.toLowerCase();
  return (
    <TemplateSheet
      {...{ label, read, onPick, onClose }}
      intro={`Saved in Masters Data on the web. Picking one replaces the ${name} on this ${documentName}.`}
      failure={{ retry: 'button' }}
      empty={{
        text: `No saved ${name} yet. Write one once in Masters Data on the web and it appears here for every quotation.`,
      }}
      preview={(template) => previewOf(template, entry ?? {}, summarisePolicy)}
      blank="Nothing written in this template"
    />
  );
}
