/*
 * Shows a plain screen with a long title, a menu and a busy state. The menu's Reload and the Busy
 * row run the same toggle, so either one turns the title bar's state on or off.
 */
import { useState } from 'react';

import { ListGroup } from '@/ui/list/ListGroup';
import { OverflowMenu } from '@/ui/menu/OverflowMenu';
import { PlainScreen } from '@/ui/screen/PlainScreen';
import { PlainScroll } from '@/ui/screen/PlainScroll';

export default function Plain() {
  // Starts true, so the busy look is there on opening.
  const [busy, setBusy] = useState(true);
  const toggle = () => setBusy(!busy);
  return (
    <PlainScreen
      title="Collections by payment method and month"
      parent="/"
      busy={busy}
      trailing={
        <OverflowMenu
          accessibilityLabel="Report options"
          items={[{ icon: 'refresh-outline', label: 'Reload', onPress: toggle }]}
        />
      }
    >
      <PlainScroll>
        <ListGroup title="Title bar" rows={[{ icon: 'sync-outline', label: 'Busy', toggle: busy, onPress: toggle }]} />
      </PlainScroll>
    </PlainScreen>
  );
}
