import { Text, View } from 'react-native';

import { useTheme } from '@/core/theme/useTheme';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import { EmptyTab } from '@/ui/detail/EmptyTab';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { Icon } from '@/ui/icons/Icon';

import { Ruled } from '../../entry/Ruled';

export function FeaturesTab({ vehicle }: { vehicle: CatalogueVehicle }) {
  const { primaryStrong } = useTheme();
  const features = [...new Set(vehicle.features ?? [])].filter(Boolean);
  if (features.length === 0) {
    return (
      <EmptyTab
        icon="stars"
        title="No features recorded"
        hint="Add what the vehicle carries (GPS, charging points, a first-aid kit) on the web."
      />
    );
  }
  return (
    <DetailPage>
      <OverviewCard title="Features" subtitle={`${features.length} recorded on this vehicle`}>
        <Ruled>
          {features.map((feature) => (
            <View key={feature} className="flex-row items-center gap-3">
              <Icon name="checkmark-circle-outline" size={20} color={primaryStrong} />
              <Text className="type-body-lg flex-1 text-on-surface">{feature}</Text>
            </View>
          ))}
        </Ruled>
      </OverviewCard>
    </DetailPage>
  );
}
