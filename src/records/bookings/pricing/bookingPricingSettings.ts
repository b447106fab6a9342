import { round2 } from '@/core/money/moneyRounding';
import { toNum } from '@/models/line/toNum';
import type { LevyConfig } from '@/quotation/pricing/tax/secondaryLevy';
import { resolveLevyConfig } from '@/quotation/pricing/tax/storedLevy';
import {
  byComponent,
  type PackageTaxComponent,
  type PrimaryTaxSettings,
  taxRatesFromSettings,
} from '@/quotation/pricing/tax/taxComponents';

import type { BookingPricingBlock } from '../BookingPackage';
import {
  type BookedPackage,
  type BookingPricingSettings,
  type ComponentSetting,
  componentLineTotals,
} from './computeBookingPricing';

/** The terms on which a levy was sold, until its rate is changed. Only a price from a quotation names what it is on. */
export function soldLevyOf(stored: BookingPricingBlock | null | undefined, rate: number): LevyConfig | null {
  const levy = stored?.taxes?.tcs;
  // Slabs from nothing on have all of the price in their excess.
  const hasBase = toNum(levy?.baseAmount) + toNum(levy?.excessAmount) > 0;
  const isAsSold = levy?.applicable === true && hasBase && toNum(levy.rate) === rate;
  return isAsSold ? resolveLevyConfig({ pricing: stored }) : null;
}

/** The settings that a stored pricing block was made with. Where it has no tax rates, the agency's hold. */
export function bookingPricingSettings(
  stored?: BookingPricingBlock | null,
  booked?: BookedPackage | null,
  primaryTax?: PrimaryTaxSettings | null,
): BookingPricingSettings {
  const lines = componentLineTotals(booked);
  // The markup fields of the block can be out of date: what counts is how far its subtotal is from today's lines.
  const settingOf = (component: PackageTaxComponent, ofComponent?: readonly unknown[] | null): ComponentSetting => {
    const subtotal = toNum(stored?.[`${component}Subtotal`]);
    const manualAdjustment = ofComponent?.length && subtotal > 0 ? round2(subtotal - lines[component].selling) : 0;
    return { mode: manualAdjustment === 0 ? 'calculated' : 'manual', manualAdjustment };
  };
  const { gst, tcs } = stored?.taxes ?? {};
  const agencyRates = taxRatesFromSettings(primaryTax);
  const discount = stored?.discount;
  const type = discount?.type === 'percentage' || discount?.type === 'fixed' ? discount.type : 'none';
  return {
    accommodation: settingOf('accommodation', booked?.accommodations),
    transportation: settingOf('transportation', booked?.transportation),
    flights: settingOf('flights', booked?.flights),
    discount: { type, value: type === 'none' ? 0 : toNum(discount?.value), reason: discount?.reason ?? '' },
    gstRates: byComponent((key) => toNum(gst?.components?.[key]?.rate, agencyRates[key])),
    primaryTaxEnabled: gst?.applicable !== false,
    tcsRate: toNum(tcs?.rate),
    tcsApplicable: tcs?.applicable === true,
    soldLevy: soldLevyOf(stored, toNum(tcs?.rate)),
  };
}
