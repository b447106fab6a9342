/*
 * Turns a tab's transport lines and the number of nights into the head of that tab. The totals
 * come from transportStats and the covered days from the same lines laid out as day cards, so both
 * follow the lines without state of their own. With lines, it shows the coverage card and the way
 * to clear them; without lines, an intro takes the card's place. Where there are neither lines nor
 * trip days, a row that adds to day 1 and the hint in the footer join the intro.
 */
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { tripDayCount } from '@/models/line/tripDays';
import { daysWithTransport } from '@/models/transport/dayCoverage';
import { dayCards } from '@/models/transport/dayRows';
import type { TransportLine } from '@/models/transport/TransportLine';
import { transportStats } from '@/models/transport/transportStats';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup, type RowGroupProps } from '@/ui/rows/RowGroup';

import { IntroRow } from '../lines/IntroRow';
import { CoverageCard } from '../price/CoverageCard';

export interface TransportSummaryProps
  extends Pick<RowGroupProps, 'errors' | 'warnings' | 'section' | 'onSectionLayout'> {
  lines: readonly TransportLine[];
  nights: number;
  currency: string;
  /** The card's last line. */
  note?: string;
  /** What to do while there are no days to plan. */
  noDaysHint: string;
  clearHint: string;
  onClear: () => void;
  onAdd: (day: number) => void;
}

const INTRO =
  'Add a cab from your fleet with its services and seasonal rates, a cab you hire, or a speedboat, ferry, seaplane or train transfer.';

/** The head of a transport tab: what the lines come to, and how much of the trip they cover. */
export function TransportSummary(props: TransportSummaryProps) {
  // What is left in `group` is spread onto RowGroup, so a prop of the summary's own has to be
  // taken out here.
  const { lines, nights, currency, note, noDaysHint, clearHint, onClear, onAdd, ...group } = props;
  const { days, transfers, sell, cost } = transportStats({ transport: lines });
  const tripDays = tripDayCount(nights);
  // Days past the end of the trip don't count as covered: cards on days 1, 2 and 6 of a 4-day trip
  // give 2 of 4.
  const covered = [...daysWithTransport(dayCards(lines))].filter((day) => day <= tripDays).length;
  const hasLines = lines.length > 0;
  // Lines stand in for days where the trip has none, so existing lines keep the hint and the add
  // row away.
  const hasDays = hasLines || tripDays > 0;
  const [dayCount, lineCount] = [plural(days, 'day'), plural(lines.length, 'line')];
  // With no transfers this is false rather than the text of a zero count.
  const transferCount = transfers > 0 && plural(transfers, 'transfer');

  return (
    <RowGroup
      {...group}
      title={hasLines ? `Transport · ${lineCount}` : 'Transport'}
      action={hasLines ? { label: 'Clear all', hint: clearHint, onPress: onClear } : undefined}
      footer={!hasDays && noDaysHint}
    >
      {hasLines ? (
        <CoverageCard
          {...{ sell, cost, currency, note }}
          caption="Transportation"
          counts={joined([dayCount, transferCount], ' · ')}
          spoken={`Transport: ${joined([dayCount, lineCount, transferCount])}`}
          coverage={{ covered, total: tripDays, noun: 'day', suffix: 'with transport' }}
        />
      ) : (
        <IntroRow icon="directions-car" text={INTRO} />
      )}
      {!hasDays && <ActionRow icon="add" label="Add transport to day 1" onPress={() => onAdd(1)} />}
    </RowGroup>
  );
}
