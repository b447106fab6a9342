import type { AmountType, CommissionBasis, PricingModel } from '../pricing/commission';
import type { LevyMode } from '../pricing/tax/secondaryLevy';
import type { PackageTaxComponent, TaxableComponentKey } from '../pricing/tax/taxComponents';

/** A partner's terms for one package. */
export type DraftCommission = {
  pricingModel: PricingModel;
  type: AmountType;
  value: string;
  /** Missing means before tax. */
  basis?: CommissionBasis;
};

export type DraftLevy = {
  enabled: boolean;
  /** Missing means the agency's. */
  mode?: LevyMode;
  rate: string;
  upperRate: string;
  threshold: string;
};

export type TypedTaxRates = Record<TaxableComponentKey, string>;

/** A package's pricing choices, as typed. A part that is null follows the agency, or the partner's own terms. */
export type DraftPricing = {
  /** Amounts on top of a component's selling prices; they may be negative. */
  markup: Record<PackageTaxComponent, string>;
  occupancy: {
    childEnabled: boolean;
    /** Per cent of an adult's price, like the infants'. */
    childPercentage: string;
    infantPercentage: string;
    singleApplicable: boolean;
    singleType: AmountType;
    singleValue: string;
  };
  commission: DraftCommission | null;
  taxRates: TypedTaxRates | null;
  levy: DraftLevy | null;
};

export function blankPricing(): DraftPricing {
  return {
    markup: { accommodation: '', transportation: '', flights: '' },
    occupancy: {
      childEnabled: true,
      childPercentage: '70',
      infantPercentage: '0',
      singleApplicable: false,
      singleType: 'percentage',
      singleValue: '0',
    },
    commission: null,
    taxRates: null,
    levy: null,
  };
}

/** A block saved before some of its fields existed. */
export type SavedPricing = Partial<Omit<DraftPricing, 'markup' | 'occupancy'>> & {
  markup?: Partial<DraftPricing['markup']> | null;
  occupancy?: Partial<DraftPricing['occupancy']> | null;
};

export function upgradePricing(saved?: SavedPricing | null): DraftPricing {
  const blank = blankPricing();
  return {
    ...blank,
    ...saved,
    markup: { ...blank.markup, ...saved?.markup },
    occupancy: { ...blank.occupancy, ...saved?.occupancy },
  };
}
