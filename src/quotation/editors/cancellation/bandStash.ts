import { create } from 'zustand';

import { onWipe } from '@/core/session/wipeLocalData';

/** Holds the rules that a change of policy type set aside, by document, for as long as the app runs. */
export function bandStash<Rule>() {
  const useStash = create<Readonly<Record<string, readonly Rule[] | undefined>>>(() => ({}));
  onWipe(() => useStash.setState({}, true));
  return {
    useStash,
    /** No rules leave what was put before. */
    put(key: string, rules: readonly Rule[]) {
      if (rules.length > 0) useStash.setState({ [key]: rules });
    },
    take(key: string) {
      const rules = useStash.getState()[key];
      useStash.setState({ [key]: undefined });
      return rules;
    },
  };
}
