import { lineKey } from '../line/lineKey';
import type { PartyCounts } from '../line/PartyCounts';
import { type ChargeableDistance, chargeableKm, partyOf } from './chargeable';
import { spanDays } from './daySpan';
import { availableStrategies, effectiveTransferType, getBasis, getMode, isFleetMode } from './getMode';
import { readRoute, type TransportRoute } from './TransportRoute';
import type {
  PricingBasisKey,
  PricingStrategyKey,
  StrategyChoice,
  TransferTypeKey,
  TransportModeKey,
} from './transportVocabulary';

/** What a transfer says, whoever edits it. Prices and rates are decimal texts, "0" when unset. */
export type TransportDetails = {
  mode: TransportModeKey;
  strategyType: PricingStrategyKey;
  pricingBasis: PricingBasisKey;
  transferType: TransferTypeKey;
  vehicleId: string | null;
  vehicleType: string;
  /** For a mode outside the fleet, the description as typed. */
  vehicleName: string;
  capacity: number | null;
  luggage?: number;
  provider: string;
  serviceId: string | null;
  serviceName: string | null;
  serviceBasePrice: string | null;
  /** Of the whole line, as typed. */
  estimatedKm: string;
  minKmPerDay?: number;
  costPricePerKm: string;
  sellingPricePerKm: string;
  costRatePerDay: string;
  sellingRatePerDay: string;
  route: TransportRoute;
  /** Trip days, from 1. */
  validityStartDay: number;
  validityEndDay: number;
  /** Vehicles, persons or groups, as the basis says. */
  quantity: number;
  /** Of one unit for the whole span, as is the selling price. */
  costPrice: string;
  sellingPrice: string;
  priceOverridden: boolean;
  /** Paid once for the line, and never part of the selling price, as are the two below. */
  driverAllowance: string | null;
  parkingTolls: string | null;
  nightHaltCharges: string | null;
  rateContext?: Record<string, unknown> | null;
  plannerRef?: Record<string, unknown>;
  /** What the stored transfer holds beyond these fields, such as the country it is supplied in. */
  stored?: Record<string, unknown>;
};

export type TransportLine = TransportDetails & { key: string };

export function transportKey(): string {
  return `t${lineKey()}`;
}

export function newTransport(
  { pax }: { pax: PartyCounts },
  startDay: number,
  modeKey: TransportModeKey = 'cab',
): TransportLine {
  const mode = getMode(modeKey);
  return {
    key: transportKey(),
    mode: mode.key,
    strategyType: 'flat',
    pricingBasis: mode.defaultBasis,
    transferType: mode.defaultTransferType,
    vehicleId: null,
    vehicleType: mode.fromFleet ? '' : mode.backendType,
    vehicleName: '',
    capacity: null,
    provider: '',
    serviceId: null,
    serviceName: null,
    serviceBasePrice: null,
    estimatedKm: '',
    costPricePerKm: '0',
    sellingPricePerKm: '0',
    costRatePerDay: '0',
    sellingRatePerDay: '0',
    route: readRoute(null),
    validityStartDay: startDay,
    validityEndDay: startDay,
    quantity: getBasis(mode.defaultBasis).tracksParty ? partyOf(pax) : 1,
    costPrice: '0',
    sellingPrice: '0',
    priceOverridden: false,
    driverAllowance: null,
    parkingTolls: null,
    nightHaltCharges: null,
  };
}

export function duplicateTransport<Line extends TransportLine>(line: Line): Line {
  return { ...line, key: transportKey(), route: { ...line.route } };
}

export function isFleet(line: Pick<TransportDetails, 'mode'>): boolean {
  return isFleetMode(line.mode);
}

export function isSic(line: Pick<TransportDetails, 'transferType'>): boolean {
  return effectiveTransferType(line) === 'sic';
}

export function lineDays(line: Pick<TransportDetails, 'validityStartDay' | 'validityEndDay'>): number {
  return spanDays(line.validityStartDay, line.validityEndDay);
}

export function distanceOf(line: TransportDetails): ChargeableDistance {
  return chargeableKm(line.estimatedKm, line.minKmPerDay, lineDays(line));
}

export function strategyOptions(line: TransportDetails): StrategyChoice[] {
  return availableStrategies(line.mode, Boolean(line.vehicleId), effectiveTransferType(line));
}
