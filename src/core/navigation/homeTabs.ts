import { useNavigation, useRoute } from 'expo-router';
import { useState } from 'react';

/** The root's screen that holds the tabs. */
export const TABS = '(app)';

export interface NavigatorState {
  key?: string;
  index?: number;
  routes: readonly { key?: string; name: string; state?: NavigatorState }[];
}

export const frontOf = ({ routes, index = 0 }: NavigatorState) => routes[index];

/** The stack that everything opens on: the tabs first, then what lies over them. */
export const rootStack = (state: NavigatorState): NavigatorState => state.routes[0]?.state ?? state;

/** The signed-in home. Further tabs above it show one record each, opened from somewhere else. */
export const homeIndex = ({ routes }: NavigatorState): number => routes.findIndex(({ name }) => name === TABS);

export const isHome = (root: NavigatorState, key: string): boolean => root.routes[homeIndex(root)]?.key === key;

/** Where these tabs lie on the root stack, which never changes: whether as the home, and whether over anything. */
export function useTabsPlace(): { isHome: boolean; isOver: boolean } {
  const navigation = useNavigation();
  const { key } = useRoute();
  const [place] = useState(() => {
    const root = navigation.getState() as NavigatorState;
    return { isHome: isHome(root, key), isOver: root.routes[0]?.key !== key };
  });
  return place;
}
