import { joined } from '@/core/text/joined';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { packageNameOf } from '../data/packageNameOf';
import type { QuotationRecord } from '../data/QuotationRecord';
import type { PackageOptionForm } from '../document/PackageOption';

/** The entries of the package switcher. Picking the package that is shown does nothing. */
export function packageChoices(
  { packageOptions, selectedPackageId }: QuotationRecord,
  shown: PackageOptionForm | undefined,
  choose: (optionId: PackageOptionForm['optionId'], name: string) => void,
): ActionItem[] {
  return (packageOptions ?? []).map((option, index) => {
    const selected = option === shown;
    const label = packageNameOf(option, index);
    const isChosen = !!selectedPackageId && option.optionId === selectedPackageId;
    return {
      icon: { material: selected ? 'radio-button-checked' : 'radio-button-unchecked' },
      label,
      hint: joined([option.isRecommended && 'Recommended', isChosen && "Customer's choice"], ' · ') || undefined,
      selected,
      onPress: () => {
        if (!selected) choose(option.optionId, label);
      },
    };
  });
}
