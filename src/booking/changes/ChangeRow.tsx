/*
 * Draws one change to a booking as a pressable row with its icon, title, money, description,
 * status and date. The wording and the facts come from the amendment helpers, and this component
 * decides how they look: withdrawn changes are muted, and large text gets a stacked layout.
 */
import { Pressable, Text, View } from 'react-native';
import { formatDay } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { typeset } from '@/core/text/typeset';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { DeskTile } from '@/ui/desk/DeskTile';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';
import { TONE_TEXT } from '@/ui/rows/rowTone';
import { useLargeText } from '@/ui/rows/useLargeText';
import { useRowSurface } from '@/ui/rows/useRowSurface';
import { useTextLines } from '@/ui/rows/useTextLines';

import { flagOf, isWithdrawn, moneyOf } from './amendment/amendmentFacts';
import { changeStatusWords, changeTitle } from './amendment/amendmentVocabulary';

/**
 * Keyed by `amendmentType`. A type that is missing here, or an amendment without one, falls back
 * to the 'edit-note' icon in the row.
 */
const TYPE_ICON: Readonly<Record<string, MaterialIconName>> = {
  date_change: 'event',
  passenger_change: 'group',
  service_addition: 'add-circle-outline',
  service_removal: 'remove-circle-outline',
  service_upgrade: 'north',
  service_downgrade: 'south',
  supplier_change: 'swap-horiz',
  emergency_expense: 'emergency',
  other: 'receipt-long',
};

export function ChangeRow({ amendment, onPress }: { amendment: BookingAmendment; onPress: () => void }) {
  // Doubled for the description below, so a value of 1 allows two lines and 2 allows four.
  const lines = useTextLines(1);
  // With large text the title and the amount stand one above the other, and the title gives up
  // `flex-1`, which only serves to share a row.
  const isLarge = useLargeText();
  const { description, effectiveDate } = amendment;
  const isOff = isWithdrawn(amendment);
  const status = changeStatusWords(amendment);
  const flag = flagOf(amendment);
  const { total, words } = moneyOf(amendment);
  // Being withdrawn is tested first, so a withdrawn change of -500 is struck through rather than
  // coloured as a reduction. The same -500 on a change that stands gets the primary colour, and
  // zero or more the plain one.
  const moneyLook = isOff ? 'text-caption line-through' : total < 0 ? 'text-primary-strong' : 'text-on-surface';
  // The label gathers title, description, money and status into one announcement for a screen
  // reader, and the flag follows as the hint. The effective date is in neither, so it is only
  // shown.
  return (
    <Pressable
      role="button"
      aria-label={joined([changeTitle(amendment, ' '), description, words, status.label])}
      accessibilityHint={flag?.text}
      className={`flex-row gap-3 rounded-sm px-4 py-3 active:bg-surface-container-high ${useRowSurface()}`}
      onPress={onPress}
    >
      <DeskTile icon={TYPE_ICON[amendment.amendmentType ?? ''] ?? 'edit-note'} muted={isOff} />
      <View className="flex-1 gap-1">
        <View className={isLarge ? '' : 'flex-row items-start gap-2'}>
          <Text
            numberOfLines={2}
            className={`type-title-sm ${isLarge ? '' : 'flex-1'} ${isOff ? 'text-on-surface-variant' : 'text-on-surface'}`}
          >
            {typeset(changeTitle(amendment))}
          </Text>
          <Text className={`type-title-sm font-semibold ${moneyLook}`}>{words}</Text>
        </View>
        <Text numberOfLines={2 * lines} className="type-body-md text-on-surface-variant">
          {typeset(description ?? '')}
        </Text>
        <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1 pt-0.5">
          <ToneBadge size="sm" {...status} />
          {flag && <Text className={`type-body-sm ${TONE_TEXT[flag.tone]}`}>{flag.text}</Text>}
          {!!effectiveDate && <Text className="type-body-sm text-caption">{formatDay(effectiveDate)}</Text>}
        </View>
      </View>
    </Pressable>
  );
}
