import { useState } from 'react';

import { type ProblemPlace, problemPlace } from './itemForm';

/** An item's problem shows only once a save has been refused, and from then on follows every change. */
export function useItemProblem(problem: string | null) {
  const [isTried, setTried] = useState(false);
  const [returns, setReturns] = useState(0);
  const place = problem && problemPlace(problem);
  const isFarDown = place === 'price' || place === 'quantity';
  const shown: Partial<Record<ProblemPlace, string>> = isTried && place && problem ? { [place]: problem } : {};
  return {
    shown,
    /** For the sheet, so that the problem is in sight wherever the user had scrolled to. */
    sheet: { scrollKey: String(returns), error: isTried && isFarDown ? problem : null },
    refuse: () => {
      setTried(true);
      if (!isFarDown) setReturns(returns + 1);
    },
  };
}
