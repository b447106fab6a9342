/*
 * Draws one stay as a pressable row: photo or icon, dates, name with stars, price, details and
 * status. The details and the status are worded by helpers from the same group of facts, and the
 * row adds the price and a warning icon. What is shown is also put together as one spoken label,
 * because a screen reader reads the label of the pressable in place of the texts inside it.
 */
import { Pressable, Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { typeset } from '@/core/text/typeset';
import { useTheme } from '@/core/theme/useTheme';
import { MaterialIcon } from '@/ui/icons/MaterialIcon';
import { Photo } from '@/ui/media/Photo';
import { RowBody } from '@/ui/rows/RowBody';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';
import { type HotelFacts, hotelDetails, hotelStatus } from './hotelRowTexts';

/**
 * The inherited facts are what the text helpers read; the fields added here concern only the row
 * itself.
 */
export interface HotelRowProps extends HotelFacts {
  /** The nights and the dates. */
  when: string;
  /** There are none yet, or they lie outside the trip. */
  needsDates?: boolean;
  /** A check of the whole record found something in this stay. */
  isFlagged?: boolean;
  uri: string | undefined;
  currency: string;
  onPress: () => void;
}

/**
 * What is not named before the rest pattern lands in `facts` and so reaches the helpers. A new
 * prop that is for the row alone has to be named here.
 */
export function HotelRow({ when, needsDates, isFlagged, uri, currency, onPress, ...facts }: HotelRowProps) {
  const { warning, onPrimaryContainer } = useTheme();
  // The texts with a line limit may take twice this number of lines.
  const lines = useTextLines(1);
  const { name, stars, issues, sell } = facts;
  const title = name || 'New hotel';
  const details = hotelDetails(facts);
  const status = hotelStatus(facts, currency);
  // A selling price of zero gives an empty string instead of a formatted zero, so the row shows a
  // dash and the label says that there is no price yet.
  const price = sell ? formatMoney(sell, currency) : '';
  // The stars are written out for speech: "Sea View" with 4 stars becomes "Sea View, 4 star",
  // where the row draws a digit and a star sign. A text added to the row needs its entry here too,
  // or it is not read out.
  const spoken = [stars ? `${title}, ${stars} star` : title, when, details, price || 'No price yet', status?.text];

  return (
    <Pressable
      role="button"
      aria-label={joined(spoken, '. ')}
      accessibilityHint="Opens the hotel"
      className={`flex-row gap-3 rounded-sm px-4 py-3 active:bg-surface-container-high ${useRowSurface()}`}
      onPress={onPress}
    >
      {uri ? (
        <Photo uri={uri} icon="bed-outline" className="size-14 rounded-xl" />
      ) : (
        <View className="size-14 items-center justify-center rounded-full bg-primary-container">
          <MaterialIcon name="hotel" color={onPrimaryContainer} />
        </View>
      )}
      <View className="min-w-0 flex-1 gap-0.5">
        <Text numberOfLines={2 * lines} className={`type-body-sm ${TONE_TEXT[needsDates ? 'warning' : 'muted']}`}>
          {typeset(when)}
        </Text>
        <RowBody trailing={<Text className="type-title-sm text-on-surface">{price || '—'}</Text>}>
          <View className="flex-row items-center gap-1">
            {(isFlagged || issues > 0) && <MaterialIcon name="warning-amber" size={16} color={warning} />}
            <Text
              numberOfLines={2 * lines}
              className={`type-title-md shrink ${name ? 'text-on-surface' : 'text-placeholder'}`}
            >
              {title}
              {!!stars && (
                <Text className="type-label-md text-on-surface-variant">
                  {`\u00a0\u00a0${stars}`}
                  <Text className="text-warning">★</Text>
                </Text>
              )}
            </Text>
          </View>
        </RowBody>
        <Text numberOfLines={2 * lines} className="type-body-md text-on-surface-variant">
          {typeset(details)}
        </Text>
        {status && <Text className={`type-body-sm ${TONE_TEXT[status.tone]}`}>{typeset(status.text)}</Text>}
      </View>
    </Pressable>
  );
}
