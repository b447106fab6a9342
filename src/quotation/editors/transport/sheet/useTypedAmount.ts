import { useState } from 'react';

import { numberOrZero } from '@/models/line/numberOrZero';
import { cleanMoney } from '@/quotation/draft/num';

const amountOf = (text: string | null) => String(numberOrZero(text));

/** A line holds "0" for no price, which a field shows empty; yet "0." has to stand on the way to "0.5". */
export function useTypedAmount(amount: string | null, onChange: (amount: string) => void) {
  const [typed, setTyped] = useState('');
  const held = amountOf(amount);
  const untouched = held === '0' ? '' : held;
  return {
    value: amountOf(typed) === held ? typed : untouched,
    onChangeText: (text: string) => {
      setTyped(cleanMoney(text));
      onChange(amountOf(cleanMoney(text)));
    },
  };
}
