import { type Href, router, useNavigationContainerRef } from 'expo-router';

type Navigator = { key?: string; index?: number; routes: readonly { name: string; state?: Navigator }[] };

/** The stack of the named tab, looked for from the root along the screens in front; none if it is in front itself. */
function stackBehind(tab: string, navigator: Navigator | undefined): Navigator | undefined {
  if (!navigator) return undefined;
  const { routes, index = 0 } = navigator;
  const front = routes[index];
  if (front?.name === tab) return undefined;
  return routes.find(({ name }) => name === tab)?.state ?? stackBehind(tab, front?.state);
}

/**
 * Opens a list or a record in its own tab, with nothing but the tab's first screen behind it.
 * What the user is looking at is never closed: it may hold a half-written sheet.
 */
export function useOpenRoute(): (href: string) => void {
  const navigation = useNavigationContainerRef();
  return (href) => {
    const [, tab = ''] = href.split('/');
    // A push that starts the app comes before the navigator is ready.
    const stack = navigation.isReady() ? stackBehind(tab, navigation.getRootState()) : undefined;
    // Else "Back" would lead to a record that was left open there hours ago.
    if (stack?.index) navigation.dispatch({ type: 'POP_TO_TOP', target: stack.key });
    router.push(href as Href, { withAnchor: true });
  };
}
