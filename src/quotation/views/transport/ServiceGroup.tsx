/*
 * Draws one transport service of a quotation: vehicle header, route, rate, planned use, crew and
 * operation dates, costs and total. The line holds what was sold, and the vehicle record only adds
 * photos and a caption. Texts come from the transport helpers and figures from `earningsOf`, after
 * which rows without content are skipped. What the vehicle really ran is listed beside the plan,
 * but the total doesn't draw on it.
 */
import { Text } from 'react-native';

import { callUrl } from '@/core/contact/contactLinks';
import { openLink } from '@/core/contact/openLink';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { usePhotoUrls } from '@/core/photos/usePhotoUrls';
import { joined } from '@/core/text/joined';
import { typeset } from '@/core/text/typeset';
import { vehicleGallery } from '@/models/vehicles/vehicleGallery';
import { useVehicle } from '@/models/vehicles/vehicleQueries';
import { Journey } from '@/ui/detail/Journey';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';

import type { ViewedDay } from '../itinerary/itineraryTexts';
import { dotted } from '../lines/dotted';
import { LineHeader } from '../lines/LineHeader';
import { LineStates } from '../lines/LineStates';
import { lineStates } from '../lines/lineChips';
import { formatLineDate, formatLineDay } from '../lines/lineDates';
import { earningsOf, type MoneyText, profitText, profitTone } from '../lines/lineMoney';
import { shownPhotos } from '../lines/shownPhotos';
import { usePhotoViewer } from '../lines/usePhotoViewer';
import type { StoredList, ViewedTransport } from '../lines/ViewedPackage';
import { actualFacts, crewFacts, fleetCaption, plannedFacts } from './transportRunFacts';
import {
  costBreakdown,
  describeDays,
  describeLine,
  describeQuantity,
  describeRate,
  describeWhen,
  lineCost,
  lineSelling,
  modeOf,
  routeOf,
  titleOf,
} from './transportViewHelpers';

export interface ServiceGroupProps {
  line: ViewedTransport;
  /** Its place, from 1, among `count` services. */
  n: number;
  /**
   * Above 1 the title carries the number, as in "Service 2".
   */
  count: number;
  money: MoneyText;
  /**
   * Lets the line's day numbers be told as dates; the prices don't use it.
   */
  itineraryDays: StoredList<ViewedDay>;
}

/**
 * Added to the footer only when the line has at least one actual figure, so it always has rows to
 * refer to.
 */
const ACTUAL_RUN = 'What it actually ran is recorded separately and is not included in the totals.';
const EXTRAS = 'Driver allowance, parking and night halt are paid to the operator and never billed to the customer.';

