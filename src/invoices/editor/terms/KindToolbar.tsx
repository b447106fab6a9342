/*
 * Offers a button for each kind of block, and one that hides the keyboard. It keeps no state: the
 * current kind decides which button is lit and whether they can be pressed at all, and a press is
 * only reported. The row is set up to leave the focus in the input and the keyboard open, so that
 * a press reaches the block being written.
 */
import { Keyboard, Pressable, ScrollView, Text, View } from 'react-native';
import type { TermsKind } from '@/core/text/TermsBlock';
import { useTheme } from '@/core/theme/useTheme';
import { selectedState } from '@/ui/buttons/selectedState';
import { KEEP_FOCUS } from '@/ui/fields/keepFocus';
import { Icon } from '@/ui/icons/Icon';
import { RowIconButton } from '@/ui/rows/RowIconButton';

import { BLOCK_KINDS } from './blockKinds';

/**
 * The buttons follow the order in which the kinds are written in BLOCK_KINDS. The cast is needed
 * because Object.keys is typed as plain strings.
 */
const KINDS = Object.keys(BLOCK_KINDS) as TermsKind[];

export interface KindToolbarProps {
  /** Of the block that was last written in. */
  current?: TermsKind;
  /**
   * Also called for the kind that is already lit; the composer then turns the block back into a
   * paragraph.
   */
  onPick: (kind: TermsKind) => void;
}

export const KindToolbar = ({ current, onPick }: KindToolbarProps) => (
  <View className="-mx-2 -my-2 flex-row items-center" {...KEEP_FOCUS}>
    <ScrollView horizontal showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="always" className="flex-1">
      {KINDS.map((kind) => (
        <KindButton key={kind} kind={kind} current={current} onPick={onPick} />
      ))}
    </ScrollView>
    <RowIconButton icon={{ ion: 'chevron-down' }} label="Hide the keyboard" onPress={() => Keyboard.dismiss()} />
  </View>
);

function KindButton({ kind, current, onPick }: KindToolbarProps & { kind: TermsKind }) {
  const { onPrimaryContainer, onSurfaceVariant } = useTheme();
  // A kind is drawn with its icon if it has one, otherwise with its glyph.
  const { label, icon, glyph } = BLOCK_KINDS[kind];
  // Without a current block this is false for every kind, so none is lit while all are disabled.
  const selected = kind === current;
  // Worked out as a value, not a class, since the icon takes its colour as a prop; the texts use
  // the same value to match it.
  const color = selected ? onPrimaryContainer : onSurfaceVariant;
  return (
    <Pressable
      role="button"
      aria-label={label}
      accessibilityHint={current ? `Makes this block ${label.toLowerCase()}` : 'Tap into a block first'}
      {...selectedState(selected)}
      aria-disabled={!current}
      disabled={!current}
      className={`min-h-11 flex-row items-center gap-1 rounded-full px-2 ${selected ? 'bg-primary-container' : 'active:bg-on-surface/10'} ${current ? '' : 'opacity-40'}`}
      onPress={() => onPick(kind)}
    >
      {icon ? (
        <Icon name={icon} size={18} color={color} />
      ) : (
        <Text className="type-label-lg font-bold" style={{ color }}>
          {glyph}
        </Text>
      )}
      <Text className="type-label-lg" style={{ color }}>
        {label}
      </Text>
    </Pressable>
  );
}
