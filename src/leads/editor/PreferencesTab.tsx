import {
  DIETARY_REQUIREMENTS,
  HOTEL_CATEGORIES,
  MEAL_PLANS,
  ROOM_TYPES,
} from '@/records/leads/options/leadTripOptions';
import { FormSection } from '@/ui/fields/FormSection';
import { NoteField } from '@/ui/fields/NoteField';
import { TextField } from '@/ui/fields/TextField';

import { asOptions } from '../leadLines';
import { ChipField } from './ChipField';
import type { LeadTabProps } from './LeadTabProps';

const HOTELS = asOptions(HOTEL_CATEGORIES);
const MEALS = asOptions(MEAL_PLANS);
const ROOMS = asOptions(ROOM_TYPES);
const DIETS = asOptions(DIETARY_REQUIREMENTS);

export const PreferencesTab = ({ form, change }: LeadTabProps) => (
  <>
    <FormSection
      icon="business-outline"
      title="Stay"
      subtitle="How they want it built — tap a chosen option again to clear it"
    >
      <ChipField
        clears
        label="Hotel category"
        options={HOTELS}
        value={form.preferredHotelCategory}
        onChange={(preferredHotelCategory) => change({ preferredHotelCategory })}
      />
      <ChipField
        clears
        label="Meal plan"
        options={MEALS}
        value={form.mealPlan}
        onChange={(mealPlan) => change({ mealPlan })}
      />
      <ChipField
        clears
        label="Room type"
        options={ROOMS}
        value={form.roomType}
        onChange={(roomType) => change({ roomType })}
      />
    </FormSection>
    <FormSection icon="heart-outline" title="Care" subtitle="What the trip has to allow for">
      <ChipField
        label="Dietary"
        options={DIETS}
        value={form.dietaryRequirements || 'None'}
        onChange={(dietaryRequirements) => change({ dietaryRequirements })}
      />
      <TextField
        label="Accessibility needs"
        autoCapitalize="sentences"
        value={form.accessibilityNeeds}
        onChangeText={(accessibilityNeeds) => change({ accessibilityNeeds })}
      />
    </FormSection>
    <FormSection
      icon="chatbox-ellipses-outline"
      title="Special requests"
      subtitle="In their words — an anniversary, a view, a pace"
    >
      <NoteField
        label="Special requests"
        maxLength={2000}
        placeholder="e.g. Honeymoon — a pool villa for the last two nights"
        value={form.specialRequests}
        onChangeText={(specialRequests) => change({ specialRequests })}
      />
    </FormSection>
  </>
);
