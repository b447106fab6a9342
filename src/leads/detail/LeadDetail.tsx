/*
 * Lays out one enquiry: heading, menu, five tabs and at most one open sheet. The sheet state is
 * shared by the overview, the conversation tab, the menu and the return from a call, and is
 * changed through functional updates so that each builds on the latest turn. Requests made by the
 * user replace the open sheet; the one made on return from a call gives way to it. Rights are read
 * once here and handed down to the pages that need them.
 */
import { useState } from 'react';

import { joined } from '@/core/text/joined';
import type { Lead, LeadActivityEntry } from '@/records/leads/Lead';
import { leadStatusMeta } from '@/records/leads/options/leadStatusMeta';
import { useLeadActions } from '@/records/leads/useLeadActions';
import { useLeadPermissions } from '@/records/leads/useLeadPermissions';
import { useScreenTitle } from '@/ui/composer/useScreenTitle';
import { DetailScreen } from '@/ui/detail/screen/DetailScreen';
import { usePanelTop } from '@/ui/detail/screen/usePanelTop';

import { useReachAndLog } from '../contact/useReachAndLog';
import { LeadSheetHost } from '../LeadSheetHost';
import type { LeadSheetRequest } from '../LeadSheetRequest';
import { DOT, quotationCount } from '../leadLines';
import { ActivityTab } from './ActivityTab';
import { ConversationTab } from './ConversationTab';
import { LeadHeading } from './LeadHeading';
import { LeadOverviewPage } from './overview/LeadOverviewPage';
import { QuotationsTab } from './QuotationsTab';
import { RequirementTab } from './RequirementTab';

/**
 * These keys tie the tab list to the switch in renderPage. A new key needs an entry in both: the
 * list to be reachable, the switch to have a page.
 */
type Tab = 'overview' | 'requirement' | 'conversation' | 'activity' | 'quotations';

export interface LeadDetailProps {
  lead: Lead;
  /**
   * Left out while there is no activity data; activityLoading and activityFailed tell why.
   */
  communications?: readonly LeadActivityEntry[];
  activityLoading: boolean;
  activityFailed: boolean;
  onRefresh: () => void;
}

/**
 * One shared empty list, so that absent communications keep the same identity from render to
 * render. A new [] each time would make the version list below differ on every render.
 */
const NONE: readonly LeadActivityEntry[] = [];

/**
 * A count of 0 leaves the bare label: 3 gives 'Quotations 3', 0 gives 'Quotations'. A failed
 * activity read is passed as 0, so no number is claimed for it.
 */
const counted = (label: string, count: number) => (count ? `${label} ${count}` : label);

export function LeadDetail(props: LeadDetailProps) {
  const { lead, communications = NONE, activityLoading, activityFailed, onRefresh } = props;
  const rights = useLeadPermissions();
  const panelTop = usePanelTop();
  const [tab, setTab] = useState<Tab>('overview');
  // Each opening starts its sheet anew, also in place of one of the same kind.
  const [sheet, setSheet] = useState<{ request: LeadSheetRequest | null; turn: number }>({ request: null, turn: 0 });
  // Closing counts as a turn too: open, close, open goes 1, 2, 3. The turn is the key of the sheet
  // host, so React mounts a new one and no typed text carries over.
  const openSheet = (request: LeadSheetRequest | null) => setSheet(({ turn }) => ({ request, turn: turn + 1 }));
  // Asked for when the user comes back from a call: late enough for another sheet to be in use by then.
  const reach = useReachAndLog(lead, (request) =>
    setSheet((now) => (now.request ? now : { request, turn: now.turn + 1 })),
  );
  const menu = useLeadActions({ lead, from: 'view', onSheet: (kind) => openSheet({ kind }) });

  // A missing or blank name becomes 'Enquiry', and the same text serves the screen title, the bar,
  // the heading and the menu.
  const name = lead.name?.trim() || 'Enquiry';
  useScreenTitle(name);

  const renderPage = (key: Tab) => {
    switch (key) {
      case 'overview':
        return <LeadOverviewPage lead={lead} rights={rights} reach={reach} onSheet={openSheet} />;
      case 'requirement':
        return <RequirementTab lead={lead} />;
      case 'conversation':
        return (
          <ConversationTab
            entries={communications}
            loading={activityLoading}
            failed={activityFailed}
            canWrite={rights.update}
            onRecord={() => openSheet({ kind: 'message', tab: 'record' })}
          />
        );
      case 'activity':
        return <ActivityTab lead={lead} communications={communications} />;
      case 'quotations':
        return <QuotationsTab lead={lead} canQuote={rights.quote} />;
    }
  };

  return (
    <DetailScreen<Tab>
      head={{ barTitle: name }}
      heading={<LeadHeading lead={lead} name={name} />}
      menu={{ items: menu, title: name, subtitle: joined([lead.leadId, leadStatusMeta(lead.status).label], DOT) }}
      tabs={[
        { key: 'overview', label: 'Overview' },
        { key: 'requirement', label: 'Requirement' },
        { key: 'conversation', label: counted('Conversation', activityFailed ? 0 : communications.length) },
        { key: 'activity', label: 'Activity' },
        { key: 'quotations', label: counted('Quotations', quotationCount(lead)) },
      ]}
      tab={tab}
      onTabChange={setTab}
      version={[lead, communications, activityLoading, activityFailed, rights.update, rights.quote, rights.assign]}
      renderPage={renderPage}
      onRefresh={onRefresh}
    >
      {sheet.request && (
        <LeadSheetHost
          key={sheet.turn}
          lead={lead}
          sheet={sheet.request}
          panelTop={panelTop}
          onClose={() => openSheet(null)}
        />
      )}
    </DetailScreen>
  );
}
