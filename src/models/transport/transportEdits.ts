import { toNum } from '../line/toNum';
import type { CatalogueVehicle, VehicleService } from '../vehicles/CatalogueVehicle';
import { vehicleName } from '../vehicles/vehicleTexts';
import { effectiveTransferType, getBasis, SIC_STRATEGIES } from './getMode';
import { seedFromCard, settle } from './settle';
import { isFleet, isSic, lineDays, type TransportDetails } from './TransportLine';
import type { PricingBasisKey, PricingStrategyKey, TransferTypeKey } from './transportVocabulary';
import type { VehicleRateCard } from './VehicleRateCard';

const NO_SERVICE = { serviceId: null, serviceName: null, serviceBasePrice: null };
const NO_PRICE = { costPrice: '0', sellingPrice: '0' };
const NO_DAY_RATE = { costRatePerDay: '0', sellingRatePerDay: '0' };

/** The strategy of a shared line: its own where seats can be priced by it. */
function sharedStrategy({ strategyType }: TransportDetails): PricingStrategyKey {
  return SIC_STRATEGIES.includes(strategyType) ? strategyType : 'flat';
}

export function fleetProvider(vehicle: CatalogueVehicle): string {
  if (vehicle.ownershipType === 'supplier') return vehicle.supplier?.name || vehicle.provider || 'Partner';
  return vehicle.provider || 'Own Fleet';
}

/** Puts a fleet vehicle on the line, at the vehicle's own rates; one that brings none is priced by hand. */
export function withVehicle<Line extends TransportDetails>(
  line: Line,
  vehicle: CatalogueVehicle,
  card: VehicleRateCard,
  party: number,
): Line {
  const shared = isSic(line);
  const replaces = Boolean(line.vehicleId) && line.vehicleId !== vehicle._id;
  // A hired cab's empty allowances are stored as 0.
  const ofHired = (amount: string | null) => (toNum(amount) === 0 ? null : amount);
  const next: Line = {
    ...line,
    ...NO_SERVICE,
    ...NO_PRICE,
    ...NO_DAY_RATE,
    strategyType: shared ? sharedStrategy(line) : card.pricedIn ? 'flat' : 'serviceType',
    vehicleId: vehicle._id,
    vehicleType: vehicle.type || '',
    vehicleName: vehicleName(vehicle),
    capacity: vehicle.capacity || null,
    luggage: vehicle.luggage,
    provider: fleetProvider(vehicle),
    costPricePerKm: String(Math.max(0, card.costPerKm)),
    sellingPricePerKm: String(Math.max(0, card.sellPerKm)),
    minKmPerDay: card.minKmPerDay,
    quantity: shared ? line.quantity || party : 1,
    // The allowances were the other driver's; the tolls are the road's.
    ...(replaces && { driverAllowance: null, nightHaltCharges: null }),
    ...(!line.vehicleId && {
      driverAllowance: ofHired(line.driverAllowance),
      nightHaltCharges: ofHired(line.nightHaltCharges),
    }),
  };
  return seedFromCard(next, card, { extras: true });
}

/** A cab that is not in the fleet, priced by hand. */
export function withManualCab<Line extends TransportDetails>(line: Line, name = ''): Line {
  return {
    ...line,
    ...NO_SERVICE,
    strategyType: isSic(line) ? sharedStrategy(line) : 'dayRate',
    vehicleId: null,
    vehicleName: name.trim() || line.vehicleName,
    capacity: null,
    luggage: undefined,
    minKmPerDay: undefined,
    costPricePerKm: '0',
    sellingPricePerKm: '0',
  };
}

export function withTransferType<Line extends TransportDetails>(
  line: Line,
  transferType: TransferTypeKey,
  party: number,
): Line {
  if (effectiveTransferType(line) === transferType) return line;
  if (transferType !== 'sic') return { ...line, transferType: 'private', pricingBasis: 'per_vehicle', quantity: 1 };

  const pricedByVehicle = !SIC_STRATEGIES.includes(line.strategyType);
  return {
    ...line,
    transferType,
    pricingBasis: 'per_person',
    quantity: party,
    ...(pricedByVehicle && { ...NO_PRICE, ...NO_SERVICE, strategyType: 'flat', estimatedKm: '' }),
    ...(isFleet(line) && { driverAllowance: null, parkingTolls: null, nightHaltCharges: null }),
  };
}

/** What a strategy has no use for. */
const CLEARED_BY: Readonly<Record<PricingStrategyKey, Partial<TransportDetails>>> = {
  serviceType: { ...NO_DAY_RATE, estimatedKm: '' },
  customRates: { ...NO_DAY_RATE, serviceId: null, serviceName: null },
  dayRate: { serviceId: null, serviceName: null, estimatedKm: '' },
  flat: NO_DAY_RATE,
};

/** `left` is the line as it was when the strategy was last left: what it was priced at then comes back. */
export function withStrategy<Line extends TransportDetails>(
  line: Line,
  strategyType: PricingStrategyKey,
  card: VehicleRateCard | null | undefined,
  left?: TransportDetails,
): Line {
  if (line.strategyType === strategyType) return line;
  if (!left) return seedFromCard({ ...line, ...NO_PRICE, ...CLEARED_BY[strategyType], strategyType }, card);

  const { costPrice, sellingPrice, costRatePerDay, sellingRatePerDay, costPricePerKm, sellingPricePerKm } = left;
  const { estimatedKm, serviceId, serviceName, serviceBasePrice } = left;
  const back: Line = {
    ...line,
    ...{ strategyType, costPrice, sellingPrice, costRatePerDay, sellingRatePerDay, costPricePerKm, sellingPricePerKm },
    ...{ estimatedKm, serviceId, serviceName, serviceBasePrice },
  };
  return lineDays(left) === lineDays(line) ? back : settle(back);
}

export function withService<Line extends TransportDetails>(
  line: Line,
  service: VehicleService | null | undefined,
): Line {
  if (!service) return { ...line, ...NO_SERVICE, ...NO_PRICE };
  return {
    ...line,
    serviceId: service._id ?? null,
    serviceName: service.name ?? null,
    serviceBasePrice: String(toNum(service.baseCostPrice) || toNum(service.costPrice)),
    costPrice: String(toNum(service.costPrice)),
    sellingPrice: String(toNum(service.sellingPrice)),
  };
}

/** `left` is the line as it was when the basis was last left. */
export function withBasis<Line extends TransportDetails>(
  line: Line,
  pricingBasis: PricingBasisKey,
  party: number,
  left?: TransportDetails,
): Line {
  const before = getBasis(line.pricingBasis);
  if (before.key === pricingBasis) return line;
  if (left) return { ...line, pricingBasis, quantity: left.quantity };
  const followsParty = getBasis(pricingBasis).tracksParty && line.quantity <= 1;
  // A count of people is none of vehicles.
  const quantity = pricingBasis === 'per_group' || before.tracksParty ? 1 : line.quantity;
  return { ...line, pricingBasis, quantity: followsParty ? party : quantity };
}

export function withSpan<Line extends TransportDetails>(
  line: Line,
  startDay: number,
  endDay: number,
  card: VehicleRateCard | null | undefined,
): Line {
  const validityStartDay = Math.max(1, startDay);
  const moved = settle({ ...line, validityStartDay, validityEndDay: Math.max(validityStartDay, endDay) });
  // The allowances hang on the length of the line, not on where in the trip it lies.
  const daysBefore = lineDays(line);
  return lineDays(moved) === daysBefore ? moved : seedFromCard(moved, card, { extras: true, daysBefore });
}
