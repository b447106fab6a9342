/*
 * Lists the fleet with a search field and ownership or availability filters. The term and the
 * filter are held here and passed to the list query, so changing either changes what is read. The
 * pages read so far are flattened into one list, which also decides the cover photos to resolve.
 */
import { useState } from 'react';

import { KEY_ROOTS } from '@/core/api/refresh';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { useBaseCurrency } from '@/core/settings/useMySettings';
import { vehicleCover } from '@/models/vehicles/vehicleGallery';
import { VEHICLE_FILTERS, type VehicleFilter } from '@/models/vehicles/vehicleListParams';
import { useVehicleList } from '@/models/vehicles/vehicleQueries';
import { RecordList } from '@/ui/card/RecordList';

import { fleetCount } from './fleetTexts';
import { VehicleCard } from './VehicleCard';

/**
 * Typed by the filter, so adding a filter does not compile until it has its own text here.
 */
const EMPTY: Record<VehicleFilter, string> = {
  all: 'Vehicles you add to the fleet on the web appear here.',
  available: 'No vehicle is free right now.',
  own: 'No company-owned vehicles yet.',
  supplier: 'No supplier vehicles yet.',
};

export function VehiclesScreen() {
  const [term, setTerm] = useState('');
  const [filter, setFilter] = useState<VehicleFilter>('all');
  const read = useVehicleList(term, filter);
  const baseCurrency = useBaseCurrency();
  // Empty until the first page arrives, so the code below needs no check for missing data.
  const vehicles = read.data?.pages.flatMap(({ data }) => data) ?? [];
  // The counts are taken from the first page, not added up over the pages.
  const meta = read.data?.pages[0]?.meta;
  // Covers are resolved for the whole list in one hook call, because a hook cannot be called
  // inside renderCard. Each card then looks up its own by the same vehicleCover.
  const { urlOf } = usePhotoUrls(vehicles.map(vehicleCover));

  return (
    <RecordList
      read={read}
      records={vehicles}
      keyRoot={KEY_ROOTS.vehicles}
      parent="/more"
      search={{
        placeholder: 'Search vehicles',
        accessibilityLabel: 'Search vehicles by name, type, number plate or city',
        onSearch: setTerm,
      }}
      chips={{ options: VEHICLE_FILTERS, value: filter, onChange: setFilter }}
      count={meta && fleetCount(meta, filter)}
      empty={{ title: 'No vehicles here', description: EMPTY[filter] }}
      notFound={{ title: 'No vehicles found', description: 'Try a name, a type such as SUV, or a number plate.' }}
      renderCard={(vehicle) => (
        <VehicleCard vehicle={vehicle} photoUri={urlOf(vehicleCover(vehicle))} baseCurrency={baseCurrency} />
      )}
    />
  );
}
