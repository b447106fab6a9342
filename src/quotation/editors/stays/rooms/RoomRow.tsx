/*
 * Draws a room line as a pressable row: an icon, the title with its facts, an optional warning,
 * and the price at the end. The same title, facts and price also feed the spoken label, so what is
 * seen and what is read aloud stay in step.
 */
import { Pressable, Text } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon, type MaterialIconName } from '@/ui/icons/MaterialIcon';
import { RowBody } from '@/ui/rows/RowBody';
import { RowLeadingIcon } from '@/ui/rows/RowLeadingIcon';
import { ROW_FRAME } from '@/ui/rows/rowFrame';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';

export interface RoomRowProps {
  type: string | undefined;
  /** Stands for a missing type. */
  placeholder: string;
  count: number;
  /** Those that are no text are left out. */
  details: readonly unknown[];
  /**
   * When set, its icon takes the place of the bed and its text is added under the facts.
   */
  warning?: { icon: MaterialIconName; text: string } | false;
  /**
   * Receives the title and facts already joined as room, and "no price" where there is none, so it
   * needs no handling of gaps.
   */
  spokenLabel: (said: { room: string; price: string }) => string;
  sell: number;
  currency: string;
  onPress: () => void;
}

/** One room line in the sheet of its stay. */
export function RoomRow(props: RoomRowProps) {
  const { type, placeholder, count, details, warning, spokenLabel, sell, currency, onPress } = props;
  const colours = useTheme();
  // Facts are allowed twice as many lines as the title, whatever number this returns.
  const lines = useTextLines(1);
  // Two Deluxe rooms read "2 × Deluxe", a single one just "Deluxe". A type of only spaces counts
  // as missing and gives way to the placeholder, which is also coloured as one.
  const title = `${count > 1 ? `${count} × ` : ''}${type?.trim() || placeholder}`;
  const facts = joined(details, ' · ');
  // An empty string marks a room without a selling price; the label, the trailing text and its
  // colour all test for it.
  const price = sell > 0 ? formatMoney(sell, currency) : '';

  return (
    <Pressable
      role="button"
      aria-label={spokenLabel({ room: joined([title, facts]), price: price || 'no price' })}
      className={`${ROW_FRAME} min-h-18 py-3 active:bg-surface-container-high ${useRowSurface()}`}
      onPress={onPress}
    >
      {warning ? <MaterialIcon name={warning.icon} color={colours.warning} /> : <RowLeadingIcon icon="bed" />}
      <RowBody
        trailing={
          <Text className={`type-title-sm ${price ? 'text-on-surface' : 'text-caption'}`}>{price || 'No price'}</Text>
        }
      >
        <Text numberOfLines={lines} className={`type-body-lg ${type?.trim() ? 'text-on-surface' : 'text-placeholder'}`}>
          {title}
        </Text>
        {!!facts && (
          <Text numberOfLines={2 * lines} className="type-body-sm text-on-surface-variant">
            {facts}
          </Text>
        )}
        {warning && <Text className="type-body-sm text-warning">{warning.text}</Text>}
      </RowBody>
    </Pressable>
  );
}
