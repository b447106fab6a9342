import { type ComponentType, createElement, useEffect, useEffectEvent, useState } from 'react';

import { snackbar } from '@/core/snackbar/snackbar';

/**
 * A sheet whose code is loaded when it is first opened. React's own `lazy` would hold it back for some 300 ms, and
 * take the screen down when the code can't be fetched.
 */
export function lazySheet<Props extends { onClose: () => void }>(load: () => Promise<ComponentType<Props>>) {
  const code: { sheet?: ComponentType<Props> } = {};
  const fetchSheet = async () => {
    code.sheet = await load();
    return code.sheet;
  };

  // biome-ignore lint/correctness/noComponentHookFactories: like `lazy`, it is called once, beside the imports.
  return function LazySheet(props: Props) {
    const [sheet, setSheet] = useState(() => code.sheet);
    const giveUp = useEffectEvent(() => {
      snackbar('That could not be opened. Try again.');
      props.onClose();
    });
    useEffect(() => {
      fetchSheet().then(
        (loaded) => setSheet(() => loaded),
        () => giveUp(),
      );
    }, []);
    return sheet ? createElement(sheet, props) : null;
  };
}
