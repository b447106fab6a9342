/*
 * Builds the cost, price, markup text and item list of each part of a package. Each kind of line
 * has its own mapper to one common item shape; soldItems runs it over the stored lines, applies
 * the marks that amendments left on them and rounds the money. packageComponents then sums the
 * item costs, but takes the selling figure from the stored subtotal, so a component may sell for
 * more than its items add up to. That gap is what a fixed markup is read from. Nothing here adds
 * the money of an amendment.
 */
import { round2 } from '@/core/money/moneyRounding';
import { plural } from '@/core/text/plural';
import { type AddOnCategory, CATEGORY_ORDER } from '@/models/extras/addOnCategories';
import { CABIN_OPTIONS } from '@/models/flights/flightOptions';
import { flightRoute } from '@/models/flights/flightTexts';
import { entriesOf } from '@/models/line/entriesOf';
import { leadingAmount } from '@/models/package/packageCost';
import { describeDaySpan } from '@/models/transport/daySpan';
import type { TaxableComponentKey } from '@/quotation/pricing/tax/taxComponents';
import type { MaterialIconName } from '@/ui/icons/MaterialIcon';

import { inWords, itemDay, itemQuantity, itemsIn } from '../additional/additionalTexts';
import * as flights from '../flights/flightViewHelpers';
import { dotted } from '../lines/dotted';
import { sumOver } from '../lines/lineMoney';
import type {
  AmendmentMarks,
  Markup,
  StoredList,
  ViewedAddOn,
  ViewedFlight,
  ViewedPackage,
  ViewedStay,
  ViewedTransport,
} from '../lines/ViewedPackage';
import * as transport from '../transport/transportViewHelpers';
import type { ComponentKey, PricingComponent, PricingComponentItem } from './PricingFigures';
import type { ViewedPricing } from './ViewedPricing';

/**
 * The Record type asks for an entry per component key, so a new key does not compile until it has
 * an icon and a label here.
 */
export const COMPONENT_CONFIG: Readonly<Record<ComponentKey, { icon: MaterialIconName; label: string }>> = {
  accommodation: { icon: 'hotel', label: 'Accommodation' },
  transportation: { icon: 'directions-car', label: 'Transportation' },
  flights: { icon: 'flight', label: 'Flights' },
  sightseeing: { icon: 'photo-camera', label: 'Sightseeing' },
  meals: { icon: 'restaurant', label: 'Meals' },
  services: { icon: 'room-service', label: 'Services' },
  permits: { icon: 'description', label: 'Permits & visas' },
  miscellaneous: { icon: 'more-horiz', label: 'Miscellaneous' },
  amendments: { icon: 'published-with-changes', label: 'Amendments' },
};

/**
 * A zero, missing or negative value gives no text, so a fixed markup of -200 shows nothing. Any
 * type other than percentage reads as a fixed sum: 12.5 becomes "12.5% markup" or "+12.5 fixed".
 */
function markupLabel(markup: Markup | null | undefined): string {
  const value = leadingAmount(markup?.value);
  if (value <= 0) return '';
  return markup?.type === 'percentage' ? `${value}% markup` : `+${value} fixed`;
}

/** A quotation keeps a markup as a record, a booking as two fields; that of all add-ons goes with the services. */
function markupOf(pricing: ViewedPricing, key: TaxableComponentKey): Markup | null {
  // The other add-on categories have no markup of their own. The check also narrows the key, which
  // the computed property names below depend on for their types.
  if (key !== 'accommodation' && key !== 'transportation' && key !== 'flights' && key !== 'services') return null;
  // The two forms differ in name for add-ons: the record is under servicesMarkup, the flat fields
  // start with additional. A record that exists wins as a whole, and its gaps are not filled from
  // the fields.
  const field = key === 'services' ? 'additional' : key;
  return pricing[`${key}Markup`] ?? { type: pricing[`${field}MarkupType`], value: pricing[`${field}MarkupValue`] };
}

function stayItem({
  hotelName,
  city,
  totalNights,
  nights,
  rooms,
  costPrice,
  sellingPrice,
}: ViewedStay): PricingComponentItem {
  // A missing or zero total falls back to the number of night entries. If both come to nothing,
  // the detail leaves the nights out.
  const nightCount = totalNights || nights?.length;
  return {
    name: hotelName || 'Hotel',
    detail: dotted(city, nightCount && `${nightCount}N`, rooms?.length && plural(rooms.length, 'room type')),
    cost: leadingAmount(costPrice),
    selling: leadingAmount(sellingPrice),
    qty: 1,
  };
}

function transportItem(line: ViewedTransport): PricingComponentItem {
  const { vehicleName, vehicleType, route, validity } = line;
  // A vehicle at disposal needs no end points. Any other line needs both pickup and drop, or the
  // route is left out of the detail.
  const hasRoute = route?.atDisposal || (route?.pickupLocation && route.dropLocation);
  const days = validity?.startDay && validity.endDay ? describeDaySpan(validity.startDay, validity.endDay) : '';
  return {
    name: vehicleName || vehicleType || 'Vehicle',
    detail: dotted(vehicleType, hasRoute && transport.describeRoute(line), days.replace('Days', 'Day')),
    cost: transport.lineCost(line),
    selling: transport.lineSelling(line),
    qty: transport.quantityOf(line),
  };
}

