import { useState } from 'react';

import { num } from '@/quotation/draft/num';

/**
 * For a field whose owner keeps the number but not its spelling: "12." stands as typed for as long as the owner holds
 * 12, or the next digit would make it 125.
 */
export function useTypedFigure(value: string, clean: (typed: string) => string, onChange: (figure: string) => void) {
  const [typed, setTyped] = useState<string | null>(null);
  return {
    value: typed !== null && num(typed) === num(value) ? typed : value,
    onChangeText: (text: string) => {
      const figure = clean(text);
      setTyped(figure);
      onChange(figure);
    },
    onBlur: () => setTyped(null),
  };
}
