import { useState } from 'react';
import { Text } from 'react-native';

import { WhatsAppPreview } from '@/core/text/WhatsAppPreview';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { Section } from '@/ui/sheet/share/Section';

import { Appear } from './Appear';
import { MessageEditor, type MessageEditorProps } from './MessageEditor';

export interface WhatsAppMessageProps extends Omit<MessageEditorProps, 'label'> {
  subtitle: string;
  /** Head the preview. */
  name: string;
  phone?: string | null;
  /** Adds "Reset", which puts this text back. */
  reset?: { text: string; hint: string };
  previewNote?: string;
}

const VIEWS = [
  { value: 'edit', label: 'Edit' },
  { value: 'preview', label: 'Preview' },
] as const;

/** A drafted message: to edit, or as the customer will see it. */
export function WhatsAppMessage(props: WhatsAppMessageProps) {
  const { subtitle, name, phone, reset, previewNote, actions, ...editor } = props;
  const [view, setView] = useState<'edit' | 'preview'>('edit');
  const buttons = (
    <>
      {actions}
      {reset && (
        <QuietButton
          icon="refresh"
          label="Reset"
          accessibilityHint={reset.hint}
          disabled={editor.value === reset.text}
          onPress={() => editor.onChangeText(reset.text)}
        />
      )}
    </>
  );
  return (
    <Section title="Message" subtitle={subtitle}>
      <SegmentedButtons
        accessibilityLabel="Edit or preview the message"
        options={VIEWS}
        value={view}
        onChange={setView}
      />
      <Appear key={view} className="gap-2">
        {view === 'edit' ? (
          <MessageEditor label="WhatsApp message" actions={buttons} {...editor} />
        ) : (
          <>
            <WhatsAppPreview text={editor.value} name={name} phone={phone ?? undefined} />
            {!!previewNote && <Text className="type-body-sm text-caption">{previewNote}</Text>}
          </>
        )}
      </Appear>
    </Section>
  );
}
