/*
 * Edits the part of the lead form that covers source, owner, priority, services, interests,
 * labels, tags and notes. The form belongs to the parent: values come in through form, and an edit
 * goes out through change as a patch holding the one field that changed. Lists are replaced by new
 * arrays rather than altered in place. The only state kept here is the tag still being typed,
 * which Tags adds to the form on return or blur.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { LEAD_PRIORITIES, PRIORITY_BY_VALUE } from '@/records/leads/options/leadPriorities';
import { LEAD_LABELS, LEAD_SOURCES } from '@/records/leads/options/leadSources';
import { INTERESTS, SERVICES_REQUIRED } from '@/records/leads/options/leadTripOptions';
import { Chip } from '@/ui/chips/Chip';
import { InputChip } from '@/ui/chips/InputChip';
import { useFinishOnSave } from '@/ui/composer/unfinishedEntry';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { FormSection } from '@/ui/fields/FormSection';
import { NoteField } from '@/ui/fields/NoteField';
import { OptionField } from '@/ui/fields/option/OptionField';
import { SegmentedButtons } from '@/ui/fields/SegmentedButtons';
import { SwitchRow } from '@/ui/fields/SwitchRow';
import { TextField } from '@/ui/fields/TextField';

import type { LeadForm } from './form/LeadForm';
import { type ChangeLead, issuesOf, type LeadTabProps } from './LeadTabProps';

/**
 * The source's text serves as both stored value and label, and its group becomes the detail line.
 * Built once at module level, so the options keep the same identity between renders.
 */
const SOURCES = LEAD_SOURCES.map(({ value, group }) => ({ value, label: value, detail: group }));
/** Without their hints: the section's subtitle tells the chosen one's. */
const PRIORITIES = LEAD_PRIORITIES.map(({ value, label }) => ({ value, label }));
/**
 * Plain strings, because FilterChips uses one text as key, label and stored value.
 */
const LABELS = LEAD_LABELS.map(({ value }) => value);

/**
 * An empty owners list hides the Owner field altogether. When the field is shown and assignedTo
 * isn't set, it gets an empty string as its value, with "Me" as the placeholder.
 */
export const AdditionalTab = ({
  form,
  change,
  warnings,
  owners,
}: LeadTabProps & { owners: readonly ChoiceOption[] }) => (
  <>
    <FormSection
      icon="megaphone-outline"
      title="Where it came from"
      subtitle="Attribution decides next month's ad budget"
      warnings={issuesOf(warnings, 'source')}
    >
      <OptionField
        icon="megaphone-outline"
        label="Source"
        placeholder="Choose where it came from"
        searchPlaceholder="Search sources"
        options={SOURCES}
        value={form.source}
        onChange={(source) => change({ source })}
      />
      {owners.length > 0 && (
        <OptionField
          icon="person-outline"
          label="Owner"
          placeholder="Me"
          helper="Who works this enquiry. The lightest load is listed first."
          options={owners}
          value={form.assignedTo ?? ''}
          onChange={(assignedTo) => change({ assignedTo })}
        />
      )}
    </FormSection>
    <FormSection
      icon="flame-outline"
      title="Temperature"
      subtitle={PRIORITY_BY_VALUE.get(form.priority)?.hint ?? 'How hard the desk should chase'}
    >
      <SegmentedButtons
        accessibilityLabel="Priority"
        options={PRIORITIES}
        value={form.priority}
        onChange={(priority) => change({ priority })}
      />
    </FormSection>
    <ServicesSection services={form.servicesRequired} change={change} />
    <FormSection icon="sparkles-outline" title="Interests" subtitle="What they want from the trip">
      <FilterChips options={INTERESTS} values={form.interests} onChange={(interests) => change({ interests })} />
    </FormSection>
    <FormSection icon="bookmark-outline" title="Labels & tags" subtitle="Labels are the agency's; tags are free text">
      <FilterChips options={LABELS} values={form.labels} onChange={(labels) => change({ labels })} />
      <Tags values={form.tags} onChange={(tags) => change({ tags })} />
    </FormSection>
    <FormSection icon="document-text-outline" title="Notes" subtitle="Internal — the customer never sees these">
      <NoteField
        label="Notes"
        maxLength={5000}
        placeholder="Anything the next person on this enquiry should know"
        value={form.notes}
        onChangeText={(notes) => change({ notes })}
      />
    </FormSection>
  </>
);

