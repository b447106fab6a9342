import { useState } from 'react';

import { apiErrorMessage } from '@/core/api/apiErrors';
import { useMySettings } from '@/core/settings/useMySettings';
import { num } from '@/quotation/draft/num';
import type { ChangeDiscount } from '@/quotation/editors/pricing/discountValues';
import { MarkupSheet } from '@/quotation/editors/pricing/MarkupSheet';
import { priceComponents } from '@/quotation/editors/pricing/priceComponents';
import { priceTexts } from '@/quotation/editors/pricing/priceTexts';
import type { PackageTaxComponent } from '@/quotation/pricing/tax/taxComponents';
import type { FormPackage } from '@/records/bookings/form/FormPackage';
import { planGap } from '@/records/bookings/payments/planGap';
import type { BookingPriceDraft } from '@/records/bookings/pricing/BookingPriceDraft';
import {
  type AgencyTaxContext,
  ownLines,
  priceForm,
  pricingChanged,
} from '@/records/bookings/pricing/bookingPriceForm';
import { readAmount } from '@/records/bookings/readAmount';
import { ActionRow } from '@/ui/rows/ActionRow';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { TopFirst } from '@/ui/screen/TopFirst';
import { ErrorState } from '@/ui/states/ErrorState';
import { LoadingState } from '@/ui/states/LoadingState';

import type { BookingTabProps } from '../frame/BookingTabProps';
import { AddOnsGroup } from './AddOnsGroup';
import { BillGroup } from './BillGroup';
import { CostGroup } from './CostGroup';
import { DiscountGroup } from './DiscountGroup';
import { TaxGroups } from './TaxGroups';
import { TotalGroup } from './TotalGroup';

const HALF_A_CENT = 0.005;

const lineCounts = ({ accommodations, transportation, flights }: FormPackage) => ({
  accommodation: accommodations.length,
  transportation: transportation.length,
  flights: flights.length,
});

/** What the booking costs, sells for and earns, and the choices that go into its price. */
export function PricingTab({ agency, ...tab }: BookingTabProps) {
  const { error, isFetching, refetch } = useMySettings();
  if (agency) return <PricingBody {...tab} agency={agency} />;
  return error && !isFetching ? <ErrorState message={apiErrorMessage(error)} onRetry={refetch} /> : <LoadingState />;
}

function PricingBody({
  form,
  set,
  latest,
  booking,
  currency,
  agency,
  onOpenTab,
}: BookingTabProps & { agency: AgencyTaxContext }) {
  const [adjusting, setAdjusting] = useState<PackageTaxComponent | null>(null);
  const { draft, amendmentLines } = form._pricing;
  const { accommodations, transportation, flights, additionalItems } = form.selectedPackage;
  const priced = priceForm(form, agency);
  const { result, labels } = priced;
  const texts = priceTexts(currency);
  const all = lineCounts(form.selectedPackage);
  const components = priceComponents(result, lineCounts(ownLines(form.selectedPackage, amendmentLines)), 'booking').map(
    (component) =>
      !component.present && all[component.key] > 0 ? { ...component, meta: 'Billed with an amendment' } : component,
  );
  const adjusted = components.find(({ key }) => key === adjusting);
  const lines = [...accommodations, ...transportation, ...flights, ...additionalItems];
  const hasLines = lines.length > 0;
  const stored = readAmount(booking.selectedPackage?.pricing?.totalAmount);
  const hasMoved = pricingChanged(form) && Math.abs(result.totalAmount - stored) >= HALF_A_CENT;
  const amendments = readAmount(booking.payments?.totalAmendmentCharges);

  const choose = (fields: (held: BookingPriceDraft) => Partial<BookingPriceDraft>) => {
    const held = latest()._pricing.draft;
    set('_pricing.draft', { ...held, ...fields(held) });
  };
  const changeDiscount: ChangeDiscount = (fields) =>
    choose(({ discount }) => ({ discount: { ...discount, ...fields(discount) } }));
  const openAdditional = () => onOpenTab('Additional');

  return (
    <TopFirst inSight={2}>
      {hasLines ? (
        <>
          <TotalGroup
            {...{ priced, amendments, texts }}
            was={hasMoved ? stored : null}
            gap={planGap(booking, texts.money, hasMoved ? result.totalAmount + amendments : undefined)}
          />
          <CostGroup
            {...{ components, texts, onOpenTab }}
            amended={amendmentLines.length > 0 || lines.some((line) => line.cancelledByAmendmentId)}
            onAdjust={setAdjusting}
          />
          <AddOnsGroup addOns={result.additionalCalculations} texts={texts} onOpen={openAdditional} />
        </>
      ) : (
        <RowGroup
          title="Pricing"
          footer="Add a hotel, transport, a flight or an add-on and the price is worked out here, line by line."
        >
          <NoticeRow icon="receipt-long" text="Nothing on this booking is priced yet" />
          <ActionRow icon="hotel" label="Open Accommodations" onPress={() => onOpenTab('Accommodations')} />
          <ActionRow icon="directions-car" label="Open Transportation" onPress={() => onOpenTab('Transportation')} />
        </RowGroup>
      )}
      {hasLines && <DiscountGroup discount={draft.discount} price={result} texts={texts} onChange={changeDiscount} />}
      <TaxGroups
        {...{ draft, agency, labels }}
        underMarginScheme={!!result.margin}
        levyAsSold={!!priced.settings.soldLevy}
        onChange={choose}
      />
      {hasLines && <BillGroup {...{ priced, amendments, texts }} />}
      {adjusted && (
        <MarkupSheet
          label={adjusted.label}
          cost={adjusted.cost}
          sell={adjusted.sell}
          value={draft.adjustments[adjusted.key]}
          currency={currency}
          defaultMarkup={null}
          onSave={(amount) =>
            choose(({ adjustments }) => ({ adjustments: { ...adjustments, [adjusted.key]: num(amount) } }))
          }
          onClose={() => setAdjusting(null)}
        />
      )}
    </TopFirst>
  );
}
