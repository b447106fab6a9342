import { useRef } from 'react';

import type { EditorTabs } from '@/ui/composer/useEditorTabs';

/** The page has to be there before it can be scrolled. */
const AFTER_SWITCH = 60;
/** On a slow phone a page that is built for the occasion is laid out later than that; it is followed for this long. */
const PATIENCE = 1000;

/** Knows where each section of the draft lies on its tab, and leads there. */
export function useSectionScroll({ goTo, reveal }: Pick<EditorTabs<string>, 'goTo' | 'reveal'>) {
  const offsets = useRef(new Map<string, number>());
  const tabTops = useRef(new Map<string, number>());
  const sought = useRef<{ tab: string; section: string; until: number } | null>(null);

  const follow = () => {
    if (!sought.current || Date.now() > sought.current.until) return;
    const offset = offsets.current.get(sought.current.section);
    reveal(offset === undefined ? 0 : offset + (tabTops.current.get(sought.current.tab) ?? 0));
  };

  return {
    onSectionLayout: (section: string, offset: number) => {
      offsets.current.set(section, offset);
      if (section === sought.current?.section) follow();
    },
    /** Where a tab begins on its page, under a banner. */
    onTabLayout: (tab: string, offset: number) => void tabTops.current.set(tab, offset),
    goToSection: (tab: string, section: string) => {
      goTo(tab);
      sought.current = null;
      setTimeout(() => {
        sought.current = { tab, section, until: Date.now() + PATIENCE };
        follow();
      }, AFTER_SWITCH);
    },
  };
}
