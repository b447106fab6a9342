/*
 * Turns a vehicle into a card for the fleet list: cover, title, plate and base, a strip of
 * figures, feature chips, a compliance signal and a price. The texts and signals are worked out
 * first by helpers, and the markup then leaves out the sections that have nothing to show.
 * Pressing the card opens the vehicle, and its menu comes from the same hook as that of the detail
 * screen.
 */
import { View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import type { CatalogueVehicle } from '@/models/vehicles/CatalogueVehicle';
import { complianceSignal } from '@/models/vehicles/compliance';
import { vehiclePhotos } from '@/models/vehicles/vehicleGallery';
import { vehiclePriceHeadline } from '@/models/vehicles/vehiclePrices';
import { vehicleStateChips } from '@/models/vehicles/vehicleStateChips';
import { vehicleProvider, vehicleSpecLine, vehicleTitle } from '@/models/vehicles/vehicleTexts';
import { CardFact, CardSignal } from '@/ui/card/CardFacts';
import { CardFoot } from '@/ui/card/CardFoot';
import { CardHead } from '@/ui/card/CardHead';
import { RecordCard } from '@/ui/card/RecordCard';
import { stripHasFacts, TripStrip } from '@/ui/list/TripStrip';

import { toneOf } from '../../entry/toneOf';
import { Plate } from '../Plate';
import { openVehicle, useVehicleActions } from '../useVehicleActions';
import { specChips } from './fleetTexts';
import { SpecChip } from './SpecChip';

export interface VehicleCardProps {
  vehicle: CatalogueVehicle;
  /**
   * Resolved by the list for all its vehicles together; undefined while there is no address to
   * show.
   */
  photoUri: string | undefined;
  /** For a vehicle whose prices name no currency. */
  baseCurrency: string;
}

export function VehicleCard({ vehicle, photoUri, baseCurrency }: VehicleCardProps) {
  const { items } = useVehicleActions(vehicle);
  const { type, regNumber, baseLocation, capacity, luggage } = vehicle;
  const title = vehicleTitle(vehicle);
  // Tones are translated once here because the states serve twice: drawn on the cover, and read
  // out by their labels in the spoken text.
  const states = vehicleStateChips(vehicle).map(({ label, tone }) => ({ label, tone: toneOf(tone) }));
  const signal = complianceSignal(vehicle);
  // May be missing when there is no price. Spreading undefined into the foot adds nothing, and the
  // formatted amount is written after the spread so that it replaces the raw one.
  const headline = vehiclePriceHeadline(vehicle);
  // The chip keys below join icon and label, so a feature that happens to be called "AC" does not
  // clash with the air-conditioning chip.
  const chips = specChips(vehicle);
  // A missing or zero figure shows as a dash. The label is singular only for exactly 1, so an
  // unknown capacity reads "Seats" with "—".
  const stats = [
    { label: capacity === 1 ? 'Seat' : 'Seats', value: String(capacity || '—') },
    { label: luggage === 1 ? 'Bag' : 'Bags', value: String(luggage || '—') },
    { label: 'Fuel', value: vehicle.fuelType || '—' },
  ];

  // The cover is dimmed only by an explicit `active: false` or by archiving, since a flag that was
  // never set counts as on.
  return (
    <RecordCard
      name={title}
      spoken={[title, type, regNumber, baseLocation, ...states.map(({ label }) => label), signal?.text]}
      hint="Opens the vehicle"
      onPress={() => openVehicle(vehicle)}
      menu={items}
      cover={{
        uri: photoUri,
        icon: 'car-sport-outline',
        dimmed: vehicle.active === false || !!vehicle.archived,
        kind: type ?? '',
        states,
        photoCount: vehiclePhotos(vehicle).length,
      }}
    >
      <CardHead title={title} subtitle={vehicleSpecLine(vehicle)} />
      {!!(regNumber || baseLocation) && (
        <View className="flex-row flex-wrap items-center gap-x-3 gap-y-1.5">
          {!!regNumber && <Plate number={regNumber} />}
          <CardFact icon="location-outline" text={baseLocation} />
        </View>
      )}
      {stripHasFacts(stats) && <TripStrip stats={stats} />}
      {chips.length > 0 && (
        <View className="flex-row flex-wrap gap-1.5">
          {chips.map((chip) => (
            <SpecChip key={`${chip.icon} ${chip.label}`} {...chip} />
          ))}
        </View>
      )}
      {signal && <CardSignal {...signal} />}
      <CardFoot
        {...headline}
        amount={formatMoney(headline?.amount, vehicle.pricing?.currency || baseCurrency)}
        noAmount="No rates entered"
        badge={{ label: vehicleProvider(vehicle) }}
      />
    </RecordCard>
  );
}
