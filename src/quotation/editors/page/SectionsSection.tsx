/*
 * Shows which tabs the reader of a trip page gets, first as a summary strip and then as a list of
 * switches. Both are derived from the same filtered list, so they cannot disagree. The flags
 * belong to the caller: a press reports one flag with its new state, and the display follows when
 * the value comes back. The row for additional items opens a panel of finer flags, which go
 * through the same callback.
 */
import { Fragment } from 'react';
import { Pressable, Text, View } from 'react-native';
import { ScrollView } from 'react-native-gesture-handler';

import { useTheme } from '@/core/theme/useTheme';
import { isOn } from '@/quotation/settings/page/effectiveLink';
import {
  ADDITIONAL_KINDS,
  type AdditionalKind,
  KIND_ICONS,
  type PageSection,
  SECTION_ICONS,
} from '@/quotation/settings/page/pageSections';
import { Chip } from '@/ui/chips/Chip';
import { FormSection } from '@/ui/fields/FormSection';
import { Icon } from '@/ui/icons/Icon';
import { SwitchTrack } from '@/ui/rows/SwitchTrack';

import { Caption } from '../design/Caption';
import { Note } from '../design/Note';
import { FactChip } from '../lines/FactChip';
import { SUBJECT_WORDS, type Subject } from './subjectWords';

/**
 * The flag names come from the list of kinds, so the type follows that list.
 */
type Kind = AdditionalKind['setting'];
/**
 * A flag may be missing or null as well as true or false. Read it through isOn instead of testing
 * it directly, so that an unset flag means the same in each place.
 */
type Flags<Flag extends string> = { readonly [flag in Flag]?: boolean | null };

/**
 * The flag names are inferred from the sections alone. NoInfer keeps the value and the callback
 * from adding names of their own, so a misspelt flag there is a type error and does not widen the
 * type.
 */
export interface SectionsSectionProps<Flag extends string> {
  sections: readonly PageSection<Flag>[];
  value: Flags<NoInfer<Flag> | Kind>;
  onChange: (flag: NoInfer<Flag> | Kind, on: boolean) => void;
  subject?: Subject;
}

/** Which tabs of a trip page its reader can open. */
export function SectionsSection<Flag extends string>(props: SectionsSectionProps<Flag>) {
  const { sections, value, onChange, subject = 'quotation' } = props;
  const { noun, reader } = SUBJECT_WORDS[subject];
  // A section without a setting cannot be switched off, so it is kept whatever the flags say. With
  // five sections, one of them without a setting and two of the others off, three remain and the
  // caption reads “3 of 5 tabs”.
  const shown = sections.filter(({ setting }) => !setting || isOn<Flag>(value, setting));
  return (
    <FormSection
      icon="albums-outline"
      title="Sections on the page"
      subtitle={`The tabs your ${reader} can open on this ${noun}’s page.`}
    >
      <View
        accessible
        aria-label={`Your ${reader} sees ${shown.map(({ label }) => label).join(', ')}`}
        className="gap-2 overflow-hidden rounded-xl border border-outline-variant py-3"
      >
        <View className="px-3">
          <Caption
            text={`Your ${reader} sees`}
            trailing={<Count text={`${shown.length} of ${sections.length} tabs`} />}
          />
        </View>
        <ScrollView horizontal tabIndex={0} showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="handled">
          <View className="flex-row gap-1.5 px-3">
            {shown.map(({ key, label }, index) => (
              <FactChip key={key} icon={SECTION_ICONS[key]} label={label} highlighted={index === 0} />
            ))}
          </View>
        </ScrollView>
      </View>
      <View className="gap-1">
        {sections.map((section) => {
          const { key, setting } = section;
          // Works by identity, since filtering keeps the same section objects. Copying the
          // sections while filtering would make each row read as hidden.
          const on = shown.includes(section);
          // A section without a setting passes no toggle, which is what makes its row a locked
          // one. The callback gets the state to change to, not the present one. Hiding the
          // additional tab removes its panel but reports only that one flag, so the choice of
          // kinds is left as it was.
          return (
            <Fragment key={key}>
              <SectionRow {...{ section, on, reader }} onToggle={setting && (() => onChange(setting, !on))} />
              {setting === 'showAdditional' && on && <KindsPanel value={value} onChange={onChange} />}
            </Fragment>
          );
        })}
      </View>
      <Note
        text={`Each tab appears only when the ${noun} has something in it. A hidden tab is not sent to your ${reader} at all.`}
      />
    </FormSection>
  );
}

