/*
 * Turns an edited form into the body that updates a booking. `buildUpdatePayload` picks the blocks
 * to send and hands their lines to small writers, which put defaults in place of blanks and bring
 * amounts into the form to send. No price is worked out here: the pricing block goes out as it
 * stands, so `withPricing` has to run on the form first. The return type is also the type of the
 * mutation's body, so a field added or dropped here changes what the mutation accepts.
 */
import { CATEGORY_ORDER } from '@/models/extras/addOnCategories';

import type { FormattedText } from '../Booking';
import type { BookingPricingBlock } from '../BookingPackage';
import { optionalAmount, readAmount } from '../readAmount';
import type { BookingForm, FormDay, FormInstallment, FormPassenger } from './BookingForm';
import { amountToSend, given, writeAddOns, writeFlight, writeStay, writeTransportLine } from './writeBookingLines';

/** Left out while blank. */
const OPTIONAL_OF_PASSENGER = [
  ...(['_id', 'title', 'dateOfBirth', 'gender', 'nationality', 'passportNumber', 'passportExpiry'] as const),
  ...(['specialRequests', 'medicalConditions', 'withdrawn'] as const),
];

/**
 * Sends a blank optional field as undefined, which JSON leaves out, so '' doesn't take the place
 * of a value that was never stored. `withdrawn` is treated alike: true is sent and false is left
 * out.
 */
function writePassenger(passenger: FormPassenger) {
  // The visa status depends on its flag: with `visaRequired` false, a status still in the form
  // isn't sent. An empty list of dietary requirements is left out as well.
  const { age, ageCategory, dietaryRequirements, fullName, isLeadTraveller, visaRequired, visaStatus } = passenger;
  // The order matters. The whole passenger comes first, to carry the fields that the editor
  // doesn't show; the blanks and the defaults after it then override the raw values.
  return {
    ...passenger,
    ...Object.fromEntries(OPTIONAL_OF_PASSENGER.map((field) => [field, passenger[field] || undefined])),
    fullName: fullName || 'Guest',
    age: optionalAmount(age),
    ageCategory: ageCategory || 'adult',
    isLeadTraveller: isLeadTraveller || false,
    visaRequired: visaRequired === true,
    visaStatus: (visaRequired && visaStatus) || undefined,
    dietaryRequirements: dietaryRequirements?.length ? dietaryRequirements : undefined,
  };
}

/**
 * Names the fields to send one by one, so the markups and `taxAmount` of the block stay behind. A
 * discount goes out if the block has one, and `totalBeforeTCS` goes together with the taxes.
 */
function writePricing(pricing: BookingPricingBlock) {
  const { discount, taxes } = pricing;
  return {
    accommodationSubtotal: amountToSend(pricing.accommodationSubtotal),
    transportationSubtotal: amountToSend(pricing.transportationSubtotal),
    flightsSubtotal: amountToSend(pricing.flightsSubtotal),
    // In the block only after the booking was priced again. Without them its parts would no longer add up.
    ...given(pricing, ...CATEGORY_ORDER.map((category) => `${category}Subtotal` as const)),
    subtotalBeforeDiscount: amountToSend(pricing.subtotalBeforeDiscount),
    subtotalAfterDiscount: amountToSend(pricing.subtotalAfterDiscount),
    ...(discount && {
      discount: {
        type: discount.type || 'none',
        value: amountToSend(discount.value),
        amount: amountToSend(discount.amount),
        reason: discount.reason || '',
      },
    }),
    ...(taxes && { taxes, totalBeforeTCS: amountToSend(pricing.totalBeforeTCS) }),
    roundingAdjustment: amountToSend(pricing.roundingAdjustment),
    totalAmount: amountToSend(pricing.totalAmount),
  };
}

/**
 * Takes `_key` out of the day and sends `image` under its stored name, `featureImage`. The rest is
 * spread first, so unknown fields of a day survive. A `dayNumber` of 0 counts as missing and
 * becomes 1.
 */
const writeDay = ({ _key, image, ...day }: FormDay) => ({
  ...day,
  dayNumber: day.dayNumber || 1,
  title: day.title || '',
  description: day.description || '',
  meals: day.meals || { breakfast: false, lunch: false, dinner: false },
  overnightStay: day.overnightStay || {},
  transportationNote: day.transportationNote || '',
  activities: day.activities || [],
  imageAssetId: day.imageAssetId || '',
  imageBlobName: day.imageBlobName || '',
  featureImage: image || '',
  images: day.images || [],
});

