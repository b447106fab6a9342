import { type Href, router } from 'expo-router';

/** Opens a list or a record in its own tab, with the tab's first screen behind it. */
export const openRoute = (href: string): void => router.push(href as Href, { withAnchor: true });
