/*
 * Lists actions in a bottom panel, under an optional title and subtitle. The owner holds `visible`
 * and gets `onClose` both from the panel and from a pressed entry. Each entry derives its role,
 * colours and hint from its ActionItem, so the sheet keeps no state about what is chosen. A long
 * list scrolls while the title stays in place.
 */
import { Pressable, ScrollView, Text, useWindowDimensions, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { useTextLines } from '@/ui/rows/useTextLines';
import { BottomPanel } from '@/ui/sheet/BottomPanel';

import { ActionGlyph } from './ActionGlyph';
import type { ActionItem } from './ActionItem';

export interface ActionSheetProps {
  visible: boolean;
  title?: string;
  /** Shows only under a title. */
  subtitle?: string;
  actions: readonly ActionItem[];
  onClose: () => void;
}

/**
 * The part of the window's height that the list may take before it scrolls: 560 of 800. A shorter
 * list takes just what it needs.
 */
const LIST_SHARE = 0.7;

/** The actions of a record, at the bottom of the screen. An entry closes the sheet first, then acts. */
export function ActionSheet({ visible, title, subtitle, actions, onClose }: ActionSheetProps) {
  const { height } = useWindowDimensions();
  // The title may run to this many lines, the subtitle to three times as many.
  const lines = useTextLines(1);
  return (
    <BottomPanel visible={visible} title={title ?? 'Actions'} onClose={onClose}>
      {!!title && (
        <View className="px-6 pt-4 pb-1">
          <Text role="heading" numberOfLines={lines} className="type-title-md font-semibold text-on-surface">
            {title}
          </Text>
          {!!subtitle && (
            <Text numberOfLines={3 * lines} className="type-body-md text-caption">
              {subtitle}
            </Text>
          )}
        </View>
      )}
      <ScrollView
        keyboardShouldPersistTaps="handled"
        className="mt-2 shrink grow-0"
        style={{ maxHeight: height * LIST_SHARE }}
        contentContainerClassName="px-2"
        bounces={false}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
      >
        {actions.map((action, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two entries may carry the same label
          <ActionEntry key={`${index} ${action.label}`} action={action} onClose={onClose} />
        ))}
      </ScrollView>
    </BottomPanel>
  );
}

function ActionEntry({ action, onClose }: { action: ActionItem; onClose: () => void }) {
  const { error, primaryStrong, onSurfaceVariant } = useTheme();
  // `selected` gets no default, unlike `disabled`: undefined makes the entry a button, while false
  // makes it a radio that is off. A default of false would turn plain actions into radios.
  const { icon, label, hint, disabled = false, danger, selected, groupStart, onPress } = action;
  // Danger wins over selection: an entry with both keeps the error colour and shows its choice by
  // `aria-checked`.
  const colour = danger ? error : selected ? primaryStrong : onSurfaceVariant;
  // Goes on the icon and the label separately and not on the whole row, because opacity on the row
  // would fade the hint too.
  const faded = disabled ? 'opacity-40' : '';
  const tint = danger ? 'active:bg-error-container' : 'active:bg-surface-container';
  const look = `${danger ? 'text-error' : 'text-on-surface'} ${danger || selected ? 'font-medium' : ''}`;

  return (
    <>
      {groupStart && <View className="mx-4 my-1 h-px bg-outline-variant" />}
      <Pressable
        role={selected === undefined ? 'button' : 'radio'}
        aria-label={label}
        accessibilityHint={hint}
        aria-checked={selected}
        aria-disabled={disabled}
        disabled={disabled}
        className={`min-h-14 flex-row items-center gap-4 rounded-2xl px-4 py-2 ${tint}`}
        onPress={() => {
          // The order matters: `onClose` run last could undo what `onPress` has just set, such as
          // another sheet opened through the same state.
          onClose();
          onPress();
        }}
      >
        <View className={faded}>
          <ActionGlyph icon={icon} color={colour} />
        </View>
        <View className="min-w-0 flex-1">
          <Text className={`type-body-lg ${look} ${faded}`}>{label}</Text>
          {/* Unfaded: of a disabled entry it says why. */}
          {!!hint && <Text className="type-body-sm text-caption">{hint}</Text>}
        </View>
      </Pressable>
    </>
  );
}
