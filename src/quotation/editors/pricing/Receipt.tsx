import { Fragment } from 'react';
import { View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import { BillLine } from '@/ui/bill/BillLine';
import { Icon } from '@/ui/icons/Icon';
import { useLargeText } from '@/ui/rows/useLargeText';

import type { ReceiptLine } from './receiptLines';

/** The lines of a bill, with a rule above the subtotal. */
export function Receipt({ lines, withIcons = false }: { lines: readonly ReceiptLine[]; withIcons?: boolean }) {
  const isLarge = useLargeText();
  return (
    <View className="gap-3">
      {lines.map((line, index) => (
        <Fragment key={`${line.icon} ${line.label}`}>
          {line.kind === 'subtotal' && index > 0 && <View className="h-px bg-outline-variant" />}
          <Line line={line} isMarked={withIcons && !isLarge} />
        </Fragment>
      ))}
    </View>
  );
}

/** Its mark is made here, so that a new amount draws the amount alone. */
function Line({ line: { icon, ...line }, isMarked }: { line: ReceiptLine; isMarked: boolean }) {
  const { caption, success } = useTheme();
  const colour = line.tone === 'success' ? success : caption;
  const mark = icon ? <Icon name={icon} size={16} color={colour} /> : <View className="w-4" />;
  return <BillLine {...line} leading={isMarked && mark} />;
}
