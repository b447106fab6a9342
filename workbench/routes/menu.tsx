/*
 * Exercises the overflow menu from four corners of the screen and the action sheet from two
 * buttons. The sheet is a single instance whose title, subtitle and rows depend on which button
 * opened it. Results show on the page itself: the last action as text, the chosen package in a
 * button's label.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import type { ActionItem } from '@/ui/menu/ActionItem';
import { ActionSheet } from '@/ui/menu/ActionSheet';
import { OverflowMenu } from '@/ui/menu/OverflowMenu';

/**
 * Each string is the position classes, the React key and part of the accessibility label, so the
 * four must differ.
 */
const CORNERS = ['top-8 left-0', 'top-8 right-0', 'bottom-4 left-0', 'bottom-4 right-0'];

export default function Menus() {
  // Null hides the sheet; the other two values pick its content.
  const [sheet, setSheet] = useState<'actions' | 'choice' | null>(null);
  const [last, setLast] = useState('nothing');
  const [chosen, setChosen] = useState('Classic');

  // The four corner menus and the sheet share this list, so a pick from any of them writes the
  // same `last`. The text shown is what the handler passes, not the label: Duplicate reports
  // "Copy".
  const actions: ActionItem[] = [
    { icon: 'create-outline', label: 'Edit', onPress: () => setLast('Edit') },
    { icon: { material: 'content-copy' }, label: 'Duplicate', hint: 'As a new draft', onPress: () => setLast('Copy') },
    { icon: 'send-outline', label: 'Send to customer', disabled: true, onPress: () => setLast('Send') },
    {
      icon: 'people-outline',
      label: 'Hand over to another colleague of the agency',
      groupStart: true,
      onPress: () => setLast('Hand over'),
    },
    { icon: 'trash-outline', label: 'Delete', danger: true, groupStart: true, onPress: () => setLast('Delete') },
  ];
  // Rebuilt from `chosen` at each render. With 'Comfort' chosen, that row alone gets the checked
  // icon and `selected`; both come from the same comparison and so cannot disagree.
  const choices = ['Classic', 'Comfort', 'Luxury'].map(
    (label): ActionItem => ({
      icon: { material: label === chosen ? 'radio-button-checked' : 'radio-button-unchecked' },
      label,
      hint: label === 'Comfort' ? 'Recommended' : undefined,
      selected: label === chosen,
      onPress: () => setChosen(label),
    }),
  );

  return (
    <View className="flex-1 items-center justify-center gap-3 p-4">
      <Text className="type-body-lg text-on-surface">{`Last action: ${last}`}</Text>
      <Button variant="outlined" label="Actions" onPress={() => setSheet('actions')} />
      <Button variant="outlined" label={`Package: ${chosen}`} onPress={() => setSheet('choice')} />
      {CORNERS.map((corner) => (
        <View key={corner} className={`absolute ${corner}`}>
          <OverflowMenu items={actions} accessibilityLabel={`Menu ${corner}`} />
        </View>
      ))}
      <ActionSheet
        visible={sheet !== null}
        title={sheet === 'choice' ? 'Which package?' : 'QT-2041'}
        subtitle={
          sheet === 'choice' ? undefined : 'Honeymoon in the Maldives and Sri Lanka, Mr and Mrs Venkataraghavan'
        }
        actions={sheet === 'choice' ? choices : actions}
        onClose={() => setSheet(null)}
      />
    </View>
  );
}
