import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Has a screen reader say what has opened. */
export function useAnnounce(text: string, isOpen = true): void {
  useEffect(() => {
    if (isOpen) AccessibilityInfo.announceForAccessibility(text);
  }, [text, isOpen]);
}
