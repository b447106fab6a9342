/*
 * Tests the stored values of one transport line against a table of rules and returns the broken
 * ones. Each rule has a dotted path, which is used both to look the value up and to name the field
 * in the issue. A value that isn't given breaks no rule, so whether a field is required has to be
 * checked elsewhere.
 */
import { toNumber } from '@/core/money/toNumber';
import { isGiven } from '@/core/values/isGiven';
import { isRecord } from '@/core/values/isRecord';
import { toNum } from '@/models/line/toNum';
import type { ValidationIssue } from './ValidationIssue';

/**
 * The keys are paths into the line and the values are the labels that open the messages. Every
 * entry gets two rules below.
 */
const AMOUNTS = {
  costPrice: 'Cost',
  sellingPrice: 'Selling price',
  driverAllowance: 'Driver allowance',
  parkingTolls: 'Parking & tolls',
  nightHaltCharges: 'Night halt',
  'selectedService.basePrice': 'Service base price',
  'customConfig.appliedRates.distanceRate': 'Cost per km',
  'customConfig.appliedRates.sellingDistanceRate': 'Selling per km',
  'customConfig.appliedRates.dailyRate': 'Cost per day',
  'customConfig.appliedRates.sellingDailyRate': 'Selling per day',
  'customConfig.appliedRates.hourlyRate': 'Cost per hour',
  'customConfig.appliedRates.sellingHourlyRate': 'Selling per hour',
};

/** A value that is given has to pass. */
type Rule = Omit<ValidationIssue, 'section'> & { passes: (value: unknown) => boolean };

/**
 * Takes the id itself or a record that holds it, and wants exactly 24 hexadecimal digits in either
 * case. 23 of them fail.
 */
const isRecordId = (value: unknown) => /^[\da-f]{24}$/i.test(String(isRecord(value) ? value._id || value.$oid : value));

const RULES: readonly Rule[] = [
  ...Object.entries(AMOUNTS).flatMap(([field, label]): Rule[] => [
    {
      field,
      code: 'TRANSPORT_AMOUNT_INVALID',
      message: `${label} is not a number.`,
      passes: (amount) => toNumber(amount) !== null,
    },
    {
      field,
      code: 'TRANSPORT_AMOUNT_NEGATIVE',
      message: `${label} cannot be negative.`,
      // Text such as "1,200" reads as 0 here, so it breaks only the rule above and isn't called
      // negative too.
      passes: (amount) => toNum(amount) >= 0,
    },
  ]),
  {
    field: 'customConfig.calculationBase.expectedKm',
    code: 'TRANSPORT_DISTANCE_INVALID',
    message: 'Distance cannot be negative.',
    // What is not a number becomes -1, so "far" fails with the same code as a negative distance.
    passes: (km) => (toNumber(km) ?? -1) >= 0,
  },
  {
    field: 'capacity',
    code: 'TRANSPORT_CAPACITY_INVALID',
    message: 'Capacity must be a whole number of seats, 1 or more.',
    // 2.5 fails for not being whole, and text that isn't a number fails because null is no
    // integer.
    passes: (seats) => Number.isInteger(toNumber(seats)) && Number(toNumber(seats)) >= 1,
  },
  {
    field: 'vehicleId',
    code: 'TRANSPORT_REFERENCE_INVALID',
    message: 'The linked fleet vehicle is not a valid record. Pick the vehicle again.',
    passes: isRecordId,
  },
  {
    field: 'selectedService.serviceId',
    code: 'TRANSPORT_REFERENCE_INVALID',
    message: 'The selected service is not a valid record. Choose the service again.',
    passes: isRecordId,
  },
];

/**
 * Follows the path one key at a time. Where a part of it is missing, the rest yields undefined
 * instead of throwing.
 */
const valueAt = (line: unknown, field: string) =>
  field.split('.').reduce((value, key) => (isRecord(value) ? value[key] : undefined), line);

/** The values of a transport line that the service would refuse, by their path in the line. */
export function collectTransportValueErrors(line: unknown): Omit<ValidationIssue, 'section'>[] {
  return RULES.filter(({ field, passes }) => {
    const value = valueAt(line, field);
    return isGiven(value) && !passes(value);
  }).map(({ field, code, message }) => ({ field, code, message }));
}
