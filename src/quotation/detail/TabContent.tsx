import type { QuotationRecord } from '../data/QuotationRecord';
import { customerPriceText } from '../data/quotationPackages';
import type { PackageOptionForm } from '../document/PackageOption';
import { AdditionalView } from '../views/additional/AdditionalView';
import { FlightsView } from '../views/flights/FlightsView';
import { InclusionsView } from '../views/inclusions/InclusionsView';
import { ItineraryView } from '../views/itinerary/ItineraryView';
import { NotesView } from '../views/notes/NotesView';
import { PolicyView } from '../views/policy/PolicyView';
import { PricingView } from '../views/pricing/PricingView';
import { AccommodationView } from '../views/stays/AccommodationView';
import { TransportView } from '../views/transport/TransportView';
import { emptyPackageTexts, type QuotationTab } from './quotationPages';

export interface TabContentProps {
  tab: Exclude<QuotationTab, 'overview'>;
  quotation: QuotationRecord;
  pkg: PackageOptionForm | undefined;
  /** The package's name, where it is one of several. */
  includedIn: string | undefined;
  onJump: (offset: number) => void;
}

/** What a page after the overview shows of the quotation, or of the package that is chosen. */
export function TabContent({ tab, quotation, pkg, includedIn, onJump }: TabContentProps) {
  const { itinerary } = quotation;
  const currency = quotation.currency?.baseCurrency || 'INR';
  const empty = emptyPackageTexts(!!pkg, includedIn);
  const lines = { currency, onJump };
  switch (tab) {
    case 'itinerary':
      return (
        <ItineraryView
          days={itinerary?.days}
          tripDetails={quotation.tripDetails}
          aiDraft={itinerary?.aiGeneratedPrompt}
          lastUpdated={itinerary?.lastUpdated}
          editorName="the quotation editor"
          onJump={onJump}
        />
      );
    case 'accommodation':
      return <AccommodationView {...lines} stays={pkg?.accommodations} empty={empty.stays} />;
    case 'transportation':
      return (
        <TransportView
          {...lines}
          services={pkg?.transportation}
          itineraryDays={itinerary?.days}
          empty={empty.transport}
        />
      );
    case 'flights':
      return <FlightsView {...lines} flights={pkg?.flights} empty={empty.flights} />;
    case 'additional':
      return (
        <AdditionalView {...lines} items={pkg?.additionalItems} includedIn={includedIn} empty={empty.additional} />
      );
    case 'pricing':
      return (
        <PricingView
          noun="quotation"
          record={quotation}
          pkg={pkg}
          currency={currency}
          packageName={pkg?.optionName}
          recommended={pkg?.isRecommended}
          customerPrice={customerPriceText(quotation, pkg)}
          empty={empty.pricing}
        />
      );
    case 'inclusions':
      return <InclusionsView quotation={quotation} pkg={pkg} />;
    case 'policy':
      return <PolicyView quotation={quotation} pkg={pkg} />;
    case 'notes':
      return <NotesView quotation={quotation} />;
  }
}
