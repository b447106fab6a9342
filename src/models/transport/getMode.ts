import {
  MODE_ORDER,
  PRICING_BASES,
  PRICING_STRATEGIES,
  type PricingBasis,
  type PricingStrategy,
  type PricingStrategyKey,
  type StrategyChoice,
  TRANSFER_TYPES,
  TRANSPORT_MODES,
  type TransferType,
  type TransferTypeKey,
  type TransportMode,
  type TransportModeKey,
} from './transportVocabulary';

type Maybe<T> = T | null | undefined;

/** The entry under a key that came from a record, or null: names such as "constructor" are no entries. */
function entryOf<Entry>(table: Readonly<Record<string, Entry>>, key: unknown): Entry | null {
  return typeof key === 'string' && Object.hasOwn(table, key) ? (table[key] ?? null) : null;
}

export function getMode(key: Maybe<string>): TransportMode {
  return entryOf(TRANSPORT_MODES, key) ?? TRANSPORT_MODES.cab;
}

export function isFleetMode(key: Maybe<string>): boolean {
  return getMode(key).fromFleet;
}

export function getBasis(key: Maybe<string>): PricingBasis {
  return entryOf(PRICING_BASES, key) ?? PRICING_BASES.per_vehicle;
}

export function getStrategy(key: Maybe<string>): PricingStrategy {
  return entryOf(PRICING_STRATEGIES, key) ?? PRICING_STRATEGIES.flat;
}

function getTransferType(key: Maybe<string>): TransferType {
  return entryOf(TRANSFER_TYPES, key) ?? TRANSFER_TYPES.private;
}

/** @public */
export function defaultTransferType(modeKey: Maybe<string>): TransferTypeKey {
  return getMode(modeKey).defaultTransferType;
}

export function effectiveTransferType(line: { transferType?: Maybe<string> }): TransferTypeKey {
  return getTransferType(line.transferType).key;
}

/** A shared seat has no vehicle of its own to price by service or distance. */
export const SIC_STRATEGIES: readonly PricingStrategyKey[] = ['flat', 'dayRate'];

export function availableStrategies(
  modeKey: Maybe<string>,
  hasVehicle: boolean,
  transferType: TransferTypeKey = 'private',
): StrategyChoice[] {
  return Object.values(PRICING_STRATEGIES)
    .filter(({ fleetOnly }) => !fleetOnly || isFleetMode(modeKey))
    .filter(({ needsVehicle }) => !needsVehicle || hasVehicle)
    .filter(({ key }) => transferType !== 'sic' || SIC_STRATEGIES.includes(key))
    .map(({ key, short, label, icon, hint }) => ({ label: short, fullLabel: label, value: key, icon, hint }));
}

type StoredMode = {
  transportMode?: Maybe<string>;
  vehicleId?: Maybe<string>;
  vehicleType?: Maybe<string>;
  vehicleName?: Maybe<string>;
};

/** The mode of a stored line. Lines older than the modes are told by the words of their vehicle. */
export function inferMode(line: Maybe<StoredMode>): TransportModeKey {
  const stored = entryOf(TRANSPORT_MODES, line?.transportMode);
  if (stored) return stored.key;
  if (!line || line.vehicleId) return 'cab';

  const words = `${line.vehicleType ?? ''} ${line.vehicleName ?? ''}`.toLowerCase();
  const named = MODE_ORDER.find((mode) => mode !== 'cab' && words.includes(mode));
  if (named) return named;
  if (words.includes('boat')) return 'speedboat';
  return words.includes('bus') || words.includes('shuttle') ? 'coach' : 'cab';
}

/** Null for a line priced per person that doesn't say whether it is shared. */
export function resolveTransferType(line: {
  transferType?: Maybe<string>;
  pricingBasis?: Maybe<string>;
}): TransferTypeKey | null {
  const stored = entryOf(TRANSFER_TYPES, line.transferType);
  if (stored) return stored.key;
  const basis = line.pricingBasis || 'per_vehicle';
  return basis === 'per_vehicle' || basis === 'per_group' ? 'private' : null;
}
