import { formatMoney } from '@/core/money/formatMoney';
import { snackbar } from '@/core/snackbar/snackbar';
import { joined } from '@/core/text/joined';
import { money } from '@/models/line/money';
import type { AgencyContext } from '@/quotation/draft/AgencyContext';
import { hasLines, packagesOf, withPackage } from '@/quotation/draft/draftPackages';
import { pricePackage } from '@/quotation/draft/pricePackage';
import type { DraftPackage, QuotationDraft } from '@/quotation/draft/QuotationDraft';
import { useBuilder } from '@/quotation/draft/useBuilder';
import { DELETE_ICON } from '@/ui/fields/deleteIcon';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { OverflowMenu } from '@/ui/menu/OverflowMenu';
import { ActionRow } from '@/ui/rows/ActionRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { draftWriter } from '../frame/draftWriter';
import {
  addPackage,
  packageLabel,
  removePackage,
  restorePackage,
  switchPackage,
  toggleRecommended,
} from '../packages/draftPackageOps';
import type { GroupProps } from './OverviewSheet';
import { groupIssues } from './overviewIssues';
import { RowBeside } from './RowBeside';

function priceOf(draft: QuotationDraft, option: DraftPackage, agency: AgencyContext): string {
  const total = hasLines(option) ? money(pricePackage(withPackage(draft, option), agency).pricing.totalAmount) : null;
  return total === null ? 'No price yet' : formatMoney(total, agency.baseCurrency);
}

export function PackagesGroup(props: GroupProps & { draft: QuotationDraft; agency: AgencyContext }) {
  const { draft, agency, writer, errors, warnings, open } = props;
  const packages = packagesOf(draft);
  return (
    <RowGroup
      title="Packages"
      section="package"
      onSectionLayout={props.onSectionLayout}
      {...groupIssues('package', errors, warnings)}
      footer={
        packages.length > 1
          ? 'Accommodations, Transportation, Flights, Additional and Pricing show the package marked Editing. The trip, customer and policies are shared.'
          : 'Add a package to offer a choice — a Deluxe beside the Standard.'
      }
    >
      {packages.map((option, index) => (
        <PackageRow
          key={option.optionId}
          {...{ writer, open, index }}
          optionId={option.optionId}
          count={packages.length}
          label={packageLabel(option, index)}
          price={priceOf(draft, option, agency)}
          isOpen={option.optionId === draft.packageId}
          isRecommended={option.optionId === draft.recommendedId}
        />
      ))}
      <ActionRow icon="add" label="Add a package" onPress={() => open({ kind: 'addPackage' })} />
    </RowGroup>
  );
}

interface PackageRowProps extends Pick<GroupProps, 'writer' | 'open'> {
  optionId: number;
  index: number;
  count: number;
  label: string;
  price: string;
  isOpen: boolean;
  isRecommended: boolean;
}

function PackageRow({ optionId, index, count, label, price, isOpen, isRecommended, writer, open }: PackageRowProps) {
  const isSeveral = count > 1;
  const isEditing = isSeveral && isOpen;
  const change = (step: (draft: QuotationDraft) => QuotationDraft, report: string) => {
    if (writer.patch(step)) snackbar(report);
  };
  const edit = () => change((draft) => switchPackage(draft, optionId), `Editing ${label}`);
  const rename = () => open({ kind: 'rename', optionId });
  const remove = () => {
    const before = writer.current();
    if (!before || !writer.patch((draft) => removePackage(draft, optionId))) return;
    // Not by this writer, whose package may be the one that has gone.
    const { undo } = draftWriter(writer.current() ?? before);
    snackbar(
      `${label} removed`,
      undo((draft) => restorePackage(draft, before, optionId)),
    );
  };

  const items: (ActionItem | false)[] = [
    isSeveral && !isOpen && { icon: 'create-outline', label: 'Edit this package', onPress: edit },
    { icon: 'text-outline', label: 'Rename', onPress: rename },
    {
      icon: isRecommended ? 'star' : 'star-outline',
      label: isRecommended ? 'Remove recommendation' : 'Mark as recommended',
      onPress: () => writer.patch((draft) => toggleRecommended(draft, optionId)),
    },
    {
      icon: 'copy-outline',
      label: 'Duplicate',
      onPress: () => {
        const stored = useBuilder.getState().editing?.packages;
        change(
          (draft) => addPackage(switchPackage(draft, optionId), { copy: true, stored }),
          `Copied ${label}. You are editing the copy.`,
        );
      },
    },
    isSeveral && {
      icon: DELETE_ICON,
      label: 'Remove package',
      danger: true,
      groupStart: true,
      onPress: remove,
    },
  ];
  const mark = isOpen ? 'radio-button-checked' : 'radio-button-unchecked';

  return (
    <RowBeside
      icon={isSeveral ? mark : 'inventory-2'}
      tone={isEditing ? 'brand' : 'muted'}
      label={`Package ${index + 1}`}
      value={label}
      supporting={joined([isEditing && 'Editing', isRecommended && 'Recommended', price], ' · ')}
      accessibilityLabel={`${label}, package ${index + 1} of ${count}${isEditing ? ', editing' : ''}`}
      onPress={isEditing ? undefined : isSeveral ? edit : rename}
      button={<OverflowMenu accessibilityLabel={`More for ${label}`} items={items.filter((item) => item !== false)} />}
    />
  );
}
