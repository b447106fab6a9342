import { type ReactNode, useState } from 'react';
import { Keyboard, Text, View } from 'react-native';

import type { TagValues } from '@/quotation/settings/tags/tagValues';
import { AssistChip } from '@/ui/fields/AssistChip';

import { Caption } from './Caption';
import { TagSheet, type TagSheetProps } from './TagSheet';

interface Reading {
  caption: string;
  spoken: string;
  /** Of the document: "quotation". */
  noun: string;
  /** Either may be empty; with both empty there is nothing to show. */
  heading?: string;
  text: string;
}

export interface TagChipsProps {
  previews: TagValues;
  filledWith: TagSheetProps['filledWith'];
  onInsert: (id: string) => void;
  /** How the text reads with its tags filled in. Left out, there is no such preview. */
  reading?: Reading;
  /** Further chips. */
  children?: ReactNode;
}

/** Under a text with merge tags: the way to the tag sheet, and to the text as its reader gets it. */
export function TagChips({ previews, filledWith, onInsert, reading, children }: TagChipsProps) {
  const [picking, setPicking] = useState(false);
  const [previewing, setPreviewing] = useState(false);
  const isReadable = !!(reading?.heading || reading?.text);
  const pick = () => {
    // A field that kept the focus under the sheet would not bring its keyboard back.
    Keyboard.dismiss();
    setPicking(true);
  };
  return (
    <>
      <View className="flex-row flex-wrap gap-2">
        <AssistChip icon="pricetag-outline" label="Insert tag" onPress={pick} />
        {reading && (
          <AssistChip
            icon={previewing ? 'eye-off-outline' : 'eye-outline'}
            label={previewing ? 'Hide preview' : 'How it reads'}
            disabled={!isReadable}
            onPress={() => setPreviewing(!previewing)}
          />
        )}
        {children}
      </View>
      {reading && previewing && isReadable && <ReadingPanel {...reading} />}
      {picking && <TagSheet {...{ previews, filledWith }} onPick={onInsert} onClose={() => setPicking(false)} />}
    </>
  );
}

const ReadingPanel = ({ caption, spoken, noun, heading, text }: Reading) => (
  <View role="region" aria-label={spoken} className="gap-2 rounded-xl bg-surface-container p-4">
    <Caption text={caption} />
    {!!heading && <Text className="type-title-lg text-on-surface">{heading}</Text>}
    {!!text && <Text className="type-body-md text-on-surface">{text}</Text>}
    <Text className="type-body-sm text-caption">{`Tags in brackets are filled in from the saved ${noun}.`}</Text>
  </View>
);
