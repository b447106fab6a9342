/*
 * Collects three costs that are paid to the supplier on top of the line's price. They stay folded
 * behind a button until the editor says they are open, and each typed amount goes straight into
 * the line's field of the same name.
 */
import { View } from 'react-native';
import { QuietButton } from '@/ui/buttons/QuietButton';
import { Notice } from '@/ui/editor/Notice';
import { TextField } from '@/ui/fields/TextField';
import { SheetField } from '@/ui/sheet/SheetField';

import type { LineEditor } from './useLineEditor';
import { useTypedAmount } from './useTypedAmount';

/**
 * `as const` keeps the names as literal types, so `line[field]` is checked against the line's own
 * fields.
 */
const EXTRAS = [
  ['driverAllowance', 'Driver allowance'],
  ['parkingTolls', 'Parking & tolls'],
  ['nightHaltCharges', 'Night halt'],
] as const;

export function SupplierExtras({ editor, currency }: { editor: LineEditor; currency: string }) {
  const { line, set, extrasOpen, openExtras } = editor;
  // An amount of exactly "0" is stored as null, so a zero extra counts as none given. Other text,
  // such as "0.5", is stored as it comes.
  return (
    <SheetField label="Supplier extras">
      {extrasOpen ? (
        <View className="gap-4 pt-1">
          {EXTRAS.map(([field, label]) => (
            <ExtraField
              key={field}
              label={`${label} (${currency})`}
              amount={line[field]}
              onChange={(amount) => set({ [field]: amount === '0' ? null : amount })}
            />
          ))}
          <Notice
            tone="info"
            icon="eye-off-outline"
            title="Paid to the supplier, never itemised to the customer"
            detail="These reduce your margin without raising the selling price. Each is for the whole line, not per vehicle."
          />
        </View>
      ) : (
        <QuietButton material="add" label="Add driver allowance, parking or night halt" onPress={openExtras} />
      )}
    </SheetField>
  );
}

interface ExtraFieldProps {
  label: string;
  amount: string | null;
  onChange: (amount: string) => void;
}

/**
 * A component of its own because of the hook: called inside the map above, the number of hooks
 * would change when the extras open.
 */
function ExtraField({ label, amount, onChange }: ExtraFieldProps) {
  const typed = useTypedAmount(amount, onChange);
  return <TextField {...typed} label={label} keyboardType="decimal-pad" />;
}
