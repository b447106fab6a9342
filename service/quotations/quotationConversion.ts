/*
 * Turns a quotation into a booking. The preflight route and the convert route run the same
 * preflight, so the page that asks first and the call that acts judge by the same blockers and
 * warnings. Converting then checks the package and the installments, and only after that does book
 * write the payment, the work orders and the booking. Last, the quotation is marked as converted,
 * linked to its booking and given an entry in its conversation. The order matters, because nothing
 * here takes a written record back.
 */
import { DAY_MS } from '@/core/dates/dayKey';
import { round2 } from '@/core/money/moneyRounding';
import { PERMISSIONS } from '@/core/roles/roles';
import { toNum } from '@/models/line/toNum';
import { computePackageProfit } from '@/models/package/packageCost';
import type { ConversionCheck, ConversionPayload, ConversionPreflight } from '@/quotation/data/ConversionPayload';
import { packageTotal, primaryPackage } from '@/quotation/data/quotationPackages';
import type { PackageOptionForm } from '@/quotation/document/PackageOption';

import { answer, refuse } from '../answers';
import { settle, withDecimals } from '../bookings/bookingMoney';
import { seedBookings } from '../bookings/bookingSeeds';
import { type SeededBooking, type SeededPayment, workOrdersOf } from '../bookings/bookingSideRecords';
import { withIds, withIdsInLists } from '../bookings/bookingUpdate';
import { idOf } from '../ids';
import { bookedLines } from '../suppliers/workOrders';
import { type Area, type Call, nowOf, recordsOf } from '../World';
import { capabilitiesOf, file, ONE_QUOTATION, quotationOf } from './quotationDesk';
import type { SeededQuotation } from './quotationSeeds';
import { accepted } from './quotationSteps';

/** The package with this id; without one the chosen package, else the first. */
const optionOf = (quotation: SeededQuotation, id: unknown) =>
  id ? quotation.packageOptions?.find(({ optionId }) => String(optionId) === String(id)) : primaryPackage(quotation);

/**
 * The extras come as lists under their categories, so flat() joins them into one row with the
 * stays, transfers and flights. A missing group adds no lines.
 */
const linesOf = ({ accommodations, transportation, flights, additionalItems }: PackageOptionForm) => [
  ...(accommodations ?? []),
  ...(transportation ?? []),
  ...(flights ?? []),
  ...Object.values(additionalItems ?? {}).flat(),
];

function marginOf(option: PackageOptionForm) {
  const { netSales, totalCost, grossProfit, marginPct } = computePackageProfit(option);
  const lines = linesOf(option);
  // One line with a cost of zero or none makes the margin unreliable. With no lines at all every()
  // is true, so lineCount has to be read beside reliable.
  return {
    revenue: round2(netSales),
    totalCost: round2(totalCost),
    profit: round2(grossProfit),
    marginPercent: round2(marginPct),
    reliable: lines.every((line) => toNum(line?.costPrice) > 0),
    lineCount: lines.length,
  };
}

function preflight(
  c: Call,
  quotation: SeededQuotation,
  packageId: unknown,
  assumeAcceptance: boolean,
): ConversionPreflight {
  const option = optionOf(quotation, packageId);
  // Without a package there is no margin. The cost checks below then stay silent, and NOT_PRICED
  // alone speaks for the missing package.
  const margin = option ? marginOf(option) : null;
  // A missing start date parses to NaN, and so does daysLeft. Comparisons with NaN are false, so
  // such a quotation gets neither DEPARTURE_PASSED nor SHORT_NOTICE.
  const departure = Date.parse(quotation.tripDetails?.startDate ?? '');
  const daysLeft = (departure - c.get('world').now().getTime()) / DAY_MS;
  // Gives a list of one or none, so that the checks can be spread in the order they are written.
  const check = (applies: boolean, code: string, message: string): ConversionCheck[] =>
    applies ? [{ code, message }] : [];
  const blockers = [
    ...check(
      quotation.status !== 'accepted' && !assumeAcceptance,
      'NOT_ACCEPTED',
      'The customer has not accepted this quotation.',
    ),
    ...check(!option || packageTotal(option) === null, 'NOT_PRICED', 'This package has no price.'),
    ...check(daysLeft < 0, 'DEPARTURE_PASSED', 'The departure date has passed.'),
    ...check(!!margin && margin.profit < 0, 'BELOW_COST', 'This package sells below its cost.'),
  ];
  // Warnings don't count towards canConvert. With 13.5 days left SHORT_NOTICE applies, with
  // exactly 14 it doesn't.
  const warnings = [
    ...check(daysLeft >= 0 && daysLeft < 14, 'SHORT_NOTICE', 'The trip begins in less than two weeks.'),
    ...check(!!margin && !margin.reliable, 'COST_MISSING', 'Some lines have no cost.'),
  ];
  return { canConvert: blockers.length === 0, blockers, warnings, advisories: [], margin };
}

