/** A transport line, as stored or as the builder edits it. */
type TransportCosts = {
  costPrice?: unknown;
  quantity?: unknown;
  driverAllowance?: unknown;
  parkingTolls?: unknown;
  nightHaltCharges?: unknown;
};
type FlightCosts = { costPrice?: unknown; quantity?: unknown };
type ExtraCosts = { costPrice?: unknown; unitPrice?: unknown; quantity?: unknown };
type Maybe<T> = T | null | undefined;

/** What the costs are read from, of a package option as a quotation or booking stores it. */
export type CostedPackage = {
  accommodations?: Maybe<readonly Maybe<{ costPrice?: unknown }>[]>;
  transportation?: Maybe<readonly Maybe<TransportCosts>[]>;
  flights?: Maybe<readonly Maybe<FlightCosts>[]>;
  /** One list, or a list for each category. */
  additionalItems?: unknown;
  pricing?: Maybe<{
    subtotalBeforeDiscount?: unknown;
    subtotalAfterDiscount?: unknown;
    /** Under a margin scheme the agency owes its tax out of the price. */
    taxes?: Maybe<{ margin?: Maybe<{ vatDue?: unknown }> }>;
    commission?: Maybe<{ applicable?: unknown; agentCommission?: Maybe<{ amount?: unknown }> }>;
  }>;
};

export type PackageProfit = {
  totalCost: number;
  /** Paid to the agent out of the sale. */
  commission: number;
  /** After discount, before taxes and levy. */
  netSales: number;
  grossProfit: number;
  marginPct: number;
  isLoss: boolean;
  /** Whether there is a sale to measure the cost against. */
  isPriced: boolean;
};

/** A stored amount or count by the number it starts with; nothing readable gives the fallback. */
export function leadingAmount(value: unknown, fallback = 0): number {
  const digits = typeof value === 'object' && value && '$numberDecimal' in value ? value.$numberDecimal : value;
  const number = typeof digits === 'string' ? Number.parseFloat(digits) : digits;
  return typeof number === 'number' && Number.isFinite(number) ? number : fallback;
}

function sumOf<T>(lines: Maybe<readonly T[]>, costOf: (line: T) => number): number {
  return Array.isArray(lines) ? lines.reduce((sum: number, line: T) => sum + costOf(line), 0) : 0;
}

/** Allowance, tolls and night halt are paid once for the line, however many vehicles it has. */
export function getTransportationLineCost(line: Maybe<TransportCosts>): number {
  const charges =
    leadingAmount(line?.driverAllowance) + leadingAmount(line?.parkingTolls) + leadingAmount(line?.nightHaltCharges);
  return leadingAmount(line?.costPrice) * leadingAmount(line?.quantity, 1) + charges;
}

export function getFlightLineCost(line: Maybe<FlightCosts>): number {
  return leadingAmount(line?.costPrice) * leadingAmount(line?.quantity, 1);
}

function getAccommodationCost(option: Maybe<CostedPackage>): number {
  return sumOf(option?.accommodations, (stay) => leadingAmount(stay?.costPrice));
}

function getTransportationCost(option: Maybe<CostedPackage>): number {
  return sumOf(option?.transportation, getTransportationLineCost);
}

function getFlightsCost(option: Maybe<CostedPackage>): number {
  return sumOf(option?.flights, getFlightLineCost);
}

/** The quantity of an add-on already counts its persons or groups. */
function getAdditionalItemsCost(option: Maybe<CostedPackage>): number {
  const stored = option?.additionalItems;
  const lists = Array.isArray(stored) ? [stored] : Object.values(stored && typeof stored === 'object' ? stored : {});
  const items: Maybe<ExtraCosts>[] = lists.filter(Array.isArray).flat();
  return sumOf(items, (item) => leadingAmount(item?.costPrice ?? item?.unitPrice) * leadingAmount(item?.quantity, 1));
}

export function computePackageCost(option: Maybe<CostedPackage>): number {
  return (
    getAccommodationCost(option) +
    getTransportationCost(option) +
    getFlightsCost(option) +
    getAdditionalItemsCost(option)
  );
}

export function computePackageProfit(option: Maybe<CostedPackage>): PackageProfit {
  const { subtotalAfterDiscount, subtotalBeforeDiscount, taxes, commission: agreed } = option?.pricing ?? {};
  const totalCost = computePackageCost(option);
  const netSales = leadingAmount(subtotalAfterDiscount, leadingAmount(subtotalBeforeDiscount));
  const commission = agreed?.applicable === true ? leadingAmount(agreed.agentCommission?.amount) : 0;
  const grossProfit = netSales - totalCost - commission - leadingAmount(taxes?.margin?.vatDue);
  const isPriced = netSales > 0 || totalCost === 0;
  return {
    totalCost,
    commission,
    netSales,
    grossProfit,
    marginPct: netSales > 0 ? (grossProfit / netSales) * 100 : 0,
    isLoss: isPriced && grossProfit < 0,
    isPriced,
  };
}
