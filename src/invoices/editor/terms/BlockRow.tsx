import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import type { TermsKind } from '@/core/text/TermsBlock';

export interface BlockRowProps {
  kind: TermsKind;
  marker?: string;
  isFirst: boolean;
  /** The style of the text beside the marker, so that their lines meet. */
  markerClassName: string;
  children: ReactNode;
}

/** One block of a long text beside its bullet or number. A heading keeps its distance from the block above. */
export const BlockRow = ({ kind, marker, isFirst, markerClassName, children }: BlockRowProps) => (
  <View className={`flex-row items-start ${kind === 'heading' && !isFirst ? 'pt-2' : ''}`}>
    {!!marker && (
      <Text aria-hidden className={`${markerClassName} pr-1 text-caption ${kind === 'bullet' ? 'min-w-4' : 'min-w-7'}`}>
        {marker}
      </Text>
    )}
    {children}
  </View>
);