/**
 * Sends just the fields named here, without spreading the installment. The place in the list fills
 * gaps: the third one, at index 2, becomes number 3 with the label 'Installment 3' if it has
 * neither.
 */
const writeInstallment = (installment: FormInstallment, index: number) => ({
  ...given(installment, '_id', 'dueDate'),
  installmentNumber: installment.installmentNumber || index + 1,
  label: installment.label || `Installment ${index + 1}`,
  percentage: optionalAmount(installment.percentage),
  dueDateType: installment.dueDateType || 'custom',
  dueAmount: amountToSend(installment.amount),
  paidAmount: amountToSend(installment.paidAmount),
  notes: installment.notes || '',
});

/**
 * Narrows a text to its two parts, and sends '' for a part that is missing.
 */
const writeText = ({ formatted, plainText }: FormattedText) => ({
  formatted: formatted || '',
  plainText: plainText || '',
});

/**
 * The body of a booking's update: all that the phone may change. What the service works out or keeps for itself, such
 * as totals, vouchers and supplier work, stays out.
 */
export function buildUpdatePayload(form: BookingForm) {
  // The lists in these blocks have to be there, even if empty, since they are mapped without a
  // check.
  const { metadata, tripDetails, selectedPackage, itinerary, cancellationPolicy, payments, currency } = form;
  // What may be unknown goes through `given`, and the rest gets a default. `numberOfNights` turns
  // into 0 if it isn't a number. The exchange rate is sent as text, so a typed '87.1' keeps its
  // digits, while 0, a blank or null sends no rate.
  return {
    title: form.title || '',
    webSettings: form.webSettings ?? undefined,
    metadata: {
      ...given(metadata, 'customerId'),
      customerType: metadata.customerType || 'b2c',
      leadTraveller: metadata.leadTraveller,
    },
    tripDetails: {
      ...given(tripDetails, 'supplyCountry', 'startDate', 'endDate'),
      tripId: tripDetails.tripId || '',
      destinations: tripDetails.destinations,
      numberOfNights: Number(tripDetails.numberOfNights) || 0,
      passengers: tripDetails.passengers.map(writePassenger),
    },
    selectedPackage: {
      ...given(selectedPackage, 'optionId'),
      optionName: selectedPackage.optionName || '',
      accommodations: selectedPackage.accommodations.map(writeStay),
      transportation: selectedPackage.transportation.map(writeTransportLine),
      flights: selectedPackage.flights.map(writeFlight),
      additionalItems: writeAddOns(selectedPackage.additionalItems),
      pricing: writePricing(selectedPackage.pricing),
    },
    itinerary: {
      aiGeneratedPrompt: itinerary.aiGeneratedPrompt || '',
      days: itinerary.dayWiseProgram.map(writeDay),
    },
    inclusionsExclusions: form.inclusionsExclusions,
    termsAndConditions: writeText(form.termsAndConditions),
    internalNotes: writeText(form.internalNotes),
    cancellationPolicy: {
      policyType: cancellationPolicy.policyType || 'standard',
      policyText: cancellationPolicy.policyText || '',
      rules: cancellationPolicy.rules.map((rule) => ({
        ...rule,
        daysBeforeDeparture: readAmount(rule.daysBeforeDeparture),
        cancellationCharge: readAmount(rule.cancellationCharge),
        description: rule.description || '',
      })),
    },
    payments: {
      ...given(payments, 'paymentDeadline', 'cancellationDeadline'),
      installments: payments.installments.map(writeInstallment),
    },
    currency: {
      ...given(currency, 'baseCurrency', 'customerCurrency', 'exchangeRateLockedAt', 'exchangeRateSource'),
      ...given(currency, 'exchangeRateRefreshedAt', 'exchangeRateNote'),
      // A lone point is the beginning of a rate, and none yet.
      exchangeRate: currency.exchangeRate && currency.exchangeRate !== '.' ? String(currency.exchangeRate) : undefined,
      exchangeRateLocked: Boolean(currency.exchangeRateLocked),
    },
  };
}

/** @public */
export type BookingUpdatePayload = ReturnType<typeof buildUpdatePayload>;
