/*
 * Shows a switch and, while it is on, a date field that fades in below it. Both values belong to
 * the caller, so switching off hides the field without changing the day.
 */
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';

import { type CalendarDayKey, todayKey } from '@/core/dates/dayKey';
import { DateField } from '@/ui/date/DateField';
import { Section } from '@/ui/sheet/share/Section';
import { SwitchRow, type SwitchRowProps } from '@/ui/sheet/share/SwitchRow';

export interface FollowUpSectionProps extends SwitchRowProps {
  subtitle: string;
  /**
   * Spread after `min`, which is today's key, worked out at each render while the switch is on.
   */
  day: { label: string; helper: string; value: CalendarDayKey; onChange: (day: CalendarDayKey) => void };
}

/** Whether and when to chase after this message. */
export const FollowUpSection = ({ subtitle, day, ...toggle }: FollowUpSectionProps) => (
  <Section title="Follow-up" subtitle={subtitle}>
    <SwitchRow {...toggle} />
    {toggle.value && (
      <Animated.View entering={FadeIn.duration(200)} exiting={FadeOut.duration(150)}>
        <DateField min={todayKey()} {...day} />
      </Animated.View>
    )}
  </Section>
);