/**
 * The warning colour is for a count that leaves the reader with nothing to see.
 */
const Count = ({ text, warning }: { text: string; warning?: boolean }) => (
  <Text className={`type-label-md ${warning ? 'text-warning' : 'text-on-surface-variant'}`}>{text}</Text>
);

type SectionRowProps = { section: PageSection<string>; on: boolean; reader: string; onToggle?: () => void };

/**
 * The presence of the toggle decides the kind of row: with it, the whole row is one switch;
 * without it, the row is plain content with a lock. Both share the same words and row classes, so
 * the labels line up in the list.
 */
function SectionRow({ section: { key, label, short, support }, on, reader, onToggle }: SectionRowProps) {
  const { primaryStrong, caption } = useTheme();
  const row = 'min-h-14 flex-row items-center gap-4 rounded-xl py-1.5';
  // When the section is on, the short text wins over the longer one if there is one. The switch
  // also gives this line as its hint, so a screen reader hears the same consequence that is on
  // screen.
  const line = on ? (short ?? support) : `Hidden — not sent to your ${reader}.`;
  const words = (
    <>
      <Icon name={SECTION_ICONS[key]} size={22} color={on && onToggle ? primaryStrong : caption} />
      <View className="flex-1">
        <Text className={`type-body-lg ${on ? 'text-on-surface' : 'text-caption'}`}>{label}</Text>
        <Text className="type-body-sm text-caption">{line}</Text>
      </View>
    </>
  );
  // The role and the checked state sit on the row itself, as the track beside the words only draws
  // the state. The locked row says “always shown” in its label, because it has no switch state to
  // announce.
  return onToggle ? (
    <Pressable
      role="switch"
      aria-label={`Show ${label}`}
      aria-checked={on}
      accessibilityHint={line}
      className={`${row} active:bg-surface-container`}
      onPress={onToggle}
    >
      {words}
      <SwitchTrack on={on} />
    </Pressable>
  ) : (
    <View accessible aria-label={`${label}, always shown. ${support}`} className={row}>
      {words}
      <View className="min-w-13 items-center">
        <Icon name="lock-closed-outline" size={14} color={caption} />
        <Text className="type-label-sm text-caption">Always</Text>
      </View>
    </View>
  );
}

/**
 * Each chip turns one kind on or off without touching the others, so all of them can be off at
 * once. That is allowed, and the panel answers it with a warning.
 */
function KindsPanel({ value, onChange }: { value: Flags<Kind>; onChange: (kind: Kind, on: boolean) => void }) {
  // Counted with the same test that marks the chips as selected, so the figure matches what is
  // ticked. Zero changes both the colour of the count and the note at the bottom.
  const count = ADDITIONAL_KINDS.filter(({ setting }) => isOn(value, setting)).length;
  return (
    <View className="gap-3 rounded-xl border border-outline-variant p-3">
      <Caption
        text="What this tab lists"
        trailing={<Count text={`${count} of ${ADDITIONAL_KINDS.length}`} warning={count === 0} />}
      />
      <View className="flex-row flex-wrap gap-2">
        {ADDITIONAL_KINDS.map(({ setting, label }) => (
          <Chip
            key={setting}
            role="checkbox"
            size="md"
            label={label}
            icon={KIND_ICONS[setting]}
            selected={isOn(value, setting)}
            onPress={() => onChange(setting, !isOn(value, setting))}
          />
        ))}
      </View>
      {count > 0 ? (
        <Note text="A kind you leave out is not sent, so it leaves the day-by-day plan too." />
      ) : (
        <Note warning text="Nothing is selected, so the Additional tab will not appear." />
      )}
    </View>
  );
}
