/*
 * Computes the figures that the pricing view displays from a record, its package and the
 * amendments to it. Selling amounts, discount and taxes are read from the stored pricing, costs
 * are summed from the package components, and the amendments that count are added to both sides.
 * Net selling, cost, commission and tax within the price then give the profit and its shares. The
 * helpers below each read one part of the stored pricing, and those for discount, supplement,
 * per-person prices and trade return null when there is nothing to show. The per-person prices and
 * the trade figures depend on the final total, so that is settled first.
 */
import { round2 } from '@/core/money/moneyRounding';
import { partyParts } from '@/models/line/describeParty';
import { entriesOf } from '@/models/line/entriesOf';
import { leadingAmount } from '@/models/package/packageCost';
import { type CommissionResult, commissionNow } from '@/quotation/pricing/commission';
import { TAX_COMPONENT_LABELS, TAXABLE_COMPONENT_KEYS } from '@/quotation/pricing/tax/taxComponents';
import { computePerPersonPricing } from '@/quotation/pricing/travellerPricing';
import { type BookingAmendment, counted } from '@/records/bookings/BookingAmendment';

import { dotted } from '../lines/dotted';
import { earningsOf, sumOver } from '../lines/lineMoney';
import type { StoredList, ViewedPackage } from '../lines/ViewedPackage';
import { amendmentItem, amendmentMoney } from './amendmentMoney';
import type { PricingComponent, PricingFigures, Tax, TaxFigures } from './PricingFigures';
import { packageComponents } from './pricingComponents';
import type { PricedRecord, StoredTax, ViewedPricing } from './ViewedPricing';

export type PricingOptions = {
  /**
   * Entries that do not count, such as pending ones, may be passed in; they are filtered out
   * before any sum.
   */
  amendments?: StoredList<BookingAmendment>;
  /** What a booking's customer owes, with the amendments in it already. */
  contract?: number | null;
};

/** Selling figures are taken as stored, costs are summed from the lines, and the amendments that count come on top. */
export function pricingView(
  record: PricedRecord,
  pkg: ViewedPackage | null | undefined,
  { amendments, contract }: PricingOptions = {},
): PricingFigures {
  // A missing package or missing pricing is treated as an empty one, so that every amount reads as
  // 0 and no helper has to check for it.
  const pricing: ViewedPricing = pkg?.pricing ?? {};
  const sold = packageComponents(pkg ?? {}, pricing);
  const baseCost = sumOver(sold, ({ cost }) => cost);

  // One filtered list feeds the sums, the item list and the count, so these cannot disagree about
  // which amendments count. Approved and completed ones do.
  const onContract = entriesOf(amendments).filter(counted);
  const changed = (part: 'revenue' | 'cost' | 'tax') =>
    round2(sumOver(onContract, (change) => amendmentMoney(change)[part]));
  const [revenue, cost, amendmentTax] = [changed('revenue'), changed('cost'), changed('tax')];
  const changes: PricingComponent = {
    key: 'amendments',
    cost,
    selling: revenue,
    markup: '',
    items: onContract.map(amendmentItem),
  };

  const subtotalBeforeDiscount = leadingAmount(pricing.subtotalBeforeDiscount);
  const discount = discountOf(pricing);
  // The stored subtotal after discount is read only if discountOf accepts the discount. Otherwise
  // the subtotal before it is used, whatever the other field holds. With a discount of 5,000 on
  // 100,000 and changes of 10,000, net selling is 105,000.
  const net = earningsOf(
    baseCost + cost,
    (discount ? leadingAmount(pricing.subtotalAfterDiscount) : subtotalBeforeDiscount) + revenue,
  );
  // Shares are percentages of net selling. When that is zero or negative they are 0, which avoids
  // a division by zero and shares with a turned sign.
  const shareOf = (amount: number) => (net.selling > 0 ? (amount / net.selling) * 100 : 0);
  // The commission in force is worked out from the pricing, so an outdated stored amount is not
  // what lowers the profit.
  const agreed = commissionNow(pricing);
  const commission = agreed.agentCommission.amount;
  const costShare = shareOf(net.cost + commission);
  const taxInPrice = leadingAmount(pricing.taxes?.margin?.vatDue);
  // Rounding comes before the loss check, or a floating point remainder of an even sale would
  // count as a loss.
  const netProfit = round2(net.profit - commission - taxInPrice);
  const pax = paxOf(record);
  const tax = taxFiguresOf(pricing, amendmentTax);
  const isPerPerson = pricing.calculationMethod === 'per_person';
  const rate = leadingAmount(record.currency?.exchangeRate);
  // Changes are already within the contract and must not be added again. A contract of 0 is kept;
  // null or undefined falls back to the stored total, which goes without the amendments.
  const totalAmount = contract ?? leadingAmount(pricing.totalAmount);

  // Gross profit ignores the discount, net profit does not. The profit share is what costs,
  // commission and tax within the price leave of 100, held at 0 when they exceed the price.
  // Components are compared with zero rather than tested for being positive, so that a credit
  // stays in the list. Amendments whose sums are all zero are reported as null, even if some
  // count.
  return {
    pax,
    totalCost: net.cost,
    subtotalBeforeDiscount,
    netSelling: net.selling,
    grossProfit: earningsOf(net.cost, subtotalBeforeDiscount + revenue).profit,
    commission,
    taxInPrice,
    netProfit,
    netMargin: shareOf(netProfit),
    isLoss: netProfit < 0,
    isPriced: subtotalBeforeDiscount > 0 || baseCost === 0,
    costShare,
    profitShare: Math.max(0, 100 - costShare - shareOf(taxInPrice)),
    components: [...sold, changes].filter((component) => component.cost !== 0 || component.selling !== 0),
    amendments: revenue || cost || amendmentTax ? { count: onContract.length, revenue } : null,
    discount,
    supplement: supplementOf(pricing),
    tax,
    beforeTcs: beforeLevy(tax.tcs, leadingAmount(pricing.totalBeforeTCS)),
    rounding: leadingAmount(pricing.roundingAdjustment),
    totalAmount,
    isPerPerson,
    perPerson: isPerPerson ? perPersonOf(pricing, pax, totalAmount) : null,
    trade: tradeOf(pricing, record, agreed, totalAmount),
    exchange: rate ? { rate, locked: !!record.currency?.exchangeRateLocked } : null,
  };
}

