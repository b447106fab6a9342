import { noteHtml } from '@/core/text/textToHtml';
import { FormSection } from '@/ui/fields/FormSection';
import { RichTextField } from '@/ui/richtext/RichTextField';

import type { BuilderTabProps } from './BuilderTabProps';

export const NotesTab = ({ draft, writer }: BuilderTabProps) => (
  <FormSection
    icon="create-outline"
    title="Internal notes"
    subtitle="Only your team sees these. They are never printed or sent."
  >
    <RichTextField
      label="Internal note"
      placeholder="Anything a colleague picking this up should know"
      minHeight={160}
      html={noteHtml(draft.internalNote)}
      onChangeHtml={(internalNote) => writer.patch({ internalNote })}
    />
  </FormSection>
);
