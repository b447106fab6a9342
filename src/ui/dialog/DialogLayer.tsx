import type { ReactNode } from 'react';
import { View } from 'react-native';

import { outOfReach } from '@/ui/overlay/outOfReach';
import { useIsCovered } from '@/ui/overlay/useIsCovered';
import { reportLastWords } from '@/ui/richtext/lastWords';

import { DialogView } from './DialogView';
import { useShownDialog } from './useShownDialog';

/** Fills its parent with the content and shows alerts above it. What lies under an alert or a panel is silent. */
export function DialogLayer({ children }: { children: ReactNode }) {
  const request = useShownDialog();
  const covered = useIsCovered();
  return (
    <View className="flex-1" onTouchStart={reportLastWords}>
      {/* Kept as a view of its own: were it folded away and back, the content would lose focus and scroll. */}
      <View className="flex-1" collapsable={false} {...outOfReach(covered || request !== null)}>
        {children}
      </View>
      {request && <DialogView key={request.key} request={request} />}
    </View>
  );
}
