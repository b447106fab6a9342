/*
 * Opens one vehicle by the id in the route and shows it under a hero with tabs, a menu and a
 * full-screen photo viewer. The outer component reads the vehicle and hands it through a gate to
 * the inner one, which runs the remaining queries and holds the state. Two pieces of state steer
 * the screen: the current tab, and the photo at which the viewer starts. The hero and the gallery
 * tab both open the viewer through the same setter.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { useBaseCurrency } from '@/core/settings/useMySettings';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import { vehicleGallery } from '@/models/vehicles/vehicleGallery';
import {
  useVehicle,
  useVehicleCommitments,
  useVehicleSeasonalPricing,
  useVehicleSeasons,
} from '@/models/vehicles/vehicleQueries';
import { vehicleStateChips } from '@/models/vehicles/vehicleStateChips';
import { vehicleSpecLine, vehicleTitle } from '@/models/vehicles/vehicleTexts';
import { DetailGate } from '@/ui/detail/screen/DetailGate';
import { DetailScreen } from '@/ui/detail/screen/DetailScreen';
import { HeroBadge } from '@/ui/detail/screen/HeroBadge';
import { HeroFact, HeroHeading } from '@/ui/detail/screen/HeroHeading';
import { PhotoViewer } from '@/ui/media/PhotoViewer';
import { useLeave } from '@/ui/screen/useLeave';

import { toneOf } from '../../entry/toneOf';
import { slidesOf, useGalleries } from '../../entry/useGalleries';
import { Plate } from '../Plate';
import { useVehicleActions } from '../useVehicleActions';
import { DEFAULT_VIEW_VEHICLE_TAB, type VehicleTab, VIEW_VEHICLE_STRIP } from '../vehicleTabs';
import { FeaturesTab } from './FeaturesTab';
import { GalleryTab } from './GalleryTab';
import { OverviewTab } from './OverviewTab';
import { PricingTab } from './PricingTab';
import { RecordTab } from './RecordTab';

/**
 * Serves both as the parent of the gate and as the place to go once the vehicle is archived.
 */
const LIST = '/more/vehicles';

export function VehicleDetailScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <DetailGate id={id} read={useVehicle(id)} parent={LIST} title="Vehicle">
      {(vehicle) => <VehicleDetail vehicle={vehicle} />}
    </DetailGate>
  );
}

/**
 * A component of its own because its hooks need a vehicle, and hooks may not be called
 * conditionally in the parent.
 */
function VehicleDetail({ vehicle }: { vehicle: CatalogueVehicle }) {
  const [tab, setTab] = useState(DEFAULT_VIEW_VEHICLE_TAB);
  // Null means closed. Compare with null and not for truth, since 0 is the first photo and a valid
  // start.
  const [viewerStart, setViewerStart] = useState<number | null>(null);
  // The menu leaves out "View vehicle", as this is that view, and the contact links. After
  // archiving, the screen is left for the list.
  const { items } = useVehicleActions(vehicle, { view: false, contact: false, onArchived: useLeave(LIST) });
  const seasons = useVehicleSeasons();
  const seasonal = useVehicleSeasonalPricing(vehicle._id);
  // Held here so that a refresh can refetch it; its data is not read in this component.
  const commitments = useVehicleCommitments(vehicle._id);
  const baseCurrency = useBaseCurrency();
  // An empty currency on the vehicle also falls back to the base currency.
  const currency = vehicle.pricing?.currency || baseCurrency;
  const gallery = vehicleGallery(vehicle);
  // The hook takes a list of galleries. Only one is given, so flattening the result yields that
  // vehicle's photos.
  const { photos: galleries, signed } = useGalleries([gallery]);
  const photos = galleries.flat();

  // The changing values these pages read have their counterparts in `version` below: the query
  // results through data and status, the photos through `signed`. Keep the two in step when a page
  // takes a new value.
  const renderPage = (key: VehicleTab) => {
    switch (key) {
      case 'overview':
        return <OverviewTab vehicle={vehicle} currency={currency} />;
      case 'pricing':
        return <PricingTab vehicle={vehicle} currency={currency} seasons={seasons} seasonal={seasonal} />;
      case 'features':
        return <FeaturesTab vehicle={vehicle} />;
      case 'gallery':
        return <GalleryTab photos={photos} onOpenPhoto={setViewerStart} />;
      case 'activity':
        return <RecordTab vehicle={vehicle} />;
    }
  };

  return (
    <DetailScreen
      head={{ slides: slidesOf(gallery), backdrop: 'vehicle', onOpen: setViewerStart }}
      badges={vehicleStateChips(vehicle).map(({ label, tone }) => (
        <HeroBadge key={label} label={label} tone={toneOf(tone)} />
      ))}
      heading={<VehicleHeading vehicle={vehicle} />}
      menu={{ items }}
      tabs={VIEW_VEHICLE_STRIP}
      tab={tab}
      onTabChange={setTab}
      renderPage={renderPage}
      version={[vehicle, currency, signed, seasons.data, seasons.status, seasonal.data, seasonal.status]}
      onRefresh={() => {
        // The refetches start side by side and are not awaited; `void` marks that as intended.
        void seasons.refetch();
        void seasonal.refetch();
        void commitments.refetch();
      }}
      paused={viewerStart !== null}
    >
      {viewerStart !== null && (
        <PhotoViewer
          photos={photos}
          start={viewerStart}
          title={vehicleTitle(vehicle)}
          onClose={() => setViewerStart(null)}
        />
      )}
    </DetailScreen>
  );
}

function VehicleHeading({ vehicle }: { vehicle: CatalogueVehicle }) {
  // The overline depends on the type: without one it is empty, even if a category is set. A
  // capacity of 0 counts as unknown and shows no seats.
  const { type, category, regNumber, capacity, baseLocation } = vehicle;
  return (
    <HeroHeading
      overline={type ? joined([type, category], ' · ') : ''}
      title={vehicleTitle(vehicle)}
      line={vehicleSpecLine(vehicle)}
    >
      {!!regNumber && <Plate number={regNumber} />}
      {!!capacity && <HeroFact icon="people-outline" text={plural(capacity, 'seat')} />}
      <HeroFact icon="location-outline" text={baseLocation} />
    </HeroHeading>
  );
}
