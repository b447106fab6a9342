/*
 * Brings together the rates, labels and switches that pricing needs for tax. GST rates may come
 * from a package that was priced before; everything else is read from the agency's settings alone.
 * A levy that a package has stored is therefore not reflected in levyConfig.
 */
import { toNum } from '@/models/line/toNum';
import type { PricingOption } from '../PricingOption';
import { type LevyConfig, type LevySettings, levyConfigFrom } from './secondaryLevy';
import { byComponent, type GstRates, type PrimaryTaxSettings, taxRatesFromSettings } from './taxComponents';

export type TaxSettings = { primaryTax?: PrimaryTaxSettings | null; secondaryTax?: LevySettings | null };

export type TaxContext = {
  gstRates: GstRates;
  primaryTaxEnabled: boolean;
  taxLabel: string;
  secondaryLabel: string;
  secondaryTax: LevySettings;
  levyConfig: LevyConfig;
};

type Options = readonly (PricingOption | null | undefined)[];

/** A package priced without a rate for these has no tax on them: reopening it must not add the agency's. */
const UNTAXED_UNLESS_STORED: readonly string[] = ['sightseeing', 'meals', 'permits', 'miscellaneous'];

/** The rates of the first package that stores any, else the agency's. */
export function resolveGstRates(options: Options, settings?: PrimaryTaxSettings | null): GstRates {
  const agency = taxRatesFromSettings(settings);
  // All stored rates come from one package; those of several are never mixed. An empty record does
  // not count.
  const stored = options
    .map((option) => option?.pricing?.taxes?.gst?.components)
    .find((components) => components && Object.keys(components).length > 0);
  if (!stored) return agency;
  return byComponent((key) => {
    const fallback = UNTAXED_UNLESS_STORED.includes(key) ? 0 : agency[key];
    // The fallback also serves for a stored rate that is not a number. With services absent the
    // agency's 18 applies, with meals absent 0.
    return toNum(stored[key]?.rate, fallback);
  });
}

/**
 * The two taxes have opposite defaults: the main one is on unless `enabled` is false, the levy off
 * unless it is true. An empty label gives way to the default name as well.
 */
export function resolveTaxContext(options: Options, settings?: TaxSettings | null): TaxContext {
  const secondaryTax = settings?.secondaryTax ?? {};
  return {
    gstRates: resolveGstRates(options, settings?.primaryTax),
    primaryTaxEnabled: settings?.primaryTax?.enabled !== false,
    taxLabel: settings?.primaryTax?.label || 'GST',
    secondaryLabel: secondaryTax.label || 'TCS',
    secondaryTax,
    levyConfig: levyConfigFrom(secondaryTax),
  };
}
