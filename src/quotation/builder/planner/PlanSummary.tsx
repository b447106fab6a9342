/*
 * Tells how far the planning of hotels has come and sums up the hotels chosen so far. A small
 * function picks headline and detail from the state, and the component adds tone, icon, the note
 * on markup and the button to plan again. Running, failed and finished are told apart by the props
 * alone, with running taking precedence.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { CALLOUT_TONES } from '@/ui/act/Callout';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { Icon } from '@/ui/icons/Icon';
import type { PricedStayPlan, StayPlanTotals } from './buildStay';
import { describeMarkupSource } from './plannerMarkup';

export interface PlanSummaryProps {
  isPlanning: boolean;
  failure: string | null;
  priced: PricedStayPlan | null;
  totals: StayPlanTotals | null;
  currency: string;
  onPlanAgain: () => void;
}

/**
 * Parts that don't apply are false and are left out of the line. With 2 hotels, 5 nights, 1 empty
 * and a sell of 0 it reads '2 hotels · 5 nights · 1 night without a hotel'.
 */
function totalsLine({ hotels, nights, empty, sell }: StayPlanTotals, currency: string): string {
  const open = empty > 0 && `${plural(empty, 'night')} without a hotel`;
  const price = sell !== 0 && `Sell ${formatMoney(sell, currency)}`;
  return joined([plural(hotels, 'hotel'), plural(nights, 'night'), open, price], ' · ');
}

function linesOf({ isPlanning, failure, priced, totals, currency }: PlanSummaryProps) {
  // Tested before the failure, so an error left from the last run isn't shown while a new one is
  // going on.
  if (isPlanning) return ['Planning the stay…', 'Reading the itinerary, the enquiry and your catalogue.'];
  if (failure) return ['The stay could not be planned', failure];
  // Only a finished plan without stays means that every night is filled. When priced is null the
  // comparison is with undefined, and the general headline is used.
  const headline = priced?.stays.length === 0 ? 'Every night already has a hotel' : 'Hotels for the open nights';
  return [headline, totals && totalsLine(totals, currency)];
}

/** Where the planning stands, and what the chosen hotels come to. */
export function PlanSummary(props: PlanSummaryProps) {
  const { isPlanning, failure, priced, totals, onPlanAgain } = props;
  const colours = useTheme();
  const [headline, detail] = linesOf(props);
  // Follows the same precedence as the headline, or a new run would be announced in the colours of
  // an error.
  const { box, text, colour, icon } = CALLOUT_TONES[failure && !isPlanning ? 'error' : 'suggest'];

  // The note on markup needs at least one chosen hotel, as otherwise there is no price to explain.
  // The button is gone while planning runs, so a second run can't be started from here.
  return (
    <View className="gap-1">
      <View aria-live="polite" className={`gap-1 rounded-2xl p-4 ${box}`}>
        <View className="flex-row items-center gap-2">
          {isPlanning ? (
            <ActivityIndicator size="small" color={colours[colour]} />
          ) : (
            <Icon name={icon} size={20} color={colours[colour]} />
          )}
          <Text role="heading" className={`type-title-md flex-1 font-semibold ${text}`}>
            {headline}
          </Text>
        </View>
        {!!detail && <Text className={`type-body-md ${text}`}>{detail}</Text>}
        {priced && !!totals?.hotels && (
          <Text className={`type-body-sm pt-1 ${text}`}>
            {`Priced at ${priced.markup.percent}% markup, ${describeMarkupSource(priced.markup)}. Rates are from your catalogue; confirm availability with each hotel.`}
          </Text>
        )}
      </View>
      {!isPlanning && <QuietButton material="refresh" label="Plan again" onPress={onPlanAgain} />}
    </View>
  );
}
