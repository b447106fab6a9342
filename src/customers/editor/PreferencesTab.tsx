/*
 * Edits the account choices, travel preferences and tags of a customer. The rows read and write
 * the shared form through `useCustomerTab`, mostly by way of `ChoiceField` and `Field`, which need
 * only a path. Travel styles and tags hold lists, so they have their own components that write a
 * whole new list on each change. The text of an unfinished tag is kept in the editor's state and
 * not here, which lets a save include it.
 */
import { Text, View } from 'react-native';

import {
  CUSTOMER_CURRENCIES,
  HOTEL_CATEGORIES,
  LEAD_SOURCES,
  MEAL_PREFERENCES,
  PREFERRED_COMMUNICATION,
  SEAT_PREFERENCES,
  TIER_LABEL,
  TRAVEL_STYLES,
} from '@/records/customers/customerOptions';
import { Chip } from '@/ui/chips/Chip';
import { ChipEntryRow } from '@/ui/chips/ChipEntryRow';
import { RowGroup } from '@/ui/rows/RowGroup';
import { RowLeadingIcon } from '@/ui/rows/RowLeadingIcon';
import { RowPanel } from '@/ui/rows/RowPanel';

import { ChoiceField, Field } from './customerFields';
import { addTags } from './form/CustomerForm';
import { useCustomerTab } from './useCustomerTab';

/**
 * Maps each code to itself, such as USD to "USD", because `ChoiceField` expects a table of labels.
 */
const CURRENCIES = Object.fromEntries(CUSTOMER_CURRENCIES.map((code) => [code, code]));
/**
 * Serves both as the option that clears a choice and, through its label, as the placeholder of the
 * travel rows.
 */
const NOT_RECORDED = { label: 'Not recorded' };

export function PreferencesTab() {
  const { form, baseCurrency } = useCustomerTab();
  const { defaultCurrency, customerType } = form;
  // The currency row passes its own `value`, which replaces the label `ChoiceField` would look up.
  // With nothing chosen and INR as the base it reads "Base currency (INR)". The travel group is
  // rendered for `b2c` customers only; switching the type hides it but does not clear its values
  // here.
  return (
    <>
      <RowGroup title="Account" footer="Tier, preferred channel, default currency and where they came from.">
        <ChoiceField path="customerTier" icon="workspace-premium" label="Customer tier" table={TIER_LABEL} />
        <ChoiceField
          path="preferredCommunication"
          icon="forum"
          label="Preferred channel"
          table={PREFERRED_COMMUNICATION}
        />
        <ChoiceField
          path="defaultCurrency"
          icon="payments"
          label="Default currency"
          value={defaultCurrency || `Base currency (${baseCurrency})`}
          supporting={
            defaultCurrency ? 'Their amounts are stated in it.' : 'Left unset, the server uses your agency’s.'
          }
          explanation="The currency this customer’s amounts are stated in."
          none={{ label: `Your base currency (${baseCurrency})`, description: 'Amounts follow the agency’s currency.' }}
          table={CURRENCIES}
        />
        <ChoiceField
          path="leadSource"
          icon="campaign"
          label="Lead source"
          placeholder="How did they find you?"
          none={NOT_RECORDED}
          table={LEAD_SOURCES}
        />
      </RowGroup>
      {customerType === 'b2c' && <TravelGroup />}
      <RowGroup
        title="Tags"
        footer="Short labels to find and group customers. Press return or type a comma to add one."
      >
        <Tags />
      </RowGroup>
    </>
  );
}

/**
 * `as const` keeps the field names as literals, so the path built from each one is still checked
 * against the form's type.
 */
const TRAVEL_CHOICES = [
  ['mealPreference', { label: 'Meal preference', icon: 'restaurant', table: MEAL_PREFERENCES }],
  ['seatPreference', { label: 'Seat preference', icon: 'airline-seat-recline-normal', table: SEAT_PREFERENCES }],
  ['preferredHotelCategory', { label: 'Hotel category', icon: 'hotel', table: HOTEL_CATEGORIES }],
] as const;

/**
 * `key` comes from the field name, and the label, icon and table come from the spread row.
 */
const TravelGroup = () => (
  <RowGroup title="Travel preferences" footer="What to reach for first when planning their trips.">
    <TravelStyles />
    {TRAVEL_CHOICES.map(([field, row]) => (
      <ChoiceField
        key={field}
        path={`customerDetails.travelPreferences.${field}`}
        placeholder={NOT_RECORDED.label}
        none={NOT_RECORDED}
        {...row}
      />
    ))}
    <Field
      path="customerDetails.travelPreferences.specialRequirements"
      icon="accessible"
      label="Special requirements"
      placeholder="Wheelchair access, allergies, a ground-floor room…"
      autoCapitalize="sentences"
      minInputHeight={72}
    />
  </RowGroup>
);

function TravelStyles() {
  const { form, set } = useCustomerTab();
  const styles = form.customerDetails.travelPreferences.travelStyles;
  // Removes a style that is present and appends one that is not: from [a, b], pressing a gives
  // [b], and pressing c gives [a, b, c]. Both cases build a new array and leave the one in the
  // form untouched.
  const toggle = (style: string) =>
    set(
      'customerDetails.travelPreferences.travelStyles',
      styles.includes(style) ? styles.filter((other) => other !== style) : [...styles, style],
    );
  return (
    <RowPanel className="flex-row gap-4">
      <RowLeadingIcon icon="explore" />
      <View className="flex-1 gap-2">
        <Text className="type-body-sm text-on-surface-variant">Travel styles</Text>
        <View className="flex-row flex-wrap gap-2">
          {Object.entries(TRAVEL_STYLES).map(([style, label]) => (
            <Chip
              key={style}
              role="checkbox"
              label={label}
              selected={styles.includes(style)}
              onPress={() => toggle(style)}
            />
          ))}
        </View>
      </View>
    </RowPanel>
  );
}

function Tags() {
  const { form, set, typedTag, setTypedTag } = useCustomerTab();
  const { tags } = form;
  // The list is written only if `addTags` made it longer, so text that adds no tag does not touch
  // the form. The input is emptied in either case.
  const commit = (text: string) => {
    const all = addTags(tags, text);
    if (all.length > tags.length) set('tags', all);
    setTypedTag('');
  };
  // A comma commits the entire text at once, so a pasted "vip, family" goes to `addTags` in one
  // piece. Leaving the input commits too, unless it holds nothing but spaces. `onRemove` receives
  // the entries that remain and not the one removed.
  return (
    <ChipEntryRow
      icon="sell"
      entries={tags}
      accessibilityLabel={tags.length > 0 ? 'Add another tag' : 'Add a tag'}
      placeholder={tags.length > 0 ? 'Add another' : 'Add a tag'}
      value={typedTag}
      onChangeText={(text) => (text.includes(',') ? commit(text) : setTypedTag(text))}
      onSubmitEditing={() => commit(typedTag)}
      onBlur={() => typedTag.trim() && commit(typedTag)}
      onRemove={(rest) => set('tags', rest)}
    />
  );
}
