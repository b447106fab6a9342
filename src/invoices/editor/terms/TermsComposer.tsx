/*
 * Edits a long HTML text as a list of blocks in a sheet. The HTML is split into blocks once, on
 * opening; from then on each input or toolbar action has a function of blockEdits make the next
 * blocks and name the one to focus, and apply stores that result. Done turns the blocks back into
 * HTML and hands it over only if it differs, while closing in any other way asks first when
 * something was written.
 */
import { useState } from 'react';
import { Text, type TextInput, View } from 'react-native';

import { useUnsavedWork } from '@/core/session/unsavedWork';
import { joined } from '@/core/text/joined';
import { blankBlock, blockMarkers, isBlank, type TermsBlock } from '@/core/text/TermsBlock';
import { termsBlocks } from '@/core/text/termsBlocks';
import { termsHtml } from '@/core/text/termsHtml';
import { Callout } from '@/ui/act/Callout';
import { dialog } from '@/ui/dialog/dialog';
import { Sheet } from '@/ui/sheet/Sheet';

import { BlockInput } from './BlockInput';
import {
  type BlockEdit,
  formattingNote,
  pressBackspace,
  pressEnter,
  toggleKind,
  typeInto,
  writingStatus,
} from './blockEdits';
import { BLOCK_KINDS } from './blockKinds';
import { KindToolbar } from './KindToolbar';

export interface TermsComposerProps {
  /**
   * Split into blocks at the first render only, so a later value doesn't replace what is being
   * written. The composer has to be mounted anew to start from another text.
   */
  html: string;
  title: string;
  example: string;
  /** Only after a change, so that a text from the web keeps all that the phone can't edit. */
  onDone: (html: string) => void;
  onClose: () => void;
}

/**
 * Gives at least one block, because an empty list would leave no input to write in.
 */
function openingBlocks(html: string): readonly TermsBlock[] {
  const blocks = termsBlocks(html);
  return blocks.length > 0 ? blocks : [blankBlock()];
}

/** Writes a long text block by block. */
export function TermsComposer({ html, title, example, onDone, onClose }: TermsComposerProps) {
  // Kept for the whole life of the composer, as the text that changes are measured against.
  const [start] = useState(() => openingBlocks(html));
  // No focus is named at the start, so no input takes it on opening and the text can be read
  // first.
  const [{ blocks, focus }, setEdit] = useState<BlockEdit>({ blocks: start });
  // Not cleared when an input loses the focus, so the toolbar still knows its block. If that block
  // is removed, the lookup finds nothing and the kinds are disabled until another block is
  // focused.
  const [focusedKey, setFocusedKey] = useState<string | null>(null);
  // Changed in place, as a new entry needs no render. React sets a ref to null when its input
  // goes, hence the null values.
  const [inputs] = useState(() => new Map<string, TextInput | null>());

  const written = termsHtml(blocks);
  // Compared with the opening blocks written out again, not with the html prop: markup from the
  // web may come out differently without any edit, and that must not count as a change. Text typed
  // and then deleted again counts as none.
  const changed = written !== termsHtml(start);
  useUnsavedWork(changed);
  const isEmpty = blocks.every(isBlank);
  const markers = blockMarkers(blocks);
  const focused = blocks.find(({ key }) => key === focusedKey);
  const note = formattingNote(html);

  // An input that is there takes the focus before the one in use goes, or the keyboard would close; a new one by itself.
  const apply = (edit: BlockEdit) => {
    if (edit.focus) inputs.get(edit.focus)?.focus();
    setEdit(edit);
  };

  const done = () => {
    if (changed) onDone(written);
    onClose();
  };

  // The sheet's own close comes here as well. With nothing changed it closes without a question.
  const cancel = () => {
    if (!changed) return onClose();
    dialog.alert('Discard your changes?', `What you wrote here is not added to the ${title.toLowerCase()}.`, [
      { text: 'Keep writing', style: 'cancel' },
      { text: 'Discard', style: 'destructive', onPress: onClose },
    ]);
  };

  return (
    <Sheet
      visible
      title={title}
      onClose={cancel}
      done={{ label: 'Done', accessibilityLabel: changed ? 'Done' : 'Done, nothing changed', onPress: done }}
      footer={
        <KindToolbar current={focused?.kind} onPick={(kind) => focused && apply(toggleKind(blocks, focused, kind))} />
      }
    >
      <View className="gap-3">
        <Text aria-live="polite" className="type-body-sm text-caption">
          {writingStatus(blocks)}
        </Text>
        {!changed && !!note && <Callout tone="info">{note}</Callout>}
        <View>
          {blocks.map((block, index) => {
            const { label, placeholder } = BLOCK_KINDS[block.kind];
            // Only a number is added to the spoken name; for other kinds joined gets false here,
            // which adds nothing.
            const name = joined([label, block.kind === 'numbered' && markers[index]], ' ');
            return (
              <BlockInput
                key={block.key}
                ref={(input) => void inputs.set(block.key, input)}
                block={block}
                marker={markers[index]}
                isFirst={index === 0}
                accessibilityLabel={`${name}, block ${index + 1} of ${blocks.length}`}
                placeholder={index === 0 && isEmpty ? 'Start writing the terms' : placeholder}
                autoFocus={block.key === focus}
                onFocus={() => setFocusedKey(block.key)}
                onChangeText={(text) => apply(typeInto(blocks, block, text))}
                onEnter={() => apply(pressEnter(blocks, block))}
                onBackspace={() => apply(pressBackspace(blocks, block))}
              />
            );
          })}
        </View>
        {isEmpty && <Text className="type-body-md text-caption">{`For example — ${example}`}</Text>}
      </View>
    </Sheet>
  );
}
