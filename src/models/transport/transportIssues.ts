/*
 * Collects the warnings for one line, in a fixed order, from its vehicle, prices, days and
 * service; an empty list means there are none.
 */
import { toNum } from '../line/toNum';
import { lineTotals } from './lineTotals';
import { isFleet, type TransportDetails } from './TransportLine';

/** What to look at before the line goes out. None of it blocks saving. */
export function transportIssues(line: TransportDetails, tripDays: number): string[] {
  const issues: string[] = [];
  const cost = toNum(line.costPrice);
  const sell = toNum(line.sellingPrice);

  if (isFleet(line) && !line.vehicleId && !line.vehicleName.trim() && !line.vehicleType.trim()) {
    issues.push('Pick a vehicle from your fleet or name the cab.');
  }
  // These are the prices of one unit, without allowances or tolls. Equal prices give no warning.
  if (cost <= 0 && sell <= 0) issues.push('No price yet.');
  else if (cost > sell) issues.push('Selling below cost: this line loses money.');

  // A trip length of 0 switches this check off.
  if (tripDays > 0 && line.validityEndDay > tripDays) {
    issues.push(`Runs to day ${line.validityEndDay}; the trip is ${tripDays} days long.`);
  }
  const lacksService = line.strategyType === 'serviceType' && Boolean(line.vehicleId) && !line.serviceId;
  // A line that already sells for something needs no service.
  if (lacksService && lineTotals(line).sell <= 0) issues.push('Choose a service from the vehicle’s card.');
  return issues;
}
