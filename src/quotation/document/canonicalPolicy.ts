import {
  bandsOf,
  type CancellationTerms,
  chargingRules,
  POLICY_TYPES,
  type PolicyType,
} from './cancellation/cancellationBands';
import { describeBand } from './cancellation/cancellationTexts';

/** A cancellation policy as quotations store it: complete bands only, each described in words. */
export type CancellationPolicy = {
  policyType: PolicyType;
  /** The policy's own wording, as HTML. */
  policyText: string;
  rules: { daysBeforeDeparture: number; cancellationCharge: number; description: string }[];
};

export function canonicalPolicy(policy?: CancellationTerms | null): CancellationPolicy {
  return {
    policyType: POLICY_TYPES.find((type) => type === policy?.policyType) ?? 'standard',
    policyText: policy?.policyText ?? '',
    rules: bandsOf(chargingRules(policy)).map((band) => ({
      daysBeforeDeparture: band.fromDays,
      cancellationCharge: band.charge,
      description: describeBand(band),
    })),
  };
}
