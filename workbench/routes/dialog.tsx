/*
 * Lists a button for each sample alert and raises that alert when pressed, from a bare notice to
 * one with three answers.
 */
import { ScrollView } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { dialog } from '@/ui/dialog/dialog';

/**
 * Twelve copies of the sentence, to make the message far longer than an ordinary one.
 */
const LONG = 'The supplier has confirmed the room, the transfer and the guide for these dates. '.repeat(12);

/**
 * The keys are button labels and React keys, and the buttons appear in the order written here.
 */
const ALERTS: Record<string, () => void> = {
  'A notice': () => dialog.alert('Link copied'),
  'A question': () =>
    dialog.alert('Delete this note?', 'It goes for everyone in the agency.', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive' },
    ]),
  'Three answers': () =>
    dialog.alert(
      'This booking has changed',
      'Priya saved another version while you were editing.',
      [
        { text: 'Keep editing', style: 'cancel' },
        { text: 'Load their version' },
        { text: 'Save mine', style: 'destructive' },
      ],
      { icon: 'git-compare-outline' },
    ),
  'A long message': () => dialog.alert('Before you cancel', LONG, [{ text: 'Close' }]),
  'Two in a row': () => {
    // Both calls run in the same press, so the second alert is raised before the first can be
    // answered.
    dialog.alert('First');
    dialog.alert('Second');
  },
};

export default function Dialogs() {
  return (
    <ScrollView contentContainerClassName="items-start gap-3 p-4 pt-8">
      {Object.entries(ALERTS).map(([label, raise]) => (
        <Button key={label} variant="outlined" label={label} onPress={raise} />
      ))}
    </ScrollView>
  );
}
