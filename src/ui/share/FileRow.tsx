/*
 * Puts two press targets side by side: a wide area that opens the file and an icon button that
 * downloads it. They are siblings, so a press on one does not set off the other, and `disabled`
 * blocks opening only; the download button gets its own state through `download`.
 */
import type { ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';

import { IconButton, type IconButtonProps } from '@/ui/sheet/share/IconButton';
import { LeadingIcon, type LeadingTone } from '@/ui/sheet/share/LeadingIcon';

export interface FileRowProps {
  tone?: LeadingTone;
  name: string;
  /** Marks after the name. */
  tags?: ReactNode;
  /**
   * Also the row's spoken hint, because `openLabel` takes the place of the visible text for a
   * screen reader. An empty string draws no line.
   */
  detail?: string;
  /** Further lines. */
  children?: ReactNode;
  /** Spoken for the row, which opens the file. */
  openLabel: string;
  onOpen: () => void;
  disabled?: boolean;
  /**
   * The row sets the icon itself; the rest goes to the button as given.
   */
  download: Omit<IconButtonProps, 'icon'>;
}

/** A file to open, with the button that downloads it. */
export function FileRow(props: FileRowProps) {
  const { tone = 'error', name, tags, detail, children, openLabel, onOpen, disabled, download } = props;
  return (
    <View className="-mr-2 flex-row items-center">
      <Pressable
        role="button"
        aria-label={openLabel}
        accessibilityHint={detail}
        disabled={disabled}
        className="-ml-2 min-h-16 min-w-0 flex-1 flex-row items-center gap-4 rounded-xl p-2 active:bg-on-surface/10"
        onPress={onOpen}
      >
        <LeadingIcon icon="document-text" tone={tone} />
        <View className="min-w-0 flex-1 gap-0.5">
          <View className="flex-row flex-wrap items-center gap-x-2 gap-y-0.5">
            <Text numberOfLines={2} className="type-title-sm shrink text-on-surface">
              {name}
            </Text>
            {tags}
          </View>
          {!!detail && <Text className="type-body-sm text-caption">{detail}</Text>}
          {children}
        </View>
      </Pressable>
      <IconButton icon="download-outline" {...download} />
    </View>
  );
}
