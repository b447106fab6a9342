/*
 * Keeps a removed rule for eight seconds and draws the line that offers it back. The hook only
 * holds the rule; putting it back is up to the caller's onUndo.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';

import { Button } from '@/ui/buttons/Button';

const UNDO_TIME = 8000;

/** The rule removed last, for as long as it can be brought back. */
export function useRemovedRule<Rule>() {
  const [removed, setRemoved] = useState<Rule | null>(null);
  useEffect(() => {
    if (removed === null) return;
    const timer = setTimeout(() => setRemoved(null), UNDO_TIME);
    // Removing another rule clears the old timer, so the newer one gets its full time.
    return () => clearTimeout(timer);
  }, [removed]);
  return [removed, setRemoved] as const;
}

export const UndoLine = ({ text, onUndo }: { text: string; onUndo: () => void }) => (
  <View aria-live="polite" className="flex-row items-center">
    <Text className="type-body-md shrink text-on-surface-variant">{text}</Text>
    <Button variant="text" label="Undo" className="-mr-3" onPress={onUndo} />
  </View>
);
