/*
 * Chooses the view for whichever booking tab is open after the overview. It takes the booking
 * apart once, hands each view just its slice, and adds the shared currency, jump callback and
 * empty-state texts. The payment props are kept together and reach the pricing view alone. Two
 * tabs have no content yet and show a placeholder.
 */
import { AdditionalView } from '@/quotation/views/additional/AdditionalView';
import { FlightsView } from '@/quotation/views/flights/FlightsView';
import { BookingInclusionsView } from '@/quotation/views/inclusions/BookingInclusionsView';
import { ItineraryView } from '@/quotation/views/itinerary/ItineraryView';
import { BookingNotesView } from '@/quotation/views/notes/BookingNotesView';
import { BookingPolicyView } from '@/quotation/views/policy/BookingPolicyView';
import { PricingView } from '@/quotation/views/pricing/PricingView';
import { AccommodationView } from '@/quotation/views/stays/AccommodationView';
import { TransportView } from '@/quotation/views/transport/TransportView';
import type { Booking } from '@/records/bookings/Booking';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import type { ViewBookingTabId } from '@/records/bookings/bookingTabs';
import type { PaymentPosition } from '@/records/bookings/payments/PaymentPosition';
import { EmptyTab } from '@/ui/detail/EmptyTab';

import type { BookingSheetRequest } from '../menu/BookingSheetHost';
import { useCanShareWithHotel } from '../suppliers/orders/useSupplierPermissions';

/**
 * Texts for the tabs whose lists can be empty; each one is handed to its view, which gets it
 * whether or not there are items.
 */
const EMPTY = {
  stays: { placeholder: 'No hotels on this booking', supporting: 'Hotels added in Edit booking appear here.' },
  transport: {
    placeholder: 'No transport on this booking',
    supporting: 'Vehicles and transfers added in Edit booking appear here.',
  },
  flights: {
    placeholder: 'No flights on this booking',
    supporting: 'Air travel added in Edit booking appears here, with its sectors and ticketing.',
  },
  additional: {
    placeholder: 'No additional items on this booking',
    supporting: 'Sightseeing, meals, services and permits added in Edit booking appear here.',
  },
  pricing: {
    placeholder: 'No pricing has been recorded on this booking yet',
    supporting: 'Costs and selling prices appear here as components are added to the package.',
  },
};

const COMING = 'This section is on its way.';

export interface TabContentProps {
  /**
   * The overview is excluded by type, as it is drawn elsewhere and has no case below.
   */
  tab: Exclude<ViewBookingTabId, 'overview'>;
  booking: Booking;
  position: PaymentPosition;
  /**
   * Undefined means there is no list to show; an empty array means there is one and it holds
   * nothing. Pricing tells loading from failure with the flag below.
   */
  amendments: readonly BookingAmendment[] | undefined;
  amendmentsFailed: boolean;
  onSheet: (request: BookingSheetRequest) => void;
  onJump: (offset: number) => void;
}

/** What a page after the overview shows of the booking. */
export function TabContent({ tab, booking, onSheet, onJump, ...money }: TabContentProps) {
  // Called before the switch, so it runs for every tab: a hook inside one case would change the
  // order of hooks when the tab changes.
  const canShareWithHotel = useCanShareWithHotel();
  const { itinerary, selectedPackage: pkg } = booking;
  // Uses || rather than ??, so an empty currency code also falls back to INR.
  const currency = booking.currency?.baseCurrency || 'INR';
  // Common to the views that list priced items. The itinerary takes onJump alone, as it is given
  // no currency.
  const lines = { currency, onJump };
  const shareWithHotel = (supplierId: string, hotelName: string) => onSheet({ sheet: 'hotel', supplierId, hotelName });
  // There is no default: a tab id without a case falls off the end and returns undefined, so a new
  // id needs its own case.
  switch (tab) {
    case 'itinerary':
      return (
        <ItineraryView
          days={itinerary?.days}
          tripDetails={booking.tripDetails}
          aiDraft={itinerary?.aiGeneratedPrompt}
          lastUpdated={itinerary?.lastUpdated}
          editorName="Edit booking"
          onJump={onJump}
        />
      );
    // Without the permission the view gets undefined in place of the callback, the same convention
    // as the overview's openers.
    case 'accommodations':
      return (
        <AccommodationView
          {...lines}
          stays={pkg?.accommodations}
          empty={EMPTY.stays}
          onShareWithHotel={canShareWithHotel ? shareWithHotel : undefined}
        />
      );
    // Itinerary days go along with the vehicles, the one list view here that needs both.
    case 'transportation':
      return (
        <TransportView
          {...lines}
          services={pkg?.transportation}
          itineraryDays={itinerary?.days}
          empty={EMPTY.transport}
        />
      );
    case 'flights':
      return <FlightsView {...lines} flights={pkg?.flights} empty={EMPTY.flights} />;
    case 'additional':
      return <AdditionalView {...lines} items={pkg?.additionalItems} empty={EMPTY.additional} />;
    // The rest props hold position, amendments and amendmentsFailed. A prop added to
    // TabContentProps and not picked out in the signature would travel along into PricingView.
    // Loading is derived: undefined amendments without a failure count as loading, while an empty
    // array is truthy and counts as loaded.
    case 'pricing':
      return (
        <PricingView
          {...money}
          amendmentsLoading={!money.amendments && !money.amendmentsFailed}
          noun="booking"
          record={booking}
          pkg={pkg}
          currency={currency}
          packageName={pkg?.optionName}
          empty={EMPTY.pricing}
        />
      );
    case 'billing':
      return <EmptyTab icon="receipt-long" title="Billing" hint={COMING} />;
    case 'inclusions-exclusions':
      return <BookingInclusionsView booking={booking} />;
    case 'terms-conditions':
      return <BookingPolicyView booking={booking} />;
    case 'internal-notes':
      return <BookingNotesView booking={booking} />;
    case 'conversation':
      return <EmptyTab icon="forum" title="Conversation" hint={COMING} />;
  }
}
