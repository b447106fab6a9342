import { Text } from 'react-native';

import { joined } from '@/core/text/joined';
import { RowGroup } from '@/ui/rows/RowGroup';
import { ValueRow } from '@/ui/rows/ValueRow';
import type { QuotationRecord } from '../data/QuotationRecord';
import { quotationMoney } from '../data/quotationMoney';
import { packageContents, packageName, packageTotal } from '../data/quotationPackages';

/** The packages that the quotation offers, with their prices. */
export function PackageOptionsSection({ quotation }: { quotation: QuotationRecord }) {
  const { selectedPackageId } = quotation;
  const options = quotation.packageOptions ?? [];
  return (
    <RowGroup title={`Packages · ${options.length}`}>
      {options.length === 0 && (
        <ValueRow icon="inventory-2" label="Packages" placeholder="No package options created" />
      )}
      {options.map((option, index) => {
        const isChosen = !!selectedPackageId && selectedPackageId === option.optionId;
        const marks = [isChosen && 'Chosen by the customer', option.isRecommended && 'Recommended'];
        const total = packageTotal(option);
        const label = joined([`Package ${index + 1}`, ...marks], ' · ');
        const name = packageName(option, index);
        const price = total === null ? 'Not priced' : quotationMoney(quotation, total);
        return (
          <ValueRow
            key={option.optionId ?? index}
            icon={isChosen ? 'verified' : option.isRecommended ? 'star-outline' : 'inventory-2'}
            label={label}
            value={name}
            valueLines={2}
            supporting={packageContents(option)}
            accessibilityLabel={`${label}, ${name}, ${price}`}
            trailing={
              total === null ? (
                <Text className="type-body-sm text-caption">{price}</Text>
              ) : (
                <Text className="type-title-sm text-on-surface tabular-nums">{price}</Text>
              )
            }
          />
        );
      })}
    </RowGroup>
  );
}
