/*
 * Shows one long text, folded to its first blocks, and opens either the composer to write it or
 * the sheet of templates to replace it. The text itself belongs to the parent: it comes in as
 * HTML, is split into blocks for display at each render, and goes out whole through onChange. Only
 * what is open and whether the text is unfolded are kept here.
 */
import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';

import { snackbar } from '@/core/snackbar/snackbar';
import { MoreButton } from '@/core/text/MoreButton';
import { plural } from '@/core/text/plural';
import { blockMarkers, type TermsBlock } from '@/core/text/TermsBlock';
import { termsBlocks } from '@/core/text/termsBlocks';
import { Callout } from '@/ui/act/Callout';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { NoLines } from '@/ui/editor/NoLines';
import { FormSection } from '@/ui/fields/FormSection';
import type { IconName } from '@/ui/icons/Icon';

import { BlockRow } from './BlockRow';
import { InvoiceTemplateSheet } from './InvoiceTemplateSheet';
import { TermsComposer } from './TermsComposer';

/**
 * How many blocks are shown before the text is unfolded.
 */
const FOLDED_BLOCKS = 4;

export interface TextBlockProps {
  icon: IconName;
  title: string;
  subtitle: string;
  notice?: { tone: 'warning' | 'info'; icon: IconName; text: string };
  /** Of the content library; without one there are no templates. */
  category?: string;
  example: string;
  emptyLabel: string;
  html: string;
  /**
   * Gets the whole new text, from the composer, from a picked template or from Undo.
   */
  onChange: (html: string) => void;
}

/** One long text of the invoice, with the ways to write it or take it from the library. */
export function TextBlock({
  icon,
  title,
  subtitle,
  notice,
  category,
  example,
  emptyLabel,
  html,
  onChange,
}: TextBlockProps) {
  // One value for both, so the composer and the template sheet can't be open together. Each is
  // mounted only while open, which is why the composer starts from the present text every time.
  const [open, setOpen] = useState<'composer' | 'templates' | null>(null);
  const [expanded, setExpanded] = useState(false);
  const blocks = termsBlocks(html);
  const isEmpty = blocks.length === 0;
  // Six blocks leave two folded, and the button offers two more; three would give -1, which
  // becomes 0 and hides the button.
  const folded = Math.max(0, blocks.length - FOLDED_BLOCKS);
  const verb = isEmpty ? 'Write' : 'Edit';
  const compose = () => setOpen('composer');
  const close = () => setOpen(null);

  return (
    <FormSection
      icon={icon}
      title={title}
      subtitle={subtitle}
      trailing={
        !!category && (
          <View className="-mr-2">
            <QuietButton
              icon="bookmarks-outline"
              label="Template"
              accessibilityLabel={`Use a saved ${title.toLowerCase()} template`}
              onPress={() => setOpen('templates')}
            />
          </View>
        )
      }
    >
      {notice && (
        <Callout tone={notice.tone} icon={notice.icon}>
          {notice.text}
        </Callout>
      )}
      {isEmpty ? (
        <NoLines title={emptyLabel} text={`For example — ${example}`} />
      ) : (
        <Pressable
          role="button"
          aria-label={title}
          accessibilityHint="Opens it to edit"
          className="gap-1.5 active:opacity-70"
          onPress={compose}
        >
          <Blocks blocks={expanded ? blocks : blocks.slice(0, FOLDED_BLOCKS)} />
        </Pressable>
      )}
      <View className="-my-2 -mr-2 flex-row items-center gap-4">
        <View className="flex-1">
          {folded > 0 && (
            <MoreButton
              icon
              label={expanded ? 'Show less' : `Read all · ${plural(folded, 'more block')}`}
              expanded={expanded}
              onPress={() => setExpanded(!expanded)}
            />
          )}
        </View>
        <QuietButton
          icon="pencil"
          label={verb}
          accessibilityLabel={`${verb} ${title.toLowerCase()}`}
          onPress={compose}
        />
      </View>
      {open === 'composer' && (
        <TermsComposer html={html} title={title} example={example} onDone={onChange} onClose={close} />
      )}
      {open === 'templates' && !!category && (
        <InvoiceTemplateSheet
          category={category}
          onPick={({ title: template, content }) => {
            // Closing is left to the caller by the sheet.
            close();
            // Replaces the whole text, so a template without content empties it.
            onChange(content ?? '');
            // A text unfolded before would otherwise show the new template at full length.
            setExpanded(false);
            // Here html is still the text from before the pick, as this function belongs to the
            // render in which the sheet was open; Undo puts that text back whole. An empty text
            // had nothing to lose, so no Undo is offered.
            const undo = isEmpty ? undefined : { label: 'Undo', onPress: () => onChange(html) };
            snackbar(`“${template?.trim() || 'Template'}” applied to the ${title.toLowerCase()}`, undo);
          }}
          onClose={close}
        />
      )}
    </FormSection>
  );
}

/**
 * The markers are worked out from the blocks handed in and matched by position. Folding cuts only
 * the end of the list, so it still starts at the first block.
 */
function Blocks({ blocks }: { blocks: readonly TermsBlock[] }) {
  const markers = blockMarkers(blocks);
  return blocks.map(({ key, kind, text }, index) => (
    <BlockRow key={key} kind={kind} marker={markers[index]} isFirst={index === 0} markerClassName="type-body-md">
      <Text className={`type-body-md flex-1 text-on-surface ${kind === 'heading' ? 'font-semibold' : ''}`}>{text}</Text>
    </BlockRow>
  ));
}
