/*
 * Edits the opening, the sign-off and the choice of sections of a confirmation, all of it in the
 * draft it is given, with no state of its own. A change is laid over draft.content and handed to
 * draft.setContent, which brings the new values back on the next render. The standard texts and
 * the list of sections come from draft.data, which may be absent. The save buttons at the end work
 * on the same draft.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { NoteField } from '@/ui/fields/NoteField';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';
import { Section } from '@/ui/sheet/share/Section';

import type { ConfirmationContent } from './data/ConfirmationRecord';
import { SECTION_META } from './data/confirmationVocabulary';
import type { ConfirmationDraft } from './data/useConfirmationDraft';
import { SaveChoices } from './SaveChoices';

export interface IncludeBlockProps {
  draft: ConfirmationDraft;
  /**
   * Looked up by section key; an empty or absent summary gives way to the section's general hint.
   */
  summaries: Record<string, string>;
  /** The control under a section, while that is included. */
  extras: Record<string, ReactNode>;
  disabled: boolean;
}

/** The parts and the agent's own words that go into the confirmation. */
export function IncludeBlock({ draft, summaries, extras, disabled }: IncludeBlockProps) {
  const { sections, intro, closing } = draft.content;
  // Without data the empty object leaves sectionKeys undefined, so no switches are drawn and the
  // opening has no placeholder.
  const { defaultIntro, defaultClosing, sectionKeys } = draft.data?.content ?? {};
  // Merges at the top level only. A change to sections must therefore bring the other switches
  // along, as the switch handler does by spreading sections before the new key.
  const change = (fields: ConfirmationContent) => draft.setContent({ ...draft.content, ...fields });
  const openingHint = intro
    ? 'Your own words replace the standard opening. The services list still marks anything not yet confirmed.'
    : 'Empty uses the standard opening shown in the box, which changes when the booking is fully confirmed.';
  // The standard sign-off is quoted only while the agent's own is empty, as that is when it
  // applies.
  const standardClosing = defaultClosing && !closing ? ` Empty uses “${defaultClosing}”.` : '';

  return (
    <Section
      title="What to include"
      subtitle="Switch parts of the confirmation on or off, and write your own opening. It applies to this send; save it to keep it."
    >
      <SheetField label="Opening message" hint={openingHint}>
        <NoteField
          value={intro ?? ''}
          placeholder={defaultIntro ?? undefined}
          maxLength={2000}
          editable={!disabled}
          onChangeText={(text) => change({ intro: text })}
        />
      </SheetField>
      {!!intro && (
        <QuietButton label="Use the standard opening" disabled={disabled} onPress={() => change({ intro: '' })} />
      )}
      <SheetField label="Sections">
        {sectionKeys?.map((key) => {
          // Only an explicit false leaves a section out. With sections undefined or { payments:
          // true } the payments row is on; with { payments: false } it is dimmed and its extra
          // control is not drawn.
          const included = sections?.[key] !== false;
          // Spreading undefined gives {}, so a key that SECTION_META does not know is shown under
          // its own name with no hint.
          const { label = key, hint = '' } = { ...SECTION_META[key] };
          return (
            <View key={key} className={included ? '' : 'opacity-70'}>
              <SwitchRow
                label={label}
                hint={included ? summaries[key] || hint : 'Left out of the email.'}
                value={included}
                disabled={disabled}
                onChange={(value) => change({ sections: { ...sections, [key]: value } })}
              />
              {included && extras[key]}
            </View>
          );
        })}
      </SheetField>
      <TextField
        label="Sign-off"
        value={closing ?? ''}
        maxLength={600}
        editable={!disabled}
        helper={`Shown above “Warm regards” and your agency name.${standardClosing}`}
        onChangeText={(text) => change({ closing: text })}
      />
      <SaveChoices draft={draft} />
    </Section>
  );
}
