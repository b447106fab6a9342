/*
 * Draws one block of a long text as an input beside its marker, and reports Enter, and Backspace
 * in an empty block, instead of acting on them. The text shown is that of the block, so the parent
 * has to answer each change with an updated block. Enter comes by two ways: as a key press in a
 * browser, and as a submit on a phone.
 */
import type { Ref } from 'react';
import { Platform, TextInput, type TextInputKeyPressEvent, type TextInputProps } from 'react-native';

import type { TermsBlock } from '@/core/text/TermsBlock';
import { useInputColours } from '@/ui/fields/useInputColours';

import { BlockRow } from './BlockRow';

export interface BlockInputProps
  extends Pick<TextInputProps, 'accessibilityLabel' | 'placeholder' | 'autoFocus' | 'onFocus' | 'onChangeText'> {
  /**
   * Reaches the TextInput with the other props that are passed through, so that the parent can
   * move the focus itself.
   */
  ref: Ref<TextInput>;
  block: TermsBlock;
  marker?: string;
  isFirst: boolean;
  onEnter: () => void;
  /** Only in a block without any character. */
  onBackspace: () => void;
}

export function BlockInput({
  block: { kind, text },
  marker,
  isFirst,
  onEnter,
  onBackspace,
  ...input
}: BlockInputProps) {
  const colours = useInputColours();

  const onKeyPress = (event: TextInputKeyPressEvent) => {
    const { key } = event.nativeEvent;
    // A browser never submits a text of several lines, and would hand the key on to the block that takes the focus.
    const act = key === 'Enter' ? Platform.OS === 'web' && onEnter : key === 'Backspace' && text === '' && onBackspace;
    // On a phone Enter gives false here, because onSubmitEditing reports it; acting on both would
    // add two blocks. Backspace in a block with text also stops here and deletes a character as
    // usual.
    if (!act) return;
    event.preventDefault();
    act();
  };

  // With submitBehavior "submit", Enter sends the event without adding a line break or taking the
  // focus away, so the keyboard stays up between blocks.
  return (
    <BlockRow kind={kind} marker={marker} isFirst={isFirst} markerClassName="type-body-lg py-2">
      <TextInput
        multiline
        submitBehavior="submit"
        autoCapitalize="sentences"
        textAlignVertical="top"
        value={text}
        className={`min-w-0 flex-1 px-0 py-2 text-on-surface web:field-sizing-content web:resize-none web:outline-none ${kind === 'heading' ? 'type-title-lg font-semibold' : 'type-body-lg'}`}
        onKeyPress={onKeyPress}
        onSubmitEditing={onEnter}
        {...colours}
        {...input}
      />
    </BlockRow>
  );
}