/**
 * Each switch sends the whole servicesRequired object with one key replaced. Sending the key alone
 * would drop the other answers if the patch is merged at the top level. A key that was never set
 * shows as off, because the test is for exactly true.
 */
const ServicesSection = ({ services, change }: { services: LeadForm['servicesRequired']; change: ChangeLead }) => (
  <FormSection
    icon="checkmark-done-outline"
    title="Services required"
    subtitle="What else the agency has been asked to handle"
  >
    <View>
      {SERVICES_REQUIRED.map(({ key, label }) => (
        <SwitchRow
          key={key}
          label={label}
          value={services[key] === true}
          onChange={(isAsked) => change({ servicesRequired: { ...services, [key]: isAsked } })}
        />
      ))}
    </View>
  </FormSection>
);

interface ListProps {
  values: readonly string[];
  /**
   * Receives the complete new list, not the item that changed.
   */
  onChange: (values: string[]) => void;
}

/**
 * Removes every copy of the value and returns a new array, leaving the form's own list untouched.
 */
const without = (values: readonly string[], value: string) => values.filter((other) => other !== value);

/**
 * Multiple choice over a fixed list. A stored value that isn't among the options has no chip but
 * survives presses: with options a and b and values a and x, pressing b gives a, x, b. A new
 * choice goes to the end, so the list keeps the order of choosing, while the chips keep the order
 * of the options.
 */
const FilterChips = ({ options, values, onChange }: ListProps & { options: readonly string[] }) => (
  <View className="flex-row flex-wrap gap-2">
    {options.map((option) => {
      // Compares exact text, so a value stored with other capitals leaves the chip off.
      const isOn = values.includes(option);
      return (
        <Chip
          key={option}
          role="checkbox"
          size="md"
          label={option}
          selected={isOn}
          onPress={() => onChange(isOn ? without(values, option) : [...values, option])}
        />
      );
    })}
  </View>
);

/**
 * Free text entry with removable chips. Chips are drawn from a Set because the tag is the React
 * key; a tag stored twice shows once, and removing it takes out both copies.
 */
function Tags({ values, onChange }: ListProps) {
  const [typed, setTyped] = useState('');
  // Runs on return and on blur. The first run empties the field, so a blur after return finds
  // nothing to add.
  const add = () => {
    const tag = typed.trim();
    // With beach stored, "  vip " adds vip and gives beach, vip. Blank text and an exact repeat
    // leave the list alone, but VIP and vip count as two tags.
    if (tag && !values.includes(tag)) onChange([...values, tag]);
    // Clears the field in all cases, so a repeated tag doesn't stay behind as unfinished text.
    setTyped('');
  };
  // Hands over the pending text together with the same add that return uses, so trimming and the
  // check for repeats apply there too.
  useFinishOnSave(typed, add);
  return (
    <>
      <TextField
        label="Add a tag"
        helper="Press return to add it"
        returnKeyType="done"
        submitBehavior="submit"
        value={typed}
        onChangeText={setTyped}
        onSubmitEditing={add}
        onBlur={add}
      />
      {values.length > 0 && (
        <View className="flex-row flex-wrap gap-2">
          {[...new Set(values)].map((tag) => (
            <InputChip
              key={tag}
              icon="sell"
              label={tag}
              removeLabel={`Remove tag ${tag}`}
              onRemove={() => onChange(without(values, tag))}
            />
          ))}
        </View>
      )}
    </>
  );
}
