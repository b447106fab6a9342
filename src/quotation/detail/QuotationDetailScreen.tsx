import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { formatRange } from '@/core/dates/formatRange';
import { snackbar } from '@/core/snackbar/snackbar';
import { plural } from '@/core/text/plural';
import { itineraryPhotos } from '@/models/itinerary/itineraryPhotos';
import { DetailGate } from '@/ui/detail/screen/DetailGate';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { DetailScreen } from '@/ui/detail/screen/DetailScreen';
import { HeroBadge } from '@/ui/detail/screen/HeroBadge';
import { HeroFact, HeroHeading } from '@/ui/detail/screen/HeroHeading';
import type { IconName } from '@/ui/icons/Icon';
import { ActionSheet } from '@/ui/menu/ActionSheet';
import { packageNameOf } from '../data/packageNameOf';
import type { QuotationRecord } from '../data/QuotationRecord';
import type { QuotationCapabilities } from '../data/quotationCapabilities';
import { primaryPackage } from '../data/quotationPackages';
import { useQuotation } from '../data/quotationQueries';
import { quotationParty, quotationTitle, travellerTotal } from '../data/quotationTexts';
import { type QuotationStage, STAGE } from '../data/quotationVocabulary';
import type { PackageOptionForm } from '../document/PackageOption';
import { packageChoices } from '../menu/packageChoices';
import { QuotationSheetHost } from '../menu/QuotationSheetHost';
import type { QuotationSheetRequest } from '../menu/sheetFor';
import { useQuotationActions } from '../menu/useQuotationActions';
import { packageWithId } from '../workflow/acceptanceRules';
import { OverviewTab } from './OverviewTab';
import { type QuotationTab, VIEW_QUOTATION_TABS } from './quotationPages';
import { TabContent } from './TabContent';

const STAGE_ICONS: Readonly<Record<QuotationStage, IconName>> = {
  draft: 'create-outline',
  sent: 'paper-plane',
  opened: 'eye',
  negotiating: 'chatbubbles',
  won: 'trophy',
  booked: 'checkmark-circle',
  lost: 'close-circle',
  lapsed: 'time',
};

export function QuotationDetailScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <DetailGate id={id} read={useQuotation(id)} parent="/quotations" title="Quotation">
      {({ quotation, capabilities }) => <QuotationDetail quotation={quotation} caps={capabilities} />}
    </DetailGate>
  );
}

function QuotationDetail({ quotation, caps }: { quotation: QuotationRecord; caps: QuotationCapabilities }) {
  const [tab, setTab] = useState<QuotationTab>('overview');
  const [request, setRequest] = useState<QuotationSheetRequest | null>(null);
  const [isSwitching, setSwitching] = useState(false);
  // Until the user switches, the pages show the package that the customer chose.
  const [switchedTo, setSwitchedTo] = useState<PackageOptionForm['optionId']>();

  const options = quotation.packageOptions ?? [];
  const pkg = packageWithId(quotation, switchedTo) ?? primaryPackage(quotation);
  const includedIn = pkg && options.length > 1 ? packageNameOf(pkg, options.indexOf(pkg)) : undefined;
  // A sheet that a late answer asks for doesn't take the place of one in use.
  const onSheet = (asked: QuotationSheetRequest) => setRequest((open) => open ?? asked);
  const items = useQuotationActions({
    quotation,
    caps,
    onSheet,
    activePackage: includedIn,
    onSwitchPackage: () => setSwitching(true),
  });
  const choices = packageChoices(quotation, pkg, (optionId, name) => {
    setSwitchedTo(optionId);
    snackbar(`Showing ${name}`);
  });

  const renderPage = (key: QuotationTab, jump: (offset: number) => void) =>
    key === 'overview' ? (
      <OverviewTab quotation={quotation} caps={caps} isChatOpen={request?.sheet === 'chat'} onSheet={onSheet} />
    ) : (
      <DetailPage>
        <TabContent tab={key} quotation={quotation} pkg={pkg} includedIn={includedIn} onJump={jump} />
      </DetailPage>
    );

  return (
    <DetailScreen
      head={{ slides: itineraryPhotos(quotation), backdrop: 'trip' }}
      badges={<StageBadge caps={caps} />}
      heading={<QuotationHeading quotation={quotation} />}
      menu={{ items }}
      tabs={VIEW_QUOTATION_TABS}
      tab={tab}
      onTabChange={setTab}
      renderPage={renderPage}
      version={[quotation, caps, pkg]}
      paused={request !== null || isSwitching}
    >
      <ActionSheet
        visible={isSwitching}
        title="Switch package"
        subtitle="Accommodations, Transportation, Flights, Additional, Pricing and Inclusions show the package you choose."
        actions={choices}
        onClose={() => setSwitching(false)}
      />
      {request && (
        <QuotationSheetHost
          onPage
          quotation={quotation}
          capabilities={caps}
          request={request}
          onClose={() => setRequest(null)}
        />
      )}
    </DetailScreen>
  );
}

/** The service may know a stage that this version of the app doesn't. */
function StageBadge({ caps: { stage, stageLabel } }: { caps: QuotationCapabilities }) {
  const look = STAGE[stage] ?? { label: stageLabel, tone: 'neutral' };
  return <HeroBadge of="Stage" {...look} icon={STAGE_ICONS[stage] ?? 'ellipse'} />;
}

function QuotationHeading({ quotation }: { quotation: QuotationRecord }) {
  const { metadata, tripDetails } = quotation;
  const dates = formatRange(tripDetails?.startDate, tripDetails?.endDate);
  const travellers = travellerTotal(quotation);
  return (
    <HeroHeading
      title={quotationTitle(quotation)}
      line={quotationParty(quotation)}
      reference={metadata?.quotationNumber ?? ''}
    >
      {(!!dates || travellers > 0) && (
        <>
          <HeroFact icon="calendar-outline" text={dates} />
          <HeroFact icon="people-outline" text={travellers > 0 && plural(travellers, 'traveller')} />
        </>
      )}
    </HeroHeading>
  );
}
