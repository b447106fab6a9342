/*
 * Draws one fleet vehicle as a row of a picker list and hands the whole vehicle back when it is
 * pressed. Title, specs, provider and price are worked out first, then placed according to the
 * user's text size. It decides nothing about fit or selection: both come from the parent as flags.
 */
import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { fleetProvider } from '@/models/transport/transportEdits';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import { vehiclePriceHeadline } from '@/models/vehicles/vehiclePrices';
import { vehicleTitle } from '@/models/vehicles/vehicleTexts';
import { Icon } from '@/ui/icons/Icon';
import { Photo } from '@/ui/media/Photo';
import { PickerRow } from '@/ui/picker/PickerRow';
import { useLargeText } from '@/ui/rows/useLargeText';

import { seatsAndBags } from './sheetTexts';

export interface VehicleRowProps {
  vehicle: CatalogueVehicle;
  photo: string | undefined;
  selected: boolean;
  /**
   * Puts a warning where the provider would stand; the row can still be pressed.
   */
  tooSmall: boolean;
  /**
   * Used where the vehicle's pricing names no currency. It only labels the amount, nothing is
   * converted.
   */
  baseCurrency: string;
  onPick: (vehicle: CatalogueVehicle) => void;
}

export function VehicleRow({ vehicle, photo, selected, tooSmall, baseCurrency, onPick }: VehicleRowProps) {
  const { warning } = useTheme();
  const title = vehicleTitle(vehicle);
  // Only an explicit false adds "Non-AC"; an ac that is null or undefined says nothing.
  const specs = [vehicle.type, ...seatsAndBags(vehicle), vehicle.ac === false && 'Non-AC'];
  const provider = fleetProvider(vehicle);
  const headline = vehiclePriceHeadline(vehicle);
  const isLarge = useLargeText();
  // Built once and placed in one of two spots: at the row's end, or under the details when the
  // text is large. Without a headline it is falsy, and neither spot shows a price.
  const price = headline && (
    <View className={isLarge ? '' : 'items-end'}>
      <Text className="type-body-sm text-caption">{headline.label}</Text>
      <Text className="type-title-sm text-on-surface">
        {formatMoney(headline.amount, vehicle.pricing?.currency || baseCurrency) + headline.unit}
      </Text>
    </View>
  );
  // The spoken label names the provider even where the warning takes its place on screen.
  return (
    <PickerRow
      leading={<Photo uri={photo} icon="car-outline" className="size-14 rounded-xl" />}
      title={title}
      titleLines={2}
      detail={joined(specs, ' · ')}
      detailLines={2}
      a11yLabel={joined([title, ...specs, provider, tooSmall && 'fewer seats than the party'])}
      selected={selected}
      trailing={!isLarge && price}
      onPress={() => onPick(vehicle)}
    >
      {tooSmall ? (
        <View className="flex-row items-center gap-1">
          <Icon name="warning-outline" size={14} color={warning} />
          <Text className="type-body-sm shrink text-warning">Fewer seats than the party</Text>
        </View>
      ) : (
        <Text className="type-body-sm text-caption">{provider}</Text>
      )}
      {isLarge && price}
    </PickerRow>
  );
}
