/*
 * Lets the user spread a trip's nights over the cities of an offered route, with one stepper for
 * each leg, and submits the route once the nights add up. The edited legs live in local state that
 * starts from `offered`. The number placed, the hints and whether the button works are all derived
 * from that state on each render.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { plural } from '@/core/text/plural';
import { withLineAt } from '@/models/line/keyedLines';
import { toNum } from '@/models/line/toNum';
import { nightsLabel } from '@/models/stays/stayNights';
import type { RouteLeg } from '@/quotation/data/stays/StayPlan';
import { Button } from '@/ui/buttons/Button';
import { Stepper } from '@/ui/editor/Stepper';
import { TONE_TEXT } from '@/ui/rows/rowTone';

export interface RouteAnswerProps {
  offered: readonly RouteLeg[];
  tripNights: number;
  onSubmit: (route: RouteLeg[]) => void;
}

/**
 * Also gives a leg its first night in the hint: after legs of 2 and 3 nights, the third starts on
 * night 1 + 5 = 6.
 */
const nightsIn = (legs: readonly RouteLeg[]) => legs.reduce((sum, { nights }) => sum + nights, 0);

/** Shares the trip's nights among its cities. */
export function RouteAnswer({ offered, tripNights, onSubmit }: RouteAnswerProps) {
  // The initialiser runs on mount only, so a later change of `offered` does not reach the
  // steppers.
  const [legs, setLegs] = useState(() => offered.map(({ city, nights }) => ({ city, nights: toNum(nights) })));
  const placed = nightsIn(legs);
  // The second test keeps a trip of zero nights from counting as ready with nothing placed.
  const isReady = placed === tripNights && placed > 0;

  return (
    <View className="gap-2">
      <View>
        {legs.map(({ city, nights }, index) => (
          <Stepper
            // biome-ignore lint/suspicious/noArrayIndexKey: a route may pass through a city twice.
            key={index}
            label={city}
            hint={nights > 0 ? nightsLabel({ fromNight: 1 + nightsIn(legs.slice(0, index)), nights }) : 'Not staying'}
            max={tripNights}
            value={nights}
            format={(count) => `${count}N`}
            onChange={(count) => setLegs(withLineAt(legs, index, { city, nights: count }))}
          />
        ))}
      </View>
      <Text aria-live="polite" className={`type-body-md ${TONE_TEXT[isReady ? 'muted' : 'warning']}`}>
        {`${placed === tripNights ? 'All' : `${placed} of`} ${plural(tripNights, 'night')} placed`}
      </Text>
      <Button
        variant="outlined"
        label="Plan with this route"
        disabled={!isReady}
        onPress={() => onSubmit(legs.filter(({ nights }) => nights > 0))}
      />
    </View>
  );
}
