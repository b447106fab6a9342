import { useNavigationContainerRef } from 'expo-router';

import { homeIndex, rootStack } from '@/core/navigation/homeTabs';

/** A press on a tab: closes what lies over the home, and shows the tab there, with its first screen if it was in front. */
export function useTabPress(): (tab: string, wasInFront: boolean) => void {
  const navigation = useNavigationContainerRef();
  return (tab, wasInFront) => {
    const root = rootStack(navigation.getRootState());
    const home = homeIndex(root);
    const count = (root.index ?? 0) - home;
    if (count > 0) navigation.dispatch({ type: 'POP', target: root.key, payload: { count } });

    const tabs = root.routes[home]?.state;
    navigation.dispatch({ type: 'JUMP_TO', target: tabs?.key, payload: { name: tab } });
    const stack = tabs?.routes.find(({ name }) => name === tab)?.state;
    if (!wasInFront || !stack) return;
    // A screen that was opened by its address may lie in the stack without the list.
    if (stack.routes[0]?.name !== 'index') {
      navigation.dispatch({ type: 'RESET', target: stack.key, payload: { index: 0, routes: [{ name: 'index' }] } });
    } else if (count > 0 && stack.index) navigation.dispatch({ type: 'POP_TO_TOP', target: stack.key });
  };
}
