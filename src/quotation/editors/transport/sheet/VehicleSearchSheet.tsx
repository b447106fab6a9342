/*
 * Lets the user search the fleet and choose a vehicle, or leave the fleet and enter a cab by hand.
 * The search term drives the fleet query, whose vehicles are grouped under headings by fleetRows
 * and drawn as VehicleRow items. Both ways out, a pick and the button in the footer, first hand
 * their result to the parent and then close the sheet.
 */
import { Pressable, Text, View } from 'react-native';

import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { useTheme } from '@/core/theme/useTheme';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import { vehicleCover } from '@/models/vehicles/vehicleGallery';
import { useFleetVehicles } from '@/quotation/data/fleet/fleetQueries';
import { Icon } from '@/ui/icons/Icon';
import { useSearchTerm } from '@/ui/list/useSearchTerm';
import { PickerHeading } from '@/ui/picker/PickerHeading';
import { PickerList } from '@/ui/picker/PickerList';
import { Sheet } from '@/ui/sheet/Sheet';

import { VehicleRow } from './VehicleRow';

export interface VehicleSearchSheetProps {
  currentId: string | null;
  /** For the price of a vehicle that names no currency. */
  baseCurrency: string;
  /**
   * Compared with each vehicle's capacity to mark those with too few seats; they stay in the list.
   */
  party: number;
  onPick: (vehicle: CatalogueVehicle) => void;
  /** Gets the search text as typed. */
  onManual: (name: string) => void;
  onClose: () => void;
}

/**
 * The text may point to entry by hand because the footer button is there whatever becomes of the
 * query.
 */
const FAILURE = {
  text: 'Your fleet could not be loaded. Tap to try again, or enter this cab by hand below.',
  retry: 'tap',
} as const;

export function VehicleSearchSheet(props: VehicleSearchSheetProps) {
  const { currentId, baseCurrency, party, onPick, onManual, onClose } = props;
  // The query runs on term, while field.value is the text in the search box, which entry by hand
  // passes on.
  const { field, term } = useSearchTerm();
  const read = useFleetVehicles(term);
  // Until there is data the list is empty, so the photo lookup and the grouping need no check of
  // their own.
  const vehicles = read.data ?? [];
  const { urlOf } = usePhotoUrls(vehicles.map(vehicleCover));
  const pick = (vehicle: CatalogueVehicle) => {
    onPick(vehicle);
    onClose();
  };
  // Passes the text on untrimmed; only the name shown on the button is trimmed.
  const enterByHand = () => {
    onManual(field.value);
    onClose();
  };
  // With a term the search found nothing; without one the fleet itself has nothing to offer, so
  // the text says what to do instead.
  const none = term
    ? `No available vehicle matches “${term}”.`
    : 'No vehicle in your fleet is available to sell. Add one on the web, or enter this cab by hand.';

  // Rows are of two kinds, told apart by type: a string is a heading and serves as its own key, so
  // the headings must differ from each other; a vehicle is keyed by its _id. A capacity of null or
  // 0 is not marked as too small.
  return (
    <Sheet
      visible
      bare
      title="Choose a vehicle"
      footer={<ByHandButton name={field.value.trim()} onPress={enterByHand} />}
      onClose={onClose}
    >
      <PickerList
        search={{ ...field, placeholder: 'Search your fleet' }}
        read={read}
        failure={FAILURE}
        empty={vehicles.length === 0 && none}
        data={fleetRows(vehicles)}
        keyExtractor={(row) => (typeof row === 'string' ? row : row._id)}
        renderItem={({ item }) =>
          typeof item === 'string' ? (
            <PickerHeading title={item} />
          ) : (
            <VehicleRow
              vehicle={item}
              baseCurrency={baseCurrency}
              photo={urlOf(vehicleCover(item))}
              selected={item._id === currentId}
              tooSmall={!!item.capacity && item.capacity < party}
              onPick={pick}
            />
          )
        }
      />
    </Sheet>
  );
}

/** The agency's own vehicles first; each group after its heading. */
function fleetRows(vehicles: readonly CatalogueVehicle[]): (CatalogueVehicle | string)[] {
  // Whatever is not "own", a missing ownershipType included, counts as a partner vehicle, so none
  // drops out. Within a group the order of the query is kept.
  const groups = [
    { title: 'Your fleet', listed: vehicles.filter(({ ownershipType }) => ownershipType === 'own') },
    { title: 'Partner vehicles', listed: vehicles.filter(({ ownershipType }) => ownershipType !== 'own') },
  ];
  // A group without vehicles loses its heading too: two own vehicles and no partner's give one
  // heading and two rows, and an empty fleet gives an empty list.
  return groups.flatMap(({ title, listed }) => (listed.length > 0 ? [title, ...listed] : []));
}

const BY_HAND = 'Not in your fleet? Enter it by hand';

function ByHandButton({ name, onPress }: { name: string; onPress: () => void }) {
  const { primaryStrong } = useTheme();
  // Also serves as the accessibility hint, so that a screen reader tells which name will be taken
  // over.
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
