import { hasFeature } from '@/core/settings/hasFeature';
import { CATEGORY_GLYPH } from '@/models/extras/addOnCategories';
import { COMPONENT_GLYPH } from '@/quotation/editors/pricing/priceComponents';
import { RateRow } from '@/quotation/editors/pricing/RateRow';
import { countChangedRates } from '@/quotation/editors/pricing/taxRateTexts';
import {
  ADDON_TAX_CATEGORIES,
  byComponent,
  PACKAGE_TAX_COMPONENTS,
  type TaxableComponentKey,
} from '@/quotation/pricing/tax/taxComponents';
import type { BookingPriceDraft } from '@/records/bookings/pricing/BookingPriceDraft';
import { type AgencyTaxContext, agencyRates } from '@/records/bookings/pricing/bookingPriceForm';
import type { BookingTaxLabels } from '@/records/bookings/pricing/bookingPricingUpdate';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ToggleRow } from '@/ui/rows/ToggleRow';

const GLYPHS = { ...COMPONENT_GLYPH, ...CATEGORY_GLYPH };

export interface TaxGroupsProps {
  draft: BookingPriceDraft;
  agency: AgencyTaxContext;
  labels: BookingTaxLabels;
  underMarginScheme: boolean;
  /** The levy still has the terms it was sold on, which are not those that these texts tell of. */
  levyAsSold: boolean;
  onChange: (fields: (held: BookingPriceDraft) => Partial<BookingPriceDraft>) => void;
}

export function TaxGroups({
  draft,
  agency,
  labels: { taxLabel, secondaryLabel },
  underMarginScheme,
  levyAsSold,
  onChange,
}: TaxGroupsProps) {
  const usual = agencyRates(agency);
  const usualTexts = byComponent((key) => String(usual[key]));
  // A booking without rates of its own is priced at the agency's.
  const shown = draft.gstRates ?? usualTexts;
  const changed = countChangedRates(shown, usual);
  const hasRates = draft.primaryTaxEnabled && !underMarginScheme;
  // A levy that is on can be switched off, also where the agency collects none.
  const hasLevy = !underMarginScheme && (draft.tcsApplicable || hasFeature(agency.jurisdiction, 'secondaryLevy'));

  const setRate = (key: TaxableComponentKey, rate: string) =>
    onChange(({ gstRates }) => ({ gstRates: { ...(gstRates ?? usualTexts), [key]: rate } }));
  const rateRow = ({ key, label }: { key: TaxableComponentKey; label: string }) => (
    <RateRow
      key={key}
      icon={GLYPHS[key]}
      label={label}
      value={shown[key]}
      fallback={usual[key]}
      onChange={(rate) => setRate(key, rate)}
      onReset={() => setRate(key, usualTexts[key])}
    />
  );
  const resetAll = {
    label: `Reset ${changed}`,
    hint: 'Puts every rate back to your agency’s',
    onPress: () => onChange(() => ({ gstRates: usualTexts })),
  };

  return (
    <>
      <RowGroup
        title="Tax"
        action={hasRates && changed > 1 ? resetAll : undefined}
        footer="These rates apply to this booking only. Your agency’s rates are in Settings → Tax on the web."
      >
        {hasRates && PACKAGE_TAX_COMPONENTS.map(rateRow)}
        {underMarginScheme && (
          <NoticeRow
            icon="info-outline"
            text="Margin scheme"
            supporting={`No ${taxLabel} is added to the price; the ${taxLabel} owed on your margin is recorded with the booking.`}
          />
        )}
        {!hasRates && !underMarginScheme && (
          <NoticeRow
            icon="info-outline"
            text={`${taxLabel} is not charged`}
            supporting="Nothing is added to this booking’s total."
          />
        )}
        {hasLevy && (
          <ToggleRow
            icon="shield"
            label={`Apply ${secondaryLabel} to this booking`}
            supporting={`${levyAsSold ? '' : `Collected on the total after ${taxLabel}. `}Switch it off for a trip it does not apply to.`}
            value={draft.tcsApplicable}
            onChange={(tcsApplicable) => onChange(() => ({ tcsApplicable }))}
          />
        )}
        {hasLevy && draft.tcsApplicable && (
          <RateRow
            icon="percent"
            label={`${secondaryLabel} rate`}
            accessibilityLabel={`${secondaryLabel} rate`}
            note={levyAsSold ? undefined : `On the whole total after ${taxLabel}`}
            value={draft.tcsRate}
            onChange={(tcsRate) => onChange(() => ({ tcsRate }))}
          />
        )}
      </RowGroup>
      {hasRates && <RowGroup title={`${taxLabel} on add-ons`}>{ADDON_TAX_CATEGORIES.map(rateRow)}</RowGroup>}
    </>
  );
}
