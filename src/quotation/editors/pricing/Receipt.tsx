import { Fragment } from 'react';
import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { BillLine } from '@/ui/bill/BillLine';
import { useLargeText } from '@/ui/rows/useLargeText';
import { Icon } from '@/ui/icons/Icon';

import type { ReceiptLine } from './receiptLines';

/** The lines of a bill, with a rule above the subtotal. */
export function Receipt({ lines, withIcons = false }: { lines: readonly ReceiptLine[]; withIcons?: boolean }) {
  const { caption, success } = useTheme();
  const isLarge = useLargeText();
  return (
    <View className="gap-3">
      {lines.map(({ icon, ...line }, index) => {
        const mark = icon ? (
          <Icon name={icon} size={16} color={line.tone === 'success' ? success : caption} />
        ) : (
          <View className="w-4" />
        );
        return (
          <Fragment key={`${icon} ${line.label}`}>
            {line.kind === 'subtotal' && index > 0 && <View className="h-px bg-outline-variant" />}
            <BillLine {...line} leading={withIcons && !isLarge && mark} />
          </Fragment>
        );
      })}
    </View>
  );
}
