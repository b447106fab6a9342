/*
 * Lists a quotation's packages as a radio group with name, contents and price. The choice belongs
 * to the parent, which passes it in and hears of a new one through onChange. With large text the
 * price moves from the side to below the contents, so that the name keeps its width.
 */
import { Pressable, Text, View } from 'react-native';

import { joined } from '@/core/text/joined';
import { useTheme } from '@/core/theme/useTheme';
import { Icon } from '@/ui/icons/Icon';
import { useLargeText } from '@/ui/rows/useLargeText';
import type { QuotationRecord } from '../data/QuotationRecord';
import { quotationMoney } from '../data/quotationMoney';
import { packageContents, packageName, packageTotal } from '../data/quotationPackages';
import type { PackageId } from './acceptanceRules';

export interface PackagePickerProps {
  quotation: QuotationRecord;
  /** The `optionId` of the chosen package. */
  value: PackageId | null;
  /**
   * Called with a real id only; it is not called for a package that has none.
   */
  onChange: (optionId: PackageId) => void;
  disabled?: boolean;
}

/** Which of the quotation's packages the customer accepted. */
export function PackagePicker({ quotation, value, onChange, disabled = false }: PackagePickerProps) {
  const { primaryStrong, caption } = useTheme();
  const isLarge = useLargeText();
  return (
    <View role="radiogroup" aria-label="Package" className="gap-2">
      {quotation.packageOptions?.map((option, index) => {
        const { optionId, isRecommended } = option;
        // The null test keeps a package with a null id from looking chosen while nothing is. The
        // comparison is strict, so an id of 2 doesn't match a value of "2"; pass the id in the
        // type the package holds.
        const chosen = value !== null && optionId === value;
        const name = packageName(option, index);
        const total = packageTotal(option);
        // Null means there is no price, while a total of 0 is still written as money.
        const price = total === null ? 'Not priced' : quotationMoney(quotation, total);
        const soft = chosen ? 'text-on-primary-container' : 'text-caption';
        const strong = chosen ? 'text-on-primary-container' : 'text-on-surface';
        // Built once and placed in one of two spots below, depending on text size. "Not priced"
        // takes the softer colour so it doesn't read as an amount.
        const amount = <Text className={`type-title-sm ${total === null ? soft : strong}`}>{price}</Text>;
        // A package without an id is still drawn, keyed by its position, but pressing it does
        // nothing as there is no id to report. The accessibility label joins name, recommendation
        // and price into one phrase, and the disabled state is given both to the press handling
        // and to assistive technology.
        return (
          <Pressable
            key={optionId ?? index}
            role="radio"
            aria-label={joined([name, isRecommended && 'recommended', price])}
            aria-checked={chosen}
            aria-disabled={disabled}
            disabled={disabled}
            className={`min-h-16 flex-row items-center gap-3 rounded-2xl border p-3 ${chosen ? 'border-primary bg-primary-container' : 'border-outline-variant active:bg-surface-container'}`}
            onPress={() => (optionId === null || optionId === undefined ? undefined : onChange(optionId))}
          >
            <Icon
              name={chosen ? 'radio-button-on' : 'radio-button-off'}
              size={22}
              color={chosen ? primaryStrong : caption}
            />
            <View className="flex-1 gap-0.5">
              <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">
                <Text className={`type-title-sm shrink ${strong}`}>{name}</Text>
                {!!isRecommended && (
                  <View className="rounded-full bg-suggest-container px-2 py-0.5">
                    <Text className="type-label-sm text-on-suggest-container">Recommended</Text>
                  </View>
                )}
              </View>
              <Text className={`type-body-sm ${soft}`}>{packageContents(option) || 'Nothing added yet'}</Text>
              {isLarge && amount}
            </View>
            {!isLarge && amount}
          </Pressable>
        );
      })}
    </View>
  );
}
