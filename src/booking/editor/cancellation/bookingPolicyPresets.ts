import type { BookingForm, FormCancellationRule } from '@/records/bookings/form/BookingForm';
import type { IconName } from '@/ui/icons/Icon';

export type BookingPolicy = BookingForm['cancellationPolicy'];

export type BookingPolicyPreset = {
  key: 'standard' | 'flexible' | 'non_refundable' | 'custom';
  label: string;
  icon: IconName;
  description: string;
  defaultRules: readonly FormCancellationRule[];
};

const rule = (daysBeforeDeparture: number, cancellationCharge: number, description: string): FormCancellationRule => ({
  daysBeforeDeparture,
  cancellationCharge,
  description,
});

/** The terms that a booking can sell on. A quotation's presets are a table of their own. */
export const BOOKING_POLICY_TYPES: readonly BookingPolicyPreset[] = [
  {
    key: 'standard',
    label: 'Standard',
    icon: 'calendar-outline',
    description: 'Tiered charges that rise as departure approaches. The usual trade.',
    defaultRules: [
      rule(30, 25, '25% charge if cancelled 30 or more days before departure'),
      rule(15, 50, '50% charge if cancelled 15–29 days before departure'),
      rule(7, 75, '75% charge if cancelled 7–14 days before departure'),
      rule(0, 100, 'No refund within 7 days of departure'),
    ],
  },
  {
    key: 'flexible',
    label: 'Flexible',
    icon: 'leaf-outline',
    description: 'Lower charges throughout. For travellers you want to make it easy for.',
    defaultRules: [
      rule(15, 10, '10% charge if cancelled 15 or more days before departure'),
      rule(7, 25, '25% charge if cancelled 7–14 days before departure'),
      rule(0, 50, '50% charge within 7 days of departure'),
    ],
  },
  {
    key: 'non_refundable',
    label: 'Non-refundable',
    icon: 'ban-outline',
    description: 'Nothing is returned once booked. For advance-purchase and blocked rates.',
    defaultRules: [rule(0, 100, 'No refund at any notice — this booking is non-refundable')],
  },
  {
    key: 'custom',
    label: 'Custom',
    icon: 'options-outline',
    description: 'Write your own schedule, for a supplier whose terms you have to pass on.',
    defaultRules: [],
  },
];

export const presetOf = (type: string) => BOOKING_POLICY_TYPES.find(({ key }) => key === type);

export const policyTypeLabel = (type: string) => presetOf(type)?.label ?? '';

export const isEditablePolicy = (type: string) => type === 'custom';

/** A preset brings its own rules; Custom begins with those in view. The wording is never touched. */
export function withPolicyType(policy: BookingPolicy, policyType: string): BookingPolicy {
  const preset = presetOf(policyType);
  if (!preset || (policyType === policy.policyType && policy.rules.length > 0)) return policy;
  if (isEditablePolicy(policyType)) return { ...policy, policyType };
  return { ...policy, policyType, rules: preset.defaultRules };
}
