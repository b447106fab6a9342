import { type Href, router, useNavigationContainerRef } from 'expo-router';

import { frontOf, homeIndex, rootStack, TABS } from './homeTabs';

const TABS_WITH_RECORDS = ['leads', 'quotations', 'bookings', 'more'];

/** Where the route lies in its tab: "/more/customers/12" is the screen "customers/[id]" of "more". */
function placeOf(href: string) {
  const [, tab = '', ...below] = (href.split('?')[0] ?? '').split('/');
  const [list, id] = tab === 'more' ? below : [undefined, ...below];
  return { tab, id, screen: [list, id ? '[id]' : 'index'].filter(Boolean).join('/') };
}

interface OpenOptions {
  /** In place of the screen in front: an editor that has saved the record. */
  closesFront?: boolean;
}

/**
 * Opens a record or a list from anywhere. "Back" returns to where the user was, as they left it: a record of another
 * tab opens above everything, with tabs of its own. What comes from outside the app has its list behind it.
 */
export function useOpenRoute({ fromOutside = false } = {}): (href: string, options?: OpenOptions) => void {
  const navigation = useNavigationContainerRef();
  return (href, { closesFront = false } = {}) => {
    const { tab, id, screen } = placeOf(href);
    const push = () => {
      if (closesFront) router.back();
      router.push(href as Href, { withAnchor: true });
    };
    if (!navigation.isReady()) return push();

    const root = rootStack(navigation.getRootState());
    const home = root.routes[homeIndex(root)];
    // A push notification that starts the app comes before its screens.
    if (!home && fromOutside) return push();
    const front = closesFront ? root.routes[(root.index ?? 0) - 1] : frontOf(root);
    const tabs = front?.name === TABS ? front.state : undefined;
    if (!TABS_WITH_RECORDS.includes(tab) || (tabs && frontOf(tabs)?.name === tab)) return push();

    if (home && front === home && (fromOutside || !id)) {
      const stack = home.state?.routes.find(({ name }) => name === tab)?.state;
      // Else "Back" would lead to a record that was left open there hours ago.
      if (stack?.index) navigation.dispatch({ type: 'POP_TO_TOP', target: stack.key });
      return push();
    }
    // The second tap of a double tap finds the new tabs not yet drawn.
    if (front?.name === TABS && !tabs) return;
    const params = { screen, params: { id }, initial: !fromOutside };
    const payload = { name: TABS, params: { screen: tab, params } };
    navigation.dispatch({ type: closesFront ? 'REPLACE' : 'PUSH', target: root.key, payload });
  };
}
