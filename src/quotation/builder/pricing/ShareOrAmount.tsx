import { cleanMoney, cleanPercent } from '@/quotation/draft/num';
import { useTypedFigure } from '@/quotation/editors/pricing/useTypedFigure';
import type { AmountType } from '@/quotation/pricing/commission';
import { ChoiceChips } from '@/ui/fields/ChoiceChips';
import { TextField } from '@/ui/fields/TextField';

export interface ShareOrAmountProps {
  /** Of the pair of chips, for screen readers. */
  name: string;
  /** Of the first chip. */
  shareLabel: string;
  label: string;
  helper: string;
  type: AmountType;
  value: string;
  onType: (type: AmountType) => void;
  onValue: (value: string) => void;
}

/** A figure that is given either in per cent or as money. None at all shows as an empty field. */
export function ShareOrAmount({ name, shareLabel, label, helper, type, value, onType, onValue }: ShareOrAmountProps) {
  const typed = useTypedFigure(value === '0' ? '' : value, type === 'percentage' ? cleanPercent : cleanMoney, onValue);
  return (
    <>
      <ChoiceChips<AmountType>
        accessibilityLabel={name}
        options={[
          { value: 'percentage', label: shareLabel },
          { value: 'fixed', label: 'Fixed amount' },
        ]}
        value={type}
        onChange={(chosen) => chosen !== type && onType(chosen)}
      />
      <TextField {...typed} label={label} helper={helper} keyboardType="decimal-pad" />
    </>
  );
}
