import { type AmendmentForm, categoryOf, isServiceIntent, namedJoiners, typeOf } from './AmendmentForm';
import { signedPrices } from './changeMoney';

export type AmendmentPayload = ReturnType<typeof payloadOf>;

function serviceOf(form: AmendmentForm) {
  const { itemType, dayNumber } = form;
  if (form.serviceAction === 'remove') return { action: 'remove' as const, itemType, itemId: form.removeItemId };
  const draft = {
    name: form.serviceName.trim(),
    provider: form.provider.trim() || undefined,
    dayNumber: dayNumber ? Number(dayNumber) : undefined,
    description: form.serviceDetails.trim() || undefined,
  };
  return { action: 'add' as const, itemType, draft };
}

/** What the trip should become; nothing for a change of money alone. */
function changeOf(form: AmendmentForm) {
  const { intent, newStartDate, newEndDate } = form;
  if (isServiceIntent(form)) return { service: serviceOf(form) };
  if (intent === 'travellers') {
    return {
      passengers: form.travellerMode === 'remove' ? { removeIds: form.leavingIds } : { add: namedJoiners(form) },
    };
  }
  if (intent !== 'dates' || !(newStartDate || newEndDate)) return undefined;
  return { newStartDate: newStartDate || undefined, newEndDate: newEndDate || undefined };
}

/** The body of the preview, and of the change itself. */
export function payloadOf(form: AmendmentForm) {
  const { intent, source, apply } = form;
  const ofCustomer = (text: string) => (source === 'customer' ? text.trim() : '');
  return {
    category: categoryOf(form),
    amendmentType: typeOf(form),
    description: form.description.trim(),
    reason: form.reason.trim(),
    effectiveDate: form.effectiveDate,
    requestedBy: { source, name: ofCustomer(form.requesterName), contact: ofCustomer(form.requesterContact) },
    costImpact: { quantity: Math.max(1, Math.round(form.quantity)), ...signedPrices(form), costSource: 'manual' },
    change: changeOf(form),
    apply: {
      ...apply,
      shiftDependentDates: intent === 'dates' && apply.shiftDependentDates,
      updateManifest: intent === 'travellers' && apply.updateManifest,
    },
    customerNotice: { mode: form.noticeMode, channel: 'email', includePriceBreakdown: true },
    approvalRequired: form.approvalRequired,
  };
}
