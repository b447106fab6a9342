/*
 * Puts together the pricing section of a quotation or a booking. `pricingView` turns the stored
 * record, the package and any amendments into one set of figures, and `moneyIn` gives one
 * formatter for the currency; both are handed to the groups below, so they all show the same
 * numbers. A package with nothing to show gets a single placeholder row. One without a price still
 * shows its costs, with a warning and without the price summary.
 */
import { plural } from '@/core/text/plural';
import type { BookingAmendment } from '@/records/bookings/BookingAmendment';
import { NoticeRow } from '@/ui/rows/NoticeRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import { dotted } from '../lines/dotted';
import { Groups } from '../lines/Groups';
import type { EmptyTexts } from '../lines/LineSections';
import { type MoneyText, moneyIn } from '../lines/lineMoney';
import type { ViewedPackage } from '../lines/ViewedPackage';
import { type Collected, Collection } from './Collection';
import { ComponentBreakdown } from './ComponentBreakdown';
import { EarningsGroup } from './EarningsGroup';
import { PriceHero } from './PriceHero';
import { PriceSummary } from './PriceSummary';
import type { PricingFigures } from './PricingFigures';
import { exchangeRateText, pricingView } from './pricingModel';
import type { PricedRecord } from './ViewedPricing';

export interface PricingViewProps {
  /** The quotation or the booking. */
  record: PricedRecord;
  pkg: ViewedPackage | null | undefined;
  currency: string;
  /**
   * Chooses the wording for the total, the advice on a missing price and the note on a locked
   * exchange rate.
   */
  noun: 'quotation' | 'booking';
  packageName?: string | null;
  recommended?: boolean | null;
  /** Of a quotation only: its total in the customer's own currency. */
  customerPrice?: string;
  /**
   * Spread last onto the placeholder row, so its texts win over the props set before it.
   */
  empty: EmptyTexts;
  /** Of a booking only, like the next three. */
  amendments?: readonly BookingAmendment[] | null;
  amendmentsFailed?: boolean;
  /**
   * Changes only the title of the earnings; the figures are shown meanwhile without waiting.
   */
  amendmentsLoading?: boolean;
  /**
   * Its contract goes into the figures, and its presence decides whether the collection group is
   * shown.
   */
  position?: Collected | null;
}

type GroupProps = { figures: PricingFigures; money: MoneyText };

/**
 * Blank for an empty party, so callers can test the text or put a dash in its place.
 */
const travellersText = (count: number) => (count > 0 ? plural(count, 'traveller') : '');

export function PricingView(props: PricingViewProps) {
  const { record, pkg, currency, noun, packageName, empty, amendments, amendmentsFailed, position } = props;
  const money = moneyIn(currency);
  // Runs before the check on `pkg`, because that check also reads the figures, so `pricingView`
  // has to accept a missing package.
  const figures = pricingView(record, pkg, { amendments, contract: position?.contract });
  const { components, subtotalBeforeDiscount, totalAmount, isPriced, isPerPerson, pax } = figures;
  // All three must be empty for the placeholder. A package with one component and both amounts at
  // 0 goes on to the full view, where its costs can be seen.
  if (!pkg || (components.length === 0 && subtotalBeforeDiscount === 0 && totalAmount === 0)) {
    return (
      <RowGroup title="Pricing">
        <ValueRow icon="payments" label="Price" valueLines={2} {...empty} />
      </RowGroup>
    );
  }

  const isBooking = noun === 'booking';
  const customerTotal = isBooking ? 'Total charged to the customer' : 'Total quoted to the customer';
  // The party is named only when it has someone in it: three travellers priced per person give
  // "Total for 3 travellers", while a count of 0 falls back to the general label.
  const totalLabel = isPerPerson && pax.total > 0 ? `Total for ${travellersText(pax.total)}` : customerTotal;
  const advice = isBooking ? 'Save it in Edit booking' : 'Save it in the editor';
  // Groups that may not apply decide for themselves: `PerPerson` and `TradeTerms` render nothing
  // when their figures are null. The earnings and the breakdown stay for an unpriced package, as
  // they hold its costs.
  return (
    <Groups>
      <RowGroup title={dotted('Price', packageName)}>
        <PriceHero label={totalLabel} figures={figures} money={money} customerPrice={props.customerPrice} />
        {!isPriced && (
          <NoticeRow
            icon="info-outline"
            tone="warning"
            text="This package has no selling price recorded."
            supporting={`Its supplier costs add up to ${money(figures.totalCost)}, but no pricing was saved against them — so there is no profit or loss to report. ${advice} to price it.`}
          />
        )}
        {amendmentsFailed && (
          <NoticeRow
            icon="sync-problem"
            tone="warning"
            text="This booking’s amendments could not be read."
            supporting="The figures below leave them out until they load. Pull down to try again."
          />
        )}
      </RowGroup>
      {isPriced && (
        <RowGroup
          title="Price summary"
          footer={`In ${currency}. Taxes are worked out on the subtotal after the discount.`}
        >
          <PriceSummary figures={figures} money={money} currency={currency} totalLabel={totalLabel} />
        </RowGroup>
      )}
      <PerPerson figures={figures} money={money} />
      <EarningsGroup figures={figures} money={money} incomplete={props.amendmentsLoading} />
      <ComponentBreakdown figures={figures} money={money} />
      <TradeTerms figures={figures} money={money} />
      {position && <Collection position={position} commission={figures.commission} money={money} />}
      <Details {...props} figures={figures} />
    </Groups>
  );
}

