import { roundTo } from '@/core/money/moneyRounding';
import { entriesOf } from '@/models/line/entriesOf';
import { toNum } from '@/models/line/toNum';
import type { ConversionPayload } from '../../data/ConversionPayload';
import type { QuotationRecord } from '../../data/QuotationRecord';
import { resolvePackagePolicies } from '../../document/policySections';
import { acceptancePayload, type PackageId } from '../acceptanceRules';
import { amountOf, type ConvertForm } from './ConvertForm';
import { chosenTotal, isLateAcceptance } from './conversionRules';

function cancellationOf(
  quotation: QuotationRecord,
  packageId: PackageId,
): Pick<ConversionPayload, 'cancellationPolicy'> {
  const policy = resolvePackagePolicies(quotation, packageId).cancellationPolicy;
  if (!policy) return {};
  const rules = entriesOf(policy.rules).map(({ daysBeforeDeparture, cancellationCharge, description }) => ({
    daysBeforeDeparture: toNum(daysBeforeDeparture),
    cancellationCharge: toNum(cancellationCharge),
    description: description ?? '',
  }));
  return {
    cancellationPolicy: { policyType: policy.policyType || 'standard', policyText: policy.policyText ?? '', rules },
  };
}

/** What doesn't apply is left out, never sent as false or empty. */
export function buildConversionPayload(
  quotation: QuotationRecord,
  form: ConvertForm & { packageId: PackageId; paymentMethod: string },
  now: Date = new Date(),
): ConversionPayload {
  const { packageId, overrides, paymentMethod, paymentDate } = form;
  const total = chosenTotal(quotation, form);
  const tripId = form.tripId.trim();
  const transactionRef = form.reference.trim();
  return {
    selectedPackageId: packageId,
    ...(quotation.status === 'sent' && {
      acceptance: { ...acceptancePayload(form), ...(isLateAcceptance(quotation, now) && { overrideExpiry: true }) },
    }),
    ...(overrides.length > 0 && { overrides: [...overrides], overrideNote: form.overrideNote.trim() }),
    ...(tripId && { tripId }),
    installments: form.rows.map(({ description, dueDate, amountText }, index) => ({
      installmentNumber: index + 1,
      label: description || `Installment ${index + 1}`,
      ...(total > 0 && { percentage: roundTo((amountOf(amountText) / total) * 100, 2) }),
      dueDate,
      dueAmount: amountOf(amountText),
      notes: description,
    })),
    ...cancellationOf(quotation, packageId),
    ...(form.depositReceived && {
      initialPayment: {
        amount: amountOf(form.depositText),
        paymentMethod,
        paymentDate,
        ...(transactionRef && { transactionRef }),
      },
    }),
    ...(form.confirmBooking && { confirmBooking: true }),
  };
}
