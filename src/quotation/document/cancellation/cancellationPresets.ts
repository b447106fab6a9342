/*
 * Holds three ready-made ladders of charges, with plain numbers for days and per cent. Each one
 * ends with a band from 0 days, so no last days are left uncovered, and its charges rise towards
 * departure.
 */
import type { CancellationRule } from './cancellationBands';

type PresetRule = Required<Record<Exclude<keyof CancellationRule, 'description'>, number>>;
export type PolicyPreset = { key: 'flexible' | 'standard' | 'strict'; label: string; rules: readonly PresetRule[] };

const rule = (daysBeforeDeparture: number, cancellationCharge: number): PresetRule => ({
  daysBeforeDeparture,
  cancellationCharge,
});

/** Ladders to start from. Their keys are no policy types. */
export const POLICY_PRESETS: readonly PolicyPreset[] = [
  { key: 'flexible', label: 'Flexible', rules: [rule(15, 10), rule(7, 25), rule(0, 50)] },
  { key: 'standard', label: 'Standard', rules: [rule(30, 25), rule(15, 50), rule(7, 75), rule(0, 100)] },
  { key: 'strict', label: 'Strict', rules: [rule(60, 50), rule(30, 75), rule(0, 100)] },
];
