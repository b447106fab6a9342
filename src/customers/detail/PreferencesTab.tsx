/*
 * Renders one customer's preferences from the record it is handed, without fetching or saving
 * anything. A customer who is not a business gets a card of travel preferences first; the card
 * with tier and tags follows for both kinds. Stored codes become readable text through labelOf and
 * a table of options, while lists pass through entriesOf and lose their blank entries before they
 * are drawn as chips.
 */
import { View } from 'react-native';
import { entriesOf } from '@/models/line/entriesOf';
import type { Customer } from '@/records/customers/Customer';
import {
  HOTEL_CATEGORIES,
  labelOf,
  MEAL_PREFERENCES,
  SEAT_PREFERENCES,
  TIER_LABEL,
  TRAVEL_STYLES,
} from '@/records/customers/customerOptions';
import { isBusiness } from '@/records/customers/customerTexts';
import { Badge } from '@/ui/badges/Badge';
import { EmptyLine } from '@/ui/detail/EmptyLine';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';

export function PreferencesTab({ customer }: { customer: Customer }) {
  const business = isBusiness(customer);
  // Blank tags go before the length is tested, so a list of blanks alone falls back to the "No
  // tags" placeholder instead of drawing an empty badge.
  const tags = entriesOf(customer.tags).filter(Boolean);
  return (
    <DetailPage>
      {!business && <TravelSection customer={customer} />}
      <OverviewCard
        title={business ? 'Classification' : 'Account'}
        subtitle={business ? 'How this account is classified' : undefined}
      >
        <FactRow
          icon="ribbon-outline"
          label="Customer tier"
          value={labelOf(TIER_LABEL, customer.customerTier || 'regular')}
        />
        <FactRow
          icon="pricetags-outline"
          label="Tags"
          value={tags.length > 0 ? <Chips values={tags} /> : null}
          placeholder="No tags"
        />
      </OverviewCard>
    </DetailPage>
  );
}

function TravelSection({ customer }: { customer: Customer }) {
  // Both levels may be absent; the empty object lets the reads below give undefined instead of
  // throwing.
  const preferences = customer.customerDetails?.travelPreferences ?? {};
  // Blank codes are dropped before the lookup, because styles.length decides both on the empty
  // line and on the chips row.
  const styles = entriesOf(preferences.travelStyles)
    .filter(Boolean)
    .map((style) => labelOf(TRAVEL_STYLES, style));
  const meal = labelOf(MEAL_PREFERENCES, preferences.mealPreference);
  const seat = labelOf(SEAT_PREFERENCES, preferences.seatPreference);
  const hotel = labelOf(HOTEL_CATEGORIES, preferences.preferredHotelCategory);
  // Trimmed so that a requirement made of spaces counts as nothing recorded.
  const needs = preferences.specialRequirements?.trim();
  return (
    <OverviewCard title="Travel preferences" subtitle="Used to personalise quotations and itineraries">
      {!(styles.length || meal || seat || hotel || needs) && <EmptyLine text="No travel preferences recorded yet." />}
      {styles.length > 0 && <FactRow icon="compass-outline" label="Travel styles" value={<Chips values={styles} />} />}
      <FactRow icon="restaurant-outline" label="Meal preference" value={meal} />
      <FactRow icon="airplane-outline" label="Seat preference" value={seat} />
      <FactRow icon="bed-outline" label="Hotel category" value={hotel} />
      <FactRow icon="accessibility-outline" label="Special requirements" value={needs} />
    </OverviewCard>
  );
}

/**
 * The Set drops exact repeats because the text itself is the React key, and equal keys would
 * clash: ['Golf', 'Golf'] gives one badge, while 'Golf' and 'golf' stay two.
 */
const Chips = ({ values }: { values: readonly string[] }) => (
  <View className="flex-row flex-wrap gap-1.5 pt-0.5 pb-1">
    {[...new Set(values)].map((value) => (
      <Badge key={value} label={value} />
    ))}
  </View>
);
