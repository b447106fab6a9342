import { useEffect, useRef, useState } from 'react';
import type { TextInput, TextInputSelectionChangeEvent } from 'react-native';

import { insertTag } from '@/quotation/settings/tags/tagText';

/** The tag sheet has to be gone before the field can take the focus. */
const REFOCUS_MS = 50;

/** A text field into which tags are put at the cursor, which it remembers while the tag sheet has the focus. */
export function useTaggedText(text: string, maxLength: number, onChange: (text: string) => void) {
  const ref = useRef<TextInput>(null);
  const remembered = useRef({ start: text.length, end: text.length });
  const [imposed, setImposed] = useState<{ start: number; end: number }>();

  useEffect(() => {
    if (!imposed) return;
    const timer = setTimeout(() => {
      ref.current?.focus();
      setImposed(undefined);
    }, REFOCUS_MS);
    return () => clearTimeout(timer);
  }, [imposed]);

  const insert = (id: string) => {
    const { text: longer, cursor } = insertTag(text, remembered.current, id);
    if (longer.length > maxLength) return;
    onChange(longer);
    remembered.current = { start: cursor, end: cursor };
    setImposed({ start: cursor, end: cursor });
  };
  const onSelectionChange = ({ nativeEvent }: TextInputSelectionChangeEvent) => {
    remembered.current = nativeEvent.selection;
  };

  const input = { ref, value: text, maxLength, selection: imposed, onChangeText: onChange, onSelectionChange };
  return [input, insert] as const;
}
