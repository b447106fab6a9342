/*
 * Reads the pricing choices stored with an option and fills the gaps, so that later steps get
 * complete settings with numbers in them. resolvePackageInputs does this for markups, discount,
 * traveller rules and commission, and also hands out markupFor, which answers for one add-on at a
 * time. Nothing is priced here.
 */
import { toNum } from '@/models/line/toNum';
import { DEFAULT_ITEM_MARKUP, type FlatAddOn, type ItemMarkup } from './addOnPrices';
import { type AmountType, type CommissionSetting, normaliseCommissionSetting } from './commission';
import type { MarkupMode, MarkupSetting } from './componentTotals';
import type { PricingOption } from './PricingOption';
import type { PackageTaxComponent } from './tax/taxComponents';
import { DEFAULT_CHILD_PERCENTAGE } from './travellerPricing';

export type DiscountType = 'none' | AmountType;
export type DiscountSetting = { type: DiscountType; value: number; reason: string };

export type RuleSetting = {
  childEnabled: boolean;
  childPercentage: number;
  infantPercentage: number;
  singleApplicable: boolean;
  singleType: AmountType;
  singleValue: number;
};

/** The choices that a package option's pricing holds. */
export type PackageInputs = {
  setting: Record<PackageTaxComponent, MarkupSetting>;
  discountSetting: DiscountSetting;
  ruleSetting: RuleSetting;
  commissionSetting: CommissionSetting;
  markupFor: (item: FlatAddOn) => ItemMarkup;
};

/**
 * Anything but the exact text "manual" counts as calculated.
 */
const modeOf = (mode?: string | null): MarkupMode => (mode === 'manual' ? 'manual' : 'calculated');

/** An add-on without an id sells at its plain price. */
function markupFor({ itemId, markup }: FlatAddOn): ItemMarkup {
  return itemId ? { mode: modeOf(markup?.mode), adjustment: toNum(markup?.value) } : DEFAULT_ITEM_MARKUP;
}

export function resolvePackageInputs(option?: PricingOption | null): PackageInputs {
  const pricing = option?.pricing;
  // The mode in the component's markup block wins over the separate mode field beside it, which
  // serves when the block has none.
  const markupOf = (component: PackageTaxComponent): MarkupSetting => {
    const block = pricing?.[`${component}Markup`];
    const mode = modeOf(block?.mode || pricing?.[`${component}MarkupMode`]);
    // A value stored under a calculated markup is ignored, so it cannot be added to the price by
    // accident.
    return { mode, manualAdjustment: mode === 'manual' ? toNum(block?.value) : 0 };
  };
  // An unknown discount type becomes "none" further down, but its value is still passed on, so
  // readers must look at the type first.
  const discount = pricing?.discount;
  // The defaults differ: child pricing is on unless stored as false, while the single supplement
  // is off unless stored as true.
  const children = pricing?.pricingRules?.childPricing;
  const single = pricing?.pricingRules?.singleSupplement;
  return {
    setting: {
      accommodation: markupOf('accommodation'),
      transportation: markupOf('transportation'),
      flights: markupOf('flights'),
    },
    discountSetting: {
      type: discount?.type === 'percentage' || discount?.type === 'fixed' ? discount.type : 'none',
      value: toNum(discount?.value),
      reason: discount?.reason || '',
    },
    ruleSetting: {
      childEnabled: children?.enabled !== false,
      childPercentage: toNum(children?.childPercentage, DEFAULT_CHILD_PERCENTAGE),
      infantPercentage: toNum(children?.infantPercentage),
      singleApplicable: single?.applicable === true,
      singleType: single?.type === 'fixed' ? 'fixed' : 'percentage',
      singleValue: toNum(single?.value),
    },
    commissionSetting: normaliseCommissionSetting(pricing?.commission),
    markupFor,
  };
}
