import type { BookingAmendment } from '@/records/bookings/BookingAmendment';

import { awaitsAnswer, didNotFullyApply, isUntold, isWithdrawn, noticeDue } from './amendmentFacts';
import type { AmendmentPermissions } from './useAmendmentPermissions';

const ACT_ORDER = ['approve', 'notice', 'consent', 'complete', 'reverse', 'reject', 'cancel', 'delete'] as const;

export type ChangeAct = (typeof ACT_ORDER)[number];

const DECISIONS: Readonly<Record<string, readonly ChangeAct[]>> = {
  pending: ['approve', 'reject', 'cancel', 'delete'],
  approved: ['complete', 'cancel', 'reverse'],
  processing: ['complete'],
  completed: ['reverse'],
  rejected: ['delete'],
  cancelled: ['delete'],
};

/** What this user can do to the change, in the order in which it is offered. */
export function actsFor(amendment: BookingAmendment, { edit, manage }: AmendmentPermissions): ChangeAct[] {
  const acts = new Set(manage ? DECISIONS[amendment.status ?? ''] : []);
  // A change and its reversal both count on the contract: taking off one of them would charge or credit twice.
  if (amendment.reversedByAmendmentId || amendment.reversesAmendmentId) acts.delete('cancel');
  if (amendment.reversedByAmendmentId) acts.delete('reverse');
  if (edit && !isWithdrawn(amendment)) {
    if (isUntold(amendment)) acts.add('notice');
    if (['not_required', 'pending'].includes(amendment.consent?.status ?? 'not_required')) acts.add('consent');
  }
  return ACT_ORDER.filter((act) => acts.has(act));
}

/** The act that the change is waiting for. */
export function primaryAct(amendment: BookingAmendment, acts: readonly ChangeAct[]): ChangeAct | undefined {
  const isDue: Partial<Record<ChangeAct, boolean>> = {
    approve: true,
    notice: noticeDue(amendment),
    consent: awaitsAnswer(amendment),
    complete: !didNotFullyApply(amendment),
  };
  return acts.find((act) => isDue[act]);
}
