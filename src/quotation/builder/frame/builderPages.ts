import type { ComponentType } from 'react';
import { AdditionalTab } from '../addons/AdditionalTab';
import { FlightsTab } from '../flights/FlightsTab';
import { InclusionsTab } from '../inclusions/InclusionsTab';
import { ItineraryTab } from '../itinerary/ItineraryTab';
import { OverviewTab } from '../overview/OverviewTab';
import { PdfTab } from '../pdf/PdfTab';
import { PolicyTab } from '../policies/PolicyTab';
import { PricingTab } from '../pricing/PricingTab';
import { AccommodationTab } from '../stays/AccommodationTab';
import { TransportTab } from '../transport/TransportTab';
import { WebTab } from '../trip-page/WebTab';
import type { BuilderTabProps } from './BuilderTabProps';
import { NotesTab } from './NotesTab';

/** What each tab of the builder shows, by the tab's key. */
export const BUILDER_PAGES: Readonly<Record<string, ComponentType<BuilderTabProps> | null>> = {
  Overview: OverviewTab,
  Itinerary: ItineraryTab,
  Accommodations: AccommodationTab,
  Transportation: TransportTab,
  Flights: FlightsTab,
  Additional: AdditionalTab,
  Pricing: PricingTab,
  'Inclusion and Exclusion': InclusionsTab,
  'Terms and Conditions': PolicyTab,
  Notes: NotesTab,
  'PDF Settings': PdfTab,
  'Web Settings': WebTab,
};