const REPEATED_DEPOSIT = 'The deposit was not recorded: another payment has the same reference.';

/**
 * An empty reference is never a repeat, so several payments may go without one. The search covers
 * the payments of all bookings, not just this customer's.
 */
const isOnRecord = (c: Call, reference: string | undefined) =>
  !!reference &&
  recordsOf(c.get('world'), seedBookings).payments.some(({ transactionRef }) => transactionRef === reference);

/** Makes the booking and files it with its first payment, and a work order for each line. */
function book(c: Call, quotation: SeededQuotation, option: PackageOptionForm, body: ConversionPayload): SeededBooking {
  const { bookings, payments, suppliers } = recordsOf(c.get('world'), seedBookings);
  const now = nowOf(c);
  // Ids and numbers come from the length of the list: with 11 bookings on record this is number
  // 12, BK-1012. They stay unique only while no booking is taken out of the list.
  const number = bookings.length + 1;
  const { metadata, tripDetails, currency } = quotation;
  // The travellers leave the trip here and come back below as passengers with ids. Spreading
  // tripDetails first lets a quotation without any pass.
  const { travellers, ...trip } = { ...tripDetails };
  // A booking's day is dated by its number.
  const days = (quotation.itinerary?.days ?? []).map(({ date: _date, imageBrief: _imageBrief, ...day }) => day);
  const { _id: userId, firstName, lastName, email } = c.get('user');
  // The booking's number takes the tens, so the first two installments of booking 12 are made from
  // 120 and 121.
  const installments = body.installments.map((installment, i) => ({
    _id: idOf('due', number * 10 + i),
    ...installment,
  }));
  const booking = {
    _id: idOf('booking', number),
    bookingNumber: `BK-${1000 + number}`,
    bookingDate: now,
    createdAt: now,
    title: metadata.subject,
    status: body.confirmBooking ? 'confirmed' : 'pending',
    quotation: {
      quotationId: quotation._id,
      subject: metadata.subject,
      quotationNumber: metadata.quotationNumber,
      revisionNumber: metadata.revisionNumber,
      selectedPackageId: option.optionId,
    },
    metadata: {
      customerId: metadata.customerId,
      customerType: metadata.quotationType,
      leadTraveller: metadata.leadTraveller,
    },
    tripDetails: { ...trip, tripId: body.tripId ?? `TRIP-${1000 + number}`, passengers: withIds(travellers) },
    selectedPackage: {
      ...option,
      accommodations: withIds(option.accommodations),
      transportation: withIds(option.transportation),
      flights: withIds(option.flights),
      additionalItems: withIdsInLists(option.additionalItems),
    },
    itinerary: { ...quotation.itinerary, days },
    inclusionsExclusions: quotation.inclusionsExclusions,
    termsAndConditions: quotation.termsAndConditions,
    internalNotes: quotation.internalNotes,
    cancellationPolicy: body.cancellationPolicy,
    payments: { installments, totalAmendmentCharges: 0 },
    currency,
    workflow: { createdBy: { _id: userId, firstName, lastName, email } },
  } as SeededBooking;

  const { initialPayment } = body;
  // The spread comes first, so the fields set below win over the same names in the request. The
  // payment is tied to the first installment, whose id is missing if the list is empty.
  const payment: SeededPayment | undefined = initialPayment && {
    ...initialPayment,
    _id: idOf('newpay', payments.length + 1),
    bookingId: booking._id,
    paymentNumber: `PAY-${9000 + payments.length + 1}`,
    paymentType: 'customer_payment',
    status: 'completed',
    isDeleted: false,
    createdAt: now,
    installmentId: installments[0]?._id,
    installmentNumber: 1,
    payerInfo: { name: metadata.leadTraveller?.name },
  };
  if (payment) payments.push(withDecimals(payment));
  // Settling comes before withDecimals, so that what it sets on the booking goes into the form
  // that is stored. It gets the payment as it was before its own conversion.
  settle(booking, payment ? [payment] : [], c.get('world').now());
  const stored = withDecimals(booking);
  // The lines of the stored booking are marked in place, before the work orders are made from that
  // same booking. suppliers.length is still the old length here, so the numbering goes on from the
  // orders already filed.
  for (const [i, line] of bookedLines(stored).entries()) {
    Object.assign(line, { supplierManagementId: idOf('neworder', suppliers.length + i), supplierStatus: 'draft' });
  }
  suppliers.push(...workOrdersOf(c.get('world'), stored));
  bookings.push(stored);
  return stored;
}

