/*
 * Shows a menu in a transparent modal window, next to the rectangle it is given. The menu is drawn
 * twice: first invisibly in a corner to learn its size, then where `placeMenu` puts it, and only
 * then does it fade and grow in. A full-size pressable behind it closes it on a press outside.
 * Entries call `onClose` before their own action.
 */
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, Text, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useScheme, useTheme } from '@/core/theme/useTheme';
import { ModalWindow } from '@/ui/overlay/ModalWindow';
import { useTextLines } from '@/ui/rows/useTextLines';

import { ActionGlyph } from './ActionGlyph';
import type { ActionItem } from './ActionItem';
import { type MenuAnchor, placeMenu, type Size } from './placeMenu';

export interface PopupMenuProps {
  /** The rectangle of the button that the menu belongs to; null closes it. */
  anchor: MenuAnchor | null;
  items: readonly ActionItem[];
  onClose: () => void;
}

/** A small menu beside its button. An entry closes the menu first, then acts. */
export const PopupMenu = ({ anchor, items, onClose }: PopupMenuProps) => (
  <ModalWindow visible={anchor !== null} title="Menu" animation="none" transparent onRequestClose={onClose}>
    <Pressable role="button" aria-label="Close menu" className="absolute inset-0" onPress={onClose} />
    {anchor && <Menu anchor={anchor} items={items} onClose={onClose} />}
  </ModalWindow>
);

/**
 * Mounted just while there is an anchor, so the measured size and the progress start afresh at
 * each opening.
 */
function Menu({ anchor, items, onClose }: PopupMenuProps & { anchor: MenuAnchor }) {
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const dark = useScheme() === 'dark';
  const { scrim } = useTheme();
  /** The size that the entries ask for: known after one invisible drawing. */
  const [size, setSize] = useState<Size | null>(null);
  // Runs from 0 to 1. At 0 the menu is fully transparent, which hides the drawing that is there to
  // be measured.
  const progress = useSharedValue(0);
  // Null until the first layout has come in. Computed in each render, so a turned phone places the
  // menu anew, with the size measured at first.
  const place = size && placeMenu(anchor, size, window, insets);
  const isPlaced = place !== null;

  // Depends on the boolean because `place` is a new object in each render and would start the
  // animation again every time.
  useEffect(() => {
    if (isPlaced) progress.set(withTiming(1, { duration: 160, easing: Easing.out(Easing.cubic) }));
  }, [isPlaced, progress]);

  // Scales from 0.85 to 1: halfway, at 0.5, it is 0.925. The origin set with the place is the
  // corner by the button, so the menu seems to grow out of it.
  const opening = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ scale: 0.85 + 0.15 * progress.get() }],
  }));

  // Until it is placed, the menu stands at the top right without a `maxHeight`, so that it can
  // show its natural height. The first layout is kept and later ones are ignored: a height already
  // cut by `maxHeight` would otherwise pass for the natural one and change the placement.
  return (
    <Animated.View
      className={`absolute rounded-2xl ${dark ? 'bg-surface-container-high' : 'bg-surface'}`}
      style={[
        { minWidth: 200, maxWidth: 320, boxShadow: `0 4px 12px ${scrim}2e` },
        place
          ? { top: place.top, right: place.right, maxHeight: place.maxHeight, transformOrigin: `right ${place.from}` }
          : { top: 0, right: 0 },
        opening,
      ]}
      onLayout={({ nativeEvent: { layout } }) => setSize((known) => known ?? layout)}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        role="menu"
        className="rounded-2xl"
        contentContainerClassName="py-2"
        bounces={false}
        overScrollMode="never"
      >
        {items.map((item) => (
          <MenuEntry key={item.label} item={item} onClose={onClose} />
        ))}
      </ScrollView>
    </Animated.View>
  );
}

function MenuEntry({ item, onClose }: { item: ActionItem; onClose: () => void }) {
  const { error, onSurfaceVariant } = useTheme();
  const lines = useTextLines(1);
  const { icon, label, hint, disabled = false, danger, groupStart, onPress } = item;
  // The hint of an enabled entry is dropped here, both from the screen and for a screen reader.
  const reason = disabled ? hint : undefined;
  const faded = disabled ? 'opacity-40' : '';
  return (
    <>
      {groupStart && <View className="my-2 h-px bg-outline-variant" />}
      <Pressable
        role="menuitem"
        aria-label={label}
        accessibilityHint={reason}
        aria-disabled={disabled}
        disabled={disabled}
        className={`min-h-12 flex-row items-center gap-3 px-4 py-1 ${danger ? 'active:bg-error-container' : 'active:bg-surface-container'}`}
        onPress={() => {
          // Closing first keeps `onClose` from undoing state that the action sets, such as another
          // window it opens.
          onClose();
          onPress();
        }}
      >
        <View className={faded}>
          <ActionGlyph icon={icon} color={danger ? error : onSurfaceVariant} />
        </View>
        <View className="shrink">
          <Text numberOfLines={lines} className={`type-body-lg ${faded} ${danger ? 'text-error' : 'text-on-surface'}`}>
            {label}
          </Text>
          {/* Why it can't be pressed has to be read. */}
          {!!reason && <Text className="type-body-sm text-caption">{reason}</Text>}
        </View>
      </Pressable>
    </>
  );
}
