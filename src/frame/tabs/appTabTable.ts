/*
 * Lists the app's tabs once: `TabPager` matches `name` against the route names and takes its page
 * order from the rows.
 */
import type { IconName } from '@/ui/icons/Icon';

export interface AppTab {
  /** The route below the tabs. */
  name: string;
  href: '/' | '/leads' | '/quotations' | '/bookings' | '/more';
  title: string;
  icon: IconName;
  focusedIcon: IconName;
}

/**
 * Moving a row moves its page: 'leads' at 1 has 'index' and 'quotations' as the neighbours a swipe
 * can reach.
 */
export const APP_TABS: readonly AppTab[] = [
  { name: 'index', href: '/', title: 'Dashboard', icon: 'grid-outline', focusedIcon: 'grid' },
  { name: 'leads', href: '/leads', title: 'Leads', icon: 'people-outline', focusedIcon: 'people' },
  {
    name: 'quotations',
    href: '/quotations',
    title: 'Quotations',
    icon: 'document-text-outline',
    focusedIcon: 'document-text',
  },
  { name: 'bookings', href: '/bookings', title: 'Bookings', icon: 'airplane-outline', focusedIcon: 'airplane' },
  { name: 'more', href: '/more', title: 'More', icon: 'menu-outline', focusedIcon: 'menu' },
];