/** The way from a quotation to its booking. */
export const quotationConversion: Area = (app) => {
  app.get(`${ONE_QUOTATION}/conversion-preflight`, (c) => {
    // Query values are text, so only the exact word "true" assumes acceptance.
    const { selectedPackageId, assumeAcceptance } = c.req.query();
    return answer(c, preflight(c, quotationOf(c), selectedPackageId, assumeAcceptance === 'true'));
  });

  app.post(`${ONE_QUOTATION}/convert`, async (c) => {
    const quotation = quotationOf(c, PERMISSIONS.QUOTATION_APPROVE);
    const body = await c.req.json<ConversionPayload>();
    const { acts } = capabilitiesOf(c, quotation);
    // With an acceptance in the body the quotation is accepted and converted in one call, so the
    // right to accept counts and not the right to convert.
    const act = body.acceptance ? acts.accept : acts.convert;
    if (!act.allowed) refuse(409, act.blockedReason ?? '', { code: 'NOT_ALLOWED' });

    const { blockers, warnings, margin } = preflight(c, quotation, body.selectedPackageId, !!body.acceptance);
    // A blocker falls away only if its code is listed and a note is given: overrides of
    // ['BELOW_COST'] without overrideNote leave it standing.
    const open = blockers.filter(({ code }) => !(body.overrideNote && body.overrides?.includes(code)));
    if (open.length > 0) {
      refuse(409, 'Some checks stand against this booking.', { errors: { blockers: open, warnings, margin } });
    }
    const option = optionOf(quotation, body.selectedPackageId) ?? refuse(422, 'Choose a package.');
    const due = body.installments.reduce((sum, { dueAmount }) => sum + dueAmount, 0);
    // Sums of fractions are seldom exact: 0.1 + 0.2 gives 0.30000000000000004, which still passes
    // for 0.3. A package without a price counts as 0, which matters once NOT_PRICED has been
    // overridden.
    if (Math.abs(due - (packageTotal(option) ?? 0)) >= 0.01)
      refuse(422, 'The installments must equal the package total.');

    // The acceptance names the package that was checked above, whatever package id it brought
    // along.
    const won = body.acceptance
      ? accepted(c, quotation, { ...body.acceptance, selectedPackageId: option.optionId })
      : {};
    // This must be asked before book files the payment, or the deposit would find its own
    // reference. A repeat doesn't stop the booking: it is made without the deposit, and the answer
    // says so.
    const isRepeated = isOnRecord(c, body.initialPayment?.transactionRef);
    const { _id, bookingNumber } = book(
      c,
      quotation,
      option,
      isRepeated ? { ...body, initialPayment: undefined } : body,
    );
    const now = nowOf(c);
    const workflow = { ...(won.workflow ?? quotation.workflow), convertedAt: now, linkedBookingId: _id };
    // Later sources win, so "converted" replaces a status that the acceptance brought. For the
    // same reason the workflow above starts from the accepted one where there is one.
    Object.assign(quotation, won, { status: 'converted', workflow, updatedAt: now });
    file(c, quotation, { subject: `Became ${bookingNumber}` });
    return answer(c, { booking: { _id, bookingNumber }, warnings: isRepeated ? [REPEATED_DEPOSIT] : [] }, 201);
  });
};
