/*
 * Lays out the analytics home: a range control, the revenue headline and a column of cards, each
 * with a link to its full report. The chosen range runs down to the cards, which make their own
 * reads with it. The screen makes the same reads again to learn whether an update is under way and
 * how fresh the figures are, and to feed the headline. A pull reads the shown reports anew. While
 * a new range loads, the headline keeps the words of the range its figures belong to.
 */
import { useQueryClient } from '@tanstack/react-query';
import { router } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { Text, View } from 'react-native';
import { useNow } from '@/core/dates/useNow';
import { Skeleton } from '@/ui/list/Skeleton';
import { PlainScreen } from '@/ui/screen/PlainScreen';
import { PlainScroll } from '@/ui/screen/PlainScroll';
import { usePull } from '@/ui/states/usePull';
import { updatedLine } from '../../dashboardTexts';
import { Card } from '../../kit/Card';
import { CardRead, CardSkeleton, type Read } from '../../kit/CardRead';
import { readShownAnew } from '../../readShownAnew';
import type { AnalyticsReport } from '../AnalyticsReport';
import { Instrument } from '../chart/Instrument';
import { HueDisc } from '../HueDisc';
import { pickMetric } from '../metrics';
import { RangeControl } from '../RangeControl';
import type { RangeKey } from '../ranges';
import { type ReportSubject, SUBJECTS } from '../subjects';
import { useAnalyticsRange } from '../useAnalyticsRange';
import { analyticsKeys, useReport } from '../useReport';
import { Headline } from './Headline';
import { ShareList } from './ShareList';
import { CollectionsFigures, EngagementFigures, EnquiriesFigures, QuotationsFigures } from './SubjectFigures';
import { RANKINGS, shareRows } from './shareRows';

type Ranged = { range: RangeKey };

/** Not `push`, with which a double press would open the report twice. */
const openReport = (report: string, range: RangeKey, start?: { dimension?: string; metric?: string }) =>
  router.navigate({ pathname: '/analytics/[report]', params: { report, range, ...start } });

export function AnalyticsScreen() {
  const client = useQueryClient();
  const [range, setRange] = useAnalyticsRange();
  // These match the reads of the cards below, subject by subject and cut by cut; a card whose read
  // isn't listed would count neither as busy nor towards the time of the last update. The revenue
  // read has to stay first, since the headline takes it by position.
  const reads = [
    useReport('revenue', range),
    useReport('revenue', range, 'consultant'),
    useReport('collections', range),
    useReport('quotations', range),
    useReport('enquiries', range),
    useReport('engagement', range),
  ] as const;
  const now = useNow();
  const { refreshing, onRefresh } = usePull(() => readShownAnew(client, analyticsKeys.all));
  // Counts just the reads that already have data to replace. On a first load the skeletons show
  // the wait instead.
  const isBusy = reads.some(({ isFetching, data }) => isFetching && data);
  // The newest answer among the reads. It is 0 until one has come in, and the line with the time
  // is left out that long.
  const updatedAt = Math.max(...reads.map(({ dataUpdatedAt }) => dataUpdatedAt));
  const [{ data: revenue, isError, isPlaceholderData }] = reads;
  // While another range loads, the figures and their words stay those of the range before.
  const [answered, setAnswered] = useState(range);
  // Set while rendering, so that React renders again with the new words before anything is shown.
  // The comparison with range ends the loop. After a switch, the old range stays here as long as
  // the old figures serve as placeholder data.
  if (revenue && !isPlaceholderData && answered !== range) setAnswered(range);

  // During a pull the busy flag is held back, as the scroll view already shows the refresh.
  return (
    <PlainScreen title="Analytics" parent="/more" busy={isBusy && !refreshing}>
      <PlainScroll refreshing={refreshing} onRefresh={onRefresh}>
        <RangeControl value={range} onChange={setRange} now={now} />
        <Headline report={revenue} range={answered} isOld={isPlaceholderData} hasFailed={isError} />
        <Cards range={range} />
        <View className="gap-2 px-4 pt-2">
          <Text className="type-body-sm text-center text-caption">
            Revenue excludes pass-through taxes and counts confirmed bookings in the period they were created.
          </Text>
          {updatedAt > 0 && (
            <Text className="type-body-sm text-center text-caption">{updatedLine(updatedAt, now)}</Text>
          )}
        </View>
      </PlainScroll>
    </PlainScreen>
  );
}

/** Each card makes its own read, so that an answer redraws that card alone. */
const Cards = ({ range }: Ranged) => (
  <>
    <Performance range={range} />
    <Subject subject={SUBJECTS.collections} index={1} range={range}>
      {(report) => (
        <CollectionsFigures report={report} onRow={() => openReport('collections', range, { dimension: 'method' })} />
      )}
    </Subject>
    <Subject subject={SUBJECTS.quotations} index={2} range={range}>
      {(report) => <QuotationsFigures report={report} />}
    </Subject>
    <Subject subject={SUBJECTS.enquiries} index={3} range={range}>
      {(report) => (
        <EnquiriesFigures report={report} onRow={() => openReport('enquiries', range, { dimension: 'source' })} />
      )}
    </Subject>
    <Ranked by="destination" index={4} range={range} />
    <Ranked by="consultant" index={5} range={range} />
    <Subject subject={SUBJECTS.engagement} index={6} range={range}>
      {(report) => <EngagementFigures report={report} />}
    </Subject>
  </>
);

