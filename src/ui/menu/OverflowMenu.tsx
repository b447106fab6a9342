/*
 * Opens a popup menu at a three-dot button. A press measures the button's rectangle in the window,
 * and storing that rectangle is what mounts the menu; closing sets it back to null. The menu gets
 * `items` unchanged.
 */
import { useRef, useState } from 'react';
import { Pressable, type View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';

import type { ActionItem } from './ActionItem';
import { PopupMenu } from './PopupMenu';
import type { MenuAnchor } from './placeMenu';

export interface OverflowMenuProps {
  items: readonly ActionItem[];
  accessibilityLabel?: string;
  className?: string;
}

/** The three dots of a card or a list, with their menu. */
export function OverflowMenu({ items, accessibilityLabel = 'More actions', className = '' }: OverflowMenuProps) {
  // Needed to measure at each press: the button's place in the window changes as the content
  // around it scrolls.
  const button = useRef<View>(null);
  // Place and open state in one, so the menu can't be open without a rectangle to stand at.
  const [anchor, setAnchor] = useState<MenuAnchor | null>(null);
  const { onSurfaceVariant } = useTheme();
  return (
    <>
      <Pressable
        ref={button}
        role="button"
        aria-label={accessibilityLabel}
        aria-expanded={anchor !== null}
        hitSlop={4}
        className={`size-10 items-center justify-center rounded-full active:bg-surface-container-high ${className}`}
        onPress={() => button.current?.measureInWindow((x, y, width, height) => setAnchor({ x, y, width, height }))}
      >
        <Icon name="ellipsis-vertical" size={20} color={onSurfaceVariant} />
      </Pressable>
      {anchor && <PopupMenu anchor={anchor} items={items} onClose={() => setAnchor(null)} />}
    </>
  );
}