function paxOf({ tripDetails }: PricedRecord): PricingFigures['pax'] {
  const count = tripDetails?.travellerCount;
  const party = {
    adults: leadingAmount(count?.adults),
    children: leadingAmount(count?.children),
    infants: leadingAmount(count?.infants),
  };
  return { ...party, total: party.adults + party.children + party.infants, parts: partyParts(party) };
}

function discountOf({ discount }: ViewedPricing): PricingFigures['discount'] {
  const amount = leadingAmount(discount?.amount);
  // Callers use the null as a switch: besides hiding the discount it makes the view sell at the
  // subtotal before discount. A type without a positive amount is therefore no discount.
  if (!discount?.type || discount.type === 'none' || amount <= 0) return null;
  const kind = discount.type === 'percentage' ? `${leadingAmount(discount.value)}% off` : 'Fixed amount';
  return { amount, reason: String(discount.reason ?? '').trim(), kind };
}

function supplementOf({ pricingRules }: ViewedPricing): PricingFigures['supplement'] {
  const { applicable, type, value, amount } = pricingRules?.singleSupplement ?? {};
  if (!applicable || leadingAmount(amount) <= 0) return null;
  return { amount: leadingAmount(amount), note: type === 'percentage' ? `${leadingAmount(value)}%` : '' };
}

function charged(tax: StoredTax | null | undefined, usualLabel: string): Tax | null {
  const amount = leadingAmount(tax?.amount);
  // A tax needs both its flag and a positive amount. One that is switched off but still has an
  // amount stored is ignored.
  if (!tax?.applicable || amount <= 0) return null;
  // In slabs `rate` is the lowest.
  const rate = leadingAmount(tax.effectiveRate) || leadingAmount(tax.rate);
  return { label: tax.label || usualLabel, rate, amount };
}

