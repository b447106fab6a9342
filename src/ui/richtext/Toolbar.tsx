import { Fragment } from 'react';
import { Pressable, ScrollView, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { selectedState } from '@/ui/buttons/selectedState';
import { KEEP_FOCUS } from '@/ui/fields/keepFocus';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';

import type { Command, FormatState } from './formats';

const TOOLS: readonly (readonly { command: Command; label: string; icon: MaterialIconName }[])[] = [
  [
    { command: 'undo', label: 'Undo', icon: 'undo' },
    { command: 'redo', label: 'Redo', icon: 'redo' },
  ],
  [
    { command: 'heading', label: 'Heading', icon: 'title' },
    { command: 'bulletList', label: 'Bulleted list', icon: 'format-list-bulleted' },
    { command: 'orderedList', label: 'Numbered list', icon: 'format-list-numbered' },
    { command: 'blockquote', label: 'Quote', icon: 'format-quote' },
  ],
  [
    { command: 'bold', label: 'Bold', icon: 'format-bold' },
    { command: 'italic', label: 'Italic', icon: 'format-italic' },
    { command: 'underline', label: 'Underline', icon: 'format-underlined' },
    { command: 'strike', label: 'Strikethrough', icon: 'format-strikethrough' },
  ],
];

export interface ToolbarProps {
  format: FormatState;
  onCommand: (command: Command) => void;
  onLink: () => void;
}

export function Toolbar({ format, onCommand, onLink }: ToolbarProps) {
  const onLinkedText = format.link !== null;
  return (
    <View role="toolbar" className="border-outline-variant border-b bg-surface-container" {...KEEP_FOCUS}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="always"
        contentContainerClassName="items-center p-1"
      >
        {TOOLS.map((tools) => (
          <Fragment key={tools[0]?.command}>
            {tools.map(({ command, ...tool }) => (
              <Tool
                key={command}
                {...tool}
                active={format.active.includes(command)}
                disabled={format.blocked.includes(command)}
                onPress={() => onCommand(command)}
              />
            ))}
            <View className="mx-1 h-6 w-px bg-outline-variant" />
          </Fragment>
        ))}
        <Tool icon="link" label={onLinkedText ? 'Edit link' : 'Add link'} active={onLinkedText} onPress={onLink} />
      </ScrollView>
    </View>
  );
}

interface ToolProps {
  icon: MaterialIconName;
  label: string;
  active: boolean;
  disabled?: boolean;
  onPress: () => void;
}

function Tool({ icon, label, active, disabled = false, onPress }: ToolProps) {
  const { onPrimaryContainer, onSurfaceVariant } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...selectedState(active)}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={4}
      className={`size-10 items-center justify-center rounded-full ${active ? 'bg-primary-container' : 'active:bg-surface-container-high'} ${disabled ? 'opacity-35' : ''}`}
      onPress={onPress}
    >
      <MaterialIcon name={icon} size={20} color={active ? onPrimaryContainer : onSurfaceVariant} />
    </Pressable>
  );
}
