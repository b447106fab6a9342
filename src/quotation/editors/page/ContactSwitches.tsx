/*
 * Draws three switches for the agency details on the page, with chips that preview the payment
 * methods and social profiles. State stays with the caller: `value` holds the flags, and
 * `onChange` reports the one that was switched. `subject` picks the wording, while `profile`
 * supplies the entries that are counted in the hints and listed in the chips.
 */
import { plural } from '@/core/text/plural';
import { methodName, NETWORK_ICONS, PAYMENT_ICONS } from '@/quotation/settings/page/agencyProfile';
import { isOn } from '@/quotation/settings/page/effectiveLink';
import type { LinkPageDefaults } from '@/quotation/settings/page/linkPageQueries';
import { SwitchRow } from '@/ui/fields/SwitchRow';

import { PreviewChips } from './PreviewChips';
import { SUBJECT_WORDS, type Subject } from './subjectWords';

type Flag = 'showPaymentMethods' | 'showConsultant' | 'showSocialProfiles';

export interface ContactSwitchesProps {
  subject: Subject;
  /**
   * A flag may be missing or null. `isOn` settles what that means, for the switch and for its
   * chips alike, so the two cannot disagree.
   */
  value: { readonly [flag in Flag]?: boolean | null };
  profile: LinkPageDefaults['businessProfile'];
  /**
   * Gets an object with just the switched flag, for example `{ showConsultant: false }`. The
   * caller has to merge it into the others rather than replace them.
   */
  onChange: (flag: { [flag in Flag]?: boolean }) => void;
}

/**
 * Keyed by the same names as `Subject`, which indexes it below; a new subject needs an entry here
 * too.
 */
const WORDS = {
  quotation: {
    priceTab: 'Price',
    consultant:
      'The name, phone and email of the person who prepared the quotation. Your agency’s contact details stay at the foot of the page.',
  },
  booking: {
    priceTab: 'Payments',
    consultant:
      'The name, phone and email of the person running this trip, the one the traveller calls on the road. Your agency’s details stay at the foot of the page.',
  },
};

/**
 * Shown in place of the count when the list is empty. The switch can still be set then, but no
 * chips appear even when it is on.
 */
const NONE_YET = 'Your agency has not added any yet, so nothing is shown.';

/** Whether the page shows how to pay the agency and how to reach it. */
export function ContactSwitches({ subject, value, profile, onChange }: ContactSwitchesProps) {
  const { reader } = SUBJECT_WORDS[subject];
  const { priceTab, consultant } = WORDS[subject];
  // A missing profile or list is treated as empty, so the hint reads the same as for an agency
  // without entries. A lone method gets no "Preferred" mark, even if it is flagged, as there is
  // nothing to prefer it to.
  const methods = profile?.paymentMethods ?? [];
  const profiles = profile?.socialProfiles ?? [];
  // Builds the value and handler of one switch, so that the flag it reads and the flag it reports
  // are the same.
  const flag = (name: Flag) => ({ value: isOn(value, name), onChange: (on: boolean) => onChange({ [name]: on }) });
  return (
    <>
      <SwitchRow
        icon="card-outline"
        label="Payment methods"
        hint={
          methods.length > 0
            ? `${plural(methods.length, 'method')}, preferred first: in full on the ${priceTab} tab, and as “Ways to pay” at the foot of the page.`
            : NONE_YET
        }
        {...flag('showPaymentMethods')}
      />
      {isOn(value, 'showPaymentMethods') && methods.length > 0 && (
        <PreviewChips
          label={`Payment methods your ${reader} sees`}
          items={methods.map((method, index) => ({
            key: String(index),
            icon: PAYMENT_ICONS[method.type] ?? 'cash-outline',
            text: methodName(method) + (method.isPreferred && methods.length > 1 ? ' · Preferred' : ''),
          }))}
        />
      )}
      <SwitchRow
        icon="person-circle-outline"
        label="Consultant’s contact card"
        hint={consultant}
        {...flag('showConsultant')}
      />
      <SwitchRow
        icon="share-social-outline"
        label="Social profiles in the footer"
        hint={
          profiles.length > 0
            ? `${plural(profiles.length, 'profile')}, shown as icons at the foot of the page.`
            : NONE_YET
        }
        {...flag('showSocialProfiles')}
      />
      {isOn(value, 'showSocialProfiles') && profiles.length > 0 && (
        <PreviewChips
          label={`Profiles your ${reader} sees`}
          items={profiles.map(({ network, label }, index) => ({
            key: String(index),
            icon: NETWORK_ICONS[network] ?? 'link-outline',
            text: label || network,
          }))}
        />
      )}
    </>
  );
}
