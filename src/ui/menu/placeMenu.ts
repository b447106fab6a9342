import type { EdgeInsets } from 'react-native-safe-area-context';

export interface Size {
  width: number;
  height: number;
}

/** The button's rectangle in the window. */
export interface MenuAnchor extends Size {
  x: number;
  y: number;
}

export interface MenuPlacement {
  top: number;
  right: number;
  maxHeight: number;
  /** The edge that the menu grows from. */
  from: 'top' | 'bottom';
}

const MARGIN = 8;

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value));

/** Hangs a menu under its button or stands it on top, right edges aligned, inside the screen's safe area. */
export function placeMenu(anchor: MenuAnchor, menu: Size, window: Size, insets: EdgeInsets): MenuPlacement {
  const minTop = insets.top + MARGIN;
  const maxBottom = window.height - insets.bottom - MARGIN;
  const under = anchor.y + anchor.height;
  const roomBelow = maxBottom - under;
  const roomAbove = anchor.y - minTop;

  const fitsAbove = menu.height > roomBelow && menu.height <= roomAbove;
  const fitsNowhere = menu.height > Math.max(roomBelow, roomAbove);
  const from = fitsAbove || (fitsNowhere && roomAbove > roomBelow) ? 'bottom' : 'top';

  const right = Math.min(window.width - (anchor.x + anchor.width), window.width - insets.left - MARGIN - menu.width);
  return {
    top: clamp(from === 'top' ? under : anchor.y - menu.height, minTop, maxBottom - menu.height),
    right: Math.max(insets.right + MARGIN, right),
    maxHeight: maxBottom - minTop,
    from,
  };
}