export function ServiceGroup({ line, n, count, money, itineraryDays }: ServiceGroupProps) {
  // A vehicle that can't be read goes untold: the line holds all that was sold.
  const { data: vehicle } = useVehicle(String(line.vehicleId ?? ''));
  // An empty list until the vehicle is read, so the photo hook below still runs on every render,
  // as hooks must.
  const gallery = vehicle ? vehicleGallery(vehicle) : [];
  // The same list goes to both calls, since the loaded URLs have to be matched with the references
  // they belong to.
  const photos = shownPhotos(gallery, usePhotoUrls(gallery).urls);
  const { viewer, openPhotos } = usePhotoViewer();

  // May be empty. The quantity then moves up from the supporting text to be the value of a "Priced
  // as" row, so one of the two rows is always there.
  const rate = describeRate(line, money);
  const quantity = describeQuantity(line);
  // The cost takes in the operator's extras and the selling price doesn't, so extras lower the
  // profit. For 2 × 1,000 plus 300 of parking, sold at 2 × 1,500, the cost is 2,300 and the
  // selling price 3,000.
  const { cost, selling, profit } = earningsOf(lineCost(line), lineSelling(line));
  const costs = costBreakdown(line);
  // The base rate is the first entry of the breakdown, so a second one means an extra. This single
  // flag governs the footer, the "What it costs us" row and the words "incl. extras", which keeps
  // the three in step.
  const hasExtras = costs.length > 1;
  // Trimmed so that a blank description gives no row. A description that equals the rate text is
  // skipped below too, as it would show the same words twice.
  const note = line.description?.trim();
  // The supplier row appears only while there is no vehicle record, whose caption names the
  // provider itself.
  return (
    <>
      <RowGroup
        title={dotted(count > 1 ? `Service ${n}` : 'Service', describeDays(line))}
        footer={joined([actualFacts(line).length > 0 && ACTUAL_RUN, hasExtras && EXTRAS], ' ')}
      >
        <LineHeader title={titleOf(line)} photos={photos} icon={modeOf(line).icon} onOpenPhotos={openPhotos}>
          <Text className="type-body-md text-on-surface-variant">{typeset(describeLine(line))}</Text>
          {vehicle && <Text className="type-body-sm text-caption">{typeset(fleetCaption(vehicle))}</Text>}
          <LineStates states={lineStates(line, { dispatch: true })} />
        </LineHeader>
        <RouteRow line={line} when={describeWhen(line, itineraryDays)} />
        {rate ? (
          <ValueRow icon="sell" label="Rate" value={rate} valueLines={2} supporting={quantity} />
        ) : (
          <ValueRow icon="sell" label="Priced as" value={quantity} />
        )}
        {plannedFacts(line).map((fact) => (
          <ValueRow key={fact.label} {...fact} />
        ))}
        {!!line.provider && !vehicle && <ValueRow icon="business" label="Supplier" value={line.provider} />}
        <OperationRows line={line} />
        {hasExtras && (
          <ValueRow
            icon="account-balance-wallet"
            label="What it costs us"
            value={money(cost)}
            supporting={costs.map(({ label, amount }) => `${label} ${money(amount)}`).join(' + ')}
          />
        )}
        {!!note && note !== rate && <ValueRow icon="notes" label="Note" value={note} valueLines={6} />}
        <ValueRow
          icon="receipt-long"
          label={dotted('Service total', quantity, 'excl. taxes')}
          value={money(selling)}
          supporting={dotted(`Cost ${money(cost)}${hasExtras ? ' incl. extras' : ''}`, profitText(profit, money))}
          tone={profitTone(profit)}
        />
      </RowGroup>
      {viewer}
    </>
  );
}

/**
 * A vehicle at disposal stays around one place and has no journey to draw, so it gets a plain row.
 * Any other line is drawn from pickup to drop.
 */
function RouteRow({ line, when }: { line: ViewedTransport; when: string }) {
  const { pickup, drop, disposal } = routeOf(line);
  const days = describeDays(line);
  if (disposal) {
    return (
      <ValueRow icon="place" label="At disposal" value={disposal} valueLines={2} supporting={dotted(days, when)} />
    );
  }
  // A missing end is written out as not recorded and flagged, rather than dropped, so the journey
  // keeps both its ends. `asRow` tells the same in one line of text.
  return (
    <Journey
      from={{ label: 'Pickup', value: pickup || 'Not recorded', missing: !pickup }}
      to={{ label: 'Drop', value: drop || 'Not recorded', missing: !drop }}
      middle={days}
      middleHint={when}
      asRow={joined([`Pickup ${pickup || 'not recorded'}`, days, `drop ${drop || 'not recorded'}`, when])}
    />
  );
}

/** What running a booking adds to a line: the supplier's dates, the crew, and what was driven. */
function OperationRows({ line }: { line: ViewedTransport }) {
  // Without a usable link the phone number is still shown, only without the hint and the press.
  const call = callUrl(line.driverPhone);
  // Spread after the fact it belongs to, so the formatted number replaces the raw one. The match
  // is on the label "Phone" set in `crewFacts`: renaming it there would silently end calling from
  // this row.
  const calling = {
    value: formatPhoneNumber(line.driverPhone),
    ...(call && { supporting: 'Tap to call the driver', onPress: () => void openLink(call) }),
  };
  // Empty when no dispatch was confirmed, which leaves the row out.
  const dispatchedOn = formatLineDate(line.dispatchConfirmedAt);
  return (
    <>
      {!!line.supplierCutoffDate && (
        <ValueRow icon="event-available" label="Confirm by" value={formatLineDay(line.supplierCutoffDate)} />
      )}
      {!!line.supplierPaymentDue && (
        <ValueRow icon="event" label="Supplier payment due" value={formatLineDay(line.supplierPaymentDue)} />
      )}
      {crewFacts(line).map((fact) => (
        <ValueRow key={fact.label} {...fact} {...(fact.label === 'Phone' && calling)} />
      ))}
      {!!dispatchedOn && <ValueRow icon="local-shipping" label="Dispatched" value={dispatchedOn} />}
      {actualFacts(line).map((fact) => (
        <ValueRow key={fact.label} {...fact} supporting="What it actually ran" />
      ))}
    </>
  );
}
