/*
 * Lists the tax rate of each package component and add-on category for editing, with a way back to
 * the agency's rates. Two cases end early with a notice and no fields: a margin scheme, and a
 * primary tax that is switched off. Otherwise each row shows the package's own text where there is
 * one, else the rate in force, and is compared with the agency's rate. Edits and resets leave
 * through the same callback, where null means reset.
 */
import { Text, View } from 'react-native';

import type { TypedTaxRates } from '@/quotation/draft/DraftPricing';
import { agencyTaxRates } from '@/quotation/draft/taxRates';
import { RateRow, type RateRowProps } from '@/quotation/editors/pricing/RateRow';
import { countChangedRates } from '@/quotation/editors/pricing/taxRateTexts';
import {
  ADDON_TAX_CATEGORIES,
  byComponent,
  PACKAGE_TAX_COMPONENTS,
  type TaxableComponentKey,
} from '@/quotation/pricing/tax/taxComponents';
import type { TaxContext, TaxSettings } from '@/quotation/pricing/tax/taxContext';
import { Callout } from '@/ui/act/Callout';
import { QuietButton } from '@/ui/buttons/QuietButton';

export interface TaxRatesProps {
  /** Null while the package follows the agency. */
  rates: TypedTaxRates | null;
  taxContext: TaxContext;
  settings: TaxSettings | null | undefined;
  underMarginScheme: boolean;
  /** Null puts the agency's rate back. */
  onRate: (component: TaxableComponentKey, typed: string | null) => void;
  /**
   * Puts back all rates at once; the tab does so by storing null for the whole block, so the
   * package follows the agency again.
   */
  onResetAll: () => void;
}

export function TaxRates({
  rates,
  taxContext: { taxLabel, gstRates, primaryTaxEnabled },
  settings,
  underMarginScheme,
  onRate,
  onResetAll,
}: TaxRatesProps) {
  // Checked before the switch for the primary tax, so under a margin scheme this notice appears
  // whether or not that tax is on.
  if (underMarginScheme) {
    return (
      <Callout tone="info">
        <Text className="type-body-md text-on-surface-variant">
          <Text className="font-semibold">Margin scheme.</Text>
          {` No ${taxLabel} is added to the price; the ${taxLabel} owed on your margin is recorded with the quotation.`}
        </Text>
      </Callout>
    );
  }
  if (!primaryTaxEnabled) {
    return (
      <Callout tone="info">
        <Text className="type-body-md text-on-surface-variant">
          <Text className="font-semibold">{`${taxLabel} is switched off`}</Text>
          {' in your agency’s tax settings, so nothing is added to the total.'}
        </Text>
      </Callout>
    );
  }
  // What a reset returns to, taken from the settings alone and so unaffected by rates typed for
  // this package.
  const agency = agencyTaxRates(settings);
  // The fallback is for null and undefined, not for empty text: a field the user has just cleared
  // stays empty and does not jump back to the old rate.
  const shown = byComponent((key) => rates?.[key] ?? String(gstRates[key]));
  // The button for all rates needs at least two changed ones. A single changed rate is put back
  // from its own row, which is given the agency's rate as its fallback.
  const changed = countChangedRates(shown, agency);
  const groups = [
    { title: `${taxLabel} on package components`, components: PACKAGE_TAX_COMPONENTS },
    { title: `${taxLabel} on add-ons`, components: ADDON_TAX_CATEGORIES },
  ];
  return (
    <>
      {changed > 1 && (
        <QuietButton icon="refresh" label={`Reset ${changed} rates to your agency’s`} onPress={onResetAll} />
      )}
      {groups.map(({ title, components }) => (
        <View key={title}>
          <Text role="heading" className="type-body-sm pb-2 font-semibold text-caption uppercase tracking-wider">
            {title}
          </Text>
          {components.map(({ key, label }) => (
            <ComponentRate
              key={key}
              component={key}
              label={label}
              value={shown[key]}
              fallback={agency[key]}
              onRate={onRate}
            />
          ))}
        </View>
      ))}
    </>
  );
}

/**
 * The callback is passed down as it is, together with the component's key. An arrow function made
 * in the list would be a new prop on each render.
 */
type ComponentRateProps = Pick<RateRowProps, 'label' | 'value' | 'fallback'> &
  Pick<TaxRatesProps, 'onRate'> & { component: TaxableComponentKey };

/** Its handlers are made here, so that a new price, which comes with every keystroke, leaves the field alone. */
const ComponentRate = ({ component, label, value, fallback, onRate }: ComponentRateProps) => (
  <RateRow
    label={label}
    value={value}
    fallback={fallback}
    onChange={(typed) => onRate(component, typed)}
    onReset={() => onRate(component, null)}
  />
);
