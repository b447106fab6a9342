import type { ComponentType } from 'react';

import type { EditBookingTab } from '@/records/bookings/bookingTabs';
import { AdditionalTab } from '../addons/BookingAdditionalTab';
import { CancellationTab } from '../cancellation/BookingCancellationTab';
import { FlightsTab } from '../flights/BookingFlightsTab';
import { ItineraryTab } from '../itinerary/BookingItineraryTab';
import { NotesTab } from '../notes/NotesTab';
import { OverviewTab } from '../overview/BookingOverviewTab';
import { PricingTab } from '../pricing/PricingTab';
import { AccommodationTab } from '../stays/BookingAccommodationTab';
import { InclusionsTab } from '../terms/InclusionsTab';
import { TermsTab } from '../terms/TermsTab';
import { TransportTab } from '../transport/TransportTab';
import { WebSettingsTab } from '../trip-page/WebSettingsTab';
import type { BookingTabProps } from './BookingTabProps';

/** What each tab of the booking editor shows, by the tab's key. */
export const BOOKING_PAGES: Readonly<Record<EditBookingTab, ComponentType<BookingTabProps>>> = {
  Overview: OverviewTab,
  Itinerary: ItineraryTab,
  Accommodations: AccommodationTab,
  Transportation: TransportTab,
  Flights: FlightsTab,
  Additional: AdditionalTab,
  Pricing: PricingTab,
  'Inclusions & Exclusions': InclusionsTab,
  'Terms & Conditions': TermsTab,
  'Cancellation Policy': CancellationTab,
  'Internal Notes': NotesTab,
  'Web Settings': WebSettingsTab,
};
