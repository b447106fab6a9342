/*
 * Shows how many enquiries came in during the period and how they fared, and below that the ones
 * waiting for work now. One lead query feeds both halves: Inflow draws the period's figures, and
 * the tiles draw the work queue. Pressing a tile sets the filter of the lead list and then opens
 * that list. The card is drawn for users who may see leads, and its query is switched off for the
 * others.
 */
import { Text, View } from 'react-native';
import { formatMinutes } from '@/core/dates/formatMinutes';
import { useOpenRoute } from '@/core/navigation/useOpenRoute';
import { useMaySeeLeads } from '@/core/roles/useMaySeeLeads';
import { plural } from '@/core/text/plural';
import { startLeadList } from '@/records/leads/useLeadFilter';

import { useLeadDashboard } from '../dashboardQueries';
import type { LeadDashboard } from '../dashboardRecords';
import { grouped, growthOf, isNumber } from '../figures';
import { CardRead, CardSkeleton } from '../kit/CardRead';
import { CountTile, CountTiles } from '../kit/CountTile';
import { CardSubhead, DashCard } from '../kit/DashCard';
import { GrowthPill } from '../kit/GrowthPill';
import { Metric, MetricRow } from '../kit/Metric';
import { type DashboardPeriod, periodName } from '../periods';

/**
 * The caption tells whose enquiries are counted, and stays blank until the answer is there. An
 * answer without `workQueue` draws no body, the period's figures included.
 */
export function EnquiriesCard({ index, period }: { index: number; period: DashboardPeriod }) {
  const read = useLeadDashboard(period);
  const openRoute = useOpenRoute();
  const seesLeads = useMaySeeLeads();
  // The filter is set before the route opens, so the list can start with it instead of showing
  // other leads first.
  const openLeads = (filter: string) => {
    startLeadList(filter);
    openRoute('/leads');
  };
  // Stands after the hooks because React needs the same hooks in the same order on each render,
  // also when the permission changes.
  if (!seesLeads) return null;
  return (
    <DashCard
      index={index}
      title="Enquiries"
      caption={read.data ? (read.data.canSeeAll ? 'Everyone on the team' : 'Assigned to you') : ''}
      action={{ label: 'Leads', href: '/leads' }}
    >
      <CardRead read={read} minHeight={240} skeleton={<CardSkeleton rows={3} />}>
        {({ workQueue, canSeeAll, inflow, response }) =>
          workQueue && (
            <>
              <View className="gap-2">
                <CardSubhead title={periodName(period)} />
                <Inflow inflow={inflow} response={response} />
              </View>
              <View className="gap-2">
                <CardSubhead title="On the desk now" />
                <CountTiles>
                  <CountTile
                    value={workQueue.breached}
                    label="No reply yet"
                    tone="danger"
                    onPress={() => openLeads('breached')}
                  />
                  <CountTile
                    value={workQueue.overdue}
                    label="Follow-ups late"
                    tone="warning"
                    onPress={() => openLeads('overdue')}
                  />
                  <CountTile value={workQueue.hot} label="Hot" tone="accent" onPress={() => openLeads('hot')} />
                </CountTiles>
                {canSeeAll && workQueue.unassigned > 0 && (
                  <Text className="type-body-sm text-caption">
                    {plural(workQueue.unassigned, 'open enquiry', 'open enquiries')} not assigned to anyone
                  </Text>
                )}
              </View>
            </>
          )
        }
      </CardRead>
    </DashCard>
  );
}

/**
 * Both groups may be missing, so each figure has its own fallback: the count falls to 0, while a
 * rate or a reply time that is not known shows a dash. A conversion rate of 0 is a known figure
 * and reads "0%".
 */
function Inflow({ inflow, response }: Pick<LeadDashboard, 'inflow' | 'response'>) {
  // The second argument tells whether there is an earlier period to compare with: a prior count of
  // 0 or none at all means there is not. When the direction comes back as 'none', the pill says
  // "First period" in place of the label.
  const { direction, label } = growthOf(inflow?.growth, (inflow?.priorCreated ?? 0) > 0);
  return (
    <MetricRow>
      <Metric label="Received" value={grouped(inflow?.created ?? 0)}>
        <GrowthPill direction={direction} label={direction === 'none' ? 'First period' : label} />
      </Metric>
      <Metric
        label="Booked so far"
        value={isNumber(inflow?.conversionRate) ? `${inflow.conversionRate}%` : '—'}
        hint={inflow?.created ? plural(inflow.converted, 'enquiry', 'enquiries') : undefined}
      />
      <Metric
        label="First reply"
        value={formatMinutes(response?.medianMinutes) || '—'}
        hint={isNumber(response?.slaRate) ? `${response.slaRate}% on time` : undefined}
      />
    </MetricRow>
  );
}
