import { Pressable, Text, View } from 'react-native';

import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { useTheme } from '@/core/theme/useTheme';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import { vehicleCover } from '@/models/vehicles/vehicleGallery';
import { useFleetVehicles } from '@/quotation/data/fleet/fleetQueries';
import { Icon } from '@/ui/icons/Icon';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { PickerBody } from '@/ui/picker/PickerBody';
import { PickerHeading } from '@/ui/picker/PickerHeading';
import { Sheet } from '@/ui/sheet/Sheet';

import { VehicleRow } from './VehicleRow';

export interface VehicleSearchSheetProps {
  currentId: string | null;
  /** For the price of a vehicle that names no currency. */
  baseCurrency: string;
  party: number;
  onPick: (vehicle: CatalogueVehicle) => void;
  /** Gets the search text as typed. */
  onManual: (name: string) => void;
  onClose: () => void;
}

const FAILURE = {
  text: 'Your fleet could not be loaded. Tap to try again, or enter this cab by hand below.',
  retry: 'tap',
} as const;

export function VehicleSearchSheet({ onPick, onManual, onClose, ...line }: VehicleSearchSheetProps) {
  const { field, term } = useSearchTerm();
  const read = useFleetVehicles(term);
  const pick = (vehicle: CatalogueVehicle) => {
    onPick(vehicle);
    onClose();
  };
  const enterByHand = () => {
    onManual(field.value);
    onClose();
  };
  const none = term
    ? `No available vehicle matches “${term}”.`
    : 'No vehicle in your fleet is available to sell. Add one on the web, or enter this cab by hand.';

  return (
    <Sheet
      visible
      title="Choose a vehicle"
      footer={<ByHandButton name={field.value.trim()} onPress={enterByHand} />}
      onClose={onClose}
    >
      <PickerBody
        search={{ ...field, placeholder: 'Search your fleet' }}
        read={read}
        failure={FAILURE}
        empty={!read.data?.length && none}
      >
        {read.data && <Fleet {...line} vehicles={read.data} onPick={pick} />}
      </PickerBody>
    </Sheet>
  );
}

type FleetProps = Omit<VehicleSearchSheetProps, 'onManual' | 'onClose'> & { vehicles: readonly CatalogueVehicle[] };

function Fleet({ vehicles, currentId, baseCurrency, party, onPick }: FleetProps) {
  const { urlOf } = usePhotoUrls(vehicles.map(vehicleCover));
  const groups = [
    { title: 'Your fleet', listed: vehicles.filter(({ ownershipType }) => ownershipType === 'own') },
    { title: 'Partner vehicles', listed: vehicles.filter(({ ownershipType }) => ownershipType !== 'own') },
  ];
  return groups
    .filter(({ listed }) => listed.length > 0)
    .map(({ title, listed }) => (
      <View key={title}>
        <PickerHeading title={title} />
        {listed.map((vehicle) => (
          <VehicleRow
            key={vehicle._id}
            {...{ vehicle, baseCurrency, onPick }}
            photo={urlOf(vehicleCover(vehicle))}
            selected={vehicle._id === currentId}
            tooSmall={!!vehicle.capacity && vehicle.capacity < party}
          />
        ))}
      </View>
    ));
}

const BY_HAND = 'Not in your fleet? Enter it by hand';

function ByHandButton({ name, onPress }: { name: string; onPress: () => void }) {
  const { primaryStrong } = useTheme();
  const detail = name ? `As “${name}”, priced by the day or one price` : 'A hired cab, priced by the day or one price';
  return (
    <Pressable
      role="button"
      aria-label={BY_HAND}
      accessibilityHint={detail}
      className="min-h-14 flex-row items-center gap-3 rounded-2xl border border-outline px-4 py-2 active:bg-surface-container"
      onPress={onPress}
    >
      <Icon name="pencil-outline" size={20} color={primaryStrong} />
      <View className="flex-1">
        <Text className="type-label-lg text-primary-strong">{BY_HAND}</Text>
        <Text className="type-body-sm text-caption">{detail}</Text>
      </View>
    </Pressable>
  );
}
