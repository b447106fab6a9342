import type { ReactNode } from 'react';

import { Callout } from '@/ui/act/Callout';
import { SheetContent } from '@/ui/sheet/SheetContent';
import { SheetPages } from '@/ui/sheet/SheetPages';

import { Appear } from './Appear';
import type { Share } from './useShareSheet';

export interface SharePage {
  body: ReactNode;
  /** The footer's buttons, side by side. */
  actions?: ReactNode;
  hint?: string | null;
}

export interface SharePagesProps<Tab extends string> {
  share: Share<Tab>;
  pages: Record<Tab, SharePage>;
}

/** The body of a `ShareSheet`: its pages, over the failure, the hint and the buttons of the one in front. */
export function SharePages<Tab extends string>({ share, pages }: SharePagesProps<Tab>) {
  const { tab, success } = share;
  const { actions, hint } = pages[tab];
  const footer = actions && (
    <Appear key={tab} duration={150} className="flex-row gap-3">
      {actions}
    </Appear>
  );
  return (
    <SheetContent bare error={share.error} hint={hint} footer={footer}>
      <SheetPages
        pages={share.tabs.map(({ key }) => key)}
        value={tab}
        onChange={share.turnTo}
        position={share.position}
        renderPage={(key) => (
          <>
            {success?.tab === key && <Callout tone="success">{success.text}</Callout>}
            {pages[key].body}
          </>
        )}
      />
    </SheetContent>
  );
}
