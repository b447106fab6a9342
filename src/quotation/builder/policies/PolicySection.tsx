/*
 * Frames one policy category with its title, a button for saved templates and, where it applies, a
 * note about the open draft. The category alone decides the texts and is handed back when the
 * button is pressed, so a parent can use one handler for several sections.
 */
import type { ReactNode } from 'react';
import { Pressable, Text } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { Note } from '@/quotation/editors/design/Note';
import { categoryOf } from '@/quotation/editors/library/contentLibraries';
import { FormSection } from '@/ui/fields/FormSection';
import { Icon, type IconName } from '@/ui/icons/Icon';

import { ownSectionNote } from './ownSections';
import type { PolicyCategory } from './policyTemplates';

export interface PolicySectionProps {
  category: PolicyCategory;
  icon: IconName;
  invalid?: boolean;
  /** Tells how far down the tab it lies. */
  onPlace?: (offset: number) => void;
  onTemplate: (category: PolicyCategory) => void;
  children: ReactNode;
}

/** The card of one category of the content library, which a saved template can fill. */
export function PolicySection({ category, icon, invalid, onPlace, onTemplate, children }: PolicySectionProps) {
  const { primaryStrong } = useTheme();
  // A category that isn't found gives an empty title and no subtitle instead of failing here.
  const { label = '', description } = categoryOf(category) ?? {};
  // Without a draft in the store there is no note.
  const note = useBuilder(({ draft }) => draft && ownSectionNote(draft, category));
  const button = (
    <Pressable
      role="button"
      aria-label={`Use a saved ${label.toLowerCase()} template`}
      hitSlop={6}
      className="min-h-9 flex-row items-center gap-1.5 rounded-full border border-outline px-3 active:bg-surface-container"
      onPress={() => onTemplate(category)}
    >
      <Icon name="bookmarks-outline" size={14} color={primaryStrong} />
      <Text className="type-label-lg text-primary-strong">Template</Text>
    </Pressable>
  );
  // The layout callback is passed on only when a parent wants the place, and drops the section
  // name, as the parent already knows which section it asked.
  return (
    <FormSection
      {...{ icon, invalid }}
      section={category}
      onSectionLayout={onPlace && ((_, offset) => onPlace(offset))}
      title={label}
      subtitle={description}
      trailing={button}
    >
      {note && <Note icon="information-circle-outline" text={note} />}
      {children}
    </FormSection>
  );
}