function PerPerson({ figures: { perPerson, pax }, money }: GroupProps) {
  if (!perPerson) return null;
  // A null price hides the child or infant row, but 0 does not, so an infant who travels free is
  // still listed. The adult price is never null, so that row depends on the head count instead.
  const { adult, child, infant, childPercentage, infantPercentage } = perPerson;
  // With 75 this gives "75% of adult"; with 0 it is false and the note keeps only the head count.
  const share = (percentage: number) => percentage > 0 && `${percentage}% of adult`;
  return (
    <RowGroup title="Per person">
      {pax.adults > 0 && (
        <ValueRow icon="person" label="Adult" value={money(adult)} supporting={travellersText(pax.adults)} />
      )}
      {child !== null && (
        <ValueRow
          icon="child-care"
          label="Child"
          value={money(child)}
          supporting={dotted(plural(pax.children, 'child', 'children'), share(childPercentage))}
        />
      )}
      {infant !== null && (
        <ValueRow
          icon="child-friendly"
          label="Infant"
          value={money(infant)}
          supporting={dotted(plural(pax.infants, 'infant'), share(infantPercentage))}
        />
      )}
    </RowGroup>
  );
}

/**
 * Commissionable terms show the commission, the amount it is paid on and what the partner remits.
 * On a net rate there is no commission to explain, so the one amount is the total, which the
 * partner pays.
 */
function TradeTerms({ figures: { trade, totalAmount }, money }: GroupProps) {
  if (!trade) return null;
  // Zero and negative amounts both become a dash.
  const orDash = (amount: number) => (amount > 0 ? money(amount) : '—');
  return (
    <RowGroup title="Trade terms" footer="How this package is settled with the trade partner.">
      <ValueRow icon="handshake" label="Pricing model" value={trade.commissionable ? 'Commissionable' : 'Net rate'} />
      {trade.commissionable ? (
        <>
          <ValueRow
            icon="percent"
            label="Partner commission"
            value={orDash(trade.commission)}
            supporting={trade.commissionPct === null ? null : `${trade.commissionPct}% of the base`}
          />
          <ValueRow
            icon="calculate"
            label={trade.preTax ? 'Paid on (pre-tax)' : 'Paid on'}
            value={orDash(trade.base)}
          />
          <ValueRow icon="call-received" label="Partner remits" value={orDash(trade.remits)} />
        </>
      ) : (
        <ValueRow icon="call-received" label="Partner pays" value={orDash(totalAmount)} />
      )}
    </RowGroup>
  );
}

/**
 * Receives all the props of `PricingView` along with the figures and picks out the few it needs. A
 * package name of spaces alone is trimmed to nothing and shows as a dash.
 */
function Details({
  figures,
  packageName,
  recommended,
  currency,
  noun,
}: PricingViewProps & { figures: PricingFigures }) {
  // The make-up of the party is listed only when `pax.parts` has more than one entry, and the
  // exchange rate only when there is one.
  const { isPerPerson, pax, exchange } = figures;
  return (
    <RowGroup title="Details">
      <ValueRow
        icon={recommended ? 'star' : 'inventory-2'}
        label="Package"
        value={packageName?.trim() || '—'}
        supporting={recommended ? 'Recommended' : null}
        tone={recommended ? 'brand' : 'muted'}
      />
      <ValueRow icon="sell" label="Priced" value={isPerPerson ? 'Per person' : 'Per package'} />
      <ValueRow icon="payments" label="Currency" value={currency} />
      <ValueRow
        icon="group"
        label="Party"
        value={travellersText(pax.total) || '—'}
        supporting={pax.parts.length > 1 ? dotted(...pax.parts) : null}
      />
      {exchange && (
        <ValueRow
          icon={exchange.locked ? 'lock' : 'currency-exchange'}
          label="Exchange rate"
          value={exchangeRateText(exchange.rate)}
          supporting={exchange.locked ? `Locked on this ${noun}` : null}
        />
      )}
    </RowGroup>
  );
}
