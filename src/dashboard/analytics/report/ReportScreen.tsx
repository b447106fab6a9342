/*
 * Shows one analytics report in full: a range control, the chart with its metrics, the breakdown
 * table and the report's notes. ReportScreen finds the subject named in the route, and Report
 * holds the range, dimension and metric chosen. Range and dimension feed the read, whose data then
 * goes to both cards; choices made in the cards come back through the setters.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { apiErrorMessage } from '@/core/api/apiErrors';
import { useNow } from '@/core/dates/useNow';
import { snackbar } from '@/core/snackbar/snackbar';
import { Skeleton } from '@/ui/list/Skeleton';
import { PlainScreen } from '@/ui/screen/PlainScreen';
import { PlainScroll } from '@/ui/screen/PlainScroll';
import { EmptyState } from '@/ui/states/EmptyState';
import { usePull } from '@/ui/states/usePull';
import { Card } from '../../kit/Card';
import { CardRead } from '../../kit/CardRead';
import { Instrument } from '../chart/Instrument';
import { HueDisc } from '../HueDisc';
import { pickMetric } from '../metrics';
import { RangeControl } from '../RangeControl';
import { type ReportSubject, subjectOf } from '../subjects';
import { useAnalyticsRange } from '../useAnalyticsRange';
import { useReport } from '../useReport';
import { Breakdown } from './Breakdown';

/**
 * What a link may preselect. Each is optional.
 */
type Start = { range?: string; dimension?: string; metric?: string };

export function ReportScreen() {
  const { report, ...start } = useLocalSearchParams<Start & { report?: string }>();
  const subject = subjectOf(report);
  // The key remounts Report for another subject. Without it, the dimension and metric chosen for
  // one report would linger in the next, since useState takes its starting value only once.
  if (subject) return <Report key={subject.id} subject={subject} start={start} />;
  return (
    <PlainScreen title="Analytics" parent="/analytics">
      <EmptyState title="This report is not on the phone" description="Open Analytics on the web for it." />
    </PlainScreen>
  );
}

function Report({ subject: { id, title, question, hue, icon }, start }: { subject: ReportSubject; start: Start }) {
  const [range, setRange] = useAnalyticsRange(start.range);
  const [dimension, setDimension] = useState(start.dimension);
  // May name a metric that the report lacks or can't chart. pickMetric settles that at each
  // render, so this wish is kept and applies again once a report has it.
  const [metric, setMetric] = useState(start.metric);
  // The metric is left out, because changing it only picks another series from the report already
  // held.
  const read = useReport(id, range, dimension);
  const { data, isFetching, refetch } = read;
  const now = useNow();
  const { refreshing, onRefresh } = usePull(async () => {
    // The outcome is read from the result and not caught as an exception. When no figures were
    // kept, nothing is announced here, as the message is only about old ones.
    const { error, data: kept } = await refetch();
    // The figures from before still stand there, and would pass for the latest.
    if (error && kept) snackbar(apiErrorMessage(error));
  });

  // The busy sign is for a fetch behind figures already on screen. A first load has the skeleton
  // and a pull has its own spinner, so neither sets it. The breakdown has no skeleton: its card
  // appears once a table arrives, and dims as old while placeholder data stands in.
  return (
    <PlainScreen title={title} parent="/analytics" busy={isFetching && !!data && !refreshing}>
      <PlainScroll refreshing={refreshing} onRefresh={onRefresh}>
        <RangeControl value={range} onChange={setRange} now={now} />
        <View className="flex-row items-center gap-3">
          <HueDisc hue={hue} icon={icon} size={32} />
          <Text className="type-body-md flex-1 text-on-surface-variant">{question}</Text>
        </View>
        <Card>
          <CardRead read={read} skeleton={<ReportSkeleton />}>
            {(report) => (
              <Instrument
                report={report}
                hue={hue}
                metric={pickMetric(report, metric)}
                onMetric={setMetric}
                revealKey={range}
              />
            )}
          </CardRead>
        </Card>
        {data?.table && (
          <Card title="Breakdown" delay={60}>
            <Breakdown
              report={data}
              isOld={read.isPlaceholderData}
              hue={hue}
              dimension={dimension}
              onDimension={setDimension}
            />
          </Card>
        )}
        {!!data?.notes?.length && (
          <View className="gap-2 px-2">
            {data.notes.map((note) => (
              <Text key={note} className="type-body-sm text-caption">
                {note}
              </Text>
            ))}
          </View>
        )}
      </PlainScroll>
    </PlainScreen>
  );
}

const ReportSkeleton = () => (
  <>
    <Skeleton width="80%" height={88} radius={16} />
    <Skeleton width="100%" height={240} radius={16} />
  </>
);