function taxFiguresOf({ taxes }: ViewedPricing, amendments: number): TaxFigures {
  const gst = charged(taxes?.gst, 'GST');
  const levy = charged(taxes?.tcs, 'TCS');
  const others = entriesOf(taxes?.otherTaxes).map(({ name, rate, amount, description }) => ({
    name: name ?? '',
    rate: leadingAmount(rate),
    amount: leadingAmount(amount),
    description: description ?? '',
  }));
  // The total is the stored sum plus the tax on amendments, not a sum of the entries listed: 4,750
  // + 500 = 5,250. Tax on amendments alone is enough to show the section.
  return {
    shown: !!gst || !!levy || others.length > 0 || amendments > 0,
    total: round2(leadingAmount(taxes?.totalTaxAmount) + amendments),
    amendments,
    note: dotted(
      ...[gst, levy].map((tax) => tax && `${tax.label} ${tax.rate}%`),
      amendments > 0 && 'on amendments too',
    ),
    gst,
    gstBreakdown: TAXABLE_COMPONENT_KEYS.map((key) => {
      // A component without a stored tax reads as 0 and is filtered out after the mapping.
      const { rate, amount } = taxes?.gst?.components?.[key] ?? {};
      return { key, label: TAX_COMPONENT_LABELS[key], rate: leadingAmount(rate), amount: leadingAmount(amount) };
    }).filter(({ amount }) => amount > 0),
    tcs: levy && { ...levy, reason: taxes?.tcs?.reason ?? '' },
    others,
  };
}

/**
 * The base is confirmed by calculating the levy again, with a tolerance of 0.01 for rounding:
 * 105,000 at 5 percent is 5,250, so a stored 5,000 makes isBase false.
 */
function beforeLevy(levy: Tax | null, amount: number): PricingFigures['beforeTcs'] {
  if (!levy || amount <= 0) return null;
  return { label: levy.label, amount, isBase: Math.abs((amount * levy.rate) / 100 - levy.amount) <= 0.01 };
}

/** Shares of the total shown: the stored ones are those of the day of the sale. */
function perPersonOf(
  { perPersonPricing: stored, pricingRules }: ViewedPricing,
  pax: PricingFigures['pax'],
  total: number,
): PricingFigures['perPerson'] {
  // The stored adult price serves as the sign that per-person prices exist. The amounts themselves
  // are calculated again from the total passed in.
  if (leadingAmount(stored?.pricePerAdult) <= 0) return null;
  const shares = computePerPersonPricing(total, pax, pricingRules);
  // Without a party there is nobody to share among.
  const prices = shares.pricePerAdult > 0 ? shares : stored;
  const adult = leadingAmount(prices?.pricePerAdult);
  // A price is given only for a group that has travellers and a positive amount, so an absent
  // group is null rather than 0.
  const priceFor = (travellers: number, price: unknown) =>
    travellers > 0 && leadingAmount(price) > 0 ? leadingAmount(price) : null;
  return {
    adult,
    child: priceFor(pax.children, prices?.pricePerChild),
    infant: priceFor(pax.infants, prices?.pricePerInfant),
    childPercentage: leadingAmount(pricingRules?.childPricing?.childPercentage),
    infantPercentage: leadingAmount(pricingRules?.childPricing?.infantPercentage),
  };
}

function tradeOf(
  { commission }: ViewedPricing,
  { metadata }: PricedRecord,
  { agentCommission, baseAmount }: CommissionResult,
  total: number,
): PricingFigures['trade'] {
  const { applicable, pricingModel, basis, agentCommission: agreed } = commission ?? {};
  // Trade figures appear for a b2b quotation even without a commission, and for any other type if
  // a commission applies. The percentage is null when the commission is agreed in another way than
  // as a percentage.
  if (metadata?.quotationType !== 'b2b' && !applicable) return null;
  return {
    commissionable: pricingModel === 'commissionable' || !!applicable,
    commission: agentCommission.amount,
    commissionPct: agreed?.type === 'percentage' ? leadingAmount(agreed.value) : null,
    preTax: basis === 'pre_tax',
    base: baseAmount,
    remits: round2(total - agentCommission.amount),
  };
}

/** "83.46", and "0.0045" for a currency of small units. */
export const exchangeRateText = (rate: number): string =>
  rate < 1 ? String(Number(rate.toPrecision(4))) : rate.toFixed(2);
