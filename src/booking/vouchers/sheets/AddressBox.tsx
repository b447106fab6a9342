import { Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import type { VoucherAudience } from '@/records/bookings/BookingVoucher';
import { AddressChip } from '@/ui/share/AddressChip';
import { AddressChips } from '@/ui/share/AddressChips';

import type { SendRecipient } from '../data/sendPlan';
import { isMistyped, type VoucherAddresses, withCommitted, withDraft } from './voucherAddresses';

export interface AddressBoxProps {
  audience: VoucherAudience;
  onFile: readonly SendRecipient[];
  value: VoucherAddresses;
  onChange: (value: VoucherAddresses) => void;
  disabled: boolean;
}

const NONE_ON_FILE = {
  guest: 'No email is on file for the lead traveller. Type the address you want to use.',
  supplier: 'No email is on file for this supplier’s contact. Type the address you want to use.',
};

const without = (addresses: readonly string[], address: string) => addresses.filter((other) => other !== address);

/** Whom the vouchers are e-mailed to. */
export function AddressBox({ audience, onFile, value, onChange, disabled }: AddressBoxProps) {
  const { leftOut, typed, draft } = value;
  const isWrong = isMistyped(value);
  const help =
    onFile.length > 0 ? 'Addresses on file are filled in — tap one to leave it out.' : NONE_ON_FILE[audience];
  return (
    <>
      <View className={`flex-row rounded-xl border px-3 ${isWrong ? 'border-error' : 'border-outline'}`}>
        <AddressChips
          label="Add an email address"
          placeholder={onFile.length > 0 ? 'Add another address' : 'name@example.com'}
          text={draft}
          disabled={disabled}
          onChangeText={(text) => onChange(withDraft(value, text, onFile))}
          onCommit={() => onChange(withCommitted(value, draft, onFile))}
        >
          {onFile.map(({ email, name, source }) => {
            const included = !leftOut.includes(email);
            return (
              <AddressChip
                key={email}
                address={email}
                included={included}
                hint={`${joined([source, name], ' · ')}. Tap to ${included ? 'leave it out' : 'include it'}.`}
                disabled={disabled}
                onPress={() =>
                  onChange({ ...value, leftOut: included ? [...leftOut, email] : without(leftOut, email) })
                }
              />
            );
          })}
          {typed.map((email) => (
            <AddressChip
              key={`typed ${email}`}
              address={email}
              disabled={disabled}
              onPress={() => onChange({ ...value, typed: without(typed, email) })}
            />
          ))}
        </AddressChips>
      </View>
      <Text aria-live="polite" className={`type-body-sm ${isWrong ? 'text-error' : 'text-caption'}`}>
        {isWrong ? 'That is not an email address yet. Check it, then press Done.' : help}
      </Text>
    </>
  );
}
