/*
 * Opens a choice sheet from a button for each sample: a short list with a description, a long
 * grouped list, and an empty one. The title of a choice ties everything together: it names the
 * open sheet and is the key under which the picked value is stored. Picking updates the button's
 * label, while closing is a separate callback.
 */
import { useState } from 'react';
import { ScrollView, Text } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import type { ChoiceOption } from '@/ui/fields/ChoiceOption';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';

interface Choice {
  title: string;
  supporting?: string;
  options: ChoiceOption[];
}

/**
 * The label doubles as the value, so city names must be unique across the groups.
 */
const zone = (label: string, group: string): ChoiceOption => ({ value: label, label, group });

/**
 * Titles must be unique, because two choices with the same title would open together and share one
 * value.
 */
const CHOICES: Choice[] = [
  {
    title: 'Theme',
    options: [
      { value: 'system', label: 'Use device theme', description: 'Light or dark, switching with your phone' },
      { value: 'light', label: 'Light theme' },
      { value: 'dark', label: 'Dark theme' },
    ],
  },
  {
    title: 'Time zone',
    supporting: 'Documents and reminders follow it, on the web as well.',
    options: [
      zone('India (IST)', 'Primary market'),
      ...['Bangkok', 'Dubai', 'Hong Kong', 'Jakarta', 'Seoul', 'Singapore', 'Tokyo'].map((city) => zone(city, 'Asia')),
      ...['London', 'New York', 'Los Angeles', 'Sydney'].map((city) => zone(city, 'Rest of world')),
    ],
  },
  { title: 'No options', supporting: 'Nothing can be chosen here yet.', options: [] },
];

export default function ChoiceSheets() {
  // One title or null, so opening a sheet replaces whichever was open before.
  const [open, setOpen] = useState<string | null>(null);
  // A title without an entry has no value yet, and its button reads "none". Time zone starts at
  // Sydney, the last of twelve options. The button shows the stored value and not the option's
  // label, so picking "Use device theme" gives "Theme: system".
  const [values, setValues] = useState<Record<string, string>>({ 'Time zone': 'Sydney' });
  return (
    <ScrollView contentContainerClassName="items-start gap-3 p-4 pt-8">
      {CHOICES.map((choice) => (
        <Button
          key={choice.title}
          variant="outlined"
          label={`${choice.title}: ${values[choice.title] ?? 'none'}`}
          onPress={() => setOpen(choice.title)}
        />
      ))}
      {CHOICES.map((choice) => (
        <ChoiceSheet
          key={choice.title}
          {...choice}
          visible={open === choice.title}
          value={values[choice.title]}
          onSelect={(value) => setValues({ ...values, [choice.title]: value })}
          onClose={() => setOpen(null)}
        />
      ))}
      <Text className="type-body-lg text-on-surface">{open ? `Open: ${open}` : 'Nothing open'}</Text>
    </ScrollView>
  );
}
