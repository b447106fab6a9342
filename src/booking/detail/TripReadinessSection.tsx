/*
 * Draws the readiness score of a trip and a row for each check behind it, followed by priority and
 * notes. The scoring is done before it gets here: checkup brings score, title, tone and checks,
 * and this code only turns them into icons, colours and taps. A check's key ties it to the opener
 * that makes its row a button and to the hint that says where it leads. For a cancelled booking
 * the score is dropped and the rows turn neutral, yet they keep their openers.
 */
import { Pressable, Text, View } from 'react-native';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import type { Booking } from '@/records/bookings/Booking';
import type { ReadinessStatus } from '@/records/bookings/readiness/readinessStatus';
import { BADGE_TONES, type BadgeTone } from '@/ui/badges/badgeTones';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { codeWords, PRIORITY_TONE } from './bookingWords';
import type { CheckKey, TripCheck, TripCheckup } from './tripCheckup';

/**
 * Typed as a full record, so a new readiness status won't compile until it has a look here.
 */
const LOOKS: Readonly<Record<ReadinessStatus, { icon: IconName; tone: BadgeTone }>> = {
  ready: { icon: 'checkmark-circle', tone: 'success' },
  partial: { icon: 'pie-chart', tone: 'info' },
  pending: { icon: 'time', tone: 'warning' },
  blocked: { icon: 'alert-circle', tone: 'danger' },
  none: { icon: 'remove-circle-outline', tone: 'neutral' },
};

/**
 * Spoken hints for the rows that can lead somewhere. A key given an opener but no text here would
 * still work as a button, just without a hint.
 */
const OPENS: Readonly<Partial<Record<CheckKey, string>>> = {
  payments: 'Opens Payments',
  vouchers: 'Opens Travel vouchers',
  suppliers: 'Opens Suppliers',
};

export interface TripReadinessSectionProps {
  booking: Booking;
  checkup: TripCheckup;
  /** The desks that this user may open. */
  openers: Partial<Record<CheckKey, () => void>>;
}

/**
 * The colour of the score circle comes from the checkup's overall tone, not from the status of a
 * single check.
 */
export function TripReadinessSection({ booking, checkup, openers }: TripReadinessSectionProps) {
  const { score, title, tone, checks } = checkup;
  const { operationalNotes, internalNotes } = booking;
  // Nothing is left to get ready: the rows only tell what there was, and lead to what was paid.
  const isCancelled = booking.status === 'cancelled';
  // Lower-cased because the tone is looked up by this key: "High" becomes "high". A missing
  // priority counts as medium, and one without a tone is shown as neutral.
  const priority = (booking.priority || 'medium').toLowerCase();
  // On a cancelled booking each check is copied with status "none", which leaves the caller's
  // checkup untouched. The score circle is one accessible element, so a screen reader speaks its
  // label. Internal notes may be a string or an object; only an object's plain text is shown, and
  // a string gives an empty value.
  return (
    <OverviewCard
      title="Trip readiness"
      subtitle={isCancelled ? undefined : 'What still has to happen before this trip can go'}
    >
      {!isCancelled && (
        <View className="flex-row items-center gap-4">
          <View
            accessible
            aria-label={`Readiness ${score} percent`}
            className={`min-h-16 min-w-16 items-center justify-center rounded-full px-1 ${BADGE_TONES[tone].pill}`}
          >
            <Text className={`type-title-md font-semibold ${BADGE_TONES[tone].text}`}>{score}%</Text>
          </View>
          <View className="flex-1">
            <Text className="type-title-md text-on-surface">{title}</Text>
            <Text className="type-body-sm text-caption">
              Suppliers and payments weigh 30% each, documents and vouchers 20%.
            </Text>
          </View>
        </View>
      )}
      <View>
        {checks.map((check) => (
          <Check
            key={check.key}
            check={isCancelled ? { ...check, status: 'none' } : check}
            onPress={openers[check.key]}
          />
        ))}
      </View>
      <View className="h-px bg-outline-variant" />
      <FactRow
        icon="flag-outline"
        label="Priority"
        value={<ToneBadge size="sm" label={codeWords(priority)} tone={PRIORITY_TONE[priority] ?? 'neutral'} />}
      />
      <FactRow icon="construct-outline" label="Operational notes" value={operationalNotes?.plainText?.trim()} />
      <FactRow
        icon="document-lock-outline"
        label="Internal notes"
        value={typeof internalNotes === 'string' ? '' : internalNotes?.plainText?.trim()}
      />
    </OverviewCard>
  );
}

/**
 * Shared by the plain and the pressable row so that both line up. The negative side margin cancels
 * the side padding: the content stays in line with the card while the pressed background reaches
 * past it.
 */
const ROW = '-mx-2 min-h-14 flex-row items-center gap-3 rounded-xl p-2';

/**
 * One body serves two wrappers: plain text without onPress, a button with a chevron when there is
 * one.
 */
function Check({ check: { key, title, status, detail }, onPress }: { check: TripCheck; onPress?: () => void }) {
  // Icons take a colour value and not a class name, so theirs is looked up in the theme.
  const theme = useTheme();
  const { icon, tone } = LOOKS[status];
  // Read out as one phrase, since the row is a single accessible element and its inner texts
  // aren't reached one by one.
  const label = joined([title, detail], ' — ');
  const content = (
    <>
      <View className={`size-10 items-center justify-center rounded-full ${BADGE_TONES[tone].pill}`}>
        <Icon name={icon} size={20} color={theme[BADGE_TONES[tone].icon]} />
      </View>
      <View className="flex-1">
        <Text className="type-body-lg text-on-surface">{title}</Text>
        {!!detail && <Text className="type-body-sm text-caption">{detail}</Text>}
      </View>
    </>
  );
  if (!onPress)
    return (
      <View accessible aria-label={label} className={ROW}>
        {content}
      </View>
    );
  return (
    <Pressable
      role="button"
      aria-label={label}
      accessibilityHint={OPENS[key]}
      className={`${ROW} active:bg-surface-container-high`}
      onPress={onPress}
    >
      {content}
      <Icon name="chevron-forward" size={20} color={theme.caption} />
    </Pressable>
  );
}
