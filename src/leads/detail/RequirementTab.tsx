/*
 * Shows what the customer asked for in four cards: trip, budget, preferences, and services with
 * free requests. Each card works from the lead alone and keeps no state. The trip and budget cards
 * keep their rows and hand over empty values, some with a placeholder, whereas the other two fall
 * back to a single sentence when they have nothing to show. Values stored as option keys are
 * turned into labels before they are shown.
 */
import { Text, View } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { entriesOf } from '@/models/line/entriesOf';
import type { Lead } from '@/records/leads/Lead';
import { budgetLine, leadDates, leadDestinations, partyLine, partySize } from '@/records/leads/leadTexts';
import {
  BUDGET_FLEXIBILITY,
  BUDGET_TYPES,
  DATE_FLEXIBILITY,
  SERVICES_REQUIRED,
} from '@/records/leads/options/leadTripOptions';
import { optionLabel } from '@/records/leads/options/optionLabel';
import { AssistChip } from '@/ui/chips/AssistChip';
import { FactRow } from '@/ui/detail/FactRow';
import { OverviewCard } from '@/ui/detail/OverviewCard';
import { DetailPage } from '@/ui/detail/screen/DetailPage';
import { ExpandableText } from '@/ui/list/ExpandableText';

export const RequirementTab = ({ lead }: { lead: Lead }) => (
  <DetailPage>
    <Trip lead={lead} />
    <Budget lead={lead} />
    <Preferences lead={lead} />
    <Requests lead={lead} />
  </DetailPage>
);

function Trip({ lead }: { lead: Lead }) {
  const places = leadDestinations(lead);
  // Tests the type and not the truth of the age, so that an infant's 0 is kept: [0, null, 7] reads
  // 'Child ages: 0, 7'.
  const ages = entriesOf(lead.childAges).filter((age) => typeof age === 'number');
  // Built even when there are no places, but then not used: the row gets null instead, because an
  // empty View would count as a value and keep the placeholder away.
  const stops = (
    <View className="flex-row flex-wrap gap-2 pb-1">
      {places.map((place, order) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a trip may come back to a place.
        <AssistChip key={order} icon="location" label={place} />
      ))}
    </View>
  );
  // The label turns plural only from two places on. One place reads 'Destination', and so does
  // none, next to 'Not decided yet'.
  return (
    <OverviewCard title="The trip" subtitle="What was asked for">
      <FactRow
        icon="location-outline"
        label={places.length > 1 ? 'Stops' : 'Destination'}
        value={places.length > 0 ? stops : null}
        placeholder="Not decided yet"
      />
      <FactRow icon="airplane-outline" label="Flying from" value={lead.departureCity} />
      <FactRow icon="compass-outline" label="Trip type" value={lead.travelType} />
      <FactRow
        icon="calendar-outline"
        label="Dates"
        value={leadDates(lead)}
        placeholder="Not decided yet"
        hint={lead.flexibleDates && 'Dates are flexible'}
      />
      <FactRow icon="moon-outline" label="Duration" value={lead.duration} />
      <FactRow
        icon="swap-horizontal-outline"
        label="Date flexibility"
        value={optionLabel(DATE_FLEXIBILITY, lead.dateFlexibility)}
      />
      <FactRow
        icon="people-outline"
        label="Party"
        value={partyLine(lead)}
        placeholder="Not given yet"
        hint={ages.length > 0 && `Child ages: ${ages.join(', ')}`}
      />
    </OverviewCard>
  );
}

function Budget({ lead }: { lead: Lead }) {
  // Worked out only for a per-person budget: 50,000 for a party of 4 gives 200,000. For another
  // basis, or with the budget or the party size missing, the product is 0 and the row gets null. A
  // total budget is thus never multiplied by the party.
  const implied = lead.budgetType === 'per_person' ? (lead.budget ?? 0) * (partySize(lead) ?? 0) : 0;
  return (
    <OverviewCard title="Budget" subtitle="In the enquiry's own currency">
      <FactRow icon="wallet-outline" label="Budget" value={budgetLine(lead)} placeholder="Not recorded" />
      <FactRow icon="pie-chart-outline" label="Basis" value={optionLabel(BUDGET_TYPES, lead.budgetType)} />
      <FactRow
        icon="trending-up-outline"
        label="Flexibility"
        value={optionLabel(BUDGET_FLEXIBILITY, lead.budgetFlexibility)}
      />
      <FactRow
        icon="calculator-outline"
        label="Implied total"
        value={implied ? formatMoney(implied, lead.currency || 'INR') : null}
        hint="Arithmetic on the budget and party size — not a figure the customer gave."
      />
    </OverviewCard>
  );
}

/**
 * One filled value is enough to show all five rows, the empty ones included; only when none has a
 * value does the sentence replace them.
 */
function Preferences({ lead }: { lead: Lead }) {
  // A diet of 'None' is treated as nothing recorded, so on its own it does not bring up the rows.
  // The comparison is exact.
  const diet = lead.dietaryRequirements;
  // Declared as const so that the icon names keep their literal types when the rows are spread
  // into FactRow.
  const rows = [
    { icon: 'business-outline', label: 'Hotel category', value: lead.preferredHotelCategory },
    { icon: 'restaurant-outline', label: 'Meal plan', value: lead.mealPlan },
    { icon: 'bed-outline', label: 'Room type', value: lead.roomType },
    { icon: 'nutrition-outline', label: 'Dietary', value: diet === 'None' ? null : diet },
    { icon: 'accessibility-outline', label: 'Accessibility', value: lead.accessibilityNeeds },
  ] as const;
  return (
    <OverviewCard title="Preferences" subtitle="How they want it built">
      {rows.some(({ value }) => value) ? (
        rows.map((row) => <FactRow key={row.label} {...row} />)
      ) : (
        <Text className="type-body-md text-caption">No preferences recorded yet.</Text>
      )}
    </OverviewCard>
  );
}

function Requests({ lead: { servicesRequired, interests, specialRequests, notes } }: { lead: Lead }) {
  // Filtering the option list, not the lead's record, gives the chips a fixed order and a label
  // each. A flag on the lead that the list does not know is not shown.
  const services = SERVICES_REQUIRED.filter(({ key }) => servicesRequired?.[key]);
  // Duplicates are removed because the text of an interest is also its React key. First appearance
  // sets the order: Beach, Food, Beach becomes Beach, Food.
  const likes = [...new Set(entriesOf(interests))];
  // Also decides on the closing sentence, which appears only when there are no chips, no special
  // requests and no notes.
  const hasChips = services.length + likes.length > 0;
  return (
    <OverviewCard title="Services & requests" subtitle="What else they asked the agency to handle">
      {hasChips && (
        <View className="flex-row flex-wrap gap-2">
          {services.map(({ key, label }) => (
            <AssistChip key={key} icon="checkmark-circle-outline" label={label} />
          ))}
          {likes.map((interest) => (
            <AssistChip key={interest} icon="heart-outline" label={interest} />
          ))}
        </View>
      )}
      {!!specialRequests && <Words caption="Special requests" text={specialRequests} />}
      {!!notes && <Words caption="Notes" text={notes} />}
      {!hasChips && !specialRequests && !notes && (
        <Text className="type-body-md text-caption">Nothing else recorded.</Text>
      )}
    </OverviewCard>
  );
}

/**
 * Long text is handed over with a limit of five lines, so one lengthy note does not fill the card.
 */
const Words = ({ caption, text }: { caption: string; text: string }) => (
  <View className="gap-1">
    <Text className="type-body-sm text-caption">{caption}</Text>
    <ExpandableText text={text} lines={5} />
  </View>
);