function flightItem(flight: ViewedFlight): PricingComponentItem {
  // The first sector also lends its flight number as the name when no airline is known. A cabin
  // class that is not among the options is shown as stored.
  const sectors = flights.segmentsOf(flight);
  const cabin = CABIN_OPTIONS.find(({ value }) => value === flight.cabinClass)?.label ?? flight.cabinClass;
  return {
    name: flights.airlineOf(flight) || sectors[0]?.flightNumber || 'Flight',
    detail: dotted(flightRoute(sectors), cabin, flight.pnr && `PNR ${flight.pnr}`),
    cost: flights.lineCost(flight),
    selling: flights.lineSelling(flight),
    qty: flights.quantityOf(flight),
  };
}

function addOnItem(item: ViewedAddOn, category: AddOnCategory): PricingComponentItem {
  // The kind "other" tells the reader nothing, so it becomes an empty text, which the detail
  // skips.
  const named = (kind: string | null | undefined) => (kind === 'other' ? '' : kind);
  const facts = {
    sightseeing: [itemDay(item), named(item.category)],
    meals: [item.mealType, itemDay(item)],
    services: [inWords(named(item.serviceType)), item.duration],
    permits: [named(item.permitType)],
    miscellaneous: [],
  };
  // Add-on prices are per unit, so both amounts are multiplied: a visa at 200 with quantity 3
  // costs 600. The unit cost is passed on beside the product, and the quantity is shown in the
  // detail from two upwards.
  const qty = itemQuantity(item);
  const unitCost = leadingAmount(item.costPrice);
  return {
    name: item.name || item.description || 'Item',
    detail: dotted(qty > 1 && `${qty}×`, inWords(item.unitType), ...facts[category]),
    cost: unitCost * qty,
    selling: leadingAmount(item.sellingPrice) * qty,
    qty,
    unitCost,
    markup: markupLabel(item.markup),
  };
}

/**
 * The lines as they were sold. The money of an amendment comes with the amendment: a line that it added is left out,
 * and one that it removed stays, to be credited there.
 */
function soldItems<Line extends AmendmentMarks>(lines: StoredList<Line>, itemOf: (line: Line) => PricingComponentItem) {
  // Each line is rounded before the component sums them, so the sum is that of the amounts listed.
  // The filter must run before the mapping, because the mark of an added line is not carried into
  // the item.
  return entriesOf(lines)
    .filter(({ sourceAmendmentId }) => !sourceAmendmentId)
    .map((line) => {
      const item = itemOf(line);
      const removed = line.cancelledByAmendmentId && 'removed by amendment, credited below';
      return { ...item, cost: round2(item.cost), selling: round2(item.selling), detail: dotted(item.detail, removed) };
    });
}

/** An edited booking keeps the markup that it was sold with: what counts is how far its price is from the lines. */
function markupToday(markup: Markup | null, lines: number, selling: number): Markup | null {
  // A percentage is kept as it is. A fixed markup is worked out anew: lines selling for 100000
  // under a subtotal of 103000 give 3000, even if 1500 is stored. Without priced lines the whole
  // subtotal would look like markup, so the stored value stays. If the difference is zero or less,
  // the label comes out empty.
  const canTell = markup?.type !== 'percentage' && leadingAmount(markup?.value) > 0 && lines > 0;
  return canTell ? { ...markup, value: round2(selling - lines) } : markup;
}

/** The eight components of a package, also those that hold nothing. */
export function packageComponents(pkg: ViewedPackage, pricing: ViewedPricing): PricingComponent[] {
  // The key names the stored fields as well, such as accommodationSubtotal. Cost and selling have
  // different sources: costs come from the items, selling from the subtotal, which reads as 0 if
  // it is not stored.
  const component = (key: TaxableComponentKey, items: PricingComponentItem[]): PricingComponent => {
    const markup = markupOf(pricing, key);
    const selling = leadingAmount(pricing[`${key}Subtotal`]);
    const lines = sumOver(items, (item) => item.selling);
    return {
      key,
      cost: round2(sumOver(items, ({ cost }) => cost)),
      selling,
      // That of the add-ons is spread over their categories.
      markup: markupLabel(key === 'services' ? markup : markupToday(markup, lines, selling)),
      items,
    };
  };
  // The order is what the view lists: stays, transport and flights first, then the add-on
  // categories in their shared order. Empty ones are returned too; the caller drops those with
  // neither cost nor selling.
  return [
    component('accommodation', soldItems(pkg.accommodations, stayItem)),
    component('transportation', soldItems(pkg.transportation, transportItem)),
    component('flights', soldItems(pkg.flights, flightItem)),
    ...CATEGORY_ORDER.map((key) =>
      component(
        key,
        soldItems(itemsIn(pkg.additionalItems, key), (item) => addOnItem(item, key)),
      ),
    ),
  ];
}
