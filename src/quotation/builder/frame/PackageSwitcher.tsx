import { snackbar } from '@/core/snackbar/snackbar';
import { packagesOf } from '@/quotation/draft/draftPackages';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { ActionSheet } from '@/ui/menu/ActionSheet';

import { packageLabel, switchPackage } from '../packages/draftPackageOps';
import type { BuilderTabProps } from './BuilderTabProps';

export interface PackageSwitcherProps extends Pick<BuilderTabProps, 'draft' | 'writer'> {
  onClose: () => void;
}

export function PackageSwitcher({ draft, writer, onClose }: PackageSwitcherProps) {
  const actions = packagesOf(draft).map((option, index): ActionItem => {
    const label = packageLabel(option, index);
    const selected = option.optionId === draft.packageId;
    return {
      icon: { material: selected ? 'radio-button-checked' : 'radio-button-unchecked' },
      label,
      hint: option.optionId === draft.recommendedId ? 'Recommended' : undefined,
      selected,
      onPress: () => {
        if (!selected && writer.patch((now) => switchPackage(now, option.optionId))) snackbar(`Editing ${label}`);
      },
    };
  });
  return (
    <ActionSheet
      visible
      title="Switch package"
      subtitle="Accommodations, Transportation, Flights, Additional and Pricing show the package you choose."
      actions={actions}
      onClose={onClose}
    />
  );
}