interface SectionCardProps extends Omit<ReportSubject, 'id'> {
  /** The cards enter one after the other. */
  index: number;
  openLabel: string;
  onOpen: () => void;
  read: Read<AnalyticsReport>;
  skeleton: ReactNode;
  /**
   * Goes on to CardRead together with the read and the skeleton. As a function it needs no check
   * for a missing report in the cards themselves.
   */
  children: (report: AnalyticsReport) => ReactNode;
}

/**
 * Shared frame of the cards. The delay grows with the index, from 60 for the first card to 360 for
 * index 6, so a new card needs an index that fits its place in the column.
 */
const SectionCard = ({ title, question, hue, icon, index, openLabel, onOpen, ...body }: SectionCardProps) => (
  <Card
    title={title}
    caption={question}
    leading={<HueDisc hue={hue} icon={icon} />}
    link={{ label: openLabel, onPress: onOpen }}
    delay={60 + 50 * index}
  >
    <CardRead {...body} />
  </Card>
);

function Performance({ range }: Ranged) {
  const read = useReport('revenue', range);
  // Undefined until a card of the strip is pressed. It is kept apart from the range, so a choice
  // outlasts a change of range.
  const [chosen, setChosen] = useState<string>();
  // Worked out from the answer and the choice on each render. The chart and the link both use the
  // result, so the full report opens with the metric that is on the chart.
  const metric = pickMetric(read.data, chosen);
  return (
    <SectionCard
      {...SUBJECTS.revenue}
      title="Performance"
      index={0}
      openLabel="Open the revenue report"
      onOpen={() => openReport('revenue', range, { metric })}
      read={read}
      skeleton={<ChartSkeleton />}
    >
      {(report) => (
        <Instrument report={report} hue={SUBJECTS.revenue.hue} metric={metric} onMetric={setChosen} revealKey={range} />
      )}
    </SectionCard>
  );
}

type SubjectProps = Ranged & Pick<SectionCardProps, 'index' | 'children'> & { subject: ReportSubject };

/**
 * Card for a report without a choice of its own: the subject gives title, hue, icon and report id,
 * and the caller gives the figures as a function of the report.
 */
function Subject({ subject, range, ...card }: SubjectProps) {
  return (
    <SectionCard
      {...subject}
      {...card}
      openLabel={`Open the ${subject.title.toLowerCase()} report`}
      onOpen={() => openReport(subject.id, range)}
      read={useReport(subject.id, range)}
      skeleton={<CardSkeleton figures rows={2} />}
    />
  );
}

/**
 * The keys double as the dimension in the opened report and as the keys into RANKINGS, so all
 * three have to go by the same names.
 */
const RANKED = {
  destination: {
    title: 'Top destinations',
    question: 'Where the revenue comes from',
    hue: 'cyan',
    icon: 'location-outline',
    openLabel: 'Open revenue by destination',
  },
  consultant: {
    title: 'Team',
    question: 'Who is bringing the revenue in',
    hue: 'purple',
    icon: 'people-outline',
    openLabel: 'Open revenue by consultant',
  },
} as const;

function Ranked({ by, index, range }: Ranged & { by: keyof typeof RANKED; index: number }) {
  const isTeam = by === 'consultant';
  // Left to itself the revenue report is cut by destination, and that read is made anyway.
  const read = useReport('revenue', range, isTeam ? by : undefined);
  // Shared by the card's link and the rows, so both lead to the revenue report cut by this
  // dimension.
  const open = () => openReport('revenue', range, { dimension: by });
  // A ranking of one person or none says nothing, so the team card goes away. A missing table
  // counts as no rows. While there is no data yet the card stays, with its skeleton. The check
  // follows the hook, which has to run on every render.
  if (isTeam && read.data && (read.data.table?.rows.length ?? 0) < 2) return null;
  return (
    <SectionCard {...RANKED[by]} index={index} onOpen={open} read={read} skeleton={<CardSkeleton figures rows={3} />}>
      {(report) => (
        <ShareList
          rows={shareRows(report, RANKINGS[by])}
          hue={RANKED[by].hue}
          empty="No confirmed bookings in this period yet."
          people={isTeam}
          onPress={open}
        />
      )}
    </SectionCard>
  );
}

/**
 * Follows the shape of Instrument, a strip of bordered tiles over a chart, so that little moves
 * when the figures arrive. The negative margin lets the strip run on towards the card's right
 * edge.
 */
const ChartSkeleton = () => (
  <>
    <View className="-mr-4 flex-row gap-2">
      {[1, 2, 3].map((tile) => (
        <View key={tile} className="w-32 gap-2.5 rounded-2xl border border-outline-variant p-3">
          <Skeleton width={70} height={10} />
          <Skeleton width={90} height={22} radius={8} />
          <Skeleton width={46} height={10} />
        </View>
      ))}
    </View>
    <Skeleton width="100%" height={180} radius={16} />
  </>
);
